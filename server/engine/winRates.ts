import type { Pool } from './pool';
import type { Asker, GameSoFar } from './types';

/** Of the 8 s that a user waits at most; the rest is for a slice that comes late. */
const TIME = 6000;
/** Short slices, so that a game's move never waits long for a thread. */
const SLICE = 6;
/** Threads that a game is spread over at most; the others stay free for moves. */
const SPREAD = 4;
/** A step between two win rates up to about this size is taken for noise. */
const NOISE = 0.14;

/** Spreads the positions of whole games over the threads, and shares the time among them. */
export class WinRates {
  private running = 0;

  constructor(private readonly pool: Pool) {}

  async of(game: GameSoFar, asker: Asker): Promise<number[]> {
    const { pool } = this;
    const threads = Math.min(pool.size, SPREAD);
    const end = performance.now() + TIME;
    const rates = new Array<number>(game.moves.filter((move) => move.point).length + 1);
    let next = 0;
    const work = async () => {
      while (next < rates.length) {
        const from = next;
        const to = (next = Math.min(from + SLICE, rates.length));
        const rounds = Math.ceil((rates.length - from) / SLICE / threads) + 1;
        const ms = (end - performance.now()) / rounds / this.running;
        rates.splice(from, to - from, ...(await pool.ask('winRates', [game, from, to, ms], asker)));
      }
    };
    this.running++;
    try {
      await Promise.all(Array.from({ length: threads }, work));
      return steady(rates);
    } finally {
      this.running--;
    }
  }
}

/** Averages each rate with those of its neighbours that are like it: the noise goes, a real fall stays as steep. */
export function steady(rates: readonly number[]): number[] {
  return rates.map((rate, i) => {
    let sum = 0;
    let weights = 0;
    for (let j = Math.max(i - 3, 0); j <= Math.min(i + 3, rates.length - 1); j++) {
      const weight = (4 - Math.abs(i - j)) * Math.exp(-0.5 * ((rates[j] - rate) / NOISE) ** 2);
      sum += weight * rates[j];
      weights += weight;
    }
    return sum / weights;
  });
}
