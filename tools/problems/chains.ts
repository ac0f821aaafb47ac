/** Looking around on the search board. */
import { EMPTY, other } from './searchBoard';
import type { SearchBoard } from './searchBoard';

/** One point of each chain of a colour among the points. */
function chainsAmong(board: SearchBoard, points: readonly number[], colour: number): number[] {
  const met = new Set<number>();
  return points.filter((p) => {
    if (board.cells[p] !== colour || met.has(p)) return false;
    for (const stone of board.stonesOf(p)) met.add(stone);
    return true;
  });
}

export const beside = (board: SearchBoard, p: number) => board.sides.map((side) => p + side);

export const aslant = ({ width }: SearchBoard, p: number) =>
  [-width - 1, -width + 1, width - 1, width + 1].map((step) => p + step);

export const chainsOf = (board: SearchBoard, colour: number) => chainsAmong(board, board.points(), colour);

export const chainsBeside = (board: SearchBoard, p: number, colour: number) =>
  chainsAmong(board, beside(board, p), colour);

/** The enemy chains that touch the chain on p. */
export function enemiesOf(board: SearchBoard, p: number): number[] {
  const touching = board.stonesOf(p).flatMap((stone) => beside(board, stone));
  return chainsAmong(board, touching, other(board.cells[p]));
}

export const emptyPoints = (board: SearchBoard) => board.points().filter((p) => board.cells[p] === EMPTY);

export const distance = (board: SearchBoard, p: number, q: number) =>
  Math.abs(board.x(p) - board.x(q)) + Math.abs(board.y(p) - board.y(q));

/** The empty points within reach of some points. */
export const pointsNear = (board: SearchBoard, points: readonly number[], reach: number) =>
  emptyPoints(board).filter((p) => points.some((q) => distance(board, p, q) <= reach));

/** The points that hang together with p and are all of a kind. */
export function regionOf(board: SearchBoard, p: number, belongs: (cell: number) => boolean): number[] {
  const region = new Set([p]);
  for (const q of region) for (const next of beside(board, q)) if (belongs(board.cells[next])) region.add(next);
  return [...region];
}

/** Whether every chain on the board has a liberty. */
export const isLegal = (board: SearchBoard) =>
  board.points().every((p) => board.cells[p] === EMPTY || board.count(p, 1) > 0);
