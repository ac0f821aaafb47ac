import { type Grade, grades, subjects_desc, xtdq_data } from './oldSubjects';

const numbered = (names: readonly string[]) => names.map((name, place) => ({ name, value: place + 1 }));

/** The older question bank's tabs and its grade filter. */
export const categoryData = numbered(['综合', '死活', '布局', '收官', '定式']);
export const gradeData = numbered(grades);

/** A subject as the older question bank lists it. */
export interface SubjectEntry {
  /** its number in the category, from 1 */
  i: number;
  id: string;
  /** the bracketed label, and the topic that follows it */
  title: string;
  desc: string;
  grade: Grade;
  count: number;
}

function described({ i, id }: { i: number; id: string }): SubjectEntry[] {
  if (!(id in subjects_desc)) return [];
  const [fullTitle, grade, count] = subjects_desc[id];
  const [label, desc] = fullTitle.split('】');
  return [{ i, id, title: `${label}】`, desc, grade, count }];
}

/** The subjects by the value of their category. */
export const categoryValue: Record<number, SubjectEntry[]> = Object.fromEntries(
  Object.values(xtdq_data).map((list, place) => [place + 1, list.flatMap(described)]),
);

/** `gradeType` 0 lets every grade through. */
export function subjectsOfCategory(categoryType: number, gradeType: number): SubjectEntry[] {
  const subjects = categoryValue[categoryType] ?? [];
  return gradeType ? subjects.filter(({ grade }) => grade === grades[gradeType - 1]) : subjects;
}
