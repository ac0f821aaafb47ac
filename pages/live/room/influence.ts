/** The estimate of who owns what. */
import { requestAsync } from '@/api/http';
import { positionText } from '@/go';
import { removeWaitLayer, showErrorToast, showWaitLayer } from '@/utils/feedback';
import { operate_loadxingshi } from '../operate';
import type { Room } from './room';

/** By position, for as long as the app runs. */
const known = new Map<string, string>();

/** The owners as a text, else the failed reply or nothing. */
async function calcInfluence(position: string): Promise<unknown> {
  const reply = known.get(position) ?? (await requestAsync<unknown>({ api: 'influence', data: position, timeout: 10 }));
  if (typeof reply === 'string') known.set(position, reply);
  return reply;
}

export function on_check_hide_xingshi(room: Room): void {
  if (room.lesson().board.xs_data) operate_loadxingshi('');
}

export async function onXingShiClick(room: Room): Promise<void> {
  if (room.lesson().board.xs_data) return operate_loadxingshi('');
  const shown = () => positionText(room.lesson().board.stones);
  const position = shown();
  showWaitLayer('加载形势、请稍等');
  const reply = await calcInfluence(position);
  removeWaitLayer();
  if (typeof reply !== 'string') showErrorToast(reply);
  // A student may have played meanwhile.
  else if (shown() === position && !room.state.get().__ask_exit) operate_loadxingshi(reply);
}
