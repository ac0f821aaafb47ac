/** The finer kinds of a problem in the open, read from its position and its lines. */
import type { ProblemTheme } from '@/school';
import { CaptureSearch } from './capture';
import { aslant, beside, chainsBeside, chainsOf, distance } from './chains';
import { afterLine } from './position';
import type { Task } from './position';
import { BLACK, BORDER, EMPTY, WHITE } from './searchBoard';
import type { SearchBoard } from './searchBoard';

/** What a kind is told by. `line` is the one to watch, `first` its first move. */
export interface View {
  board: SearchBoard;
  target: number;
  /** in a race, the chain that falls if the target doesn't */
  rival?: number;
  first: number;
  line: number[];
  lines: number[][];
}

export type KindTests = Partial<Record<ProblemTheme, Record<string, (view: View) => boolean>>>;

export function kindsOf(
  tests: KindTests,
  theme: ProblemTheme,
  board: SearchBoard,
  { targets, lines, shown }: Task,
): string[] {
  const line = shown?.length ? shown : lines[0];
  const view = { board, target: targets[0], rival: targets[1], first: line[0], line, lines };
  return Object.entries(tests[theme] ?? {}).flatMap(([kind, test]) => (test(view) ? kind : []));
}

/** What `look` finds after each move of one side in the line. */
function eachMove<T>({ board, line }: View, side: number, look: (p: number) => T): T[] {
  return line.flatMap((p, i) => (i % 2 === side - 1 ? [afterLine(board, line.slice(0, i + 1), () => look(p))] : []));
}

const count = (board: SearchBoard, points: number[], cell: number) =>
  points.filter((p) => board.cells[p] === cell).length;

const liesBetween = (board: SearchBoard, p: number, colour: number) =>
  [1, board.width].some((step) => board.cells[p - step] === colour && board.cells[p + step] === colour);

const onlyAtaris = (view: View) =>
  eachMove(view, BLACK, () => view.board.cells[view.target] !== WHITE || view.board.count(view.target, 2) === 1).every(
    Boolean,
  );

const whiteTakes = (view: View) => eachMove(view, WHITE, () => view.board.captured() > 0).some(Boolean);

/** Atari, one step, and the stones are taken. */
const isShort = (view: View) =>
  view.line.length === 3 && view.lines.every(({ length }) => length <= 3) && onlyAtaris(view) && !whiteTakes(view);

export const isThrowIn = ({ board, first }: View) =>
  board.after(first, BLACK, () => !board.captured() && board.count(first, 2) === 1) === true;

const isWedge = ({ board, first }: View) =>
  liesBetween(board, first, WHITE) && count(board, beside(board, first), BLACK) === 0;

/** The target keeps two black chains apart that stand aslant of each other. */
const isTendon = ({ board, target }: View) =>
  board.stonesOf(target).some((stone) =>
    aslant(board, stone).some((corner) => {
      const cut = beside(board, stone).filter((p) => beside(board, corner).includes(p));
      const apart = count(board, cut, BLACK) === 2 && !board.stonesOf(cut[0]).includes(cut[1]);
      return board.cells[corner] === WHITE && apart;
    }),
  );

const isEnclosed = ({ board, first }: View) =>
  beside(board, first).every((p) => board.cells[p] === WHITE || board.cells[p] === BORDER);

const takes = ({ board, first }: View) => board.after(first, BLACK, () => board.captured() > 0) === true;

const inOneMove = ({ lines }: View) => lines.every(({ length }) => length === 1);

const isAslantOfTarget = ({ board, target, first }: View) =>
  aslant(board, first).some((p) => board.stonesOf(target).includes(p));

/** Without a white stone far away the other atari would do too. */
function hasBreaker({ board, target, first }: View): boolean {
  const otherWay = board.libertiesOf(target).find((p) => p !== first)!;
  const isFar = (p: number) => board.stonesOf(p).length === 1 && distance(board, p, otherWay) >= 3;
  return chainsOf(board, WHITE)
    .filter((p) => p !== target && isFar(p))
    .some((p) => {
      board.set(p, EMPTY);
      const caught = board.after(otherWay, BLACK, () => !new CaptureSearch(board).survives(target, 0));
      board.set(p, WHITE);
      return caught;
    });
}

/** Three stones in a row have jumped out from the middle one, and black wedges in. */
export const isCrane = (view: View) => {
  const { board, target, first } = view;
  const nest = board.stonesOf(target);
  const inRow = nest.length === 3 && aslant(board, first).filter((p) => nest.includes(p)).length === 2;
  return inRow && isWedge(view) && whiteTakes(view);
};

/** Black needs no more than four moves until the stones are off the board: white connects in vain, and isn't driven far. */
const fallsSoon = ({ board, target, line }: View) =>
  line.length <= 7 && afterLine(board, line, () => board.cells[target] !== WHITE);

/** White takes a stone, has to fill its point, and is driven on. The crane's nest is one too, but has a lesson of its own. */
const isSqueeze = (view: View) =>
  !isCrane(view) &&
  !fallsSoon(view) &&
  view.line.some((p, i) => i % 2 === 1 && view.line.indexOf(p) < i && view.line.indexOf(p) % 2 === 0) &&
  view.line.length >= 5;

const joinsSolidly = ({ board, first }: View) => chainsBeside(board, first, BLACK).length >= 2;

