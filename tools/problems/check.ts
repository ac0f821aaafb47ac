/**
 * Draws a fresh sample of dealt problems and says, theme by theme, how many GNU Go disputes at any step:
 * npx tsx tools/problems/check.ts [how many of each theme] [--level 10] [--turned]
 *
 * With "--turned" each problem is shown in another turn than it is dealt in. GNU Go doesn't read all turns alike, so this
 * is an opinion that played no part in choosing the problems.
 */
import { parseArgs } from 'node:util';
import { allSubjects, battleinfo, courses, problemThemes, subjects_desc } from '@/school';
import { problemSet } from '../../server/problems';
import { chance, shuffled } from '../../server/problems/chance';
import { nameOf } from '../../server/problems/names';
import { isJudged, searchedEntries } from '../../server/problems/pool';
import { problemOf } from '../../server/problems/problem';
import { diagramOf } from './diagrams';
import { dispute, hasSecondOpinion, openGnuGo } from './secondOpinion';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { level: { type: 'string', default: '10' }, turned: { type: 'boolean', default: false } },
});
const each = Number(positionals[0] ?? 30);

async function check(): Promise<void> {
  const draw = chance(Date.now());
  const sets = [
    ...courses.map(({ kehou }) => kehou),
    ...battleinfo.flatMap(({ item }) => item.map(({ xtj_id }) => xtj_id)),
    ...allSubjects.map(({ subject_id }) => subject_id),
    ...Object.keys(subjects_desc),
  ];
  const dealt = sets
    .flatMap((id) => problemSet(id)!.problems.map(({ _id }) => nameOf(_id)!))
    .filter(({ record }) => !record);
  const gnuGo = openGnuGo(Number(values.level));
  for (const theme of problemThemes.filter((theme) => !isJudged(theme) && hasSecondOpinion(theme))) {
    const byPlace = new Map(dealt.filter((name) => name.theme === theme).map((name) => [name.entry, name]));
    const sample = shuffled([...byPlace.values()], draw).slice(0, each);
    const disputes: string[][] = [];
    for (const name of sample) {
      const turned = values.turned ? name.turned ^ (1 + draw(7)) : name.turned;
      const found = await dispute(gnuGo, theme, { ...searchedEntries(theme)[name.entry], turned });
      if (found)
        disputes.push([
          `line ${name.entry + 1}, on the whole board: ${found.words}`,
          ...diagramOf(problemOf({ ...name, turned, recoloured: false })!),
        ]);
    }
    console.log(`${theme.padEnd(14)} ${disputes.length} of ${sample.length} disputed`);
    for (const line of disputes.flat()) console.log(`    ${line}`);
  }
  gnuGo.close();
}

void check();
