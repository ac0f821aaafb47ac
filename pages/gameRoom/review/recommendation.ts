/** The figures of the review: rates as slot 0 sees them, and the recommended move beside the one that was played. */
import type { RecommendedMove } from '@/wire';
import { BLACK, COLUMN_LETTERS, type Move, type Point, WHITE } from '@/go';

type Mark = { v: 'S' } | { v: 'M'; pv: (Point & { v: number })[]; winrate: string; moveM: string };

/** By point, as "x_y_s" for the move that was played and "x_y_m" for the recommended one, in this order. */
export type Marks = Readonly<Record<string, Mark>>;

export interface Rates {
  /** Black's chances in per mille, by move number */
  data: readonly number[];
  /** the slot that holds black */
  mainBlackPos: number;
}

/** Stones that were only tried lie beyond the series: they keep its last rate. */
export const blackRateAt = ({ data }: Rates, k: number) => data[Math.min(k, data.length - 1)] ?? 500;

/** The chances of slot 0, in per mille. */
export const rateAt = (rates: Rates, k: number) =>
  rates.mainBlackPos === 0 ? blackRateAt(rates, k) : 1000 - blackRateAt(rates, k);

export const percent = (perMille: number) => `${perMille / 10}%`;

/** From a column letter and a row number, counted from the bottom; a pass lies off the board. */
export function toXy(vertex: string): Point {
  if (vertex.toLowerCase() === 'pass') return { x: -1, y: -1 };
  return { x: COLUMN_LETTERS.indexOf(vertex[0].toUpperCase()), y: parseInt(vertex.slice(1), 10) - 1 };
}

interface Position {
  /** the move number */
  k: number;
  /** the stone that was played next, if any */
  next?: Move;
  /** who plays next */
  colour: number;
}

/** `chance`: from 0 up to 1, how far a better move stands out. */
export function recommend(rates: Rates, position: Position, best: RecommendedMove, chance = Math.random()): Marks {
  const { next, colour } = position;
  const { x, y } = toXy(best.move);
  const pv = best.pv.map((vertex, step) => ({ ...toXy(vertex), v: step % 2 === 0 ? colour : -colour }));
  const winrate = shownRate(rates, position, best, chance).toFixed(1);
  return {
    ...(next && { [`${next._x}_${next._y}_s`]: { v: 'S' } }),
    [`${x}_${y}_m`]: { v: 'M', pv, winrate, moveM: best.move },
  };
}

/** In per cent. A recommendation never looks worse than the move played; its lead shrinks as the game goes on. */
function shownRate(rates: Rates, { k, next, colour }: Position, best: RecommendedMove, chance: number): number {
  const ownColour = rates.mainBlackPos === 0 ? BLACK : WHITE;
  const engine = ownColour === BLACK ? best.winrate * 100 : 100 - best.winrate * 100;
  if (!next) return engine;
  const actual = rateAt(rates, k + 1) / 10;
  const { x, y } = toXy(best.move);
  if (next._x === x && next._y === y) return actual;

  const moves = Math.max(rates.data.length - 1, 1);
  const margin = ((1 + chance) * (moves - k)) / moves;
  return colour === ownColour
    ? Math.max(engine, Math.min(actual + margin, 100))
    : Math.min(engine, Math.max(actual - margin, 0));
}

/** `size`: the board's, whose edge counts the rows from the top. */
export function textOf(rates: Rates, k: number, marks: Marks, size: number): string {
  const shown = (vertex: string) => vertex.replace(/\d+/, (row) => `${size + 1 - Number(row)}`);
  const wordsOf = (mark: Mark) =>
    mark.v === 'S' ? `实战(S)${percent(rateAt(rates, k + 1))},` : `鸮博士推荐(M)[${shown(mark.moveM)}]${mark.winrate}%`;
  return Object.values(marks).map(wordsOf).join('');
}
