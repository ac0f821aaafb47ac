import { expect, test } from 'vitest';
import { BLACK, setTimeInfo, WHITE } from '@/go';
import { costText } from './clockTexts';
import { outcomeOf } from './result';

test.each([
  [0, '用时00:00'],
  [59, '用时:00:59'],
  [3700, '用时:1:01:40'],
])('%i seconds used read %s', (cost_sec, text) => expect(costText(setTimeInfo({ cost_sec }))).toBe(text));

test.each([
  ['a player whose opponent resigned', 6, true, ['victory', undefined]],
  ['a player who ran out of time', 1, true, ['defeat', undefined]],
  ['a watcher, when White resigned', 6, false, [undefined, 'defeat']],
  ['a watcher, when Black won', 3, false, ['victory', undefined]],
  ['anybody after a draw', 0, false, ['peace', 'peace']],
])('the panels of %s', (_, result, slot0IsMe, marks) => {
  expect([BLACK, WHITE].map((colour, slot) => outcomeOf(result, { slot, colour, slot0IsMe }))).toEqual(marks);
});
