/** The problem sets that the app knows by id: the practice of each lesson, the level challenge, the subjects of both banks. */
import {
  battleinfo,
  courses,
  kyuOfLesson,
  kyuOfLevel,
  lessonOfLevel,
  outerTitle,
  new_xtdq_select,
  subjects_desc,
  tagsOfLesson,
  tagsOfLessons,
  tagsOfOldSubject,
  tagsOfSubject,
  themeOfTag,
} from '@/school';
import type { ProblemTag, Subject } from '@/school';
import { dealSet, namesInSet } from './deal';
import type { Order } from './fill';
import { lessonThatTeaches } from './taught';
import type { ProblemRecord } from '@/wire';

export interface ProblemSet {
  title: string;
  problems: ProblemRecord[];
}

const LEVEL_COUNT = 15;
const DAILY_COUNT = 10;

/** The rank band of the problems for a learner's kyu. */
const rankOfKyu = (kyu: number) => (kyu >= 20 ? 1 : kyu >= 15 ? 2 : kyu >= 7 ? 3 : 4);

type Plan = Omit<Order, 'name' | 'skip'> & { title: string };

function lessonPlan({ id, name, level }: (typeof courses)[number]): Plan {
  const kyu = kyuOfLevel(level);
  const tags = tagsOfLesson(id);
  // A joseki's main line, which the film plays, has its lowest rank and is asked before any variation.
  const rank = themeOfTag(tags[0]) === 'joseki' ? 1 : rankOfKyu(kyu);
  // A lesson that goes through several tricks is about choosing between them.
  const keepsSecret = new Set(tags.map(themeOfTag)).size > 2;
  return { title: name, count: kyu >= 15 ? 10 : 15, tags, rank, lesson: id, keepsSecret, withRecord: true };
}

/** What the last lessons up to this one have taught, as hard as it asks. */
const learnedBy = (lesson: number) => ({
  tags: tagsOfLessons(courses.slice(Math.max(0, lesson - 20), lesson).map(({ id }) => id)),
  rank: rankOfKyu(kyuOfLesson(lesson)),
  lesson,
});

function levelPlan(outer: number, inner: number): Plan {
  const learned = learnedBy(lessonOfLevel(outer));
  const themes = [...new Set(learned.tags.map(themeOfTag))];
  return { ...learned, title: `${outerTitle(outer)} ${inner}`, count: LEVEL_COUNT, tags: themes };
}

/** The last lesson of a grade such as "22K", "14K~10K" or "3d~4d". */
const lessonOfGrade = (grade: string) =>
  courses.findLast(({ level }) => grade.includes('d') || kyuOfLevel(level) >= kyuOfLevel(grade.split('~').at(-1)!))!.id;

/**
 * A subject without a lesson asks what its grade knows, and in any case what its name says: its first kind, or of whole themes
 * the one that is taught first.
 */
function lessonOfSubject(grade: string, tags: readonly ProblemTag[]) {
  const [first] = tags;
  const named = first === themeOfTag(first) ? tags : [first];
  return Math.max(lessonOfGrade(grade), Math.min(...named.map((tag) => lessonThatTeaches([tag]))));
}

function subjectPlan({ subject_id, subject_name, exercise_count, grade, course_id }: Subject, rank: number): Plan {
  const tags = tagsOfSubject(subject_id);
  const lesson = Number(course_id[0]) || lessonOfSubject(grade, tags);
  return { title: subject_name, count: exercise_count, tags, rank, lesson };
}

function oldSubjectPlan(id: string): Plan {
  const [title, grade, count] = subjects_desc[id];
  // A band is named by its weakest kyu first; the dan grades get the pool's hardest too.
  const rank = grade.includes('K') ? rankOfKyu(parseInt(grade, 10)) : rankOfKyu(1);
  const tags = tagsOfOldSubject(id);
  return { title, count, tags, rank, lesson: lessonOfSubject(grade, tags) };
}

type Sets = Map<string, Plan & Order>;

/** A lesson leaves out what the last five about the same have asked. */
function keepLessonsApart(sets: Sets) {
  const lessons = courses.map(({ kehou }) => sets.get(kehou)!);
  lessons.forEach((order, i) => {
    const themes = order.tags.map(themeOfTag);
    const related = lessons.slice(0, i).filter(({ tags }) => tags.some((tag) => themes.includes(themeOfTag(tag))));
    order.apartFrom = related.slice(-5);
  });
}

/**
 * An inner level leaves out what those before it in its outer level have. At the borders every second outer level makes way on
 * both sides, so that no set waits for all the sets before it.
 */
function keepLevelsApart(sets: Sets) {
  const levels = battleinfo.map(({ item }) => item.map(({ xtj_id }) => sets.get(xtj_id)!));
  levels.forEach((level, i) => {
    const beside = i % 2 === 1 ? [...levels[i - 1].slice(-1), ...(levels[i + 1] ?? []).slice(0, 1)] : [];
    level.forEach((order, j) => {
      order.apartFrom = [...level.slice(0, j), ...beside];
    });
  });
}

/** All sets by id. Those that ask the same thing share its problems out: each leaves out as many as the earlier ones took. */
function planAll(): Sets {
  const subjects = new_xtdq_select.flatMap(({ small_categories }, band) =>
    small_categories.flatMap((category) =>
      category.subjects.map((subject): [string, Plan] => [subject.subject_id, subjectPlan(subject, band + 1)]),
    ),
  );
  const all: [string, Plan][] = [
    ...courses.map((lesson): [string, Plan] => [lesson.kehou, lessonPlan(lesson)]),
    ...subjects,
    ...Object.keys(subjects_desc).map((id): [string, Plan] => [id, oldSubjectPlan(id)]),
    ...battleinfo.flatMap(({ item }, i) =>
      item.map(({ xtj_id }, j): [string, Plan] => [xtj_id, levelPlan(i + 1, j + 1)]),
    ),
  ];
  const taken = new Map<ProblemTag, number>();
  const sets = new Map(
    all.map(([id, plan]) => {
      const share = Math.ceil(plan.count / plan.tags.length);
      const skip = plan.tags.map((tag) => {
        const before = taken.get(tag) ?? 0;
        taken.set(tag, before + share);
        return before;
      });
      return [id, { ...plan, name: id, skip }];
    }),
  );
  keepLessonsApart(sets);
  keepLevelsApart(sets);
  return sets;
}

let plans: Sets | undefined;

export const allSets = () => (plans ??= planAll());

export function problemSet(id: string): ProblemSet | undefined {
  const plan = allSets().get(id);
  return plan && { title: plan.title, problems: dealSet(plan) };
}

/** The first deal compares thousands of problems, which takes a second in all. Afterwards each set is there at once. */
export const chooseAllSets = () => allSets().forEach((order) => namesInSet(order));

/** The practice of one day, from what lies behind a learner who stands at the lesson. */
export const dailyPractice = (day: string, lesson: number): ProblemRecord[] =>
  dealSet({ ...learnedBy(lesson - 1), name: `${day} ${lesson}`, count: DAILY_COUNT });
