import { tagsOfLesson, tagsOfLessons } from '../courses';
import type { ProblemTag } from '../themes';
import { type Subject, new_xtdq_select } from './catalogue';
import { subjects_desc } from './oldSubjects';
import { tagsOfTopic } from './topics';

/**
 * What a subject's problems train: that of its lesson; without one, what its name says, or else what the lessons in its
 * small category teach; and in "综合练习" all of the rank band.
 */
export function tagsOfSubject(subjectId: string): readonly ProblemTag[] {
  for (const { small_categories } of new_xtdq_select) {
    const category = small_categories.find(({ subjects }) => subjects.some((it) => it.subject_id === subjectId));
    if (!category) continue;
    const subject = category.subjects.find((it) => it.subject_id === subjectId)!;
    if (subject.course_id.length) return tagsOfLesson(Number(subject.course_id[0]));
    const neighbours = category.name === '综合练习' ? small_categories.flatMap((it) => it.subjects) : category.subjects;
    return tagsOfTopic(subject.subject_name) ?? tagsOfLessons(lessonsOf(neighbours));
  }
  return [];
}

const lessonsOf = (subjects: Subject[]) => subjects.flatMap(({ course_id }) => course_id.map(Number));

/** A subject of the older bank has no lesson: its title says all. */
export const tagsOfOldSubject = (subjectId: string): readonly ProblemTag[] =>
  tagsOfTopic(subjects_desc[subjectId]?.[0].split('】')[1] ?? '') ?? [];
