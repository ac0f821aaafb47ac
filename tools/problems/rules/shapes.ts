/** Points that stones enclose: the tiger's mouth, the forbidden point, the eye. */
import { aslant, beside, chainsBeside, emptyPoints, isLegal, pointsNear } from '../chains';
import { BLACK, BORDER, EMPTY, WHITE } from '../searchBoard';
import type { SearchBoard } from '../searchBoard';
import type { Exercise } from './sketch';

const among = (board: SearchBoard, points: number[], ...cells: number[]) =>
  points.filter((p) => cells.includes(board.cells[p])).length;

/** The free points with so many sides shut by black stones or the edge, and the others free. */
const enclosed = (board: SearchBoard, sides: number) =>
  emptyPoints(board).filter(
    (p) => among(board, beside(board, p), BLACK, BORDER) === sides && among(board, beside(board, p), WHITE) === 0,
  );

export const tigerMouth: Exercise = (sketch) => {
  const { board, draw } = sketch;
  const mouth = sketch.spot(4);
  const finds = draw(2) === 0;
  sketch.put(sketch.some(beside(board, mouth), finds ? 3 : 2), BLACK);
  const others = () =>
    sketch.rim(BLACK).filter((p) => board.line(p) > 2 && p !== mouth && !beside(board, mouth).includes(p));
  sketch.put(sketch.some(others(), draw(3)), BLACK);
  sketch.put(sketch.some(others(), draw(4)), WHITE);
  const mouthsNow = () => enclosed(board, 3).filter((p) => board.line(p) > 1);
  const mouths = mouthsNow();
  if (!sketch.isCalm() || mouths.length > 0 !== finds) return false;
  const makers = emptyPoints(board).filter((p) => board.after(p, BLACK, () => mouthsNow().length > 0));
  return finds
    ? { kinds: ['find'], targets: [], lines: [mouths] }
    : makers.length <= 4 && { kinds: ['make'], targets: [], lines: makers.map((p) => [p]) };
};

/** White encloses one or two points; where black would take stones there, he may play. */
export const forbidden: Exercise = (sketch) => {
  const { board, draw } = sketch;
  const holes = [sketch.anywhere(), sketch.spot(1, 1)].slice(0, 1 + draw(2));
  for (const hole of holes)
    sketch.put(
      beside(board, hole).filter((p) => !holes.includes(p)),
      WHITE,
    );
  const outside = () => sketch.rim(WHITE).filter((p) => !holes.includes(p));
  sketch.put(sketch.some(outside(), draw(3)), WHITE);
  const [besieged] = sketch.some(chainsBeside(board, holes.at(-1)!, WHITE), 1);
  const siege = holes.length > 1 && draw(2) === 0 ? board.libertiesOf(besieged) : sketch.some(outside(), draw(4));
  sketch.put(
    siege.filter((p) => !holes.includes(p)),
    BLACK,
  );
  const answer = emptyPoints(board).filter((p) => !board.after(p, BLACK, () => true));
  if (answer.length === 0 || !sketch.isCalm(besieged)) return false;
  const [last, ...more] = board.libertiesOf(besieged);
  const takes = more.length === 0 && holes.includes(last) && board.stonesOf(besieged).length > 1 && draw(2) === 0;
  return takes
    ? { kinds: ['take'], targets: [besieged], lines: [[last]] }
    : { kinds: ['find'], targets: [], lines: [answer] };
};

/** One chain all around makes a real eye; with white on too many of its corners, chains apart make a false one. */
function eyeKind(board: SearchBoard, p: number): 'real' | 'false' | undefined {
  if (chainsBeside(board, p, BLACK).length === 1) return 'real';
  return among(board, aslant(board, p), WHITE) >= (board.line(p) === 1 ? 1 : 2) ? 'false' : undefined;
}

export const eyeShape: Exercise = (sketch) => {
  const { board, draw } = sketch;
  const kind = ['find', 'make', 'real', 'false'][draw(4)];
  const compares = kind === 'real' || kind === 'false';
  const first = sketch.anywhere();
  const second = sketch.some(pointsNear(board, [first], 3), 1)[0];
  const holes = compares || (kind === 'find' && draw(2) === 0) ? [first, second] : [first];
  for (const hole of holes) sketch.put(beside(board, hole), BLACK);
  const corners = holes
    .flatMap((hole) => aslant(board, hole))
    .filter((p) => board.cells[p] === EMPTY && !holes.includes(p));
  if (compares) sketch.put(sketch.some(corners, 1 + draw(2)), WHITE);
  sketch.put(corners, BLACK);
  const outside = () => sketch.rim(BLACK).filter((p) => !holes.includes(p));
  sketch.put(sketch.some(outside(), draw(2)), BLACK);
  sketch.put(sketch.some(outside(), 1 + draw(5)), WHITE);
  const eyes = enclosed(board, 4);
  const kinds = eyes.map((p) => eyeKind(board, p));
  const isClear =
    eyes.length === holes.length && kinds.sort().join() === (compares ? 'false,real' : eyes.map(() => 'real').join());
  if (!isClear || !isLegal(board) || !sketch.isCalm()) return false;
  if (kind !== 'make')
    return { kinds: [kind], targets: [], lines: [eyes.filter((p) => !compares || eyeKind(board, p) === kind)] };

  const [gap] = sketch.some(
    beside(board, first).filter((p) => board.cells[p] === BLACK),
    1,
  );
  board.set(gap, EMPTY);
  const makers = emptyPoints(board).filter((p) => board.after(p, BLACK, () => enclosed(board, 4).length > 0));
  const isOpen = among(board, beside(board, gap), EMPTY, WHITE) > 1;
  return (
    isOpen &&
    makers.length === 1 &&
    enclosed(board, 4).length === 0 &&
    sketch.isCalm() && { kinds: [kind], targets: [], lines: [makers] }
  );
};
