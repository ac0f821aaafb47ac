/** The lessons as the lobby lists them. */
import { getLiveList } from '@/api/live';
import { live_status } from '@/live';
import { getUid } from '@/models/ownRecord';
import type { LiveRoomInfo, SimpleLvUserInfo } from '@/protocol';
import { showErrorToast } from '@/utils/feedback';
import { pad2Start } from '@/utils/texts';

export interface ListedLesson {
  room: LiveRoomInfo;
  creator?: SimpleLvUserInfo;
}

/** Every teacher that a list has named, for as long as the app runs. */
const creators = new Map<number, SimpleLvUserInfo>();

/** The user's own lessons first, the running ones before the others, then by their start. */
export function inOrder(rooms: readonly LiveRoomInfo[], uid: number): LiveRoomInfo[] {
  const weight = ({ _creator, _status }: LiveRoomInfo) =>
    (_creator === uid ? 256 : 0) + Number(_status === live_status.live);
  return rooms
    .filter(({ _serverid }) => !_serverid.includes('local'))
    .sort((one, other) => weight(other) - weight(one) || one._start_time - other._start_time);
}

/** `type`: a class, or 0 for the public lessons. A failure is shown, and gives nothing. */
export async function fetchLessons(type: number): Promise<ListedLesson[] | undefined> {
  const reply = await getLiveList(type);
  if (reply.errcode) return void showErrorToast(reply);
  for (const creator of reply.data._creators) creators.set(creator._id, creator);
  return inOrder(reply.data._rooms, getUid()).map((room) => ({ room, creator: creators.get(room._creator) }));
}

export function countDownText(start: number, now: number): string {
  const left = start - now;
  if (left <= 0) return '时间已到';
  if (left >= 3600) return `倒计时${Math.floor(left / 3600)}小时`;
  return `倒计时${pad2Start(Math.floor(left / 60))}分${pad2Start(left % 60)}秒`;
}
