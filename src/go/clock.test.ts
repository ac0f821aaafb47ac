import { expect, test } from 'vitest';
import { runClock, setTimeInfo, startMoment } from './clock';

const clock = { free_time: 30, count: 3, sec: 60, cost_sec: 5 };

test.each([
  [-2, 30, 3, 60],
  [10, 20, 3, 60],
  [31, 0, 3, 59],
  [89, 0, 3, 1],
  [90, 0, 2, 60],
  [209, 0, 1, 1],
  [210, 0, 1, 0],
  [1e9, 0, 1, 0],
])('after %i s: %i s, %i periods, %i s', (seconds, free_time, count, sec) => {
  expect(runClock(clock, 60, seconds)).toEqual({ free_time, count, sec, cost_sec: 5 + Math.max(seconds, 0) });
});

test('a deadline tells when the values were true', () => {
  expect([startMoment(clock, 60, 1000, 1200), startMoment(clock, 60, 1000, 0)]).toEqual([990, 1000]);
});

test('a given 0 counts, a missing value stays', () => {
  expect(setTimeInfo({ free_time: 0 }, clock)).toEqual({ ...clock, free_time: 0 });
});
