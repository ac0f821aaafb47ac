/** The problem sets that the app knows by id: the practice of each lesson, the level challenge, the subjects of both banks. */
import {
  allSubjects,
  bigCategories,
  courses,
  findInnerLevel,
  kyuOfLevel,
  outerTitle,
  new_xtdq_select,
  subjects_desc,
  tagsOfLesson,
  tagsOfLessons,
  tagsOfOldSubject,
  tagsOfSubject,
  themeOfTag,
} from '@/school';
import type { ProblemTag } from '@/school';
import { dealSet } from './deal';
import type { ProblemRecord } from './problem';

export interface ProblemSet {
  title: string;
  problems: ProblemRecord[];
}

const LEVEL_COUNT = 15;
const DAILY_COUNT = 10;

/** The rank band of the problems for a learner's kyu. */
export const rankOfKyu = (kyu: number) => (kyu >= 20 ? 1 : kyu >= 15 ? 2 : kyu >= 7 ? 3 : 4);

/** The themes of the level challenge, five outer levels at a time. */
const CHALLENGE: readonly ProblemTag[][] = [
  ['capture1', 'capture2', 'escape', 'doubleAtari', 'ladder', 'net', 'eyes'],
  ['capture2', 'cut', 'connect', 'net', 'snapback', 'connectAndDie', 'eyes', 'race'],
  ['cut', 'connectAndDie', 'net', 'race', 'eyeSpace', 'lifeDeath', 'ko'],
  ['race', 'lifeDeath', 'ko', 'seki', 'cut', 'snapback'],
];

function lessonSet(id: string): ProblemSet | undefined {
  const lesson = courses.find(({ kehou }) => kehou === id);
  if (!lesson) return undefined;
  const kyu = kyuOfLevel(lesson.level);
  const tags = tagsOfLesson(lesson.id);
  // A joseki's main line, which the film plays, has its lowest rank and is asked before any variation.
  const rank = themeOfTag(tags[0]) === 'joseki' ? 1 : rankOfKyu(kyu);
  const order = { name: id, count: kyu >= 15 ? 10 : 15, tags, rank, withRecord: true };
  return { title: lesson.name, problems: dealSet(order) };
}

function challengeSet(id: string): ProblemSet | undefined {
  const level = findInnerLevel(id);
  if (!level) return undefined;
  const stage = Math.floor((level.outer - 1) / 5);
  const order = { name: id, count: LEVEL_COUNT, tags: CHALLENGE[stage], rank: stage + 1 };
  return { title: `${outerTitle(level.outer)} ${level.inner}`, problems: dealSet(order) };
}

function subjectSet(id: string): ProblemSet | undefined {
  const subject = allSubjects.find(({ subject_id }) => subject_id === id);
  if (!subject) return undefined;
  const band = new_xtdq_select.findIndex(({ small_categories }) =>
    small_categories.some(({ subjects }) => subjects.includes(subject)),
  );
  const rank = bigCategories[band].index + 1;
  const order = { name: id, count: subject.exercise_count, tags: tagsOfSubject(id), rank };
  return { title: subject.subject_name, problems: dealSet(order) };
}

function oldSubjectSet(id: string): ProblemSet | undefined {
  if (!Object.hasOwn(subjects_desc, id)) return undefined;
  const [title, grade, count] = subjects_desc[id];
  // A band is named by its weakest kyu first; the dan grades get the pool's hardest too.
  const rank = grade.includes('K') ? rankOfKyu(parseInt(grade, 10)) : rankOfKyu(1);
  return { title, problems: dealSet({ name: id, count, tags: tagsOfOldSubject(id), rank }) };
}

export function problemSet(id: string): ProblemSet | undefined {
  return lessonSet(id) ?? challengeSet(id) ?? subjectSet(id) ?? oldSubjectSet(id);
}

/** The practice of one day, from what was taught in the lessons up to the learner's. */
export function dailyPractice(day: string, lesson: number): ProblemRecord[] {
  const learned = courses.slice(Math.max(0, lesson - 20), lesson).map(({ id }) => id);
  const kyu = kyuOfLevel(courses[Math.max(0, lesson - 1)].level);
  return dealSet({ name: `${day} ${lesson}`, count: DAILY_COUNT, tags: tagsOfLessons(learned), rank: rankOfKyu(kyu) });
}
