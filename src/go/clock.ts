/** A player's clock: main time, then periods of byo-yomi. `period` is always the room's length of one period, in seconds. */

export interface GameClock {
  /** main time left */
  free_time: number;
  /** periods left, the running one included */
  count: number;
  /** what is left of the running period */
  sec: number;
  /** time used in this game */
  cost_sec: number;
}

const UNSET: GameClock = { free_time: 600, count: 3, sec: 60, cost_sec: 0 };

/** Takes the values that are given, also a 0, and keeps the others. */
export function setTimeInfo(given: Partial<GameClock>, held = UNSET): GameClock {
  return {
    free_time: given.free_time ?? held.free_time,
    count: given.count ?? held.count,
    sec: given.sec ?? held.sec,
    cost_sec: given.cost_sec ?? held.cost_sec,
  };
}

/** Seconds until the clock has run out. */
export const timeLeft = ({ free_time, count, sec }: GameClock, period: number) =>
  free_time + (count - 1) * period + sec;

/** One second passes. Only the last period reaches 0, and there the clock stays while the time used grows. */
export function decOneSec(clock: GameClock, period: number): GameClock {
  const { free_time, count, sec } = clock;
  const later = { ...clock, cost_sec: clock.cost_sec + 1 };
  if (free_time > 0) return { ...later, free_time: free_time - 1 };
  if (sec <= 1 && count > 1) return { ...later, count: count - 1, sec: period };
  return { ...later, sec: Math.max(sec - 1, 0) };
}

/** So many whole seconds pass. */
export function runClock(clock: GameClock, period: number, seconds: number): GameClock {
  const whole = Math.max(Math.floor(seconds), 0);
  const counted = Math.min(whole, Math.max(timeLeft(clock, period), 0));
  let later = clock;
  for (let second = 0; second < counted; second += 1) later = decOneSec(later, period);
  return whole > counted ? { ...later, cost_sec: clock.cost_sec + whole } : later;
}

/** A move in byo-yomi renews the running period. */
export const renewPeriod = (clock: GameClock, period: number): GameClock => ({ ...clock, sec: period });

/** The moment at which the values were true, for a clock that runs out at `deadline`; without one, now. */
export const startMoment = (clock: GameClock, period: number, now: number, deadline?: number) =>
  deadline ? deadline - timeLeft(clock, period) : now;
