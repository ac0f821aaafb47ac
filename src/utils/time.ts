import dayjs from 'dayjs';
import duration from 'dayjs/plugin/duration.js';
import { dayNumber } from '@/school/calendar';
import { now } from './clock';

dayjs.extend(duration);

/** The school's time on the device's calendar. Where an argument stands for "now" by default, 0 means now as well. */
const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

export const getMsec = now;
export const getMillSecTs = getMsec;
export const getSec = () => Math.floor(now() / SECOND);
/** with the fraction */
export const getSecTs = () => now() / SECOND;
/** today's local midnight in Unix seconds */
export const getSecNoTime = () => dayjs(now()).startOf('day').unix();

/** Unix seconds of a local date and time. */
export function dateStrToTime(year = 2019, month = 4, day = 12, hour = 0, min = 0, sec = 0): number {
  return dayjs(`${year}/${month}/${day} ${hour}:${min}:${sec}`).unix();
}

/** The number of a local calendar day: 43536 is 2019-04-12. */
export const getLocalDay = (time?: number): number => dayNumber(time || getSecTs());

export const isDiffDay = (timeA: number, timeB?: number): boolean =>
  !dayjs.unix(timeA).isSame(dayjs.unix(timeB || getSecTs()), 'day');
export const isDiffDayTs = isDiffDay;

/** Calendar days from A to B; without B, whole days since the start of A's day. */
export function getDiffDay(timeA: number, timeB?: number): number {
  const end = timeB ? dayjs.unix(timeB).startOf('day') : dayjs(now());
  return end.diff(dayjs.unix(timeA).startOf('day'), 'day');
}
export const getDiffDayTs = getDiffDay;

/** Whole days since a moment. */
export const getRegisterTimeToNow = (time: number): number => dayjs(now()).diff(dayjs.unix(time), 'day');

/** Whole hours that A (ms) lies ahead of B; what lies behind comes back in negative milliseconds. */
export function getDiffHour(timeA: number, timeB?: number | Date): number {
  const difference = timeA - Number(timeB || now());
  return difference < 0 ? difference : Math.floor(difference / HOUR);
}

/** Takes Unix seconds, and counts hours on both sides. */
export const getDiffHourTs = (timeA: number, timeB?: number): number =>
  dayjs.unix(timeA).diff(dayjs.unix(timeB || getSecTs()), 'hour');

/** What is left from B to A (ms or dates); every part is zero or negative once A has passed. */
export function time_different(timeA: number | Date, timeB?: number | Date) {
  const left = Number(timeA) - Number(timeB || now());
  return {
    day: Math.floor(left / DAY),
    hours: Math.floor((left % DAY) / HOUR),
    min: Math.floor((left % HOUR) / MINUTE),
    seconds: Math.round((left % MINUTE) / SECOND),
  };
}

/** Takes Unix seconds; its days leave out whole months. */
export function timeDifferentTs(timeA: number, timeB?: number) {
  const left = dayjs.duration((timeA - (timeB || getSecTs())) * SECOND);
  return { days: left.days(), hours: left.hours(), minutes: left.minutes(), seconds: left.seconds() };
}

/** A local date-time text as Unix seconds (not milliseconds, whatever the name says). */
export const strTimeToMsec = (text: string): number => dayjs(text.slice(0, 19)).unix();

/** Writes a moment by the date library's pattern. A number is Unix seconds. */
export function dateFormat({
  fmt = 'YYYY/MM/DD HH:mm:ss',
  d,
}: { fmt?: string; d?: number | string | Date | null } = {}) {
  const moment = typeof d === 'number' && d !== 0 ? dayjs.unix(d) : dayjs(d || now());
  return moment.format(fmt);
}

/**
 * Writes a date by a pattern of its own: y year, M month, d day, h hour (0 to 23), m minute, s second, q quarter,
 * S milliseconds. One letter gives the plain number, several give two digits; only the first run of a letter counts.
 */
export function dateFormat1(pattern = 'yyyy/MM/dd hh:mm:ss.S', date = new Date(now())): string {
  const values: [RegExp, number][] = [
    [/M+/, date.getMonth() + 1],
    [/d+/, date.getDate()],
    [/h+/, date.getHours()],
    [/m+/, date.getMinutes()],
    [/s+/, date.getSeconds()],
    [/q+/, Math.floor((date.getMonth() + 3) / 3)],
  ];
  let text = pattern.replace(/y+/, (run) => String(date.getFullYear()).slice(-run.length));
  for (const [letters, value] of values) {
    text = text.replace(letters, (run) => String(value).padStart(run.length > 1 ? 2 : 1, '0'));
  }
  return text.replace('S', String(date.getMilliseconds()));
}

const WEEKDAYS = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];

export const getWeek = (date: string | number | Date): string => WEEKDAYS[dayjs(date).day()];
export const getWeekTs = getWeek;

/** Today and the following days, `count` in all, as YYYY-MM-DD. */
export function getLastOrNextFewDateBy(count: number): string[] {
  return Array.from({ length: count }, (_, index) => dayjs(now() + index * DAY).format('YYYY-MM-DD'));
}
