import { describe, expect, test } from 'vitest';
import {
  advanceStudy,
  isLost,
  isNewestLesson,
  loadStudy,
  mayGoOn,
  maySkip,
  stageAfter,
  startOfLesson,
  type StudyInfo,
  studyNotice,
  studyPayload,
  type RemoteConfig,
} from '.';

const day = 86400_000;
const noon = new Date(2024, 4, 10, 12).getTime();
const evening = new Date(2024, 4, 10, 23, 50).getTime();

const at = (index: number, subIdx: number, progress = 0, unlockTime = noon - 3600_000): StudyInfo => ({
  index,
  subIdx,
  progress,
  unlockTime,
});

/** A start record of an account that is `age` days old, with the last skip to `lesson`. */
const skipped = (age: number, lesson: number) => ({ ctime: (noon - age * day) / 1000, startIdx: [lesson, 0] });

test.each<[string, StudyInfo, object, RemoteConfig, boolean]>([
  ['lesson 9 is free', at(9, 1), {}, {}, true],
  ['one stage a day: reached an hour ago', at(10, 1), {}, {}, false],
  ['one stage a day: reached yesterday', at(10, 1, 1, noon - day), {}, {}, true],
  ['a start record needs a pair', at(10, 1), { ctime: 1, startIdx: 0 }, {}, false],
  ['a start record needs the age of the account', at(63, 1), { startIdx: [62, 0] }, {}, false],
  ['a young account', at(60, 2), skipped(2, 1), {}, true],
  ['an older account', at(60, 2), skipped(3, 1), {}, false],
  ['0 stands for the default', at(60, 2), skipped(2, 1), { age_unlimit: 0 }, true],
  ['a longer free time by configuration', at(60, 2), skipped(6, 1), { age_unlimit: 7 }, true],
  ['the third lesson from the skip on', at(62, 2), skipped(9, 60), {}, true],
  ['the fourth', at(63, 2), skipped(9, 60), {}, false],
  ['stages within a lesson', at(63, 1), skipped(9, 60), {}, true],
  ['without games the practice is the last stage', at(63, 1), skipped(9, 60), { hideVs: true }, false],
  ['a record of zeros is a start record', at(63, 1), skipped(9, 0), {}, true],
])('pacing: %s', (_, study, start, rules, expected) => {
  expect(mayGoOn(study, start, noon, rules)).toBe(expected);
});

describe('advancing', () => {
  const step = (study: StudyInfo, target: number, more: { jump?: boolean; rules?: RemoteConfig; now?: number } = {}) =>
    advanceStudy(study, target, { start: {}, now: noon, ...more });

  test.each<[string, StudyInfo, number, { jump?: boolean; rules?: RemoteConfig }, [number, number, number]]>([
    ['a part of a stage', at(3, 0), 0.994, {}, [3, 0, 0.994]],
    ['nearly done is done', at(3, 0), 0.996, {}, [3, 1, 0]],
    ['never backwards', at(3, 0, 0.5), 0.4, {}, [3, 0, 0.5]],
    ['on to the next lesson', at(3, 1), 1, {}, [4, 0, 0]],
    ['held for the day', at(12, 0), 1, {}, [12, 0, 1]],
    ['a skip leaves the rest of the lesson', at(30, 0), 1, { jump: true }, [31, 0, 0]],
    ['the end of the path', at(184, 2, 0, noon - day), 1, {}, [184, 2, 1]],
    ['a skip at the end', at(184, 0), 1, { jump: true }, [184, 2, 1]],
    ['no game stage where games are hidden', at(25, 1, 0, noon - day), 1, { rules: { hideVs: 1 } }, [26, 0, 0]],
    ['only open lessons', at(100, 2, 0, noon - day), 1, { rules: { index_max: 100 } }, [100, 2, 1]],
  ])('%s', (_, study, target, more, expected) => {
    const { index, subIdx, progress } = step(study, target, more).study;
    expect([index, subIdx, progress]).toEqual(expected);
  });

  test('a stage finished ten minutes before midnight is held, and goes on ten minutes after', () => {
    const held = step(at(12, 0, 0, evening - 3600_000), 1, { now: evening });
    expect(held.study.progress).toBe(1);
    const later = step(held.study, 2, { now: evening + 20 * 60_000 });
    expect(later.study).toEqual(at(12, 1, 0, evening + 20 * 60_000));
    expect(later.changes).toEqual([
      { index: 12, subIdx: 0, progress: 1 },
      { index: 12, subIdx: 1, progress: 0 },
    ]);
  });

  test('nothing changes for a target that is not above the progress', () => {
    expect(step(at(3, 0, 1), 1).changes).toEqual([]);
  });
});

