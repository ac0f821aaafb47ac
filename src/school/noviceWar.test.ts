import { expect, test } from 'vitest';
import { afterNoviceGame, getMaxRoomID, promotionHint } from './noviceWar';

test('rooms open at the levels 20, 15 and 10', () => {
  expect([26, 25, 21, 20, 16, 15, 11, 10, 1].map(getMaxRoomID)).toEqual([0, 0, 0, 1, 1, 2, 2, 3, 3]);
});

test('the hint counts the games and the wins that are left', () => {
  expect([[], [1, 0, 1, 1]].map(promotionHint)).toEqual(['10局8胜升级', '6局5胜升级']);
});

const digits = (text: string) => [...text].map(Number);

test.each([
  ['a win is noted', 25, '10', 0, 'win', 25, '101'],
  ['the eighth win raises the level', 21, '111101011', 0, 'win', 20, ''],
  ['there is none above the first', 1, '1111111', 3, 'win', 1, ''],
  ['the second loss is noted', 25, '10', 0, 'fail', 25, '100'],
  ['the third loss begins the count anew', 18, '1001', 1, 'fail', 18, ''],
  ['a lower room does not count', 20, '1111111', 0, 'win', 20, '1111111'],
  ['nor does a draw', 25, '1', 0, 'peace', 25, '1'],
] as const)('%s', (_, level, record, roomId, outcome, levelAfter, recordAfter) => {
  const after = afterNoviceGame({ level, record: digits(record), total: 5, succ: 3, fail: 2 }, roomId, outcome);
  const [succ, fail] = { win: [4, 2], fail: [3, 3], peace: [3, 2] }[outcome];
  expect(after).toEqual({ level: levelAfter, record: digits(recordAfter), total: 6, succ, fail });
});
