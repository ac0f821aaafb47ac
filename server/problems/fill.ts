/** Chooses a set's problems. */
import { themeOfTag } from '@/school';
import type { ProblemTag, ProblemTheme } from '@/school';
import { candidatesOf } from './candidates';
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

interface Offer {
  candidate: Candidate;
  unfit: number;
}

/** A tag's problems that have been taught, beginning where earlier sets have left off. */
function pileOf(tag: ProblemTag, { rank, lesson }: Order, skip: number): Offer[] {
  const pile = candidatesOf(tag).filter((candidate) => candidate.lesson <= lesson);
  const misfits = Float32Array.from(pile, (candidate) => misfit(candidate, rank)).sort();
  const enough = misfits[Math.min(PLENTY, misfits.length) - 1];
  const offers = pile.map((candidate) => {
    const unfit = misfit(candidate, rank);
    return { candidate, unfit: candidate.rank <= rank && unfit <= enough ? 0 : unfit };
  });
  const suitable = offers.filter(({ unfit }) => unfit === 0);
  const first = offers.indexOf(suitable[skip % suitable.length]);
  return [...offers.slice(first), ...offers.slice(0, first)];
}

/**
 * The problems that a set still lacks, but for those that are gone: by turns from each tag, none alike, and each time the one
 * that best fits the rank and is newest to the set.
 */
export function fill(set: readonly Candidate[], order: Order, gone: readonly FileLine[] = []): Candidate[] {
  const { name, count, tags, skip = [] } = order;
  const draw = chance(name);
  const chosen = [...set];
  const seen = new Map<string, number>();
  const remember = (candidate: Candidate) => {
    for (const trait of new Set([candidate.look(), ...candidate.traits()])) seen.set(trait, (seen.get(trait) ?? 0) + 1);
  };
  /** The first that costs least. What can't be better by its rank alone isn't looked at. */
  const cheapest = (pile: readonly Offer[]) => {
    let [best, least]: [Candidate | undefined, number] = [undefined, Infinity];
    for (const { candidate, unfit } of pile) {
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
    const piles = shuffled([...new Set(sources)], draw).map((tag) =>
      pileOf(tag, order, skip[tags.indexOf(tag)] ?? draw(1000)),
    );
    while (chosen.length < count && piles.length > 0) {
      const pile = piles.shift()!;
      const best = cheapest(pile);
      if (!best) continue;
      remember(best);
      chosen.push(best);
      piles.push(pile);
    }
  }
  return chosen.slice(set.length);
}
