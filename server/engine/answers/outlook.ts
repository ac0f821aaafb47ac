/** What the final scores of a search's playouts say about a game. */

/** The search plays well while it wins between these shares of its playouts. */
const FEWEST_WINS = 0.35;
const MOST_WINS = 0.8;

export class Outlook {
  private readonly sorted: Float32Array;

  /** `scores` are Black's leads on the board, before komi. */
  constructor(
    scores: readonly number[],
    private readonly komi: number,
  ) {
    this.sorted = Float32Array.from(scores).sort();
  }

  /** The lead after komi that `side` reaches in that share of the playouts. */
  lead(side: number, share = 0.5): number {
    const { sorted } = this;
    return side * (sorted[Math.floor((side > 0 ? 1 - share : share) * (sorted.length - 1))] - this.komi);
  }

  /** The komi at which the game is still a contest for `side`: far ahead it asks for more, far behind for less. */
  aim(side: number): number {
    const safe = Math.ceil(this.lead(side, MOST_WINS)) - 1;
    const daring = Math.ceil(this.lead(side, FEWEST_WINS)) - 1;
    // A drawn count is White's, so half a point more changes nothing, and no aim is ever met exactly.
    return Math.floor(this.komi) + 0.5 + side * (safe > 0 ? safe : Math.min(daring, 0));
  }

  /** Black's, on a board of which the share `filled` is covered with stones. */
  winRate(filled: number): number {
    const { sorted } = this;
    // Near wins and losses count in part, which takes much of the noise out of few playouts.
    const blur = 0.01 + (this.lead(1, 0.25) - this.lead(1, 0.75)) / 4;
    const needed = Math.floor(this.komi) + 0.5;
    const won = sorted.reduce((sum, score) => sum + 1 / (1 + Math.exp((needed - score) / blur)), 0) / sorted.length;
    // Players hold on to a lead better than playouts do, and the more so the later it is.
    const firmness = 1 + 2.5 * filled;
    return won ** firmness / (won ** firmness + Math.max(1 - won, 0) ** firmness);
  }
}
