/**
 * Adds choice problems until each kind has enough: npx tsx tools/problems/makeChoices.ts [theme ...]
 * Lines that are there already are never touched, since learners' records name them by their place.
 */
import { appendFileSync } from 'node:fs';
import { join } from 'node:path';
import { withGnuGo } from '../../server/engine/gnuGo';
import type { Gtp } from '../../server/engine/gtp';
import { chance } from '../../server/problems/chance';
import type { Draw } from '../../server/problems/chance';
import { neverDealt } from '../../server/problems/editions';
import { linesOf } from '../../server/problems/entry';
import { placeOf } from '../../server/problems/likeness';
import { writeChoice } from '../../server/problems/notation';
import type { Choice } from '../../server/problems/notation';
import { choiceEntries } from '../../server/problems/pool';
import { breakerChoices } from './choices/breakers';
import { endgameChoice, endsBest } from './choices/endgames';
import { josekiChoices } from './choices/joseki';
import { openingChoice } from './choices/openings';
import { senteChoice } from './choices/sente';
import { smallGameChoices } from './choices/smallGames';
import { tendonChoices } from './choices/tendons';

/** Of one kind and rank; a dozen subjects ask for the size of endgame moves, and some kinds ask for several things. */
const MORE: Record<string, number> = { size: 100, corner: 80, threeStars: 80, chinese: 80 };
const enoughOf = (kind: string) => MORE[kind] ?? 40;
const many =
  (make: (draw: Draw) => Choice | undefined, tries = 20_000) =>
  async (draw: Draw) =>
    Array.from({ length: tries }, () => make(draw) ?? []).flat();

const makers = {
  shape: async (draw: Draw, gnuGo: Gtp) => [
    ...(await many((it) => openingChoice('shape', it))(draw)),
    ...(await tendonChoices(draw, gnuGo)),
    ...(await breakerChoices(draw, gnuGo)),
  ],
  smallGame: smallGameChoices,
  opening: many((draw) => openingChoice('opening', draw)),
  invasion: many((draw) => openingChoice('invasion', draw)),
  endgame: async (draw: Draw) => [...(await many(senteChoice, 5000)(draw)), ...(await many(endgameChoice)(draw))],
  joseki: josekiChoices,
};

async function make(theme: keyof typeof makers, gnuGo: Gtp): Promise<void> {
  const nameOf = (choice: Choice) => `${choice.kind} ${placeOf(choice, linesOf(choice.window) - 1)}`;
  const stock = [...choiceEntries(theme)];
  const known = new Set(stock.map(nameOf));
  for (const choice of await makers[theme](chance(theme), gnuGo)) {
    const alike = stock.filter(
      ({ kind, rank }, place) => kind === choice.kind && rank === choice.rank && !neverDealt[theme]?.includes(place),
    );
    const isWanted = alike.length < enoughOf(choice.kind);
    if (!isWanted || known.has(nameOf(choice))) continue;
    known.add(nameOf(choice));
    if (choice.kind === 'size' && !(await endsBest(gnuGo, choice))) continue;
    stock.push(choice);
    appendFileSync(join(__dirname, `../../server/problems/choices/${theme}.txt`), `${writeChoice(choice)}\n`);
  }
  console.log(theme, stock.length);
}

const themes = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(makers);
for (const theme of themes) void withGnuGo(5, 1, (gnuGo) => make(theme as keyof typeof makers, gnuGo));
