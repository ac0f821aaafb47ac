/** What the school asks its computer. Points count from 0, with y = 0 at the bottom, as in `src/go`. */
import type { Point } from '@/go';

/** 1 is Black, -1 White. */
export type Side = 1 | -1;

export interface Move {
  colour: Side;
  /** null is a pass */
  point: Point | null;
}

export interface GameSoFar {
  size: number;
  komi: number;
  /** handicap stones, the cross-cut of a capture game, or whatever else lay there before the first move */
  setup: readonly (Point & { colour: Side })[];
  moves: readonly Move[];
  /** whose turn it is after the last move */
  toPlay: Side;
  /** the captures that win a capture game; 0 in a game for territory */
  target: number;
}

export interface Opinion {
  /** null is a pass */
  point: Point | null;
  /** the borders are closed, and nothing is left to play for */
  isFinished: boolean;
  /** for the side to move, and only late in a game */
  isHopeless: boolean;
  ahead: Side;
}

export interface Recommendation {
  /** the best move, then what the search expects to follow; empty when passing is best */
  line: Point[];
  /** Black's, from 0 to 1, after the best move */
  winRate: number;
}

/** A newcomer's network, where all of them share a turn; nothing for anybody else. */
export type HouseOf = (uid: number) => string | undefined;

export interface Asker {
  /** One user's questions wait for each other and may be refused; a game's own have no user, and go first. */
  uid?: number;
  /** in whose turn a game's own question comes */
  player?: number;
  /** Nobody waits for the answer any more. */
  signal?: AbortSignal;
}

/** A question that can't be taken now is rejected with a `Refusal`. */
export interface Engine {
  /** `exp` is the rank, as `getAIExp` gives it. */
  move(game: GameSoFar, exp: number, asker?: Asker): Promise<Opinion>;
  /** 1, -1 or 0 for each point, at `y * size + x` in both lists. The same position always gets the same answer. */
  owners(size: number, stones: readonly number[], asker?: Asker): Promise<number[]>;
  /** Black's, from 0 to 1: for the start, and after each stone. */
  winRates(game: GameSoFar, asker?: Asker): Promise<number[]>;
  recommend(game: GameSoFar, asker?: Asker): Promise<Recommendation>;
  /** Whether an outside program plays this rank's games for territory. */
  isOutside(exp: number): boolean;
  close(): Promise<void>;
}
