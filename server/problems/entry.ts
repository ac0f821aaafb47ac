/** The text form of a problem in the pool. The learner is always black; turning and recolouring come with the dealing. */

export interface Point {
  /** column and row in the board's window, from 0 at the lower left */
  x: number;
  y: number;
}

/** Parts of the board that are shown: whole boards by their lines, and the lower left corner of the 19-line board. */
export type Window = '7' | '9' | '13' | '19' | 'c';

export interface Entry {
  window: Window;
  /** how hard it is, from 1 to 4 */
  rank: number;
  /** the turn or mirror in which it is dealt: the one that was given a second opinion */
  turned: number;
  /** the finer kinds of its theme that it is of */
  kinds: string[];
  black: Point[];
  white: Point[];
  /** one stone of each chain that the question is about */
  targets: Point[];
  /** the accepted answers, the learner's move first */
  lines: Point[][];
  /** a right line played out until a child can see the result; empty where there is none to watch */
  shown: Point[];
}

const LETTERS = 'abcdefghijklmnopqrs';
const NONE = '-';

/** All problems share their points: a quarter of a million of them would keep the memory busy. */
const POINTS = Array.from(LETTERS, (_, x) => Array.from(LETTERS, (__, y): Point => Object.freeze({ x, y })));

export const pointAt = (x: number, y: number) => POINTS[x][y];

export const linesOf = (window: Window) => (window === 'c' ? 13 : Number(window));

function readPoints(text: string): Point[] {
  if (text === NONE) return [];
  return Array.from({ length: text.length / 2 }, (_, i) =>
    pointAt(LETTERS.indexOf(text[i * 2]), LETTERS.indexOf(text[i * 2 + 1])),
  );
}

const writePoints = (points: Point[]) => points.map(({ x, y }) => LETTERS[x] + LETTERS[y]).join('') || NONE;

/** Window, rank and turn, black, white, targets, answers, the line to watch and the kinds, with a blank between. */
export function readEntry(line: string): Entry {
  const [head, black, white, targets, answers, shown, ...kinds] = line.split(' ');
  return {
    window: head[0] as Window,
    rank: Number(head[1]),
    turned: Number(head[2]),
    kinds,
    black: readPoints(black),
    white: readPoints(white),
    targets: readPoints(targets),
    lines: answers.split(',').map(readPoints),
    shown: readPoints(shown),
  };
}

export function writeEntry({ window, rank, turned, kinds, black, white, targets, lines, shown }: Entry): string {
  const position = [black, white, targets].map(writePoints);
  return [`${window}${rank}${turned}`, ...position, lines.map(writePoints).join(), writePoints(shown), ...kinds].join(
    ' ',
  );
}
