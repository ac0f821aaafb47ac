import type { GameClock } from '@/go';
import { minutesText } from '@/utils/texts';

export const mainTimeText = ({ free_time }: GameClock) => `局时:${minutesText(free_time)}`;

export const periodText = ({ count, sec }: GameClock) => `${count}次 ${sec}s`;

export function costText({ cost_sec }: GameClock): string {
  if (cost_sec === 0) return '用时00:00';
  const hours = Math.floor(cost_sec / 3600);
  return `用时:${hours > 0 ? `${hours}:` : ''}${minutesText(cost_sec % 3600)}`;
}
