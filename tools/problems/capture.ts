/**
 * Whether a chain in the open can be captured. Ataris are read to their end; quiet moves (nets, cuts, filling a liberty)
 * are paid for from a budget. What is found to be caught is caught; what isn't may yet be with a larger budget.
 */
import { Memory, TooMuchToRead } from './memory';
import { EMPTY, other } from './searchBoard';
import type { SearchBoard } from './searchBoard';

const YES = 1;
const NO = 2;
const LONGEST_LADDER = 40;
/** The attacker's moves before a ladder; those that cost nothing could else go on for ever. */
const LONGEST_ATTACK = 6;

/** By the chain's liberties, the budget without which nothing can be done; a move that leaves two costs 1, others 2. */
const NEEDED = [0, 0, 0, 1, 3, 5, Infinity];

function add(list: number[], p: number): void {
  if (!list.includes(p)) list.push(p);
}

export class CaptureSearch {
  private readonly memory = new Memory();
  /** the chain that is looked around, and the stones met there, by the number of the look */
  private readonly stones = new Int32Array(441);
  private readonly met = new Int32Array(441);
  private stamp = 0;
  private nodes = 0;
  /** while a ladder is traced, the points that it runs over: there the defender can disturb it */
  private path?: number[];

  constructor(
    readonly board: SearchBoard,
    private readonly mostNodes = 1_500_000,
  ) {}

  /** The attacker is to move and may only give atari. */
  ladder(target: number, depth = LONGEST_LADDER): boolean {
    const { board } = this;
    if (++this.nodes > this.mostNodes) throw new TooMuchToRead();
    const attacker = other(board.cells[target]);
    const count = board.count(target, 3);
    const [first, second] = [board.libs[0], board.libs[1]];
    if (count === 1) return first !== board.ko || board.threats[attacker] > 0;
    if (count > 2 || depth === 0) return false;
    this.path?.push(first, second);
    return this.drives(target, first, attacker, depth) || this.drives(target, second, attacker, depth);
  }

  private drives(target: number, p: number, attacker: number, depth: number): boolean {
    const { board } = this;
    if (!board.play(p, attacker)) return false;
    let caught = board.count(target, 2) === 1 && !this.runsFree(target, board.libs[0], depth);
    if (caught) for (const q of this.pressure(target, 1)) caught &&= !this.runsFree(target, q, depth);
    board.undo();
    return caught;
  }

  private runsFree(target: number, p: number, depth: number): boolean {
    const { board } = this;
    if (!board.play(p, board.cells[target])) return false;
    const free = !this.ladder(target, depth - 1);
    board.undo();
    return free;
  }

  /** The liberties of the enemy chains beside the chain on p that have no more than `most`. */
  pressure(p: number, most: number, found: number[] = [], weak?: number[]): number[] {
    const { board, stones, met } = this;
    const { cells, sides, chain, libs } = board;
    const enemy = other(cells[p]);
    board.count(p);
    const length = board.chainLength;
    for (let i = 0; i < length; i += 1) stones[i] = chain[i];
    const stamp = ++this.stamp;
    for (let i = 0; i < length; i += 1) {
      for (let s = 0; s < 4; s += 1) {
        const q = stones[i] + sides[s];
        if (cells[q] !== enemy || met[q] === stamp) continue;
        const count = board.count(q, most + 1);
        for (let j = 0; j < board.chainLength; j += 1) met[chain[j]] = stamp;
        if (count > most) continue;
        for (let j = 0; j < count; j += 1) add(found, libs[j]);
        weak?.push(q);
      }
    }
    return found;
  }

  /** The liberties of the chain, then the points next to them, and the liberties of its weak friends there. */
  private surroundings(target: number, liberties: readonly number[], found: number[]): number[] {
    const { board } = this;
    for (const p of liberties) {
      for (const side of board.sides) {
        const q = p + side;
        if (board.cells[q] === EMPTY) add(found, q);
        if (board.cells[q] !== board.cells[target] || board.count(q, 3) > 2) continue;
        for (const liberty of board.libertiesOf(q)) add(found, liberty);
      }
    }
    return found;
  }

  /** The attacker is to move. */
  attack(target: number, budget: number, depth = LONGEST_ATTACK): boolean {
    const { board } = this;
    const count = board.count(target, 6);
    if (NEEDED[count] > budget) return false;
    const key = board.key(target * 16 + budget);
    const known = this.memory.get(key, board.hashB);
    if (known) return known === YES;
    const caught = this.ladder(target) || (budget > 0 && depth > 0 && this.closesIn(target, budget, depth));
    this.memory.set(key, board.hashB, caught ? YES : NO);
    return caught;
  }

  private closesIn(target: number, budget: number, depth: number): boolean {
    const { board } = this;
    const attacker = other(board.cells[target]);
    const liberties = board.libertiesOf(target);
    // Getting out of atari costs nothing: else the defender could spend the budget by idle threats.
    const threatened: number[] = [];
    const forced = this.pressure(target, 1, [], threatened);
    for (const own of threatened) this.pressure(own, 1, forced);
    const moves = liberties.slice();
    for (const p of forced) add(moves, p);
    if (budget - 2 >= NEEDED[liberties.length - 1])
      this.pressure(target, 2, this.surroundings(target, liberties, moves));
    for (const p of moves) {
      if (!board.play(p, attacker)) continue;
      const left = board.count(target, 3);
      const cost = left === 1 || forced.includes(p) ? 0 : left < liberties.length && left === 2 ? 1 : 2;
      const caught = cost <= budget && !this.survives(target, budget - cost, depth - 1);
      board.undo();
      if (caught) return true;
    }
    return false;
  }

  /** The defender is to move. */
  survives(target: number, budget: number, depth = LONGEST_ATTACK): boolean {
    const { board } = this;
    if (++this.nodes > this.mostNodes) throw new TooMuchToRead();
    const liberties = board.libertiesOf(target);
    if (NEEDED[Math.min(liberties.length, 6)] > budget) return true;
    const moves = this.pressure(target, 1, liberties.slice());
    if (this.oneSaves(target, moves, budget, depth)) return true;
    if (liberties.length === 1) return false;
    if (!board.afterPass(() => this.attack(target, budget, depth))) return true;
    const obvious = moves.length;
    this.pressure(target, 3, this.surroundings(target, liberties, moves));
    for (const p of this.pathOfLadder(target)) add(moves, p);
    return this.oneSaves(target, moves.slice(obvious), budget, depth);
  }

  private oneSaves(target: number, moves: readonly number[], budget: number, depth: number): boolean {
    const { board } = this;
    for (const p of moves) {
      if (!board.play(p, board.cells[target])) continue;
      const saved = !this.attack(target, budget, depth);
      board.undo();
      if (saved) return true;
    }
    return false;
  }

  private pathOfLadder(target: number): number[] {
    const path = (this.path = []);
    const caught = this.board.afterPass(() => this.ladder(target));
    this.path = undefined;
    return caught ? path : [];
  }
}
