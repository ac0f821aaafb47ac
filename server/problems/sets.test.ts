import { expect, test } from 'vitest';
import { isRecordProblem } from '@/go';
import { GetSubjectTmReq, GetTmAck } from '@/protocol';
import {
  allSubjects,
  battleinfo,
  courseOf,
  courses,
  kyuOfLevel,
  lessonOfLevel,
  subjects_desc,
  tagsOfLesson,
  taskLimit,
  themeOfTag,
} from '@/school';
import type { ProblemTag } from '@/school';
import { openTestSchool } from '../testing';
import { candidatesOf } from './candidates';
import { dealSet, namesInSet } from './deal';
import { idOf, nameOf } from './names';
import { tagsOfProblem } from './problem';
import { allSets, dailyPractice, problemSet } from './sets';
import { lessonThatTeaches } from './taught';

const candidateOf = ({ _id }: { _id: string }) => {
  const { theme, entry } = nameOf(_id)!;
  return candidatesOf(theme).find((candidate) => candidate.entry === entry)!;
};

/** How many different problems there are; a sequence to watch is one of its own. */
const unlike = (problems: { _id: string }[]) =>
  new Set(problems.map((problem) => (nameOf(problem._id)!.record ? 'record' : candidateOf(problem).look()))).size;

/** A set before any of its problems was replaced: what takes a place later stands where the old one stood. */
const asOpened = (id: string) => namesInSet(allSets().get(id)!, []).map((name) => ({ ...name, _id: idOf(name) }));

test('a set is the same at every time, and closes its first group with a record', () => {
  const order = { name: 'a set', count: 15, tags: ['net', 'ladder'], rank: 2, lesson: 184, withRecord: true } as const;
  const set = dealSet(order);
  expect(dealSet(order)).toEqual(set);
  expect(set.flatMap((problem, place) => (isRecordProblem(problem) ? place : []))).toEqual([4]);
  expect(dealSet({ ...order, name: 'another' })).not.toEqual(set);
});

const themesOf = (problems: { _id: string }[]) => new Set(problems.map(({ _id }) => nameOf(_id)!.theme));

test('a kind that runs out is filled up from its theme, then from the neighbours that have been taught', () => {
  const themesIn = (count: number, lesson = 184) =>
    new Set(namesInSet({ name: 'many', count, tags: ['ladder.breaker'], rank: 2, lesson }, []).map((it) => it.theme));
  expect(themesIn(candidatesOf('ladder').length)).toEqual(new Set(['ladder']));
  expect(themesIn(400)).toContain('net');
  expect(themesIn(400, 24)).toEqual(new Set(['ladder', 'capture1', 'capture2', 'doubleAtari', 'cut']));
});

test.each<[lesson: number, ...tags: ProblemTag[]]>([
  [24, 'ladder.plain', 'ladder'],
  [35, 'ladder.plain', 'ladder.breaker', 'ladder'],
  [37, 'connectAndDie.throwIn', 'connectAndDie'],
  [101, 'connectAndDie.throwIn', 'connectAndDie.squeeze', 'connectAndDie'],
  [63, 'lifeDeath.live', 'lifeDeath.side', 'lifeDeath'],
  [36, 'net'],
  [6, 'escape'],
])('lesson %i teaches %s %s %s', (lesson, ...tags) => {
  expect(lessonThatTeaches(tags)).toBe(lesson);
});

/** Looks at one after the other. It takes a while, in which the runner wants to hear of this process. */
async function lookAt<T, U>(items: readonly T[], look: (item: T) => U): Promise<U[]> {
  const seen: U[] = [];
  for (const item of items) {
    seen.push(look(item));
    await new Promise(setImmediate);
  }
  return seen;
}

test('nothing is asked before it is taught: in lessons, on the way through the level challenge, and day by day', async () => {
  const levels = battleinfo.flatMap(({ item }, i) => item.map(({ xtj_id }) => ({ outer: i + 1, xtj_id })));
  const sets = [
    ...(await lookAt(courses, ({ id, kehou }) => [`lesson ${id}`, id, problemSet(kehou)!.problems] as const)),
    ...(await lookAt(
      levels,
      ({ outer, xtj_id }) => [`level ${outer}`, lessonOfLevel(outer), problemSet(xtj_id)!.problems] as const,
    )),
    ...(await lookAt(
      courses.slice(4),
      ({ id }) => [`practice at lesson ${id}`, id - 1, dailyPractice('2027-01-01', id)] as const,
    )),
  ];
  const early = sets.filter(([, lesson, set]) => set.some(({ _id }) => lessonThatTeaches(tagsOfProblem(_id)) > lesson));
  expect(early.map(([name]) => name)).toEqual([]);
});

test('no problem comes back in the next inner level, nor within an outer one, nor in the next five lessons', () => {
  const linesOf = (id: string) =>
    asOpened(id).flatMap(({ theme, entry, record }) => (record ? [] : `${theme} ${entry}`));
  const levels = battleinfo.map(({ item }) => item.map(({ xtj_id }) => linesOf(xtj_id)));
  const lessons = courses.map(({ kehou }) => linesOf(kehou));
  const repeats = (sets: string[][]) => sets.flat().length - new Set(sets.flat()).size;
  const inNext = (count: number, sets: string[][]) => sets.map((_, i) => repeats(sets.slice(i, i + 1 + count)));
  const all = [...levels.map(repeats), ...inNext(1, levels.flat()), ...inNext(5, lessons)];
  expect(Math.max(...all)).toBe(0);
});

