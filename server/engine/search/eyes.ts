import type { Board } from './board';
import { Cell } from './cells';

const { EMPTY, EDGE } = Cell;
/** A larger space makes two eyes without any care. */
const LARGEST = 6;

/** Small spaces inside one side's walls, where a single move decides between one eye and two. */
export class Eyes {
  private readonly space = new Int32Array(LARGEST);
  private readonly seen: Int32Array;
  private stamp = 0;

  constructor(private readonly board: Board) {
    this.seen = new Int32Array(board.layout.cells);
  }

  /** The empty point at which the space round `start` parts best; 0 if none parts it, or `wall` closes no small space. */
  keyPoint(start: number, wall: number): number {
    const { space, seen } = this;
    const { colour, steps, shape } = this.board;
    const stamp = ++this.stamp;
    let size = 1;
    let key = 0;
    let most = 1;
    seen[(space[0] = start)] = stamp;
    for (let at = 0; at < size; at++) {
      const point = space[at];
      let ways = 0;
      for (let i = 0, around = shape[point]; i < 4; i++, around >>= 2) {
        if ((around & 3) === wall || (around & 3) === EDGE) continue;
        ways++;
        const beside = point + steps[i];
        if (seen[beside] === stamp) continue;
        if (size === LARGEST) return 0;
        seen[(space[size++] = beside)] = stamp;
      }
      if (ways > most && colour[point] === EMPTY) {
        most = ways;
        key = point;
      }
    }
    return key;
  }
}
