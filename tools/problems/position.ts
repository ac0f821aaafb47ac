/** Positions on their way from the search board to the pool. */
import { shuffled } from '../../server/problems/chance';
import type { Draw } from '../../server/problems/chance';
import { linesOf } from '../../server/problems/entry';
import type { Entry, Point, Window } from '../../server/problems/entry';
import { BLACK, EMPTY, SearchBoard, WHITE, other } from './searchBoard';

export interface Stone extends Point {
  colour: number;
}

/** The stones on the board, with the learner as black. */
export function stonesOn(board: SearchBoard, learner = BLACK): Stone[] {
  return board
    .points()
    .filter((p) => board.cells[p] !== EMPTY)
    .map((p) => ({
      x: board.x(p),
      y: board.y(p),
      colour: learner === BLACK ? board.cells[p] : other(board.cells[p]),
    }));
}

export function setUp(size: number, stones: readonly Stone[]): SearchBoard {
  const board = new SearchBoard(size);
  for (const { x, y, colour } of stones) board.set(board.at(x, y), colour);
  return board;
}

/** Rows from the top with a blank between, the last on the first line: X and b are black, O and w white, b and w the targets. */
export function fromDiagram(diagram: string, size: number): { board: SearchBoard; targets: number[] } {
  const board = new SearchBoard(size);
  const targets: number[] = [];
  diagram
    .split(' ')
    .reverse()
    .forEach((row, y) =>
      [...row].forEach((kind, x) => {
        if (kind !== '.') board.set(board.at(x, y), 'Xb'.includes(kind) ? BLACK : WHITE);
        if ('bw'.includes(kind)) targets.push(board.at(x, y));
      }),
    );
  return { board, targets };
}

/**
 * Takes stones away as long as the position stays the same problem, first several at once, then one by one.
 * What is left has no stone without a purpose.
 */
export function shrink(all: Stone[], draw: Draw, same: (stones: Stone[]) => boolean): Stone[] {
  let stones = all;
  const without = (gone: readonly Stone[]) => {
    const left = stones.filter((stone) => !gone.includes(stone));
    if (left.length < stones.length && same(left)) stones = left;
  };
  for (let share = Math.ceil(stones.length / 8); share >= 1; share = Math.floor(share / 2)) {
    const order = shuffled(stones, draw);
    for (let i = 0; i < order.length; i += share) without(order.slice(i, i + share));
  }
  return stones;
}

/** What is asked of a position, in points of its board. */
export interface Task {
  targets: number[];
  lines: number[][];
  shown?: number[];
  kinds?: string[];
  rank?: number;
}

export function entryOf(board: SearchBoard, { targets, lines, shown = [], kinds = [], rank = 1 }: Task): Entry {
  const points = (list: number[]) => list.map((p): Point => ({ x: board.x(p), y: board.y(p) }));
  const stones = (colour: number) => points(board.points().filter((p) => board.cells[p] === colour));
  return {
    window: board.size === linesOf('c') ? 'c' : (String(board.size) as Window),
    rank,
    turned: 0,
    kinds,
    black: stones(BLACK),
    white: stones(WHITE),
    targets: points(targets),
    lines: lines.map(points),
    shown: points(shown),
  };
}

/** The other way round. */
export function taskOf({ window, black, white, targets, lines, shown }: Omit<Entry, 'rank' | 'turned' | 'kinds'>) {
  const board = setUp(linesOf(window), [
    ...black.map((point) => ({ ...point, colour: BLACK })),
    ...white.map((point) => ({ ...point, colour: WHITE })),
  ]);
  const points = (list: Point[]) => list.map(({ x, y }) => board.at(x, y));
  return { board, targets: points(targets), lines: lines.map(points), shown: points(shown) };
}

/** What `look` finds after a line, black first. */
export function afterLine<T>(board: SearchBoard, line: readonly number[], look: () => T): T {
  line.forEach((p, i) => {
    if (!board.play(p, i % 2 === 0 ? BLACK : WHITE)) throw new Error(`move ${i + 1} is against the rules`);
  });
  const found = look();
  line.forEach(() => board.undo());
  return found;
}
