import { isKnockoutDay, raceEvening } from '@/school';
import { minutesText, pad2Start } from '@/utils/texts';

/** What the start button says at a moment: it counts down to the next race evening. */
export function matchTimeoutText(now: number, raceType = 0): string {
  const { opens } = raceEvening(now);
  const left = opens - now;
  if (left <= 0) return '开始匹配';
  const name = raceType ? '比赛' : isKnockoutDay(opens) ? '淘汰赛' : '积分赛';
  return `距${name}开始还剩:${pad2Start(Math.floor(left / 3600))}:${minutesText(left % 3600)}`;
}
