/** After about this many visits a move's own results weigh as much as those of playing it later (RAVE). */
const RAVE_VISITS = 1500;
/** Every move begins with so many imagined results of one half. */
const DOUBT = 12;
/** What a point of first sight adds to an untried move; it fades as the move is tried. */
const SIGHT_WEIGHT = 0.05;

/** A position in the tree, with the results of its moves as their player sees them. */
export class Node {
  readonly children: (Node | undefined)[] = [];
  readonly visits: Float32Array;
  private readonly wins: Float32Array;
  /** the same for playouts in which the mover took the point at any later time */
  private readonly laterVisits: Float32Array;
  private readonly laterWins: Float32Array;
  private readonly bias: Float32Array;

  constructor(
    readonly mover: number,
    readonly moves: readonly number[],
    private readonly sight: Float32Array,
  ) {
    const count = moves.length;
    const memory = new Float32Array(5 * count);
    this.visits = memory.subarray(0, count);
    this.wins = memory.subarray(count, 2 * count);
    this.laterVisits = memory.subarray(2 * count, 3 * count).fill(DOUBT);
    this.laterWins = memory.subarray(3 * count, 4 * count).fill(DOUBT / 2);
    this.bias = memory.subarray(4 * count);
    for (let i = 0; i < count; i++) this.bias[i] = SIGHT_WEIGHT * sight[moves[i]];
  }

  /** The index of the move to try next. */
  select(): number {
    const { visits, wins, laterVisits, laterWins, bias } = this;
    let best = 0;
    let most = -Infinity;
    for (let i = 0; i < visits.length; i++) {
      const own = visits[i];
      const later = laterVisits[i];
      let worth = laterWins[i] / later;
      if (own > 0) worth += (wins[i] / own - worth) * (1 - later / (later + own + (later * own) / RAVE_VISITS));
      worth += bias[i];
      if (worth > most) {
        most = worth;
        best = i;
      }
    }
    return best;
  }

  /** `first` is the playout's record of points, and `depth` the number of moves before this position. */
  learn(index: number, result: number, first: Int32Array, depth: number): void {
    const { moves, laterVisits, laterWins, mover } = this;
    this.visits[index]++;
    this.wins[index] += result;
    this.bias[index] = (SIGHT_WEIGHT * this.sight[moves[index]]) / Math.sqrt(1 + this.visits[index] / 4);
    for (let i = 0; i < moves.length; i++) {
      const played = first[moves[i]];
      if (i !== index && ((played & 3) !== mover || played >> 2 <= depth)) continue;
      laterVisits[i]++;
      laterWins[i] += result;
    }
  }

  /** The indexes of the moves, the most tried first. */
  ranking(): number[] {
    const { visits, wins } = this;
    return this.moves.map((_, i) => i).sort((a, b) => visits[b] - visits[a] || wins[b] - wins[a]);
  }

  worth(index: number): number {
    return this.visits[index] ? this.wins[index] / this.visits[index] : 0.5;
  }
}
