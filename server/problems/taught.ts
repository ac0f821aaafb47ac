/** Which lesson teaches what a problem asks. */
import { courses, tagsOfLesson, tagsOfTheme, themeOfTag } from '@/school';
import type { ProblemTag } from '@/school';

/** Kinds that only say how the stones lie: what such a problem asks is said by its other kinds. */
const SITUATIONS: readonly ProblemTag[] = [
  ...(['capture2.gate', 'capture2.hug', 'capture2.edge'] as const),
  ...(['lifeDeath.corner', 'lifeDeath.side', 'lifeDeath.weak', 'connect.weak', 'escape.weak'] as const),
  ...(['race.plain', 'ko.live', 'ko.kill'] as const),
];

/** The first lesson that asks for each tag. */
const firstLessons = new Map(
  courses.toReversed().flatMap(({ id }) => tagsOfLesson(id).map((tag): [ProblemTag, number] => [tag, id])),
);

const lessonsOf = (tags: readonly ProblemTag[]) => tags.flatMap((tag) => firstLessons.get(tag) ?? []);

/** The lesson by which a child has met all that a problem with these tags asks, its kinds and its theme. */
export function lessonThatTeaches(tags: readonly ProblemTag[]): number {
  const tricks = lessonsOf(tags.filter((tag) => tag !== themeOfTag(tag) && !SITUATIONS.includes(tag)));
  if (tricks.length > 0) return Math.max(...tricks);
  // What no lesson asks for by name comes with its theme.
  const lessons = lessonsOf(tags);
  return Math.min(...(lessons.length > 0 ? lessons : lessonsOf(tagsOfTheme(themeOfTag(tags[0])))));
}
