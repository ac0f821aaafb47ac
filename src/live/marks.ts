/** Marks: numbers, letters and symbols on points. */
import { COLUMN_LETTERS } from '@/go';
import type { Point } from '@/go';

/** The letters of columns, and in a mark's text of rows too. */
export const zimu = COLUMN_LETTERS.slice(0, 19);

/** Labels by the two letters of their points, in the order laid. */
export type Marks = Readonly<Record<string, string>>;

export interface LabelledPoint extends Point {
  label: string;
}

/** Numbers, letters, circle, square, triangle. */
export type MarkTool = '0' | 'A' | '*' | '@' | '!';

const HIGHEST_NUMBER = 50;
const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';

const keyOf = ({ x, y }: Point) => zimu[x] + zimu[y];

export const markAt = (marks: Marks, point: Point): string => marks[keyOf(point)] ?? '';

/** A mark as it travels: "12DQ" is the label 12 on (3, 15). */
export const markString = (mark: LabelledPoint) => mark.label + keyOf(mark);

export const markStrings = (marks: Marks) => Object.entries(marks).map(([key, label]) => label + key);

export function splitMark(text: string): LabelledPoint | undefined {
  const [x, y] = [...text.slice(-2)].map((letter) => zimu.indexOf(letter));
  return x >= 0 && y >= 0 ? { x, y, label: text.slice(0, -2) } : undefined;
}

/** An empty label clears its point; a mark off the board is dropped. */
export function withMarks(marks: Marks, size: number, laid: readonly LabelledPoint[]): Marks {
  const next = { ...marks };
  for (const mark of laid) {
    if (!(mark.x >= 0 && mark.x < size && mark.y >= 0 && mark.y < size)) continue;
    delete next[keyOf(mark)];
    if (mark.label) next[keyOf(mark)] = mark.label;
  }
  return next;
}

/** What the tool lays next: numbers and letters go on from the newest on the board, and end at 50 and Z. */
export function nextLabel(marks: Marks, tool: MarkTool): string | undefined {
  const newest = (kind: RegExp) =>
    Object.values(marks)
      .filter((label) => kind.test(label))
      .at(-1);
  if (tool === 'A') return ALPHABET[ALPHABET.indexOf(newest(/^[a-z]+$/i) ?? '?') + 1];
  if (tool !== '0') return tool;
  const number = Number(newest(/^\d+$/) ?? 0) + 1;
  return number > HIGHEST_NUMBER ? undefined : String(number);
}
