/**
 * A board for searching: flat, without allocation, with moves that can be taken back.
 * Points are numbered row by row with a border around the board, so that every neighbour exists.
 */

export const EMPTY = 0;
export const BLACK = 1;
export const WHITE = 2;
export const BORDER = 3;

export const other = (colour: number) => 3 - colour;

const random32 = (() => {
  let state = 0x2545f491;
  return () => {
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    return state | 0;
  };
})();
// Two independent 32-bit keys for each point and colour; together they name a position.
const KEYS = Int32Array.from({ length: 441 * 8 }, random32);

export class SearchBoard {
  readonly width: number;
  readonly cells: Uint8Array;
  readonly sides: readonly number[];
  /** the point that the side to move may not retake, or 0 */
  ko = 0;
  /** by colour, the ko threats left: for one of them a ko may be retaken at once, as if the threat had been answered */
  readonly threats = [0, 0, 0];
  hashA = 0;
  hashB = 0;
  /** the liberties that the last count found */
  readonly libs = new Int32Array(441);
  /** the stones that the last count visited */
  readonly chain = new Int32Array(441);
  chainLength = 0;

  private readonly seen: Uint32Array;
  private stamp = 0;
  private readonly trail = new Int32Array(1 << 11);
  private top = 0;

  constructor(readonly size: number) {
    this.width = size + 2;
    this.cells = new Uint8Array(this.width * this.width).fill(BORDER);
    this.seen = new Uint32Array(this.width * this.width);
    this.sides = [-1, 1, -this.width, this.width];
    for (const p of this.points()) this.cells[p] = EMPTY;
  }

  at(x: number, y: number): number {
    return (y + 1) * this.width + x + 1;
  }

  x(p: number): number {
    return (p % this.width) - 1;
  }

  y(p: number): number {
    return Math.floor(p / this.width) - 1;
  }

  points(): number[] {
    return Array.from({ length: this.size * this.size }, (_, i) => this.at(i % this.size, Math.floor(i / this.size)));
  }

  /** Sets a point outside play, as when a position is laid out. */
  set(p: number, colour: number): void {
    this.toggle(p, this.cells[p]);
    this.cells[p] = colour;
    this.toggle(p, colour);
  }

  private toggle(p: number, colour: number): void {
    if (colour === EMPTY) return;
    this.hashA ^= KEYS[p * 8 + colour * 2];
    this.hashB ^= KEYS[p * 8 + colour * 2 + 1];
  }

  /** Counts the liberties of the chain on p up to a limit; they are in `libs`, and the chain in `chain`. */
  count(p: number, limit = 441): number {
    const { cells, seen, chain, libs, sides } = this;
    const colour = cells[p];
    const stamp = ++this.stamp;
    let found = 0;
    let length = 1;
    chain[0] = p;
    seen[p] = stamp;
    for (let i = 0; i < length; i += 1) {
      for (let s = 0; s < 4; s += 1) {
        const q = chain[i] + sides[s];
        if (seen[q] === stamp) continue;
        if (cells[q] === EMPTY) {
          seen[q] = stamp;
          libs[found++] = q;
          if (found >= limit) {
            this.chainLength = length;
            return found;
          }
        } else if (cells[q] === colour) {
          seen[q] = stamp;
          chain[length++] = q;
        }
      }
    }
    this.chainLength = length;
    return found;
  }

  /** Whether the point is the border, or a stone of the chain that was counted last. */
  closes(p: number): boolean {
    return this.cells[p] === BORDER || (this.cells[p] !== EMPTY && this.seen[p] === this.stamp);
  }

  /** Plays a stone; false when the rules refuse it. */
  play(p: number, colour: number): boolean {
    const { cells, sides, chain, trail } = this;
    if (cells[p] !== EMPTY || (p === this.ko && this.threats[colour] === 0)) return false;
    const enemy = other(colour);
    const start = this.top;
    const oldKo = this.ko;
    this.set(p, colour);
    let captured = 0;
    for (let s = 0; s < 4; s += 1) {
      const q = p + sides[s];
      if (cells[q] !== enemy || this.count(q, 1) > 0) continue;
      for (let i = 0; i < this.chainLength; i += 1) {
        trail[this.top++] = chain[i];
        this.set(chain[i], EMPTY);
      }
      captured += this.chainLength;
    }
    if (captured === 0 && this.count(p, 1) === 0) {
      this.set(p, EMPTY);
      return false;
    }
    if (p === oldKo) this.threats[colour] -= 1;
    this.ko = 0;
    if (captured === 1 && this.count(p, 2) === 1 && this.chainLength === 1) this.ko = trail[start];
    trail[this.top++] = captured;
    trail[this.top++] = oldKo;
    trail[this.top++] = p;
    return true;
  }

  /** Lets the side to move do nothing. */
  pass(): void {
    this.trail[this.top++] = 0;
    this.trail[this.top++] = this.ko;
    this.trail[this.top++] = 0;
    this.ko = 0;
  }

  undo(): void {
    const { trail } = this;
    const p = trail[--this.top];
    this.ko = trail[--this.top];
    const captured = trail[--this.top];
    if (p === 0) return;
    if (p === this.ko) this.threats[this.cells[p]] += 1;
    const enemy = other(this.cells[p]);
    this.set(p, EMPTY);
    for (let i = 0; i < captured; i += 1) this.set(trail[--this.top], enemy);
  }

  /** Gives one side so many ko threats, and the other none. */
  arm(colour: number, threats: number): void {
    this.threats[colour] = threats;
    this.threats[other(colour)] = 0;
  }

  /** With `hashB`, names the position, its ko and the threats, for one of a search's questions. */
  key(question: number): number {
    const state = (this.ko * 4 + this.threats[BLACK]) * 4 + this.threats[WHITE];
    return this.hashA ^ Math.imul(question + 1, 0x9e3779b1) ^ Math.imul(state + 1, 0x85ebca6b);
  }

  /** What `look` finds after a move; nothing when the rules refuse it. */
  after<T>(p: number, colour: number, look: () => T): T | undefined {
    if (!this.play(p, colour)) return undefined;
    const found = look();
    this.undo();
    return found;
  }

  afterPass<T>(look: () => T): T {
    this.pass();
    const found = look();
    this.undo();
    return found;
  }

  libertiesOf(p: number): number[] {
    const found: number[] = [];
    for (let i = 0, count = this.count(p); i < count; i += 1) found.push(this.libs[i]);
    return found;
  }

  stonesOf(p: number): number[] {
    const found: number[] = [];
    this.count(p);
    for (let i = 0; i < this.chainLength; i += 1) found.push(this.chain[i]);
    return found;
  }

  /** The line that a point lies on, 1 at the edge. */
  line(p: number): number {
    const [x, y] = [this.x(p), this.y(p)];
    return Math.min(x, y, this.size - 1 - x, this.size - 1 - y) + 1;
  }

  /** The point of the newest move; 0 after a pass. */
  played(): number {
    return this.trail[this.top - 1];
  }

  /** How many stones the newest move took. */
  captured(): number {
    return this.trail[this.top - 3];
  }
}
