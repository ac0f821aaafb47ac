/** The seat that a player keeps in a running game, whether present or not. */
import { detachUserWithServerId, detectUserServerId } from '@/api/battle';
import { updateUserInfo } from '@/store/features/loginAck';
import { getErrorDesc } from '@/utils/feedback';
import { getUid, getUserInfo } from './ownRecord';
import { dispatch } from './state';

export interface Seat {
  /** the room */
  serverId: string;
  userId: number;
}

/** Why the learner may not go into a room: a seat in another one, or nobody says whether there is one. */
export async function whyKeptOut(serverId: string): Promise<string | undefined> {
  const seat = await detectUserServerId(getUid()).catch(() => undefined);
  if (!seat) return getErrorDesc();
  return seat.serverid && seat.serverid !== serverId ? '正在对弈,无法进入其它房间!' : undefined;
}

export const rememberSeat = (_serverid: string) => dispatch(updateUserInfo({ _serverid }));

/** The room is gone: the learner's record no longer names it. */
export function forgetSeatIn(serverId: string): void {
  if (serverId === getUserInfo()._serverid) rememberSeat('');
}

/** The server may still remember a seat in a room that is gone. */
export const freeSeat = (seat: Seat): Promise<unknown> => detachUserWithServerId(seat).catch(() => {});
