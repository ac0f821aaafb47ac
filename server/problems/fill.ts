/** Chooses a set's problems. */
import { themeOfTag } from '@/school';
import type { ProblemTag, ProblemTheme } from '@/school';
import { candidatesOf, once } from './candidates';
import type { Candidate } from './candidates';
import { chance, shuffled } from './chance';
import type { FileLine } from './editions';

export interface Order {
  /** names the set: its id, or the day of a practice */
  name: string;
  count: number;
  tags: readonly ProblemTag[];
  /** from 1 (25 to 20 kyu) to 4 (6 kyu and better) */
  rank: number;
  /** nothing is asked that a later lesson teaches */
  lesson: number;
  /** for each tag, how many of its problems earlier sets have had */
  skip?: readonly number[];
  /** the sets that a child meets beside this one */
  apartFrom?: readonly Order[];
  /** the questions don't say which trick it takes */
  keepsSecret?: boolean;
  /** one of the problems is a sequence to watch and repeat */
  withRecord?: boolean;
}

/** Where a set is filled up when its own themes have run out. */
const NEIGHBOURS: readonly ProblemTheme[][] = [
  ['capture1', 'capture2', 'doubleAtari', 'ladder', 'net', 'snapback', 'connectAndDie', 'cut'],
  ['escape', 'connect'],
  ['race', 'eyes', 'eyeSpace', 'lifeDeath', 'underStones', 'seki', 'ko'],
  ['opening', 'invasion', 'joseki'],
];

/** Too hard a problem is worse than too easy a one. */
export const misfit = (problem: { rank: number }, rank: number) =>
  Math.max((problem.rank - rank) * 3, (rank - problem.rank) * 1.5);

/** Where fewer problems than this suit a rank, easier ones do as well: otherwise all sets would have the same few. */
const PLENTY = 40;

/** What a problem costs that a set beside this one has: any other that has been taught is better. */
const MET = 1000;

interface Pile {
  problems: readonly Candidate[];
  /** from this rank on they suit the set */
  easiest: number;
}

/** A tag's problems that have been taught, beginning where earlier sets have left off. */
function pileOf(tag: ProblemTag, { rank, lesson }: Order, skip: number): Pile {
  const problems = candidatesOf(tag).filter((candidate) => candidate.lesson <= lesson);
  const suitableFrom = (easiest: number) => problems.filter((it) => it.rank >= easiest && it.rank <= rank);
  let easiest = rank;
  while (easiest > 1 && suitableFrom(easiest).length < PLENTY) easiest -= 1;
  const suitable = suitableFrom(easiest);
  const first = problems.indexOf(suitable[skip % suitable.length]);
  return { problems: problems.slice(first).concat(problems.slice(0, first)), easiest };
}

/**
 * The problems that a set still lacks, but for those that are gone: by turns from each tag, none alike, and each time the one
 * that best fits the rank and is newest to the child.
 */
export function fill(
  set: readonly Candidate[],
  order: Order,
  met: ReadonlySet<FileLine>,
  gone: readonly FileLine[] = [],
): Candidate[] {
  const { name, count, tags, rank, skip = [] } = order;
  const draw = chance(name);
  const chosen = [...set];
  const seen = new Map<string, number>();
  const remember = (candidate: Candidate) => {
    for (const trait of new Set([candidate.look(), ...candidate.traits()])) seen.set(trait, (seen.get(trait) ?? 0) + 1);
  };
  /** The first that costs least. What can't be better by its rank alone isn't looked at. */
  const cheapest = ({ problems, easiest }: Pile) => {
    let [best, least]: [Candidate | undefined, number] = [undefined, Infinity];
    for (const candidate of problems) {
      if (least === 0) break;
      const suits = candidate.rank >= easiest && candidate.rank <= rank;
      const unfit = (suits ? 0 : misfit(candidate, rank)) + (met.has(candidate.line) ? MET : 0);
      if (unfit >= least || gone.includes(candidate.line) || seen.has(candidate.look())) continue;
      const cost = candidate.traits().reduce((sum, trait) => sum + (seen.get(trait) ?? 0), unfit);
      if (cost < least) [best, least] = [candidate, cost];
    }
    return best;
  };

  set.forEach(remember);
  const themes = tags.map(themeOfTag);
  const neighbours = NEIGHBOURS.filter((family) => family.some((theme) => themes.includes(theme))).flat();
  for (const sources of [tags, themes, neighbours]) {
    if (chosen.length === count) break;
    const piles = shuffled([...new Set(sources)], draw).map((tag) => {
      const skipped = skip[tags.indexOf(tag)] ?? draw(1000);
      return once(() => pileOf(tag, order, skipped));
    });
    while (chosen.length < count && piles.length > 0) {
      const pile = piles.shift()!;
      const best = cheapest(pile());
      if (!best) continue;
      remember(best);
      chosen.push(best);
      piles.push(pile);
    }
  }
  return chosen.slice(set.length);
}