/** A free point with three black stones around it, one of them the new one. */
const makesMouth = ({ board, first }: View) =>
  beside(board, first).some(
    (p) =>
      board.line(p) > 1 &&
      board.cells[p] === EMPTY &&
      chainsBeside(board, p, BLACK).length === 2 &&
      count(board, beside(board, p), EMPTY) === 2,
  );

/** Two stones against two, with two free points between. */
const makesBamboo = ({ board, first }: View) =>
  board.sides.some((across) =>
    board.sides.some((along) => {
      const points = [along, across, across + along, 2 * across, 2 * across + along].map(
        (step) => board.cells[first + step],
      );
      return Math.abs(along) !== Math.abs(across) && points.join() === [BLACK, EMPTY, EMPTY, BLACK, BLACK].join();
    }),
  );

/** On the first line, from the target towards a friend, beneath a white stone that stands between the two. */
export function goesUnder(board: SearchBoard, target: number, first: number): boolean {
  const up = board.sides.find((side) => board.cells[first - side] === BORDER);
  if (up === undefined || board.count(target, 2) === 1) return false;
  const along = Math.abs(up) === 1 ? board.width : 1;
  const own = board.stonesOf(target);
  const low = (steps: number[]) => steps.flatMap((step) => [first + step * along, first + step * along + up]);
  const isFriend = (p: number) => board.cells[p] === BLACK && !own.includes(p);
  const bridges = (way: number) =>
    low([way, 2 * way]).some((p) => own.includes(p)) && low([-way, -2 * way]).some(isFriend);
  const isBarred = [-1, 0, 1].some((step) => board.cells[first + step * along + up] === WHITE);
  return isBarred && (bridges(1) || bridges(-1));
}

/** Several stones, not a single one that ran away. */
const isWeak = ({ board, target }: View) => board.stonesOf(target).length >= 2;

const givesAtari = (view: View) =>
  !takes(view) &&
  view.board.after(view.first, BLACK, () =>
    chainsBeside(view.board, view.first, WHITE).some((p) => view.board.count(p, 2) === 1),
  ) === true;

export const tacticKinds: KindTests = {
  capture1: {
    mouth: (view) =>
      !isEnclosed(view) && view.board.stonesOf(view.target).length === 1 && view.board.line(view.target) > 1,
  },
  capture2: {
    short: isShort,
    gate: (view) => isShort(view) && liesBetween(view.board, view.line[1], BLACK),
    hug: (view) => isShort(view) && !liesBetween(view.board, view.line[1], BLACK) && view.board.line(view.line[1]) > 1,
    edge: (view) =>
      view.line.length >= 3 && view.line.length <= 7 && onlyAtaris(view) && view.board.line(view.line[1]) === 1,
    drive: (view) => view.line.length >= 5 && onlyAtaris(view) && view.board.line(view.line[1]) > 1,
  },
  escape: {
    extend: (view) => inOneMove(view) && view.board.libertiesOf(view.target).join() === `${view.first}` && !takes(view),
    capture: (view) => inOneMove(view) && view.board.count(view.target, 2) === 1 && takes(view),
    direction: (view) =>
      inOneMove(view) &&
      view.board.count(view.target, 2) === 2 &&
      view.board.libertiesOf(view.target).includes(view.first),
    counter: givesAtari,
    weak: (view) => isWeak(view) && givesAtari(view),
  },
  doubleAtari: { wedge: ({ board, first }) => liesBetween(board, first, WHITE) },
  ladder: { plain: (view) => onlyAtaris(view) && !whiteTakes(view), breaker: hasBreaker },
  net: {
    close: (view) => isAslantOfTarget(view) && view.board.count(view.target, 3) === 2 && !whiteTakes(view),
    tendon: isTendon,
  },
  snapback: { whole: ({ lines, first }) => lines.some((line) => line[2] === first) },
  connectAndDie: {
    plain: isShort,
    throwIn: (view) => isThrowIn(view) && fallsSoon(view),
    squeeze: isSqueeze,
    crane: isCrane,
  },
  connect: {
    solid: (view) => joinsSolidly(view) && view.board.line(view.first) > 1,
    tiger: (view) =>
      view.lines.some(([first]) => !joinsSolidly({ ...view, first }) && makesMouth({ ...view, first })) &&
      view.line.length === 1,
    bamboo: (view) => view.lines.some(([first]) => makesBamboo({ ...view, first })),
    under: ({ board, target, lines }) =>
      lines.every((line) => board.line(line[0]) === 1 && line.length <= 5) && goesUnder(board, target, lines[0][0]),
    weak: isWeak,
  },
  cut: { short: isShort, wedge: isWedge, tendon: isTendon },
};

/** A line in which white takes three stones or more, and black catches him by playing where they stood. */
export function playsUnderStones(board: SearchBoard, line: readonly number[]): boolean {
  return line.some((p, i) => {
    if (i < 2 || i % 2 === 1 || afterLine(board, line.slice(0, i - 1), () => board.cells[p]) !== BLACK) return false;
    const given = afterLine(board, line.slice(0, i), () => board.captured());
    const strikes = () =>
      !board.captured() && chainsBeside(board, p, WHITE).some((chain) => board.count(chain, 2) === 1);
    return given >= 3 && afterLine(board, line.slice(0, i + 1), () => strikes() && board.count(p, 2) === 2);
  });
}
