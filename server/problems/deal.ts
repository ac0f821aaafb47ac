/** Puts sets together. A set's name decides what is in it, so the same set comes out at every time. */
import { sequencesOf, writtenFor } from './candidates';
import type { Candidate } from './candidates';
import { chance } from './chance';
import { replacedProblems } from './editions';
import type { FileLine } from './editions';
import { fill, misfit } from './fill';
import type { Order } from './fill';
import type { ProblemName } from './names';
import { problemOf } from './problem';
import type { ProblemRecord } from '@/wire';

/** The place of the sequence to watch: it closes the first group of five. */
const RECORD_PLACE = 5;

/** The sequence to watch that best fits the rank: a written one, or else that of a problem that isn't in the set. */
function findRecord(
  set: readonly Candidate[],
  { name, tags, rank, lesson }: Order,
  met: ReadonlySet<FileLine>,
  gone: readonly FileLine[] = [],
): Candidate | undefined {
  const known = new Set([...met, ...set.map(({ line }) => line)]);
  const cost = (record: Candidate) => misfit(record, rank) + (known.has(record.line) ? 100 : 0);
  for (const tag of tags) {
    const found = sequencesOf(tag, chance(name))
      .filter((record) => record.lesson <= lesson && !gone.includes(record.line))
      .sort((a, b) => cost(a) - cost(b))
      .find(({ theme, entry, record }) => problemOf({ theme, entry, record, turned: 0, recoloured: false }));
    if (found) return found;
  }
  return undefined;
}

/** What the sets beside this one held when they were first dealt. */
const metBeside = ({ apartFrom = [] }: Order) => new Set(apartFrom.flatMap(firstDeal).map(({ line }) => line));

function deal(order: Order): Candidate[] {
  const met = metBeside(order);
  const set = fill([], order, met);
  // The sequence takes the place of the problem that was chosen last.
  const record = order.withRecord && findRecord(set.slice(0, -1), order, met);
  if (record) set.pop();
  set.sort((a, b) => a.rank - b.rank || a.lesson - b.lesson || a.moves - b.moves || a.stones - b.stones);
  if (record) set.splice(RECORD_PLACE - 1, 0, record);
  return set;
}

const firstDeals = new WeakMap<Order, readonly Candidate[]>();

/** The set as it was on the day the school opened. */
function firstDeal(order: Order): readonly Candidate[] {
  const known = firstDeals.get(order) ?? deal(order);
  firstDeals.set(order, known);
  return known;
}

/** What takes the place of a candidate that is gone: another of its kind and rank, as long as there is one. */
function replace(old: Candidate, set: readonly Candidate[], order: Order, gone: readonly FileLine[]): Candidate {
  const others = set.filter((candidate) => candidate !== old);
  const met = metBeside(order);
  const record = old.record && findRecord(others, order, met, gone);
  if (record) return record;
  const ofItsKind = order.tags.filter((tag) => old.tags.includes(tag));
  const tags = ofItsKind.length > 0 ? ofItsKind : [old.theme];
  const wanted = { ...order, name: `${order.name} ${old.line}`, count: set.length, rank: old.rank, tags, skip: [] };
  const [other = old] = fill(others, wanted, met, gone);
  return other;
}

/** Replacements are made again in their order, so that each one changes only the places that held what was wrong. */
export function namesInSet(order: Order, replaced = replacedProblems): ProblemName[] {
  const set = [...firstDeal(order)];
  replaced.forEach(([line, successor], i) =>
    set.forEach((candidate, place) => {
      if (candidate.line !== line) return;
      const gone = replaced.slice(0, i + 1).map(([it]) => it);
      const named = successor && writtenFor(candidate.theme).find((it) => it.line === successor);
      set[place] = named ?? replace(candidate, set, order, gone);
    }),
  );
  return set.map(({ theme, entry, record, turned }, place) => {
    const draw = chance(`${order.name} ${place}`);
    const form = { turned: turned ?? draw(8), recoloured: draw(2) === 1 };
    return { theme, entry, record, ...form, keepsSecret: !record && order.keepsSecret };
  });
}

export const dealSet = (order: Order): ProblemRecord[] => namesInSet(order).map((name) => problemOf(name)!);
