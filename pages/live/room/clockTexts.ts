/** Where a lesson stands in time, in words. Moments are Unix seconds, written in the device's time zone. */
import { live_status } from '@/live';
import type { LiveRoomInfo } from '@/protocol';
import { minutesText } from '@/utils/texts';
import { dateFormat1, getWeekTs } from '@/utils/time';

type Times = Pick<LiveRoomInfo, '_status' | '_start_time' | '_real_start_time' | '_duration'>;

export const momentText = (pattern: string, time: number) => dateFormat1(pattern, new Date(time * 1000));

export const plannedStart = ({ _start_time }: Times) => momentText('MM月dd日 hh:mm', _start_time);

export function clockText(times: Times, now: number): string {
  if (times._status === live_status.none) return plannedStart(times);
  if (times._status === live_status.over) return '课堂已结束';
  if (!times._real_start_time) return '00:00';
  return `${minutesText(Math.max(0, now - times._real_start_time))}/${minutesText(times._duration)}`;
}

export const isOvertime = ({ _status, _real_start_time, _duration }: Times, now: number) =>
  _status === live_status.live && _real_start_time > 0 && now - _real_start_time >= _duration;

export function plannedSpan({ _start_time: start, _duration }: Times): string {
  const hours = `${momentText('hh:mm', start)}-${momentText('hh:mm', start + _duration)}`;
  return `${momentText('MM月dd日', start)}  ${getWeekTs(start * 1000)}   ${hours}`;
}

export function countdownText(start: number, now: number): string {
  const left = Math.max(0, start - now);
  const [days, hours, minutes] = [left / 86400, (left / 3600) % 24, (left / 60) % 60].map(Math.floor);
  return `${days ? `${days}天` : ''}${hours}时${minutes}分${left % 60}秒`;
}
