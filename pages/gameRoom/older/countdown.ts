import type { GameClock } from '@/go';

/** The prompts that say how many periods are left; there are none for more than three. */
const PERIODS_LEFT: Record<number, string | undefined> = { 3: 'x_duiyi_3.mp3', 2: 'x_duiyi_4.mp3', 1: 'x_duiyi_5.mp3' };

interface Spoken {
  /** at a period's first second */
  prompt?: string;
  sounds: string[];
}

/** What is said when the learner's own clock ticks from `before` to `after`. `isSimple`: only in the last period. */
export function spokenAt(before: GameClock, after: GameClock, period: number, isSimple: boolean): Spoken {
  if (before.free_time > 0 || (isSimple && before.count !== 1)) return { sounds: [] };
  const beginsPeriod = before.sec > 1 && before.sec === period;
  return { prompt: beginsPeriod ? PERIODS_LEFT[before.count] : undefined, sounds: secondsLeft(after.sec) };
}

function secondsLeft(sec: number): string[] {
  if (sec === 20) return ['x_duiyi_6.mp3'];
  if (sec === 10) return ['x_duiyi_7.mp3', 'x_time.mp3'];
  if (sec === 0) return ['x_time.mp3'];
  return sec < 10 ? [`x_${sec}.mp3`] : [];
}
