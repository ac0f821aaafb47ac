/** The estimate of who owns what. */
import { getXingShiInfluence } from '@/api/battle';
import { positionText } from '@/go';
import { operations } from '@/live';
import { coverWhile, showErrorToast } from '@/utils/feedback';
import { operate_loadxingshi } from '../operate';
import type { Room } from './room';

/** By position, for as long as the app runs. */
const known = new Map<string, string>();

/** The owners as a text, else the failed reply or nothing. */
async function calcInfluence(position: string): Promise<unknown> {
  const reply = known.get(position) ?? (await getXingShiInfluence(position).catch(() => undefined));
  if (typeof reply !== 'string') return reply;
  // A hotel's sign-in page, say, must not stand for this position from now on.
  if (!operations.xingshi_data.read(reply)) return undefined;
  known.set(position, reply);
  return reply;
}

export const closeXingshi = () => operate_loadxingshi('');

export function on_check_hide_xingshi(room: Room): void {
  if (room.lesson().board.xs_data) closeXingshi();
}

/** Shows the estimate, or closes it. */
export async function onXingShiClick(room: Room): Promise<void> {
  if (room.lesson().board.xs_data) return closeXingshi();
  const getMakev = () => positionText(room.lesson().board.stones);
  const position = getMakev();
  const reply = await coverWhile(calcInfluence(position), '加载形势、请稍等');
  if (typeof reply !== 'string') showErrorToast(reply);
  // A student may have played meanwhile.
  else if (getMakev() === position && !room.state.get().__ask_exit) operate_loadxingshi(reply);
}
