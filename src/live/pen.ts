/** The teacher's pen. A point carries the width of the board it was drawn on, so that every board can scale it. */
import type { Point } from '@/go';

/** From the board's upper left corner. */
export interface PenPoint extends Point {
  /** "M" begins a stroke, "L" draws on */
  kind: 'M' | 'L';
  width: number;
}

const MOST_STROKES = 10;
const MOST_LINES = 150;
const LEAST_DISTANCE = 3;

const NUMBER = String.raw`(-?\d{1,6}(?:\.\d{1,20})?)`;
const POINT = new RegExp(`^([ML])${NUMBER} ${NUMBER} ${NUMBER}$`);

const cut = (value: number) => Math.trunc(value * 100) / 100;

export const penText = ({ kind, x, y, width }: PenPoint) => `${kind}${x} ${y} ${width}`;

export function readPenPoint(text: string): PenPoint | undefined {
  const [, kind, x, y, width] = POINT.exec(text) ?? [];
  return Number(width) >= 1 ? { kind: kind as 'M' | 'L', x: Number(x), y: Number(y), width: Number(width) } : undefined;
}

export const readPen = (text: string): PenPoint[] => text.split(/(?=[ML])/).flatMap((one) => readPenPoint(one) ?? []);

/** What a touch adds to the pen; nothing beyond the pen's limits, and too close to the point before. */
export function nextPenPoint(pen: readonly PenPoint[], touch: PenPoint): PenPoint | undefined {
  const point = { ...touch, x: cut(touch.x), y: cut(touch.y) };
  const starts = pen.flatMap(({ kind }, at) => (kind === 'M' ? at : []));
  if (starts.length > MOST_STROKES) return undefined;
  if (point.kind === 'M') return point;
  const last = pen.at(-1);
  if (!last || pen.length - 1 - (starts.at(-1) ?? 0) > MOST_LINES) return undefined;
  return Math.max(Math.abs(point.x - last.x), Math.abs(point.y - last.y)) > LEAST_DISTANCE ? point : undefined;
}

/** The strokes as a vector path for a board of this side. */
export const penPath = (pen: readonly PenPoint[], side: number) =>
  pen.map(({ kind, x, y, width }) => `${kind}${x * (side / width)} ${y * (side / width)}`).join('');
