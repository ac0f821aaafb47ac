/** Who owns what: playouts tell the dead stones, and the living ones' borders tell the rest. */
import { Board } from '../search/board';
import { Cell, colourOf, Layout, PASS, sideOf } from '../search/cells';
import { Playout } from '../search/playout';
import { Random } from '../search/random';

/** How far the playouts must lean against a chain to call it dead, and to one side to give it an open point. */
const DEAD = 0.15;
const CLAIMED = 0.4;

/** Empty points and dead stones that hang together. */
export interface Region {
  points: number[];
  /** the living stones round it */
  border: number[];
  /** 1 or -1 for a territory, 0 while it is open to both */
  side: number;
}

export interface Count {
  /** by cell, from 1 for Black's in every playout to -1 for White's */
  lean: Float32Array;
  /** by cell: 1, -1 or 0 */
  owner: Int8Array;
  regions: Region[];
  /** Black's points less White's */
  score: number;
}

export function count(board: Board, playouts: number): Count {
  const { layout, colour } = board;
  const lean = leanOf(board, playouts);
  const living = livingStones(board, lean);
  const regions = regionsOf(board, living, lean);
  const owner = living.slice();
  for (const { points, side } of regions) {
    for (const point of points) {
      const beside = layout.neighbours(point).map((cell) => living[cell]);
      const isShared = beside.includes(1) && beside.includes(-1);
      if (colour[point] !== Cell.EMPTY) owner[point] = -sideOf(colour[point]);
      else owner[point] = side || (!isShared && Math.abs(lean[point]) > CLAIMED ? Math.sign(lean[point]) : 0);
    }
  }
  return { lean, owner, regions, score: owner.reduce((sum, side) => sum + side, 0) };
}

/** The owners of a bare position, legal or not. */
export function owners(size: number, stones: readonly number[]): number[] {
  const sides = new Set(stones.filter(Boolean));
  if (sides.size < 2) return stones.map(() => [...sides][0] ?? 0);
  const board = new Board(new Layout(size));
  const { points } = board.layout;
  points.forEach((point, i) => stones[i] && board.place(point, colourOf(stones[i])));
  // Chains without a liberty leave the board all at once, before the playouts could stumble over them.
  const smothered = points.map((point) => board.head[point] > 0 && board.liberties[board.head[point]] === 0);
  points.forEach((point, i) => smothered[i] && board.head[point] && board.remove(board.head[point]));
  const { owner } = count(board, size > 13 ? 1000 : 2000);
  return points.map((point, i) => (smothered[i] ? -stones[i] : owner[point]));
}

function leanOf(board: Board, playouts: number): Float32Array {
  const lean = new Float32Array(board.layout.cells);
  const playout = new Playout(board.layout, new Random(0), true);
  for (let i = 0; i < playouts; i++) {
    playout.begin(board);
    // Neither a ko nor the turn is part of a position: the sides begin in turns.
    playout.board.play(PASS);
    playout.board.toPlay = i % 2 ? Cell.BLACK : Cell.WHITE;
    playout.finish(lean);
  }
  return lean.map((sum) => sum / playouts);
}

function livingStones({ layout, head, colour, stones }: Board, lean: Float32Array): Int8Array {
  const ofChain = new Float32Array(layout.cells);
  const living = new Int8Array(layout.cells);
  const placed = layout.points.filter((point) => head[point]);
  for (const stone of placed) ofChain[head[stone]] += lean[stone] / stones[head[stone]];
  for (const stone of placed) {
    const side = sideOf(colour[stone]);
    if (ofChain[head[stone]] * side > -DEAD) living[stone] = side;
  }
  return living;
}

function regionsOf({ layout, colour }: Board, living: Int8Array, lean: Float32Array): Region[] {
  const regions: Region[] = [];
  const left = new Set(layout.points.filter((point) => !living[point]));
  for (const start of left) {
    const points = [start];
    const border = new Set<number>();
    left.delete(start);
    for (const point of points) {
      for (const beside of layout.neighbours(point)) {
        if (living[beside]) border.add(beside);
        else if (left.delete(beside)) points.push(beside);
      }
    }
    const [side = 0, second] = new Set([...border].map((stone) => living[stone]));
    // A wall round stones of its own that are dead, or round what the playouts give away, closes nothing.
    const holds =
      !second &&
      points.every((point) => colour[point] !== colourOf(side)) &&
      points.reduce((sum, point) => sum + lean[point] * side, 0) >= 0;
    regions.push({ points, border: [...border], side: holds ? side : 0 });
  }
  return regions;
}
