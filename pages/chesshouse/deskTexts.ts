import { desk_state, getdesk_detailDesc } from '@/protocol';
import type { ClassDesk } from '@/school';
import { strMapFromPatch } from '@/utils/settingsText';
import { pad2Start } from '@/utils/texts';

export const isWaiting = ({ status }: ClassDesk) => status === desk_state.desk_state_none;

/** "13路", and while the game runs "13路-中盘". */
export function deskLabel({ cfg, status, detail = 0 }: ClassDesk): string {
  const lines = `${strMapFromPatch(cfg, '|', '=').boardsize}路`;
  return status === desk_state.desk_state_playing ? `${lines}-${getdesk_detailDesc(detail)}` : lines;
}

export function deskClock(desk: ClassDesk, now: number): string {
  const { dytime = 0, uid } = desk;
  const seconds = Math.abs(now - dytime);
  const time = [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60), seconds % 60].map(pad2Start).join(':');
  if (!isWaiting(desk)) return time;
  if (now < dytime) return `距开始${time}`;
  return uid[0] && uid[1] ? '等待开局' : '空闲';
}
