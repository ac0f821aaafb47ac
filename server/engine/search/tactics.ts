import { Board } from './board';
import { Cell } from './cells';

const { EMPTY } = Cell;
const LONGEST_LADDER = 70;
/** Ladders that fork again and again are given up as escaped. */
const MOST_LADDER_STEPS = 200;

/** Short questions about liberties, on a board that they leave as it is. */
export class Tactics {
  private readonly seen: Int32Array;
  private stamp = 0;
  private readonly group = new Int32Array(8);
  private deeper?: Tactics;
  private stepsLeft = 0;

  constructor(
    readonly board: Board,
    private readonly depth = 0,
  ) {
    this.seen = new Int32Array(board.layout.cells);
  }

  /** The liberties of a stone of `colour` on the point, counted up to `enough`. A captured neighbour counts as two. */
  libertiesAfter(point: number, colour: number, enough: number): number {
    const { board, seen } = this;
    const { steps, head, liberties } = board;
    const stamp = ++this.stamp;
    let count = 0;
    seen[point] = stamp;
    for (let i = 0; i < 4; i++) {
      const beside = point + steps[i];
      if (board.colour[beside] === EMPTY) {
        seen[beside] = stamp;
        count++;
      } else if (board.colour[beside] === colour) {
        if (liberties[head[beside]] > enough) return enough;
      } else if (head[beside] && liberties[head[beside]] === 1) count += 2;
    }
    for (let i = 0; i < 4 && count < enough; i++) {
      const chain = head[point + steps[i]];
      if (board.colour[chain] !== colour || liberties[chain] === 1 || seen[chain] === stamp) continue;
      seen[chain] = stamp;
      if (liberties[chain] === 2) {
        const other = board.otherLiberty(chain, point);
        if (seen[other] !== stamp) count++;
        seen[other] = stamp;
        continue;
      }
      let stone = chain;
      do {
        for (let j = 0; j < 4; j++) {
          const beside = stone + steps[j];
          if (board.colour[beside] !== EMPTY || seen[beside] === stamp) continue;
          seen[beside] = stamp;
          count++;
        }
      } while (count < enough && (stone = board.next[stone]) !== chain);
    }
    return count < enough ? count : enough;
  }

  isSelfAtari(point: number, colour = this.board.toPlay): boolean {
    // A bit for each neighbour that is empty: with two of them, nothing needs counting.
    const shape = this.board.shape[point];
    const empty = ~(shape | (shape >> 1)) & 0b01010101;
    return (empty & (empty - 1)) === 0 && this.libertiesAfter(point, colour, 2) < 2;
  }

  /**
   * Whether a self-atari may be a sacrifice: a throw-in, or a lump that leaves its captor a single eye. Unless it is
   * urgent, a lump waits until the captor is short of liberties.
   */
  isSacrifice(point: number, isUrgent = false): boolean {
    const { board, group } = this;
    const { steps, toPlay } = board;
    let count = 1;
    group[0] = point;
    const stamp = ++this.stamp;
    let hasStrongCaptor = false;
    for (let at = 0; at < count; at++) {
      for (let i = 0; i < 4; i++) {
        const beside = group[at] + steps[i];
        if (board.colour[beside] === 3 - toPlay) hasStrongCaptor ||= board.liberties[board.head[beside]] > 2;
        if (board.colour[beside] !== toPlay || this.seen[beside] === stamp) continue;
        if (count === 6) return false;
        this.seen[beside] = stamp;
        group[count++] = beside;
      }
    }
    if (count === 1) return true;
    if ((hasStrongCaptor && !isUrgent) || (count > 2 && !this.centreOf(group, 0, count))) return false;
    // Stones that can connect at their other liberty should do that first.
    const chain = board.head[group[1]];
    return board.liberties[chain] === 1 || this.libertiesAfter(board.otherLiberty(chain, point), toPlay, 2) < 2;
  }

  /** The vital point of three to six points in a list, when they can be kept to one eye; else 0. */
  centreOf(list: Int32Array, from: number, count: number): number {
    const row = this.board.layout.stride;
    let centre = 0;
    let most = 0;
    let links = 0;
    for (let i = from; i < from + count; i++) {
      let beside = 0;
      for (let j = from; j < from + count; j++) {
        const gap = Math.abs(list[i] - list[j]);
        if (gap === 1 || gap === row) beside++;
      }
      links += beside;
      if (beside > most) {
        most = beside;
        centre = list[i];
      }
    }
    const hasSquare = links >= 2 * count;
    return most >= count - (hasSquare ? 2 : 1) ? centre : 0;
  }

  /** A legal point that captures a neighbour of the mover's chain, or 0. */
  counterCapture(chain: number): number {
    const { board } = this;
    let stone = chain;
    do {
      for (let i = 0; i < 4; i++) {
        const enemy = board.head[stone + board.steps[i]];
        if (!enemy || enemy === chain || board.liberties[enemy] !== 1) continue;
        if (board.liberty(enemy) !== board.ko) return board.liberty(enemy);
      }
    } while ((stone = board.next[stone]) !== chain);
    return 0;
  }

  /** Whether the mover's chain in atari gets away by running. */
  canRun(chain: number): boolean {
    this.stepsLeft = MOST_LADDER_STEPS;
    return this.runs(chain, this);
  }

  /** Whether the atari on `point` catches a chain with two liberties in a ladder, whoever is to play. */
  isLadder(chain: number, point: number): boolean {
    this.stepsLeft = MOST_LADDER_STEPS;
    return this.catches(chain, point, this);
  }

  private runs(stone: number, first: Tactics): boolean {
    const { board } = this;
    const way = board.liberty(board.head[stone]);
    const room = this.libertiesAfter(way, board.toPlay, 3);
    if (room !== 2) return room > 2;
    if (this.depth > LONGEST_LADDER || first.stepsLeft-- < 0 || way === board.ko) return true;
    const then = this.imagine();
    then.board.play(way);
    const chain = then.board.head[stone];
    if (then.board.liberties[chain] !== 2) return then.board.liberties[chain] > 2;
    const one = then.board.liberty(chain);
    return !then.catches(chain, one, first) && !then.catches(chain, then.board.otherLiberty(chain, one), first);
  }

  private catches(stone: number, point: number, first: Tactics): boolean {
    const { board } = this;
    const hunted = board.colour[stone];
    if (this.libertiesAfter(board.otherLiberty(board.head[stone], point), hunted, 4) > 3) return false;
    const then = this.imagine();
    then.board.toPlay = 3 - hunted;
    if (!then.board.isLegal(point)) return false;
    then.board.play(point);
    const chain = then.board.head[stone];
    return then.board.liberties[chain] === 1 && !then.counterCapture(chain) && !then.runs(stone, first);
  }

  private imagine(): Tactics {
    this.deeper ??= new Tactics(new Board(this.board.layout), this.depth + 1);
    this.deeper.board.copy(this.board);
    return this.deeper;
  }
}
