import { expect, test } from 'vitest';
import { cellLook } from './cellLook';
import type { Cell, CellLook, Numbering } from './cellLook';
import { ownersOf, resultLine } from './owners';
import { squareIn } from './square';

const TRYING = { is_show_lots: false, start_index: 12 };
const NUMBERED = { is_show_lots: true };

test.each<[string, Partial<Cell>, Numbering, CellLook]>([
  ['a stone from before the variation keeps its mark', { v: 1, idx: 12, mark: 'A' }, TRYING, { stone: 1, mark: 'A' }],
  ['a tried stone counts from 1 and hides the mark', { v: 1, idx: 13, mark: 'A' }, TRYING, { stone: 1, number: 1 }],
  ['move numbers hide all marks', { mark: '!' }, NUMBERED, {}],
  ['a set stone has no number', { v: -1 }, NUMBERED, { stone: -1 }],
  ['the last stone has its dot', { v: 1, idx: 3, is_last_pos: true }, TRYING, { stone: 1, isLast: true }],
  ['a mark takes the dot’s place', { v: 1, idx: 3, is_last_pos: true, mark: '*' }, TRYING, { stone: 1, mark: '*' }],
  ['votes hide all else', { v: 1, mark: 'A', vote: 2 }, TRYING, { vote: 2 }],
  ['a dead stone lies under its owner', { v: 1, idx: 3, board_xs: -1 }, NUMBERED, { stone: 1, owner: -1 }],
  ['a living one shows nothing more', { v: 1, idx: 3, board_xs: 1, is_last_pos: true }, NUMBERED, { stone: 1 }],
])('%s', (_, cell, numbering, seen) => {
  const look = cellLook({ v: 0, idx: 0, mark: '', vote: 0, is_last_pos: false, ...cell }, numbering);
  expect(Object.fromEntries(Object.entries(look).filter(([, part]) => part))).toEqual(seen);
});

test('an estimate begins with the top row', () => {
  const owners = ownersOf(`9#${[...Array(9).fill(1), -0.5, ...Array(71).fill(0)]}`, 9);
  expect([owners[8][8], owners[0][7], resultLine(owners)]).toEqual([1, -0.5, '形势计算结果：黑9目 白1目.']);
});

test.each([
  [1200, 1600, { side: 1200, left: 0, top: 200 }],
  [3000, 3000, { side: 2176, left: 412, top: 412 }],
  [1480, 1600, { side: 1400, left: 40, top: 200 }],
  [1900, 1600, { side: 1600, left: 200, top: 0 }],
])('in %i by %i the board is clear of the back button', (width, height, square) => {
  expect(squareIn({ width, height })).toEqual(square);
});
