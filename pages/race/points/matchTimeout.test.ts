import { expect, test } from 'vitest';
import { matchTimeoutText } from './matchTimeout';

const [SATURDAY, SUNDAY] = ['2026-05-09', '2026-05-10'];

test.each([
  [SATURDAY, '18:59:59', 0, '距积分赛开始还剩:00:00:01'],
  [SATURDAY, '19:00:00', 0, '开始匹配'],
  [SATURDAY, '20:59:59', 0, '开始匹配'],
  [SATURDAY, '21:00:00', 0, '距淘汰赛开始还剩:22:00:00'],
  [SUNDAY, '10:00:00', 0, '距淘汰赛开始还剩:09:00:00'],
  [SUNDAY, '21:00:00', 0, '距积分赛开始还剩:22:00:00'],
  [SUNDAY, '17:58:55', 1, '距比赛开始还剩:01:01:05'],
])('on %s at %s a race of kind %d says %s', (day, time, kind, text) => {
  expect(matchTimeoutText(new Date(`${day}T${time}`).getTime() / 1000, kind)).toBe(text);
});
