import { Cell, type Layout } from './cells';

const { EMPTY, BLACK, EDGE } = Cell;

/** A board for millions of moves a second: nothing is allocated, and a copy is one block of memory. */
export class Board {
  private readonly memory: Int32Array;
  readonly steps: Int32Array;
  private readonly row: number;
  readonly colour: Int32Array;
  /** the colours of a cell's eight neighbours, two bits each, in the order of `steps` */
  readonly shape: Int32Array;
  /** the stone that names a stone's chain, 0 where none stands; `next` leads round the chain */
  readonly head: Int32Array;
  readonly next: Int32Array;
  /** by a chain's head: its stones and liberties; the sums of the liberties and their squares tell the last two */
  readonly stones: Int32Array;
  readonly liberties: Int32Array;
  private readonly sum: Int32Array;
  private readonly squares: Int32Array;
  /** the first `emptyCount` are the empty points; `slot` is where a point stands among them */
  readonly empties: Int32Array;
  private readonly slot: Int32Array;
  /** by the captor's colour */
  readonly captures: Int32Array;
  emptyCount = 0;
  toPlay: number = BLACK;
  ko = 0;
  last = 0;
  beforeLast = 0;
  /** how many stones the last move took; their points are the last of the empties */
  taken = 0;

  constructor(readonly layout: Layout) {
    const { cells, points, steps } = layout;
    this.memory = new Int32Array(cells * 10 + 3);
    const part = (i: number) => this.memory.subarray(i * cells, (i + 1) * cells);
    this.steps = steps;
    this.row = layout.stride;
    this.colour = part(0).fill(EDGE);
    this.shape = part(1).fill(0xffff);
    this.head = part(2);
    this.next = part(3);
    this.stones = part(4);
    this.liberties = part(5);
    this.sum = part(6);
    this.squares = part(7);
    this.empties = part(8);
    this.slot = part(9);
    this.captures = part(10);
    for (const point of points) this.clear(point);
  }

  copy(from: Board): this {
    this.memory.set(from.memory);
    this.emptyCount = from.emptyCount;
    this.toPlay = from.toPlay;
    this.ko = from.ko;
    this.last = from.last;
    this.beforeLast = from.beforeLast;
    this.taken = from.taken;
    return this;
  }

  clone(): Board {
    return new Board(this.layout).copy(this);
  }

  /** A liberty of a chain that has one or two. */
  liberty(chain: number): number {
    const sum = this.sum[chain];
    return this.liberties[chain] === 1 ? sum : (sum + Math.sqrt(2 * this.squares[chain] - sum * sum)) >> 1;
  }

  /** Of a chain with two liberties, the one that isn't `known`. */
  otherLiberty(chain: number, known: number): number {
    return this.sum[chain] - known;
  }

  isLegal(point: number): boolean {
    if (this.colour[point] !== EMPTY || point === this.ko) return false;
    for (let i = 0; i < 4; i++) {
      const beside = point + this.steps[i];
      const colour = this.colour[beside];
      if (colour === EMPTY) return true;
      // A friend must bring a liberty, an enemy must lose its last one.
      if (colour !== EDGE && this.liberties[this.head[beside]] > 1 === (colour === this.toPlay)) return true;
    }
    return false;
  }

  /** Plays a legal point, or 0 to pass. */
  play(point: number): void {
    const mover = this.toPlay;
    this.toPlay = 3 - mover;
    this.beforeLast = this.last;
    this.last = point;
    this.ko = this.taken = 0;
    if (!point) return;
    this.place(point, mover);
    for (let i = 0, shape = this.shape[point]; i < 4; i++, shape >>= 2) {
      if ((shape & 3) !== 3 - mover) continue;
      const chain = this.head[point + this.steps[i]];
      if (chain && this.liberties[chain] === 0) this.taken += this.remove(chain);
    }
    this.captures[mover] += this.taken;
    const own = this.head[point];
    if (this.taken === 1 && this.stones[own] === 1 && this.liberties[own] === 1) this.ko = this.sum[own];
  }

