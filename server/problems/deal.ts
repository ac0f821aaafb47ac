/** Puts sets together. A set's name decides what is in it, so the same set comes out at every time. */
import { themeOfTag } from '@/school';
import type { ProblemTag, ProblemTheme } from '@/school';
import { candidatesOf } from './candidates';
import type { Candidate } from './candidates';
import { chance, shuffled } from './chance';
import type { Draw } from './chance';
import type { ProblemName } from './names';
import { modelEntries } from './pool';
import { problemOf } from './problem';
import type { ProblemRecord } from '@/wire';

export interface Order {
  /** names the set: its id, or the day of a practice */
  name: string;
  count: number;
  tags: readonly ProblemTag[];
  /** from 1 (25 to 20 kyu) to 4 (6 kyu and better) */
  rank: number;
  /** for each tag, how many of its problems earlier sets have had */
  skip?: readonly number[];
  /** the questions don't say which trick it takes */
  keepsSecret?: boolean;
  /** one of the problems is a sequence to watch and repeat */
  withRecord?: boolean;
}

/** The place of the sequence to watch: it closes the first group of five. */
const RECORD_PLACE = 5;

/** Where a set is filled up when its own themes have run out. */
const NEIGHBOURS: readonly ProblemTheme[][] = [
  ['capture1', 'capture2', 'doubleAtari', 'ladder', 'net', 'snapback', 'connectAndDie', 'cut'],
  ['escape', 'connect'],
  ['race', 'eyes', 'eyeSpace', 'lifeDeath', 'underStones', 'seki', 'ko'],
  ['opening', 'invasion'],
];

/** Too hard a problem is worse than too easy a one. */
const misfit = (problem: { rank: number }, rank: number) =>
  Math.max((problem.rank - rank) * 3, (rank - problem.rank) * 1.5);

/** Where fewer problems than this suit a rank, easier ones do as well: otherwise all sets would have the same few. */
const PLENTY = 40;

interface Offer {
  candidate: Candidate;
  unfit: number;
}

/** A tag's problems in an order that all sets share, beginning where earlier sets have left off. */
function pileOf(tag: ProblemTag, rank: number, skip: number): Offer[] {
  const pile = shuffled(candidatesOf(tag), chance(tag));
  const misfits = pile.map((candidate) => misfit(candidate, rank)).sort((a, b) => a - b);
  const enough = misfits[Math.min(PLENTY, misfits.length) - 1];
  const offers = pile.map((candidate) => {
    const unfit = misfit(candidate, rank);
    return { candidate, unfit: candidate.rank <= rank && unfit <= enough ? 0 : unfit };
  });
  const suitable = offers.filter(({ unfit }) => unfit === 0);
  const first = offers.indexOf(suitable[skip % suitable.length]);
  return [...offers.slice(first), ...offers.slice(0, first)];
}

/** Takes problems by turns from each tag, none alike, and each time the one that best fits the rank and is newest to the set. */
function choose({ count, tags, rank, skip = [] }: Order, draw: Draw): Candidate[] {
  const chosen: Candidate[] = [];
  const seen = new Map<string, number>();
  /** The first that costs least. What can't be better by its rank alone isn't looked at. */
  const cheapest = (pile: readonly Offer[]) => {
    let [best, least]: [Candidate | undefined, number] = [undefined, Infinity];
    for (const { candidate, unfit } of pile) {
      if (unfit >= least || seen.has(candidate.look())) continue;
      const cost = candidate.traits().reduce((sum, trait) => sum + (seen.get(trait) ?? 0), unfit);
      if (cost < least) [best, least] = [candidate, cost];
    }
    return best;
  };

  const themes = tags.map(themeOfTag);
  const neighbours = NEIGHBOURS.filter((family) => family.some((theme) => themes.includes(theme))).flat();
  for (const sources of [tags, themes, neighbours]) {
    if (chosen.length === count) break;
    const piles = shuffled([...new Set(sources)], draw).map((tag) =>
      pileOf(tag, rank, skip[tags.indexOf(tag)] ?? draw(1000)),
    );
    while (chosen.length < count && piles.length > 0) {
      const pile = piles.shift()!;
      const best = cheapest(pile);
      if (!best) continue;
      for (const trait of new Set([best.look(), ...best.traits()])) seen.set(trait, (seen.get(trait) ?? 0) + 1);
      chosen.push(best);
      piles.push(pile);
    }
  }
  return chosen;
}

type Form = Pick<ProblemName, 'record' | 'keepsSecret'>;

function dealOne({ theme, entry, turned }: Pick<Candidate, 'theme' | 'entry' | 'turned'>, form: Form, draw: Draw) {
  return problemOf({ theme, entry, ...form, turned: turned ?? draw(8), recoloured: draw(2) === 1 });
}

/** A sequence to watch for a tag: the written one that best fits the rank, or else one of a problem that isn't in the set. */
function dealRecord(
  tag: ProblemTag,
  { rank }: Order,
  set: readonly Candidate[],
  draw: Draw,
): ProblemRecord | undefined {
  const theme = themeOfTag(tag);
  const models = modelEntries(theme);
  const [model] = models
    .filter(({ kind }) => kind === 'any' || tag === theme || tag === `${theme}.${kind}`)
    .sort((a, b) => misfit(a, rank) - misfit(b, rank));
  if (model) return dealOne({ theme, entry: models.indexOf(model) }, { record: true }, draw);
  const cost = (candidate: Candidate) => misfit(candidate, rank) + (set.includes(candidate) ? 100 : 0);
  for (const candidate of shuffled(candidatesOf(tag), draw).sort((a, b) => cost(a) - cost(b))) {
    const problem = dealOne(candidate, { record: true }, draw);
    if (problem) return problem;
  }
  return undefined;
}

export function dealSet(order: Order): ProblemRecord[] {
  const draw = chance(order.name);
  const chosen = choose(order, draw);
  // The record takes the place of the problem that was chosen last.
  const others = chosen.slice(0, -1);
  let record: ProblemRecord | undefined;
  for (const tag of order.withRecord ? order.tags : []) record ??= dealRecord(tag, order, others, draw);
  const problems = (record ? others : chosen)
    .sort((a, b) => a.rank - b.rank || a.stones - b.stones)
    .map((candidate) => dealOne(candidate, { record: false, keepsSecret: order.keepsSecret }, draw)!);
  if (record) problems.splice(RECORD_PLACE - 1, 0, record);
  return problems;
}
