/** What the computer is held to. Every game is seeded, so a second run prints the same results. */
import { agreementOf, match } from './match';
import { reviewBlunder } from './review';

const RANKS = ['25k', '20k', '15k', '9k', '3k', '1d'];

async function strength() {
  console.log('At its best it should win three games of four on 9 and 13 lines, and half on 19.');
  for (const [size, games] of [[9, 40], [13, 20], [19, 10]]) await match('1d', 'gnugo10', { size, games }); // prettier-ignore
}

async function ladder() {
  console.log('Each should win three games of four, the best more than half.');
  await match('child', '25k', { size: 9, games: 20 });
  for (let i = 1; i < RANKS.length; i++) await match(RANKS[i], RANKS[i - 1], { size: 9, games: 20 });
}

async function counts() {
  console.log('Our count should name the same winner in 97 games of 100, and the same dead stones in 90.');
  const verdicts = [];
  for (const [size, games] of [[9, 50], [13, 30], [19, 20]]) verdicts.push(...(await match('gnugo3', 'gnugo3', { size, games }))); // prettier-ignore
  console.log(agreementOf(verdicts));
}

async function review() {
  console.log('The win rate should fall where a large group is thrown away, and a game take at most 8 s.');
  for (const size of [9, 13, 19]) for (const seed of [1, 2]) await reviewBlunder(size, seed);
}

async function records() {
  for (const rank of ['25k', '9k', '1d']) {
    for (const terms of [{ size: 9 }, { size: 19 }, { size: 9, captures: 3 }]) {
      await match(rank, rank, { ...terms, games: 1, resign: true, show: true });
    }
  }
}

export const figures: Record<string, () => Promise<void>> = { strength, ladder, counts, review, records };
