import { expect, test } from 'vitest';
import type { StudyInfo } from '@/school';
import { hasTeacherVersion, isCurrentStage, isPassed, updateURI } from './lessonVideo';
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
