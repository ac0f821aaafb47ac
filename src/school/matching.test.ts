import { expect, test } from 'vitest';
import { aiPlaySelectDefaults } from './aiGames';
import { challengeSettings, receivedChoices } from './challenge';
import { afterNoviceGame, getMaxRoomID, promotionHint } from './matching';
import { stringToMap } from './settings';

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

const plain = 'freetime=60|postype=0|sec=30|boardsize=9';

test.each([
  [{}, true, `${plain}|wintype=1|handicap=0|chicount=0|level=0|strong=9`],
  [{ chiCount: 3, level: -6 }, true, `${plain}|wintype=1|handicap=0|chicount=0|level=-6|strong=-6`],
  [{ chiCount: 3, handiCap: 2 }, false, `${plain}|wintype=2|handicap=2|chicount=3`],
  [{ postType: 2, handiCap: 4 }, false, 'freetime=60|postype=2|sec=30|boardsize=9|wintype=1|handicap=0|chicount=0'],
  [
    { level: 10, freeTime: 10, postType: 1, boardSize: 19, sec: 60, handiCap: 2 },
    true,
    'freetime=600|postype=1|sec=60|boardsize=19|wintype=1|handicap=2|chicount=0|level=10|strong=-1',
  ],
])('the choices %j, against the AI: %s', (choices, isAgainstAI, settings) => {
  expect(challengeSettings({ ...aiPlaySelectDefaults, ...choices }, isAgainstAI)).toBe(settings);
});

test.each([1200, 900, 123])('a received challenge of %i seconds is accepted as it came', (freetime) => {
  const received = `freetime=${freetime}|postype=0|sec=60|boardsize=13|wintype=2|handicap=0|chicount=5`;
  expect(challengeSettings(receivedChoices(stringToMap(received)), false)).toBe(received);
});

test('a received strength shows as its difficulty', () => {
  const levelOf = (settings: string) => receivedChoices(stringToMap(settings)).level;
  expect(['strong=3', 'strong=-1', 'strong=7', 'strong=3|level=-6', 'sec=30'].map(levelOf)).toEqual([5, 10, 0, -6, 0]);
});
