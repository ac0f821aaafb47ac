/** A small seeded generator (xorshift): the same seed gives the same game on every machine. */
export class Random {
  private state: number;

  constructor(seed: number) {
    this.state = Math.imul(seed + 1, 0x9e3779b1) || 1;
  }

  /** A whole number from 0 to `end` - 1, for an `end` up to 2¹⁵. */
  below(end: number): number {
    let state = this.state;
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    this.state = state;
    return ((state >>> 16) * end) >>> 16;
  }

  chance(share: number): boolean {
    return this.below(1000) < share * 1000;
  }
}
