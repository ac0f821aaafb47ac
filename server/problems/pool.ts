/** The problems on file, read when first asked for. Their places in the files are their names for good. */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ProblemTheme } from '@/school';
import { readEntry } from './entry';
import type { Entry } from './entry';
import { linesIn, readChoice, readModel } from './notation';
import type { Choice, Model } from './notation';

/** Themes whose problems are choices between lettered points; all others are answered by playing. */
const JUDGED: readonly ProblemTheme[] = ['shape', 'smallGame', 'opening', 'joseki', 'invasion', 'endgame'];

export const isJudged = (theme: ProblemTheme) => JUDGED.includes(theme);

const kept = new Map<string, unknown[]>();

function read<T>(folder: string, theme: ProblemTheme, parse: (line: string) => T): T[] {
  const path = join(__dirname, folder, `${theme}.txt`);
  let entries = kept.get(path) as T[] | undefined;
  if (!entries) {
    entries = existsSync(path) ? linesIn(readFileSync(path, 'utf8')).map(parse) : [];
    kept.set(path, entries);
  }
  return entries;
}

export const searchedEntries = (theme: ProblemTheme): Entry[] => read('pool', theme, readEntry);
export const choiceEntries = (theme: ProblemTheme): Choice[] => read('choices', theme, readChoice);
/** Sequences to watch that were written by hand; a theme without any shows those of its problems. */
export const modelEntries = (theme: ProblemTheme): Model[] => read('models', theme, readModel);
