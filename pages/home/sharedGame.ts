import { zhanJiDetailApi } from '@/api/onLineBoard';
import { myBase64Decode } from '@/cipher';
import { getUid, userEnterRoom } from '@/models/user';
import { copyToClipboard, getFromClipboard } from '@/platform/clipboard';

type SharedGame = { room: string } | { replay: string };

const SERVER_ID = /^[^\s#?=]+@[^\s#?=]+#gs:\/\/\d+(\?pwd=[^\s?#]*)?$/;
const RECORD_ID = /^[\w-]+$/;

/** The game that a shared text leads to: between two "#" it names a room to watch or a game to replay. */
export function readSharedGame(text = ''): SharedGame | undefined {
  const token = /#(\S+)#/.exec(text)?.[1];
  if (!token) return undefined;
  const [, key, value] = /^(\w+)=(.*)$/s.exec(decode(token)) ?? [];
  if (key === 'room_url' && SERVER_ID.test(value)) return { room: value };
  if (key === 'replay_url' && RECORD_ID.test(value)) return { replay: value };
  return undefined;
}

/** Anything may stand in the clipboard. */
function decode(token: string): string {
  try {
    return myBase64Decode(token);
  } catch {
    return '';
  }
}

/** Opens the game that somebody has shared with the learner, once: the clipboard is emptied. */
export async function checkClipboardData(): Promise<void> {
  const game = readSharedGame(await getFromClipboard(false));
  if (!game) return;
  const emptied = copyToClipboard('').catch(console.warn);
  if ('replay' in game) return zhanJiDetailApi(game.replay);
  await emptied;
  await userEnterRoom({ serverId: game.room, detachUid: getUid() });
}
