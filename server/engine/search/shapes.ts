/** What the eight neighbours of an empty point say about a move there, as tables over `Board.shape`. */
import { Cell } from './cells';

const { EMPTY, BLACK, WHITE, EDGE } = Cell;

/** "X" is the mover and "O" the other side; "o" anything but O, "?" anything, "#" the edge. */
const FOR_BOTH_SIDES = [
  'XOX ... ???', // a hane that encloses
  'XO. ... ?.?', // a hane that can't be cut
  'XO? X.. ?.?', // a bend round the head
  'XO? O.o ?o?', // a cut
  'XO? O.X ???', // a cut that was peeped at
  '?X? O.O ooo', // pushing through
  'X.? O.? ###', // on the edge: chasing,
  '?X? o.O ###', // blocking
  'OX? X.O ###', // and cutting
];
const FOR_THE_MOVER = [
  'XOO ... ?.?', // a hane at the head of two
  '?XO ?.? ###', // on the edge: descending
  '?OX ?.o ###', // and the hane
];
const EMPTY_TRIANGLES = ['.X? X.? ???', 'XX? ..? ???'];

/** Where each of `Layout.steps` leads in a drawing. */
const STEPS = [[-1, 0], [1, 0], [0, -1], [0, 1], [-1, -1], [1, 1], [1, -1], [-1, 1]]; // prettier-ignore

/** Calls `found` with every shape that fits the drawing, turned and mirrored. */
function eachShape(drawing: string, mover: number, found: (shape: number) => void) {
  const other = 3 - mover;
  const meanings: Record<string, number[]> = {
    X: [mover],
    O: [other],
    o: [mover, EMPTY, EDGE],
    '.': [EMPTY],
    '#': [EDGE],
    '?': [EMPTY, BLACK, WHITE, EDGE],
  };
  const rows = drawing.split(' ');
  for (let turn = 0; turn < 8; turn++) {
    const choices = STEPS.map(([dx, dy]) => {
      const [x, y] = turn & 4 ? [dy, dx] : [dx, dy];
      return meanings[rows[1 + (turn & 1 ? -y : y)][1 + (turn & 2 ? -x : x)]];
    });
    const fill = (i: number, shape: number) => {
      if (i === 8) return found(shape);
      for (const cell of choices[i]) fill(i + 1, shape | (cell << (2 * i)));
    };
    fill(0, 0);
  }
}

/** For each shape, the colours for which one of the drawings fits, as bits. */
function tableOf(own: string[], ofBoth: string[] = []): Uint8Array {
  const table = new Uint8Array(1 << 16);
  for (const colour of [BLACK, WHITE]) {
    for (const drawing of own) eachShape(drawing, colour, (shape) => (table[shape] |= colour));
    for (const drawing of ofBoth) eachShape(drawing, colour, (shape) => (table[shape] |= BLACK | WHITE));
  }
  return table;
}

/** For each shape, the colours that hold at least five of the eight neighbours, with the edge on their side. */
function walledTable(): Uint8Array {
  const holds = (shape: number, colour: number) => STEPS.filter((_, i) => (shape >> (2 * i)) & colour).length >= 5;
  return new Uint8Array(1 << 16).map(
    (_, shape) => (holds(shape, BLACK) ? BLACK : 0) | (holds(shape, WHITE) ? WHITE : 0),
  );
}

export const shapes = {
  good: tableOf(FOR_THE_MOVER, FOR_BOTH_SIDES),
  clumsy: tableOf(EMPTY_TRIANGLES),
  /** An eye bears one enemy on its diagonals, and none at the edge. */
  eye: tableOf(['?Xo X.X oXo', 'oXo X.X ###', '#Xo #.X ###']),
  /** The point may lie in a small eye space. */
  walled: walledTable(),
  /** The point joins two of the mover's stones that the other side is about to part. */
  link: tableOf(['OX? X.? ???', '?O? X.X ???']),
};
