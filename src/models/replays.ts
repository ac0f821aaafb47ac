/** Stored games, shown in a room of their own. */
import { zhanJiDetailApi } from '@/api/gameRecord';
import { getUserBattleHistoryGlobalId } from '@/api/users';
import type { Seat } from './seats';

export function replay(globalId: string, whenMissing?: string): void {
  zhanJiDetailApi(globalId, undefined, undefined, whenMissing);
}

/** Opens the game that was played last on a seat; false when none is stored. */
export async function replayLastGame(seat: Seat): Promise<boolean> {
  const game = await getUserBattleHistoryGlobalId(seat).catch(() => undefined);
  if (game?.data) replay(game.data);
  return Boolean(game?.data);
}
