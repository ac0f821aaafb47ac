/** A problem as the app receives it. */
import { tagsOfTheme } from '@/school';
import type { ProblemTag } from '@/school';
import type { ProblemRecord } from '@/wire';
import { choiceProblem, modelProblem } from './choices';
import { demonstrationOf } from './demonstrations';
import { replacedProblems } from './editions';
import type { FileLine } from './editions';
import type { Entry } from './entry';
import type { Content } from './forms';
import { idOf, nameOf } from './names';
import type { ProblemName } from './names';
import type { Choice } from './notation';
import { choiceEntries, modelEntries, searchedEntries } from './pool';
import { searchedProblem } from './searched';

function contentOf(name: ProblemName): Content | undefined {
  const { theme, entry, record } = name;
  const found: Entry | undefined = searchedEntries(theme)[entry];
  if (record) {
    const models = modelEntries(theme);
    const model = models.length > 0 ? models[entry] : found && demonstrationOf(theme, found);
    return model && modelProblem(name, model);
  }
  const choice: Choice | undefined = choiceEntries(theme)[entry];
  return choice ? choiceProblem(name, choice) : found && searchedProblem(name, found);
}

export function problemOf(name: ProblemName): ProblemRecord | undefined {
  const content = contentOf(name);
  return (
    content && {
      _id: idOf(name),
      _teacher_id: 0,
      _fit_idx: 0,
      _type: 0,
      _is_choise: true,
      _time: 0,
      _vids: [],
      ...content,
    }
  );
}

/** Where a problem stands on file; a theme without written sequences shows those of its problems. */
export const fileLineOf = ({ theme, entry, record }: ProblemName): FileLine =>
  `${record && modelEntries(theme).length > 0 ? 'models/' : ''}${theme} ${entry}`;

/** The problem with this id, the same at every time. */
export function findProblem(id: string): ProblemRecord | undefined {
  const name = nameOf(id);
  return name && problemOf(name);
}

/** The same, unless it has turned out wrong: what a child takes up again must be right. */
export function findCurrent(id: string): ProblemRecord | undefined {
  const name = nameOf(id);
  return name && !replacedProblems.some(([gone]) => gone === fileLineOf(name)) ? problemOf(name) : undefined;
}

/** What a problem trains: its theme, and then its kinds, the most telling last. */
export function tagsOfProblem(id: string): ProblemTag[] {
  const name = nameOf(id);
  if (!name) return [];
  const { theme, entry, record } = name;
  const written = record ? modelEntries(theme)[entry] : choiceEntries(theme)[entry];
  const kinds = written ? [written.kind] : (searchedEntries(theme)[entry]?.kinds ?? []);
  return [theme, ...tagsOfTheme(theme).filter((tag) => kinds.some((kind) => tag === `${theme}.${kind}`))];
}
