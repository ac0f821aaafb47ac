/**
 * The shapes that every textbook shows, laid out with random surroundings. Quick games lead there too seldom; whether
 * the trick works in the surroundings, the search has to say.
 */
import { BLACK, EMPTY, SearchBoard, WHITE } from './searchBoard';
import type { Draw } from '../../server/problems/chance';
import type { ProblemTheme } from '@/school';
import { turn } from '../../server/problems/likeness';
import { bridge, cage, trap } from './melee';
import type { Layout } from './melee';

const SIZE = 9;

/**
 * X black, O white, "b" and "w" the chain in question, "*" the trick, "." a free point; "x" and "o" are black and white in
 * most cases, and "?" is anything. A pattern may hang over the edge of the board with its small letters and "?".
 */
const PATTERNS: Partial<Record<ProblemTheme, readonly string[]>> = {
  doubleAtari: [
    '??x?? ?XOx? ?O*.? ??.??',
    '?xXx? XO*OX ?x.x?',
    '??x?? ?xOX? x.*O? ??x??',
    '?xx?? xOOX? ?x*Ox ??.x?',
    '?xx?? xOXx? .*Ox? ?.x??',
  ],
  ladder: [
    '?x??? ?Xw.? ??X*? ?????',
    '?xx?? xOw.? ?xX*? ?????',
    '??X?? ?XOX? ?Xw.? ??*.?',
    '?x??? ?Xw*? ??.x? ?????',
    '??X?? ?XOx? ?xw*? ??.x?',
  ],
  net: [
    '??x?? ?x..? ?Xw.? ??X??',
    '??x.? ?x.*. ?Xw.x ??Xx?',
    '?x..? x.*.? XwO?? ?XX??',
    '??x.?? ?x.*.? ?Xw.x? ?XOx?? ??X???',
    '??..?? ?x..*? xXw..? ??XXx?',
    '??.??? ?x..*. ?Xw..? ?XOXx? ??X???',
    '?x..x? x.*..? xw.X?? ?XX???',
    '??XXx? ?XOw.. ?xX.*? ???x.?',
    '??Xx?? ?XOXx? ?XOw.. ??X.*? ???x??',
    '?XXXx? XOOw.. ?XX.*? ???x.?',
  ],
  capture2: ['??x?? ?xw*? ??.X? ?????', '?xx?? XwOx? ?.*?? ?????', '?xx?? xOwx? ?x.*? ??x??'],
  cut: [
    '?xOx? ?X*X? ?xwx? ?????',
    '??xx? ?xw.? xO*X? ?.x??',
    '?xOO? x.*X? ?Xwx? ??x??',
    '?xx?? xwwX? X.*O? ?xOx? ??x??',
  ],
  connect: [
    '?ooo? ob*Xo ?o.o? ?????',
    '??oo? ?ob.? oX*o? ?.o??',
    '?oo?? obbo? o.*X? ?oXo? ??o??',
    '?ooo?? obb*X? ?oo.o? ??????',
    '?ooo? ObbO? O..O? oX*?? ?????',
    '?oo?? obbO? ?..o? ?*Xx? ?????',
    '?oo??? obO??? ?.*.?? ?o.Xx? ??????',
    '?ooo?? obbO?? ?O.*?? ??.?X? ????x?',
  ],
  escape: ['??oo? ?obO? OX.*? ?XO??', '?ooo? obbO? ?O.*? ?????', '?OXo? obbO? X*OX? ?.X??'],
};

/** Themes whose chains also come in cages of any shape. */
const CAGED: readonly ProblemTheme[] = ['ladder', 'capture2'];

/** What fills the open places: mostly nothing, now and then a stone. */
function filling(kind: string, draw: Draw): number {
  if ('xo'.includes(kind) && draw(10) < 7) return kind === 'x' ? BLACK : WHITE;
  const chance = draw(10);
  return chance < 6 ? EMPTY : chance < 8 ? BLACK : WHITE;
}

/** One of the theme's patterns somewhere on the board, turned or mirrored; nothing where it doesn't fit. */
export function layOut(theme: ProblemTheme, draw: Draw): Layout | undefined {
  if (theme === 'snapback') return trap(draw);
  if (theme === 'connectAndDie') return draw(3) === 0 ? trap(draw) : bridge(draw);
  if (CAGED.includes(theme) && draw(2) === 0) return cage(draw);
  const patterns = PATTERNS[theme];
  if (!patterns) return undefined;
  const rows = patterns[draw(patterns.length)].split(' ');
  const board = new SearchBoard(SIZE);
  const variant = draw(8);
  const [left, low] = [draw(SIZE + 2) - 2, draw(SIZE + 2) - 2];
  const targets: number[] = [];
  for (const [y, row] of rows.entries()) {
    for (const [x, kind] of [...row].entries()) {
      const point = turn(variant, { x: x + left, y: y + low }, SIZE - 1);
      if (Math.min(point.x, point.y) < 0 || Math.max(point.x, point.y) >= SIZE) {
        if ('?xo'.includes(kind)) continue;
        return undefined;
      }
      const p = board.at(point.x, point.y);
      if ('bw'.includes(kind)) targets.push(p);
      if ('.*'.includes(kind)) continue;
      const colour = 'Xb'.includes(kind) ? BLACK : 'Ow'.includes(kind) ? WHITE : filling(kind, draw);
      if (colour !== EMPTY) board.set(p, colour);
    }
  }
  // A stone afar decides many a ladder.
  for (let i = draw(4); i > 0; i -= 1) {
    const p = board.at(draw(SIZE), draw(SIZE));
    if (board.cells[p] === EMPTY && board.sides.every((side) => board.cells[p + side] === EMPTY)) board.set(p, WHITE);
  }
  return { board, targets: targets.slice(0, 1) };
}

export const patternThemes = ['snapback', 'connectAndDie', ...Object.keys(PATTERNS)] as ProblemTheme[];
