import { expect, test } from 'vitest';
import {
  battleinfo,
  challengeCoins,
  earnsDailyGift,
  findInnerLevel,
  innerLevelState,
  isChallengeFinished,
  markerPlaces,
  nextInnerLevel,
  outerTitle,
  getScore,
  practiceStars,
  resultTitle,
} from '.';

test('twenty outer levels hold 200 different problem sets', () => {
  const sets = battleinfo.flatMap(({ item }) => item.map(({ xtj_id }) => xtj_id));
  expect(new Set(sets).size).toBe(200);
  expect(sets.every((id) => /^[0-9a-f]{24}$/.test(id))).toBe(true);
  expect(markerPlaces).toHaveLength(battleinfo.length);
  expect(findInnerLevel('5b8cc93dd7960e7bb2d22e9b')).toEqual({ outer: 13, inner: 7 });
  expect([outerTitle(4), outerTitle(5)]).toEqual(['小试牛刀', '第5关']);
});

test('levels behind the learner are passed, those ahead are locked', () => {
  const place = { pointOut: 3, pointInner: 4, pointTm: 0 };
  const states = [
    [2, 10],
    [3, 3],
    [3, 4],
    [3, 5],
    [4, 1],
  ].map(([outer, inner]) => innerLevelState(outer, inner, place));
  expect(states).toEqual(['passed', 'passed', 'current', 'locked', 'locked']);
  expect(innerLevelState(20, 10, { pointOut: 21, pointInner: 1, pointTm: 0 })).toBe('passed');
});

test('the last inner level leads to the next outer one, and at the end out of the map', () => {
  expect(nextInnerLevel({ pointOut: 3, pointInner: 4, pointTm: 15 })).toEqual({
    pointOut: 3,
    pointInner: 5,
    pointTm: 0,
  });
  expect(nextInnerLevel({ pointOut: 3, pointInner: 10, pointTm: 15 })).toEqual({
    pointOut: 4,
    pointInner: 1,
    pointTm: 0,
  });
  const end = nextInnerLevel({ pointOut: 20, pointInner: 10, pointTm: 15 });
  expect(end).toEqual({ pointOut: 21, pointInner: 1, pointTm: 0 });
  expect(isChallengeFinished(end)).toBe(true);
});

test.each([
  [3, 4, 0],
  [3, 5, 1],
  [3, 15, 3],
  [10, 15, 11],
])('inner level %i, problem %i of 15: %i coins', (inner, cursor, coins) => {
  expect(challengeCoins(1, inner, cursor, 15)).toBe(coins);
});

test.each([
  [0, 10, 1],
  [7, 10, 1],
  [8, 11, 2],
  [9, 10, 2],
  [10, 10, 3],
])('%i of %i right at the first try: %i stars', (right, total, stars) => {
  expect(practiceStars(right, total)).toBe(stars);
});

test('only first tries count, and two mistakes still earn the daily gift', () => {
  expect(getScore([1, 0, 2, 1], 4)).toEqual({ right: 2, total: 4 });
  expect([8, 7].map((right) => earnsDailyGift(right, 10))).toEqual([true, false]);
});

test('the headline follows the share of right answers', () => {
  const lesson = (succTotal: number, errTotal: number) =>
    resultTitle({ type: 'kehou', succTotal, errTotal, newProgress: 1, hasGift: false, wonGame: false }, 0.9);
  expect([lesson(8, 2), lesson(81, 19)]).toEqual(['再接再厉', '太棒了']);
  const daily = (newProgress: number, hasGift: boolean) =>
    resultTitle({ type: 'mryl', newProgress, hasGift, wonGame: false }, 0);
  expect([daily(0.8, false), daily(0.7, false), daily(0.7, true)]).toEqual(['通关', '未通关', '通关']);
  expect(resultTitle({ type: 'kehou', newProgress: 1, hasGift: true, wonGame: true }, 0)).toBe('干得漂亮');
});
