/** Prints which sets ask what a later lesson teaches, what no set is dealt from, and how levels begin: npx tsx tools/problems/early.ts */
import { allSubjects, battleinfo, courses, lessonOfLevel, problemThemes } from '@/school';
import { dailyPractice, problemSet, tagsOfProblem } from '../../server/problems';
import type { ProblemRecord } from '../../server/problems';
import { firstEdition, firstModels } from '../../server/problems/editions';
import { choiceEntries, modelEntries, searchedEntries } from '../../server/problems/pool';
import { lessonThatTeaches } from '../../server/problems/taught';
import { diagramOf } from './diagrams';

/** A set's name, the last lesson whose ideas it may ask, and its problems. */
type Row = [name: string, lesson: number, problems: ProblemRecord[]];

const DAYS = Array.from({ length: 14 }, (_, i) => `2027-01-${String(i + 1).padStart(2, '0')}`);

const problemsOf = (id: string) => problemSet(id)!.problems;

const groups: Record<string, Row[]> = {
  lessons: courses.map(({ id, kehou }) => [`${id}`, id, problemsOf(kehou)]),
  'subjects with a lesson': allSubjects.flatMap(({ subject_id, subject_name, course_id: [lesson] }): Row[] =>
    lesson ? [[subject_name, Number(lesson), problemsOf(subject_id)]] : [],
  ),
  levels: battleinfo.flatMap(({ item }, i) =>
    item.map(({ xtj_id }, j): Row => [`${i + 1}.${j + 1}`, lessonOfLevel(i + 1), problemsOf(xtj_id)]),
  ),
  'daily practices': courses
    .slice(4)
    .flatMap(({ id }) => DAYS.map((day): Row => [`${id} (${day})`, id - 1, dailyPractice(day, id)])),
};

console.log('Ask what a later lesson teaches:');
for (const [group, rows] of Object.entries(groups)) {
  const early = rows.filter(([, lesson, set]) => set.some(({ _id }) => lessonThatTeaches(tagsOfProblem(_id)) > lesson));
  const names = early.slice(0, 20).map(([name]) => name);
  console.log(`  ${early.length} of ${rows.length} ${group}`, names.join(', '));
}

const unused = problemThemes.flatMap((theme) => {
  const problems = searchedEntries(theme).length + choiceEntries(theme).length - firstEdition[theme];
  const models = modelEntries(theme).length - (firstModels[theme] ?? 0);
  return [problems && `${theme} ${problems}`, models && `models/${theme} ${models}`].filter(Boolean);
});
console.log(`\nOn file beyond the first edition: ${unused.join(', ') || 'nothing'}`);

for (const outer of [1, 2, 5, 10]) {
  console.log(`\nLevel ${outer}.1, up to lesson ${lessonOfLevel(outer)}`);
  for (const problem of problemsOf(battleinfo[outer - 1].item[0].xtj_id).slice(0, 3))
    console.log(`\n${diagramOf(problem).join('\n')}`);
}