test('the level challenge begins with the first five lessons and ends with the last ones', () => {
  const themesAt = (outer: number) =>
    themesOf(battleinfo[outer - 1].item.flatMap(({ xtj_id }) => problemSet(xtj_id)!.problems));
  expect(themesAt(1)).toEqual(new Set(['liberties', 'capture1', 'atari']));
  expect(themesAt(20)).toContain('joseki');
  expect([lessonOfLevel(1), lessonOfLevel(20)]).toEqual([5, courses.length]);
});

test('the first children to whom the daily practice opens count liberties and take stones', () => {
  expect(themesOf(dailyPractice('2027-01-01', taskLimit))).toEqual(new Set(['liberties', 'capture1']));
});

test('a set goes by rank, then by the lessons, then by the moves to find, then by the stones', () => {
  const unsorted = courses.filter(({ kehou }) => {
    const problems = asOpened(kehou).filter(({ record }) => !record);
    const keys = problems.map(candidateOf).map(({ rank, lesson, moves, stones }) => [rank, lesson, moves, stones]);
    const sorted = keys.toSorted((a, b) => a.map((value, i) => value - b[i]).find(Boolean) ?? 0);
    return String(keys) !== String(sorted);
  });
  expect(unsorted).toEqual([]);
});

test('a subject without a lesson asks first what its name says', () => {
  const [id] = Object.entries(subjects_desc).find(([, [title]]) => title.endsWith('星定式——点三三'))!;
  expect(themesOf(asOpened(id))).toEqual(new Set(['joseki', 'lifeDeath']));
});

test('points to mark are no moves', () => {
  const movesOf = (tag: ProblemTag) => new Set(candidatesOf(tag).map(({ moves }) => moves));
  expect([movesOf('liberties'), movesOf('atari'), movesOf('joseki')]).toEqual([
    new Set([0]),
    new Set([1]),
    new Set([1]),
  ]);
  expect(Math.min(...movesOf('ladder'))).toBe(2);
});

test('a lesson asks its own kinds and no others, with a sequence to watch, and no two problems alike', () => {
  const faults = courses.flatMap(({ id, kehou, level }) => {
    const { problems } = problemSet(kehou)!;
    const tags = tagsOfLesson(id);
    const own = tags.flatMap(candidatesOf);
    const [record] = problems.filter(isRecordProblem);
    const strangers = asOpened(kehou).filter((problem) => !problem.record && !own.includes(candidateOf(problem)));
    const isFull = unlike(problems) === (kyuOfLevel(level) >= 15 ? 10 : 15);
    const shows = record && tags.map(themeOfTag).includes(nameOf(record._id)!.theme);
    return isFull && shows && strangers.length === 0 ? [] : { id, isFull, shows, strangers: strangers.length };
  });
  expect(faults, 'If one shows no sequence: was its only one replaced? Then name a successor.').toEqual([]);
});

test('a lesson about choosing a way to catch stones leaves it to the child', () => {
  const questions = problemSet(courseOf(28).kehou)!.problems.flatMap((problem) =>
    isRecordProblem(problem) ? [] : problem._content.replace(/带三角的|[黑白]/g, ''),
  );
  expect(new Set(questions)).toEqual(new Set(['先，怎样吃掉棋？']));
});

test('a new child begins with the liberties of a single stone', () => {
  const [first] = asOpened(courseOf(3).kehou);
  expect(candidateOf(first)).toMatchObject({ theme: 'liberties', stones: 1 });
});

test('every inner level and every daily practice has its number of problems, no two alike', async () => {
  const levels = battleinfo.flatMap(({ item }) => item).map(({ xtj_id }) => unlike(problemSet(xtj_id)!.problems));
  const days = await lookAt(courses.slice(4), ({ id }) => unlike(dailyPractice('2025-06-01', id)));
  expect([new Set(levels), new Set(days)]).toEqual([new Set([15]), new Set([10])]);
  expect(problemSet('constructor')).toBeUndefined();
}, 60_000);

test('the server deals every subject of both banks with its promised number, no two alike', async () => {
  const promised = [
    ...allSubjects.map(({ subject_id, exercise_count }) => [subject_id, exercise_count] as const),
    ...Object.entries(subjects_desc).map(([id, [, , count]]) => [id, count] as const),
  ];
  const open = await openTestSchool();
  try {
    const device = await open.deviceOf();
    const wrong: string[] = [];
    for (const [_subject_id, count] of promised) {
      // Nobody asks for all of them at once.
      open.school.clock.advance(1000);
      const { _tm, _title } = await device.ask(new GetSubjectTmReq(true, { _subject_id }), GetTmAck);
      if (_tm.length !== count || unlike(_tm) !== count) wrong.push(`${_title}: ${unlike(_tm)} of ${count}`);
    }
    expect([promised.length, wrong]).toEqual([603, []]);
  } finally {
    await open.stop();
  }
}, 120_000);
