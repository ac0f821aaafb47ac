/** The territory estimate: a look that the learner takes, or the count that a request is about. */
import { getXingShiInfluence } from '@/api/battle';
import { positionText, readEstimate } from '@/go';
import { getLoginSid } from '@/models/ownRecord';
import { coverWhile, showErrorToast } from '@/utils/feedback';
import { closeRequest, keep } from './overlays';
import { change, type Room, type RoomState } from './room';

type ShownEstimate = NonNullable<RoomState['estimate']>;

export function compute(room: Room, text: string): ShownEstimate {
  const estimate = { ...readEstimate(text, room.facts.boardSize, room.facts.komi), text };
  change(room, { estimate });
  return estimate;
}

export function clearInfluence(room: Room): void {
  const { estimate, isLooking } = room.state.get();
  if (estimate || isLooking) change(room, { estimate: undefined, isLooking: false });
}

/** The open request has ended, however that came: its question or its wait goes, and with it a counting's estimate. */
export function endRequest(room: Room): void {
  closeRequest(room);
  const { isLooking, isGameOver } = room.state.get();
  if (!isLooking && !isGameOver) clearInfluence(room);
}

interface Asking {
  /** the call then carries the login ticket */
  isLearner?: boolean;
  waitText?: string;
}

/** Closes the estimate that shows, or else shows that of the shown position and gives it. */
export async function toggleEstimate(
  room: Room,
  { isLearner, waitText = '加载形势中' }: Asking = {},
): Promise<ShownEstimate | void> {
  const { players, estimate, record } = room.state.get();
  if (!players[1]) return;
  if (estimate) return clearInfluence(room);

  change(room, { isLooking: true });
  const data = positionText(record.stones);
  const body = isLearner ? { status: 1, sid: getLoginSid(), data } : data;
  const ask = () => getXingShiInfluence(body).catch(() => undefined);
  const reply = room.xingShiCache.get(data) ?? (await coverWhile(ask(), waitText, (wait) => keep(room, wait)));
  // The game has ended meanwhile.
  if (!room.state.get().isLooking) return;
  if (typeof reply === 'string' && reply) {
    room.xingShiCache.set(data, reply);
    return compute(room, reply);
  }
  clearInfluence(room);
  showErrorToast(reply);
}
