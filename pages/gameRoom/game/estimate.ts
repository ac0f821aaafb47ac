/** The territory estimate. The game's packets wait while it is fetched or shows. */
import { getXingShiInfluence } from '@/api/battle';
import { positionText, readEstimate } from '@/go';
import { getLoginSid } from '@/models/ownRecord';
import { showErrorToast } from '@/utils/feedback';
import { waitFor } from './overlays';
import { change, type Room, type RoomState } from './room';

type ShownEstimate = NonNullable<RoomState['estimate']>;

export function compute(room: Room, xs: string): ShownEstimate {
  const estimate = { ...readEstimate(xs, room.facts.boardSize, room.facts.komi), xs };
  room.canProcessPacket = false;
  change(room, { estimate });
  return estimate;
}

export function clearInfluence(room: Room): void {
  if (!room.state.get().estimate) return;
  room.canProcessPacket = true;
  change(room, { estimate: undefined });
}

interface Asking {
  /** the call then carries the login ticket */
  isLearner?: boolean;
  waitText?: string;
}

/** Closes the estimate that shows, or else shows that of the shown position and gives it. */
export async function toggleEstimate(room: Room, asking: Asking = {}): Promise<ShownEstimate | void> {
  const { players, estimate, record } = room.state.get();
  if (!players[1]) return;
  if (estimate) return clearInfluence(room);

  const position = positionText(record.stones);
  const xs = room.xingShiCache.get(position) ?? (await calcInfluence(room, position, asking));
  if (xs) return compute(room, xs);
}

async function calcInfluence(room: Room, data: string, { isLearner, waitText = '加载形势中' }: Asking) {
  room.canProcessPacket = false;
  const body = isLearner ? { status: 1, sid: getLoginSid(), data } : data;
  const reply = await waitFor(room, waitText, getXingShiInfluence(body));
  if (typeof reply === 'string' && reply) {
    room.xingShiCache.set(data, reply);
    return reply;
  }
  room.canProcessPacket = true;
  showErrorToast(reply);
}
