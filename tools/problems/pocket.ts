/**
 * Life and death in a closed pocket of the board, searched to the end. Both sides play on the pocket's points only; the
 * walls around it hold. Kos are fought with the board's threats. The game ends with two passes while no ko is open, and
 * an attacker who can only go round in circles has failed.
 */
import { Memory, TooMuchToRead } from './memory';
import { EMPTY, other } from './searchBoard';
import type { SearchBoard } from './searchBoard';

const CAPTURED = 1;
const DEEPEST = 120;
const MOST_NODES = 1_200_000;

export class PocketSearch {
  private readonly memory = new Memory();
  private readonly inside = new Uint8Array(441);
  private readonly defender: number;
  private nodes = 0;
  /** what the memory holds for a chain that stands; one more marks a position that is being read */
  private standing = 2;
  private circles = 0;
  /** a position was taken to stand when it came round again, and fell after all */
  private misled = false;

  constructor(
    readonly board: SearchBoard,
    readonly pocket: readonly number[],
    readonly target: number,
  ) {
    this.defender = board.cells[target];
    for (const p of pocket) this.inside[p] = 1;
  }

  /** Whether the target falls when `first` plays next. */
  falls(first: number): boolean {
    for (;;) {
      this.misled = false;
      const falls = this.read(first, false, 0);
      if (this.misled) this.standing += 2;
      if (falls || !this.misled) return falls;
    }
  }

  /** The chain has got out, or has two eyes of one point each that nothing but itself surrounds. */
  private isSafe(): boolean {
    const { board, inside } = this;
    const { sides, libs } = board;
    const count = board.count(this.target);
    let eyes = 0;
    for (let i = 0; i < count; i += 1) {
      const p = libs[i];
      if (!inside[p]) return true;
      let closed = 0;
      while (closed < 4 && board.closes(p + sides[closed])) closed += 1;
      if (closed === 4) eyes += 1;
    }
    return eyes >= 2;
  }

  private read(toMove: number, passed: boolean, depth: number): boolean {
    const { board, memory } = this;
    if (board.cells[this.target] !== this.defender) return true;
    if (depth > DEEPEST || ++this.nodes > MOST_NODES) throw new TooMuchToRead();
    const key = board.key(toMove * 2 + Number(passed));
    const known = memory.get(key, board.hashB);
    if (known === this.standing + 1) this.circles += 1;
    if (known === CAPTURED || known >= this.standing) return known === CAPTURED;
    if (this.isSafe()) return false;
    const attacks = toMove !== this.defender;
    if (attacks && board.count(this.target, 2) === 1 && board.libs[0] !== board.ko) return true;

    const circles = this.circles;
    memory.set(key, board.hashB, this.standing + 1);
    const falls = this.getsHisWay(toMove, passed, depth) === attacks;
    this.misled ||= falls && this.circles > circles;
    memory.set(key, board.hashB, falls ? CAPTURED : this.standing);
    return falls;
  }

  private getsHisWay(toMove: number, passed: boolean, depth: number): boolean {
    const { board } = this;
    const attacks = toMove !== this.defender;
    if (passed && !attacks) return true;
    for (const p of this.pocket) {
      if (board.cells[p] !== EMPTY || !board.play(p, toMove)) continue;
      const falls = this.read(other(toMove), false, depth + 1);
      board.undo();
      if (falls === attacks) return true;
    }
    // Who passes because he may not retake a ko has not given up.
    const settled = board.ko === 0;
    if (passed && settled) return false;
    return board.afterPass(() => this.read(other(toMove), settled, depth + 1)) === attacks;
  }
}
