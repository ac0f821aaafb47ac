import { z } from 'zod';
import { GetSubjectTmReq, GetTmAck, tgExercise } from '@/protocol';
import { courses, parseStage, taskLimit } from '@/school';
import { text } from '../core/calls';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import type { Learners } from '../learners/learners';
import { findCurrent, problemSet, type ProblemSet } from '../problems';
import { isPracticeDue, practiceOfToday } from './dailyPractice';

/** These two calls say 1 when all went well. */
const GOOD = 1;

/** No list of the app holds more problems. */
export const MOST_LISTED = 1000;
export const problemIds = z.array(text(40)).max(MOST_LISTED);
/** the bytes that they take */
export const LARGEST_LIST = 48 * 1024;

/** The after-class practice of a lesson, the same for all its stages. */
export const lessonPractice = (lesson: number): ProblemSet | undefined =>
  courses[lesson - 1] && problemSet(courses[lesson - 1].kehou);

/** Hands out problems: by the id of a set, by lesson, for the day, and one by one. */
export function problemSets(school: School, learners: Learners) {
  school.on(GetSubjectTmReq, ({ _subject_id }, { uid }) => {
    school.beginnings.tell(uid);
    const { title, problems } = found(problemSet(_subject_id));
    return new GetTmAck(0, { _title: title, _tm: problems.map((problem) => new tgExercise(problem)) });
  });

  school.api('get_courses2', { body: z.object({ course: text(20) }) }, ({ uid, body }) => {
    school.beginnings.tell(uid);
    const { lesson } = parseStage(body.course);
    return { errcode: GOOD, data: found(lessonPractice(lesson)).problems };
  });

  school.api('rn_mryl2', {}, ({ uid }) => {
    school.beginnings.tell(uid);
    if (!isPracticeDue(school, learners, uid)) {
      const isTooEarly = learners.study(uid).index < taskLimit;
      throw refused(isTooEarly ? `${taskLimit}关开启每日练习!` : '请明日再来!');
    }
    return { errcode: GOOD, data: practiceOfToday(school, learners, uid) };
  });

  // An id that no problem has is left out of the list, and so is what turned out wrong.
  school.api('tminfo', { body: problemIds, open: true, largest: LARGEST_LIST, misfit: [], reads: true }, ({ body }) =>
    body.flatMap((id) => findCurrent(id) ?? []),
  );
}

function found(set: ProblemSet | undefined): ProblemSet {
  if (!set) throw refused('没有找到这组习题');
  return set;
}
