/**
 * Makes problems and adds them to the pool: npx tsx tools/problems/make.ts <seed> <seconds> [source,...] [folder]
 *
 * A problem gets in when our search has proved it and GNU Go agrees at every step. Lines that are in the pool are never
 * touched, since learners' records name them by their place. Several runs may work side by side on one folder.
 */
import { join } from 'node:path';
import type { ProblemTheme } from '@/school';
import { chance } from '../../server/problems/chance';
import { unlessTooMuch } from './memory';
import { patternThemes } from './patterns';
import { ruleSources } from './rules';
import { LEVELS, dispute, openGnuGo } from './secondOpinion';
import type { Dispute } from './secondOpinion';
import { Shelf } from './shelves';
import type { Found } from './shelves';
import {
  fromBoot,
  fromCrossing,
  fromEyeSpace,
  fromGame,
  fromInvasion,
  fromMelee,
  fromNamedSpace,
  fromPattern,
  fromStandOff,
  fromVariation,
} from './sources';
import type { Source, Workshop } from './sources';

const [seed = '1', seconds = '60', only, folder = join(__dirname, '../../server/problems/pool')] =
  process.argv.slice(2);

/** The sources take turns of the same length. */
const TURN_MS = 2000;

const sources: Record<string, Source> = {
  ...ruleSources,
  game: fromGame,
  melee: fromMelee,
  ...Object.fromEntries(patternThemes.map((theme) => [theme, fromPattern(theme)])),
  space: fromEyeSpace,
  namedSpace: fromNamedSpace,
  boot: fromBoot,
  invasion: fromInvasion,
  crossing: fromCrossing,
  standOff: fromStandOff,
  openVariation: fromVariation([...patternThemes, 'capture1', 'underStones']),
  closedVariation: fromVariation(['race', 'eyes', 'eyeSpace', 'lifeDeath', 'underStones', 'seki', 'ko']),
};

/** "~net" varies the nets that are there. */
const sourceOf = (name: string) => (name[0] === '~' ? fromVariation([name.slice(1) as ProblemTheme]) : sources[name]);

const shelves = new Map<ProblemTheme, Shelf>();
const workshop: Workshop = {
  draw: chance(Number(seed)),
  shelf: (theme) => shelves.get(theme) ?? shelves.set(theme, new Shelf(folder, theme)).get(theme)!,
};
const judges = LEVELS.map(openGnuGo);
const tally = new Map<ProblemTheme, { agreed: number; disputed: number }>();

function isConfirmed({ confirm, entry }: Found): boolean {
  return unlessTooMuch(() => confirm?.(entry) ?? true) ?? false;
}

async function offer(found: Found | undefined): Promise<void> {
  if (!found || !workshop.shelf(found.theme).wants(found.entry)) return;
  const { theme } = found;
  const entry = { ...found.entry, turned: workshop.draw(8) };
  let disputed: Dispute | undefined;
  for (const gnuGo of judges) disputed ??= await dispute(gnuGo, theme, entry);
  if (!tally.has(theme)) tally.set(theme, { agreed: 0, disputed: 0 });
  tally.get(theme)![disputed ? 'disputed' : 'agreed'] += 1;
  if (!disputed && isConfirmed(found)) return workshop.shelf(theme).add(entry);
  // What is doubted at the first move is no problem at all.
  if (disputed?.step !== 1) await offer(unlessTooMuch(() => found.shorter?.()));
}

async function attempt(source: Source): Promise<void> {
  for (const found of unlessTooMuch(() => [...source(workshop)]) ?? []) await offer(found);
}

async function make(): Promise<void> {
  const chosen = only ? only.split(',').map(sourceOf) : Object.values(sources);
  const end = Date.now() + Number(seconds) * 1000;
  for (let turn = 0; Date.now() < end; turn += 1) {
    const turnEnds = Date.now() + TURN_MS;
    while (Date.now() < turnEnds) await attempt(chosen[turn % chosen.length]);
    for (const shelf of shelves.values()) shelf.catchUp();
  }
  for (const gnuGo of judges) gnuGo.close();
  for (const [theme, { agreed, disputed }] of tally)
    console.log(`${shelves.get(theme)}  (+${agreed}, ${disputed} disputed)`);
}

void make();
