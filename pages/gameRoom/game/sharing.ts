/** A game as a text for others: its SGF, and the words that lead another child's app to it. */
import { myBase64Encode } from '@/cipher';
import { type GameRecord, moveOf, shouCountOf, recordList2SGF } from '@/go';
import { copyText, saveSGF } from '@/models/copy';
import { appName } from '@/platform/device';
import { type Room, roomResultOf } from './room';

/** The whole record, or that up to the shown position. */
export function getSGF(room: Room, whole: boolean, record: GameRecord = room.state.get().record): string {
  const { roomTitle, komi } = room.facts;
  const state = room.state.get();
  const result = roomResultOf(state);
  const nameIn = (slot: number) => state.players[slot]?._user._nickname || undefined;
  return recordList2SGF({
    size: record.size,
    komi,
    app: appName,
    title: roomTitle.replace('\n', ' ') + (result && `(${result})`),
    black: nameIn(state.mainPos),
    white: nameIn(1 - state.mainPos),
    setup: record.setup.map(([_x, _y, v]) => ({ _x, _y, v })),
    moves: record.recordList.filter(({ idx }) => whole || idx <= shouCountOf(record)).map(moveOf),
  });
}

export const btnSaveSgfClicked = (room: Room) => saveSGF(getSGF(room, true));

export function btnShareClicked({ facts, state }: Room): void {
  const isStored = facts.isReply || (state.get().isGameOver && facts.globalId);
  const link = isStored ? `replay_url=${facts.globalId}` : `room_url=${facts.serverId}`;
  const text = `复制该文本#${myBase64Encode(link, true)}#打开${appName}app,可观看对局`;
  copyText(text, '内容已经复制的剪切板，粘贴即可分享');
}
