import { expect, test } from 'vitest';
import { drawDiagram, readDiagram } from '@/go';
import { findGnuGo, NO_GNU_GO, ownOpinion, secondOpinion, withGnuGo } from '../gnuGo';
import { newGame, playGame, stonesOf } from '../sparring';
import { owners } from './count';

function ownersOf(diagram: string): string {
  const grid = readDiagram(diagram);
  const owned = owners(grid.length, stonesOf(grid));
  return drawDiagram(grid.map((column, x) => column.map((_, y) => owned[y * grid.length + x]))).replaceAll('\n', ' ');
}

const rows = (row: string) => Array(7).fill(row).join(' ');

test.each([
  ['an empty board', rows('.......'), rows('.......')],
  ['a board with one colour', '....... ....... ....... ...O... ....... ....... .......', rows('OOOOOOO')],
  ['a board full of one colour', rows('XXXXXXX'), rows('XXXXXXX')],
  ['neutral points between two walls', rows('..X.O..'), rows('XXX.OOO')],
  ['a stone thrown into a territory', '..XO... ..XO... ..XO... O.XO..X ..XO... ..XO... ..XO...', rows('XXXOOOO')],
  [
    'a seki without eyes',
    '.XXX.OX OOOOOOX XXXXXXX ..X.X.. XXXXXXX OOOOOOO .O.O.O.',
    '.XXX.OX OOOOOOX XXXXXXX XXXXXXX XXXXXXX OOOOOOO OOOOOOO',
  ],
  [
    'a seki with an eye each',
    '.O.X.XO OOOXXXO XXXOOOO .XXO.O. X.XOOOO XXXO.O. .X.XOOO',
    'OO.XXXO OOOXXXO XXXOOOO XXXOOOO XXXOOOO XXXOOOO XXXXOOO',
  ],
  [
    'a dead group with one eye',
    '.OO.X.. OOOXX.. XXXX... ....... XXXXXXX OOOOOOO .......',
    'XXXXXXX XXXXXXX XXXXXXX XXXXXXX XXXXXXX OOOOOOO OOOOOOO',
  ],
  [
    'a false eye',
    '.O.OX.. OOOXX.. XXXX... ....... XXXXXXX OOOOOOO .......',
    'XXXXXXX XXXXXXX XXXXXXX XXXXXXX XXXXXXX OOOOOOO OOOOOOO',
  ],
  [
    'two real eyes',
    '.O.OX.. OOOOX.. XXXXX.. ....... XXXXXXX OOOOOOO .......',
    'OOOOXXX OOOOXXX XXXXXXX XXXXXXX XXXXXXX OOOOOOO OOOOOOO',
  ],
  [
    'a large eye with a stone on its vital point',
    '.X.OX.. OOOOX.. XXXXX.. ....... XXXXXXX OOOOOOO .......',
    'XXXXXXX XXXXXXX XXXXXXX XXXXXXX XXXXXXX OOOOOOO OOOOOOO',
  ],
  [
    'an eye of four points in a square',
    '..O.X.. ..O.X.. OOO.X.. XXXXX.. XXXXXXX OOOOOOO .......',
    'XXXXXXX XXXXXXX XXXXXXX XXXXXXX XXXXXXX OOOOOOO OOOOOOO',
  ],
  [
    'an eye of six points at the edge',
    'O...OX. O...OX. OOOOOX. XXXXXX. X.X.XXX XXXXXOO OOOOOO.',
    'OOOOOXX OOOOOXX OOOOOXX XXXXXXX XXXXXXX XXXXXXX XXXXXXX',
  ],
  ['a stone without a liberty', 'OXXO... X.XO... ..XO... ..XO... ..XO... ..XO... ..XO...', rows('XXXOOOO')],
])('the owners of %s', (_, position, expected) => {
  expect(ownersOf(position)).toBe(expected);
});

test('an open position gets the same answer every time', () => {
  const position = '....... ....... ..X.O.. ..XO... ..X.O.. ....... .......';
  expect(ownersOf(position)).toBe(ownersOf(position));
});

test.for([1, 2, 3])(
  'game %i of GNU Go against itself is counted as GNU Go counts it',
  { timeout: 120_000 },
  async (seed, { skip }) => {
    skip(!findGnuGo(), NO_GNU_GO);
    const played = await withGnuGo(1, seed, (gtp) =>
      playGame(
        newGame(9),
        (game) => gtp.move(game),
        (game) => gtp.move(game),
      ),
    );
    const [ours, theirs] = [ownOpinion(played), await secondOpinion(played.game)];
    expect(ours.dead).toEqual(theirs.dead);
    expect(Math.abs(ours.lead - theirs.lead)).toBeLessThanOrEqual(1);
  },
);
