/** The problem sets that the app knows by id: the practice of each lesson, the level challenge, the subjects of both banks. */
import {
  battleinfo,
  bigCategories,
  courses,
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
import type { Order } from './deal';
import type { ProblemRecord } from '@/wire';

export interface ProblemSet {
  title: string;
  problems: ProblemRecord[];
}

const LEVEL_COUNT = 15;
const DAILY_COUNT = 10;

/** The rank band of the problems for a learner's kyu. */
const rankOfKyu = (kyu: number) => (kyu >= 20 ? 1 : kyu >= 15 ? 2 : kyu >= 7 ? 3 : 4);

/** The themes of the level challenge, five outer levels at a time. */
const CHALLENGE: readonly ProblemTag[][] = [
  ['capture1', 'capture2', 'escape', 'doubleAtari', 'ladder', 'net', 'eyes'],
  ['capture2', 'cut', 'connect', 'net', 'snapback', 'connectAndDie', 'eyes', 'race'],
  ['cut', 'connectAndDie', 'net', 'race', 'eyeSpace', 'lifeDeath', 'ko'],
  ['race', 'lifeDeath', 'ko', 'seki', 'cut', 'snapback'],
];

type Plan = Omit<Order, 'name' | 'skip'> & { title: string };

function lessonPlan({ id, name, level }: (typeof courses)[number]): Plan {
  const kyu = kyuOfLevel(level);
  const tags = tagsOfLesson(id);
  // A joseki's main line, which the film plays, has its lowest rank and is asked before any variation.
  const rank = themeOfTag(tags[0]) === 'joseki' ? 1 : rankOfKyu(kyu);
  // A lesson that goes through several tricks is about choosing between them.
  const keepsSecret = new Set(tags.map(themeOfTag)).size > 2;
  return { title: name, count: kyu >= 15 ? 10 : 15, tags, rank, keepsSecret, withRecord: true };
}

function levelPlan(outer: number, inner: number): Plan {
  const stage = Math.floor((outer - 1) / 5);
  return { title: `${outerTitle(outer)} ${inner}`, count: LEVEL_COUNT, tags: CHALLENGE[stage], rank: stage + 1 };
}

function oldSubjectPlan(id: string): Plan {
  const [title, grade, count] = subjects_desc[id];
  // A band is named by its weakest kyu first; the dan grades get the pool's hardest too.
  const rank = grade.includes('K') ? rankOfKyu(parseInt(grade, 10)) : rankOfKyu(1);
  return { title, count, tags: tagsOfOldSubject(id), rank };
}

/** All sets by id. Those that ask the same thing share its problems out: each leaves out as many as the earlier ones took. */
function planAll(): Map<string, Plan & Order> {
  const subjects = new_xtdq_select.flatMap(({ small_categories }, band) =>
    small_categories.flatMap((category) =>
      category.subjects.map(({ subject_id, subject_name: title, exercise_count: count }): [string, Plan] => {
        const rank = bigCategories[band].index + 1;
        return [subject_id, { title, count, tags: tagsOfSubject(subject_id), rank }];
      }),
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
  return new Map(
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
}

let plans: Map<string, Plan & Order> | undefined;

export function problemSet(id: string): ProblemSet | undefined {
  const plan = (plans ??= planAll()).get(id);
  return plan && { title: plan.title, problems: dealSet(plan) };
}

/** The practice of one day, from what was taught in the lessons up to the learner's. */
export function dailyPractice(day: string, lesson: number): ProblemRecord[] {
  const learned = courses.slice(Math.max(0, lesson - 20), lesson).map(({ id }) => id);
  const kyu = kyuOfLevel(courses[Math.max(0, lesson - 1)].level);
  return dealSet({ name: `${day} ${lesson}`, count: DAILY_COUNT, tags: tagsOfLessons(learned), rank: rankOfKyu(kyu) });
}
