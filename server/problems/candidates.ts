/** What the dealer knows of each problem. */
import { themeOfTag } from '@/school';
import type { ProblemTag, ProblemTheme } from '@/school';
import { firstEdition, withdrawn } from './editions';
import { linesOf } from './entry';
import { coreOf, lookOf, placeOf, plotOf, subjectOf } from './likeness';
import { choiceEntries, isJudged, searchedEntries } from './pool';

export interface Candidate {
  theme: ProblemTheme;
  entry: number;
  rank: number;
  kinds: readonly string[];
  /** the turn that it has to be dealt in, if any */
  turned?: number;
  /** problems with the same look are alike */
  look(): string;
  /** what it has in common with problems that a child would find much the same */
  traits(): string[];
  stones: number;
}

/** Comparing positions takes time, and most are never asked for. */
function once<T>(find: () => T): () => T {
  let found: T | undefined;
  return () => (found ??= find());
}

/** Stones further from the answer of a choice are only its scenery. */
const SIGHT = 4;

function read(theme: ProblemTheme): Candidate[] {
  if (isJudged(theme)) {
    return choiceEntries(theme).map((choice, entry) => {
      const { rank, kind, window, question, black, white, right } = choice;
      const look = once(() => placeOf(choice, linesOf(window) - 1));
      const traits = once(() => [question, coreOf({ black, white, lines: [[right]] }, SIGHT)]);
      return { theme, entry, rank, kinds: [kind], look, traits, stones: black.length + white.length };
    });
  }
  return searchedEntries(theme).map((problem, entry) => {
    const { rank, kinds, turned, black, white } = problem;
    const look = once(() => lookOf(problem));
    const traits = once(() => {
      // A group that is shut in is the whole problem; its wall only differs by chance.
      const subject = Array<string>(problem.window === 'c' ? 4 : 1).fill(subjectOf(problem));
      return [coreOf(problem), plotOf(problem), ...subject];
    });
    return { theme, entry, rank, kinds, turned, look, traits, stones: black.length + white.length };
  });
}

const kept = new Map<ProblemTheme, Candidate[]>();

/** The problems of the first edition that have the tag; those made later leave the sets as they are. */
export function candidatesOf(tag: ProblemTag): Candidate[] {
  const theme = themeOfTag(tag);
  if (!kept.has(theme)) {
    const isDealt = ({ entry }: Candidate) => entry < firstEdition[theme] && !withdrawn[theme]?.includes(entry);
    kept.set(theme, read(theme).filter(isDealt));
  }
  return kept.get(theme)!.filter(({ kinds }) => tag === theme || kinds.some((kind) => `${theme}.${kind}` === tag));
}
