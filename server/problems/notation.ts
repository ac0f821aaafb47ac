/**
 * Choice problems and model games as text, one to a line:
 *
 *   rank window kind stones ? right wrong wrong ... | question      a choice between lettered points
 *   rank window kind stones title | step words; ...                 a sequence to watch, with a word on each step
 *   rank window kind stones title |~ step words; ...                the same, to be repeated in any order
 *
 * Points are written as on the board's edge, a column letter without I and a row from the bottom. "+D4" is a black stone
 * and "-D4" a white one. Steps alternate, black first, unless they have such a sign; "*D4" marks a point instead.
 * The kind "any" suits the whole theme. Ids go by a line's place: new lines go to the end.
 */
import { linesOf, pointAt } from './entry';
import type { Point, Window } from './entry';

const COLUMNS = 'ABCDEFGHJKLMNOPQRST';

export interface Setting {
  rank: number;
  window: Window;
  kind: string;
  black: Point[];
  white: Point[];
}

export interface Choice extends Setting {
  right: Point;
  wrong: Point[];
  question: string;
}

export interface Step {
  point: Point;
  /** 1 black, -1 white, 0 a mark */
  side: number;
  words: string;
}

export interface Model extends Setting {
  title: string;
  steps: Step[];
  anyOrder?: boolean;
}

export function readPoint(text: string, window: Window): Point {
  const [x, y] = [COLUMNS.indexOf(text[0]), Number(text.slice(1)) - 1];
  const inside = (value: number) => value >= 0 && value < linesOf(window);
  if (!inside(x) || !inside(y)) throw new Error(`no point of the board: ${text}`);
  return pointAt(x, y);
}

export const pointName = ({ x, y }: Point) => `${COLUMNS[x]}${y + 1}`;

/** The lines of a file that are no comments. */
export const linesIn = (text: string) => text.split(/\r?\n/).filter((line) => line && !line.startsWith('#'));

function readSetting(text: string): Setting & { title: string } {
  const [rank, name, kind, ...parts] = text.split(' ');
  const window = name as Window;
  const stones = (sign: string) =>
    parts.filter((part) => part[0] === sign).map((part) => readPoint(part.slice(1), window));
  const title = parts.filter((part) => !/^[+-]/.test(part)).join(' ');
  return { rank: Number(rank), window, kind, black: stones('+'), white: stones('-'), title };
}

export function readChoice(line: string): Choice {
  const [head, options, question] = line.split(/ [?|] /);
  const setting = readSetting(head);
  const [right, ...wrong] = options.split(' ').map((point) => readPoint(point, setting.window));
  return { ...setting, right, wrong, question };
}

export function writeChoice({ rank, window, kind, black, white, right, wrong, question }: Choice): string {
  const stones = [...black.map((point) => `+${pointName(point)}`), ...white.map((point) => `-${pointName(point)}`)];
  return [rank, window, kind, ...stones, '?', ...[right, ...wrong].map(pointName), '|', question].join(' ');
}

const SIDES: Record<string, number> = { '+': 1, '-': -1, '*': 0 };

export function readModel(line: string): Model {
  const [, head, anyOrder, sequence] = /^(.+?) \|(~?) (.+)$/.exec(line)!;
  const setting = readSetting(head);
  let next = 1;
  const steps = sequence.split('; ').map((step) => {
    const [, sign, point, words] = /^([-+*]?)(\w+) (.+)$/.exec(step)!;
    const side = SIDES[sign] ?? next;
    next = -side || next;
    return { point: readPoint(point, setting.window), side, words };
  });
  return { ...setting, steps, anyOrder: anyOrder !== '' };
}