  /** Sets a stone on an empty point and captures nothing. */
  place(point: number, colour: number): void {
    const { head, steps } = this;
    this.paint(point, colour);
    this.swapEmpties(this.slot[point], --this.emptyCount);
    this.tellChainsBeside(point, -1);
    let own = 0;
    for (let i = 0, shape = this.shape[point]; i < 4; i++, shape >>= 2) {
      if ((shape & 3) !== colour) continue;
      const chain = head[point + steps[i]];
      if (chain === own) continue;
      if (!own) own = chain;
      else own = this.stones[chain] < this.stones[own] ? this.join(chain, own) : this.join(own, chain);
    }
    if (!own) {
      own = this.next[point] = point;
      this.stones[own] = this.liberties[own] = this.sum[own] = this.squares[own] = 0;
    }
    this.adopt(point, own);
    this.next[point] = this.next[own];
    this.next[own] = point;
  }

  /** Takes a chain off the board and says how many stones it had. */
  remove(chain: number): number {
    let stone = chain;
    do {
      this.clear(stone);
      this.tellChainsBeside(stone, 1);
    } while ((stone = this.next[stone]) !== chain);
    return this.stones[chain];
  }

  swapEmpties(i: number, j: number): void {
    const { empties, slot } = this;
    const first = empties[i];
    slot[(empties[i] = empties[j])] = i;
    slot[(empties[j] = first)] = j;
  }

  private touches(point: number, chain: number): boolean {
    const { head, row } = this;
    return (
      head[point - 1] === chain ||
      head[point + 1] === chain ||
      head[point - row] === chain ||
      head[point + row] === chain
    );
  }

  private join(small: number, large: number): number {
    const { next } = this;
    let stone = small;
    do this.adopt(stone, large);
    while ((stone = next[stone]) !== small);
    const after = next[large];
    next[large] = next[small];
    next[small] = after;
    return large;
  }

  private adopt(stone: number, chain: number): void {
    for (let i = 0, shape = this.shape[stone]; i < 4; i++, shape >>= 2) {
      if ((shape & 3) !== EMPTY) continue;
      const beside = stone + this.steps[i];
      if (!this.touches(beside, chain)) this.count(chain, beside, 1);
    }
    this.head[stone] = chain;
    this.stones[chain]++;
  }

  private clear(point: number): void {
    this.paint(point, EMPTY);
    this.head[point] = 0;
    this.slot[point] = this.emptyCount;
    this.empties[this.emptyCount++] = point;
  }

  private paint(point: number, colour: number): void {
    const change = colour ^ this.colour[point];
    const { shape, row } = this;
    this.colour[point] = colour;
    shape[point + 1] ^= change;
    shape[point - 1] ^= change << 2;
    shape[point + row] ^= change << 4;
    shape[point - row] ^= change << 6;
    shape[point + row + 1] ^= change << 8;
    shape[point - row - 1] ^= change << 10;
    shape[point + row - 1] ^= change << 12;
    shape[point - row + 1] ^= change << 14;
  }

  /** Each chain beside the point gains or loses it as a liberty, once. */
  private tellChainsBeside(point: number, change: number): void {
    const { head } = this;
    const a = head[point - 1];
    const b = head[point + 1];
    const c = head[point - this.row];
    const d = head[point + this.row];
    if (a) this.count(a, point, change);
    if (b && b !== a) this.count(b, point, change);
    if (c && c !== a && c !== b) this.count(c, point, change);
    if (d && d !== a && d !== b && d !== c) this.count(d, point, change);
  }

  private count(chain: number, liberty: number, change: number): void {
    this.liberties[chain] += change;
    this.sum[chain] += change * liberty;
    this.squares[chain] += change * liberty * liberty;
  }
}
