import { expect, test } from 'vitest';
import type { StudyInfo } from '@/school';
import { hasTeacherVersion, isCurrentStage, isPassed, maySkip, updateURI } from './lessonVideo';
import { beginStretch, endStretch, isWorthTelling, notWatched } from './watchTime';

const at = (index: number, subIdx = 0, progress = 0): StudyInfo => ({ index, subIdx, progress, unlockTime: 0 });

test.each([
  // lesson, the learner's place, counts as watched, is the stage to finish
  ['12_0', at(12), false, true],
  ['12_0', at(12, 0, 1), true, false],
  ['12_0', at(12, 1), true, false],
  ['11_0', at(12), true, false],
  ['13_0', at(12), false, false],
  ['2_0', at(1), true, false],
])('lesson %s for a learner at %o', (index, study, isWatched, isNow) => {
  expect(isPassed(index, study, {})).toBe(isWatched);
  expect(isCurrentStage(index, study)).toBe(isNow);
});

test.each([
  [4, at(4), {}, true],
  [4, at(5), {}, false],
  [5, at(4), {}, false],
  [3, at(3), {}, false],
  [4, at(3), {}, false],
  [184, at(184, 2, 1), {}, false],
  [9, at(9), { payIndex: 10 }, false],
  [9, at(9), { disableJumpToNext: 1 }, false],
  [9, at(9), { is_offline_hd: 1 }, false],
])('lesson %i for a learner at %o with %o may be skipped: %s', (lesson, study, config, expected) => {
  expect(maySkip(lesson, study, config)).toBe(expected);
});

test("the teacher's version ends with lesson 100, unless the configuration says otherwise", () => {
  expect([100, 101].map((lesson) => hasTeacherVersion(lesson, {}))).toEqual([true, false]);
  expect(hasTeacherVersion(101, { maxVideoTeacher: 120 })).toBe(true);
  expect(hasTeacherVersion(1, { maxVideoTeacher: 0 })).toBe(false);
  expect(updateURI('1_a(b).mp4', true)).toMatch(/^https?:\/\/[^/]+\/video\/520p\/tu_rumen\/1_a\(b\)\.mp4$/);
});

test('only the time in which the film plays counts', () => {
  let time = beginStretch(notWatched, 100);
  time = endStretch(beginStretch(time, 103), 110);
  time = endStretch(time, 200);
  time = endStretch(beginStretch(time, 300), 305);
  expect(time).toEqual({ seconds: 15, since: 0 });
  expect([20, 21].map((percent) => isWorthTelling(time, percent))).toEqual([false, true]);
  expect(isWorthTelling(notWatched, 99)).toBe(false);
});
