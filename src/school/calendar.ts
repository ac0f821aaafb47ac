/**
 * Calendar days by the local clock of whoever runs the rule. All times are Unix seconds and every "now" is handed in.
 */

const daySeconds = 86400;

export function startOfDay(seconds: number): number {
  return Math.floor(new Date(seconds * 1000).setHours(0, 0, 0, 0) / 1000);
}

export function isOtherDay(a: number, b: number): boolean {
  return startOfDay(a) !== startOfDay(b);
}

/** Whole calendar days from the day of `from` to the day of `to`; a day that summer time shortens or stretches counts as one. */
export function calendarDays(from: number, to: number): number {
  return Math.round((startOfDay(to) - startOfDay(from)) / daySeconds);
}

/** The running number of a day: 43536 is 2019-04-12. */
export const dayNumber = (seconds: number) => 43536 + calendarDays(new Date(2019, 3, 12).getTime() / 1000, seconds);

/** The first second of the day so many days after the day of `seconds`. */
export function dayAfter(seconds: number, days: number): number {
  const date = new Date(seconds * 1000);
  return startOfDay(date.setDate(date.getDate() + days) / 1000);
}

/** Weeks begin on Monday. */
export const startOfWeek = (seconds: number) => dayAfter(seconds, -((new Date(seconds * 1000).getDay() + 6) % 7));
