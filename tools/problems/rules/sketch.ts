/** What the problems on the rules are laid out with. */
import { shuffled } from '../../../server/problems/chance';
import type { Draw } from '../../../server/problems/chance';
import { beside, chainsOf, emptyPoints } from '../chains';
import type { Task } from '../position';
import { BLACK, EMPTY, SearchBoard, WHITE } from '../searchBoard';

/** Lays out a position, on the sketch's board unless it brings its own; nothing when it came out badly. */
export type Exercise = (sketch: Sketch) => (Task & { board?: SearchBoard }) | false | undefined;

/** A 9-line board and the chance to draw on it. */
export class Sketch {
  readonly board = new SearchBoard(9);

  constructor(readonly draw: Draw) {}

  /** Some of the points, by chance. */
  some(points: readonly number[], count: number): number[] {
    return shuffled(points, this.draw).slice(0, count);
  }

  /** A free point on one of the lines from `low` to `high`. */
  spot(low = 1, high = 5): number {
    const { board } = this;
    return this.some(
      emptyPoints(board).filter((p) => board.line(p) >= low && board.line(p) <= high),
      1,
    )[0];
  }

  /** A point in the corner, on the edge or in the open, each about as often. */
  anywhere(): number {
    return [this.board.at(0, 0), this.spot(1, 1), this.spot(1, 1), this.spot(3), this.spot(3)][this.draw(5)];
  }

  /** Sets stones on those of the points that are free. */
  put(points: readonly number[], colour: number): void {
    for (const p of points) if (this.board.cells[p] === EMPTY) this.board.set(p, colour);
  }

  /** Grows a chain from a point. */
  chain(from: number, size: number, colour: number, spared: readonly number[] = []): number {
    this.put([from], colour);
    for (let more = size - 1; more > 0; more -= 1) {
      this.put(
        this.some(
          this.board.libertiesOf(from).filter((p) => !spared.includes(p)),
          1,
        ),
        colour,
      );
    }
    return from;
  }

  /** The free points beside the stones of a colour. */
  rim(colour: number): number[] {
    return emptyPoints(this.board).filter((p) => beside(this.board, p).some((q) => this.board.cells[q] === colour));
  }

  /** Whether no chain but those named stands in atari: nothing else should catch a beginner's eye. */
  isCalm(...but: number[]): boolean {
    const { board } = this;
    const chains = [...chainsOf(board, BLACK), ...chainsOf(board, WHITE)];
    return chains.every((p) => board.count(p, 2) >= (board.stonesOf(p).some((stone) => but.includes(stone)) ? 1 : 2));
  }
}