test.each<[string, [number, number, number], RemoteConfig, [number, number, number]]>([
  ['a learner who has not begun starts at lesson 3', [1, 0, 0], {}, [3, 0, 0]],
  ['or where the free start says', [1, 0, 0], { payIndex: 1 }, [1, 0, 0]],
  ['one who has begun stays', [1, 0, 500], {}, [1, 0, 0.05]],
  ['the game stage of the saved lesson is kept', [30, 2, 10000], {}, [30, 2, 1]],
  ['at a game that is hidden by now the lesson is done', [30, 2, 0], { hideVs: true }, [30, 1, 1]],
  ['at any other stage nothing is', [30, 1, 0], { hideVs: true }, [30, 1, 0]],
  ['beyond the catalogue all is done', [185, 0, 0], {}, [184, 2, 1]],
  ['beyond the open lessons too', [60, 0, 0], { index_max: 50 }, [50, 2, 1]],
])('loading: %s', (_, [index, subIdx, progress], rules, expected) => {
  const study = loadStudy({ index, subIdx, progress, unlockTime: 0 }, noon, rules);
  expect([study.index, study.subIdx, study.progress]).toEqual(expected);
  expect(study.unlockTime).toBe(noon);
});

test('moving to a lesson stays on the path', () => {
  expect([0, 40, 200].map((lesson) => startOfLesson(lesson, noon).index)).toEqual([1, 40, 184]);
});

test('a position is saved in ten-thousandths and in the agreed order', () => {
  expect(studyPayload(at(12, 1, 0.12345, 5), false)).toBe(
    '{"progress":1234,"index":12,"subIdx":1,"unlockTime":5,"jump":false}',
  );
});

test.each<[string, StudyInfo, jump: boolean, saved: StudyInfo, boolean]>([
  ['what the server has', at(12, 1), false, at(12, 1), false],
  ['a later stage', at(13, 0), false, at(12, 1), true],
  ['a finished stage that waits for tomorrow', at(12, 1, 10000), false, at(12, 1), true],
  ['an earlier stage, finished', at(12, 0, 10000), false, at(12, 1), false],
  ['a later stage, reached before another device went on', at(13, 0, 0, noon - day), false, at(12, 1), true],
  ['a skip', at(13, 0, 0, noon), true, at(12, 1), true],
  ['a skip before another device went on', at(13, 0, 0, noon - day), true, at(12, 1), false],
  ['a later stage, reached before there was such an account', at(13, 0, 0, noon - 3 * day), false, at(12, 1), false],
])('lost to the server: %s', (_, reached, jump, saved, expected) => {
  expect(isLost({ ...reached, jump }, saved, (noon - 2 * day) / 1000)).toBe(expected);
});

test('the class reads of a won game only when the stage was new', () => {
  expect(studyNotice(at(21, 2), true)).toBe('战胜了21.2关的AI!');
  expect(studyNotice(at(21, 2, 0.5), true)).toBe('完成了21.2关的学习内容!');
});

test('after a practice comes the game, the next lesson, or nothing', () => {
  const next = ['12_1', '20_1', '20_2', '184_2'].map((name) => stageAfter(name));
  expect(next).toEqual(['13_0', '20_2', '21_0', undefined]);
  expect(stageAfter('20_1', { hideVs: true })).toBe('21_0');
});

test('the newest lesson is the current one, or the last of the free start', () => {
  expect(isNewestLesson(4, at(2, 0))).toBe(true);
  expect(isNewestLesson(30, at(30, 0, 1))).toBe(true);
  expect(isNewestLesson(29, at(30, 0))).toBe(false);
  expect(isNewestLesson(184, at(184, 2, 1))).toBe(false);
});

test.each([
  [4, at(4, 0), {}, true],
  [4, at(5, 0), {}, false],
  [5, at(4, 0), {}, false],
  [3, at(3, 0), {}, false],
  [4, at(3, 0), {}, false],
  [184, at(184, 2, 1), {}, false],
  [9, at(9, 0), { payIndex: 10 }, false],
  [9, at(9, 0), { disableJumpToNext: 1 }, false],
  [9, at(9, 0), { is_offline_hd: 1 }, false],
])('lesson %i for a learner at %o with %o may be skipped: %s', (lesson, study, rules, expected) => {
  expect(maySkip(lesson, study, rules)).toBe(expected);
});
