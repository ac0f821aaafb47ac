import { Board } from './board';
import { Cell, type Layout } from './cells';
import { Policy } from './policy';
import type { Random } from './random';

const { BLACK, WHITE } = Cell;
/** A capture game is decided in the fight at hand; what chance does much later is only noise. */
const CAPTURE_HORIZON = 30;

/** One imagined game after another on the same board. */
export class Playout {
  readonly board: Board;
  readonly policy: Policy;
  /** by point: when it was first played in this game, from 1, times 4, plus the colour; 0 if never */
  readonly first: Int32Array;
  length = 0;

  constructor(layout: Layout, random: Random, isCareful: boolean) {
    this.board = new Board(layout);
    this.policy = new Policy(this.board, random, isCareful);
    this.first = new Int32Array(layout.cells);
  }

  begin(position: Board): void {
    this.board.copy(position);
    this.first.fill(0);
    this.length = 0;
  }

  play(point: number): void {
    this.length++;
    if (point && !this.first[point]) this.first[point] = this.length * 4 + this.board.toPlay;
    this.board.play(point);
  }

  /** Plays to the end, adds the owners to `lean` (Black's count up), and gives Black's points less White's. */
  finish(lean: Float32Array): number {
    const { colour, shape, layout } = this.board;
    const { points } = layout;
    for (let passes = 0; passes < 2 && this.length < 3 * points.length;) {
      const point = this.policy.move();
      passes = point ? 0 : passes + 1;
      this.play(point);
    }
    let score = 0;
    for (let i = 0; i < points.length; i++) {
      const point = points[i];
      // The edge has both colours' bits, so an empty point keeps the bit that its four neighbours share.
      const around = shape[point];
      const owner = colour[point] || around & (around >> 2) & (around >> 4) & (around >> 6) & 3;
      const side = (owner & BLACK) - (owner >> 1);
      lean[point] += side;
      score += side;
    }
    return score;
  }

  /** Plays a capture game on, and gives its worth for Black from 0 to 1. A near win is worth more than a far one. */
  finishCaptures(target: number): number {
    const { board } = this;
    const { captures } = board;
    for (let left = CAPTURE_HORIZON; !this.isWon(target); left--) {
      if (left === 0) return 0.5 + (0.4 * (captures[BLACK] - captures[WHITE])) / target;
      const point = this.policy.captureMove();
      if (!point) break;
      this.play(point);
    }
    const worth = 0.3 + 0.2 * 0.9 ** this.length;
    return board.toPlay === WHITE ? 0.5 + worth : 0.5 - worth;
  }

  /** Whether the last move has won a capture game. */
  isWon(target: number): boolean {
    return target > 0 && this.board.captures[3 - this.board.toPlay] >= target;
  }
}
