/** Plays a match between two players, or prints the figures that the computer is held to. See tools/README.md. */
import { parseArgs } from 'node:util';
import { figures } from './figures';
import { agreementOf, match } from './match';

const { values, positionals: names } = parseArgs({
  allowPositionals: true,
  options: {
    size: { type: 'string', default: '9' },
    games: { type: 'string', default: '10' },
    seed: { type: 'string', default: '1' },
    handicap: { type: 'string', default: '0' },
    captures: { type: 'string', default: '0' },
    resign: { type: 'boolean', default: false },
    show: { type: 'boolean', default: false },
  },
});

async function main() {
  if (names.length && names.every((name) => Object.hasOwn(figures, name))) {
    for (const name of names) await figures[name]();
  } else if (names.length === 2) {
    const { resign, show, ...texts } = values;
    const numbers = Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, Number(text)]));
    const terms = { ...(numbers as Record<keyof typeof texts, number>), resign, show };
    console.log(agreementOf(await match(names[0], names[1], terms)));
  } else {
    throw new Error(`Name two players (1d gnugo10 --size 9 --games 40), or some of: ${Object.keys(figures).join(' ')}`);
  }
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
