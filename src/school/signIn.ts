import { dayNumber } from './calendar';

/** Today's sign-in by the run of sign-ins: its first day, and how many there were. */
export function signInfo(login_start: number, login_count: number, serverTime: number) {
  const firstDay = dayNumber(login_start || serverTime);
  return { isSign: firstDay + login_count > dayNumber(serverTime), count: login_count };
}

/** The run of daily sign-ins as it stands now; a day without one has ended it. */
export function signRun(start: number, count: number, now: number): { start: number; count: number } {
  const lastedUntilYesterday = count > 0 && signInfo(start, count + 1, now).isSign;
  return lastedUntilYesterday ? { start, count } : { start: 0, count: 0 };
}

/** Each day of a run pays a coin more, up to the seventh. */
export const signInCoins = (day: number) => Math.min(day, 7);
