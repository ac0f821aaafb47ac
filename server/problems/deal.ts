/** Puts sets together. A set's name decides what is in it, so the same set comes out at every time. */
import { sequencesOf } from './candidates';
import type { Candidate } from './candidates';
import { chance } from './chance';
import { withdrawnSince } from './editions';
import type { FileLine } from './editions';
import { fill, misfit } from './fill';
import type { Order } from './fill';
import { problemOf } from './problem';
import type { ProblemRecord } from '@/wire';

/** The place of the sequence to watch: it closes the first group of five. */
const RECORD_PLACE = 5;

/** The sequence to watch that best fits the rank: a written one, or else that of a problem that isn't in the set. */
function findRecord(set: readonly Candidate[], order: Order, gone: readonly FileLine[] = []): Candidate | undefined {
  const { name, tags, rank, lesson } = order;
  const cost = (record: Candidate) => misfit(record, rank) + (set.some(({ line }) => line === record.line) ? 100 : 0);
  for (const tag of tags) {
    const found = sequencesOf(tag, chance(name))
      .filter((record) => record.lesson <= lesson && !gone.includes(record.line))
      .sort((a, b) => cost(a) - cost(b))
      .find(({ theme, entry, record }) => problemOf({ theme, entry, record, turned: 0, recoloured: false }));
    if (found) return found;
  }
  return undefined;
}

function deal(order: Order): Candidate[] {
  const set = fill([], order);
  // The sequence takes the place of the problem that was chosen last.
  const record = order.withRecord && findRecord(set.slice(0, -1), order);
  if (record) set.pop();
  set.sort((a, b) => a.rank - b.rank || a.lesson - b.lesson || a.moves - b.moves || a.stones - b.stones);
  if (record) set.splice(RECORD_PLACE - 1, 0, record);
  return set;
}

/** What takes the place of a candidate that is gone: another of its kind and rank, as long as there is one. */
function replace(old: Candidate, set: readonly Candidate[], order: Order, gone: readonly FileLine[]): Candidate {
  const others = set.filter((candidate) => candidate !== old);
  const record = old.record && findRecord(others, order, gone);
  if (record) return record;
  const ofItsKind = order.tags.filter((tag) => old.tags.includes(tag));
  const tags = ofItsKind.length > 0 ? ofItsKind : [old.theme];
  const wanted = { ...order, name: `${order.name} ${old.line}`, count: set.length, rank: old.rank, tags, skip: [] };
  const [other = old] = fill(others, wanted, gone);
  return other;
}

/** Withdrawals are replayed in their order, so that each one changes only the places that held what it took. */
export function dealSet(order: Order, withdrawals = withdrawnSince): ProblemRecord[] {
  const set = deal(order);
  withdrawals.forEach((line, i) =>
    set.forEach((candidate, place) => {
      if (candidate.line === line) set[place] = replace(candidate, set, order, withdrawals.slice(0, i + 1));
    }),
  );
  return set.map(({ theme, entry, record, turned }, place) => {
    const draw = chance(`${order.name} ${place}`);
    const form = { turned: turned ?? draw(8), recoloured: draw(2) === 1 };
    return problemOf({ theme, entry, record, ...form, keepsSecret: !record && order.keepsSecret })!;
  });
}
