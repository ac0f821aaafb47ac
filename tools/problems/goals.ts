/** What the learner, who plays black, is to achieve: one form for all themes that are searched. */
import type { CaptureSearch } from './capture';
import { chainsBeside, emptyPoints, pointsNear } from './chains';
import type { PocketSearch } from './pocket';
import { BLACK, EMPTY, WHITE } from './searchBoard';
import type { SearchBoard } from './searchBoard';

/** A move that only works by a ko, or only on the deepest reading, is unclear: no problem may hang on it. */
export type Verdict = 'works' | 'fails' | 'unclear';

export interface Goal {
  readonly board: SearchBoard;
  /** black has just moved */
  judge(): Verdict;
  /** black's moves that are worth judging */
  moves(): number[];
  /** white's replies that are worth showing, the most natural first */
  replies(): number[];
  /** black has just moved, and nothing is left to ask */
  isOver(): boolean;
  /** black has just moved, and a line that ends here leaves no false idea */
  mayEnd(): boolean;
}

/** Budgets of the capture search: within `proof` a capture counts as certain, and up to `doubt` one is looked for. */
export interface Reading {
  proof: number;
  doubt: number;
}
export const GLANCE: Reading = { proof: 2, doubt: 2 };
export const CAREFUL: Reading = { proof: 3, doubt: 3 };
export const THOROUGH: Reading = { proof: 4, doubt: 5 };

/** More ko threats than a small fight can use up. */
export const THREATS = 3;

/** A move works if it does with all ko threats against it, and fails if it does with all on its side. */
function verdict(board: SearchBoard, surely: () => boolean, possibly: () => boolean): Verdict {
  board.arm(WHITE, THREATS);
  let found: Verdict = 'works';
  if (!surely()) {
    board.arm(BLACK, THREATS);
    found = possibly() ? 'unclear' : 'fails';
  }
  board.arm(BLACK, 0);
  return found;
}

/** White's legal moves among the points: first what takes stones, then what gains most for the chain on `target`. */
function byAppeal(board: SearchBoard, points: readonly number[], target: number): number[] {
  const sign = board.cells[target] === WHITE ? 1 : -1;
  const appeal = (p: number) => {
    const room = board.cells[target] === EMPTY ? 0 : board.count(target, 5);
    const own = board.count(p, 3);
    return (board.captured() ? 30 : 0) + sign * room * 4 + own * 2 + Math.min(board.stonesOf(p).length, 2);
  };
  return points
    .flatMap((p) => board.after(p, WHITE, () => ({ p, appeal: appeal(p) })) ?? [])
    .sort((a, b) => b.appeal - a.appeal)
    .map(({ p }) => p);
}

/** Smaller budgets first: what can be caught at all is mostly caught soon. */
const within = (most: number, caught: (budget: number) => boolean) => (most > 2 && caught(2)) || caught(most);

const struggles = (search: CaptureSearch, target: number) =>
  byAppeal(search.board, search.pressure(target, 1, search.board.libertiesOf(target)), target);

/** Takes the white chain on `target` off the board. */
export function captureGoal(search: CaptureSearch, target: number, { proof, doubt }: Reading): Goal {
  const { board } = search;
  const taken = () => board.cells[target] !== WHITE;
  const caught = (budget: number) => !search.survives(target, budget);
  // A stone taken in a ko can come back.
  const ko = () => taken() && board.ko !== 0;
  return {
    board,
    judge: () =>
      ko()
        ? 'unclear'
        : verdict(
            board,
            () => taken() || within(proof, caught),
            () => caught(doubt),
          ),
    moves: () => pointsNear(board, search.pressure(target, 2, board.libertiesOf(target)), 2),
    replies: () => struggles(search, target),
    isOver: taken,
    mayEnd: () => true,
  };
}

/** With fewer liberties nobody should call a chain saved. */
const ROOM = 3;

/** Keeps the black chain on `target` on the board. */
export function saveGoal(search: CaptureSearch, target: number, { proof, doubt }: Reading): Goal {
  const { board } = search;
  const stands = (most: number) => !within(most, (budget) => search.attack(target, budget));
  const isFree = () => board.count(target, ROOM) === ROOM;
  return {
    board,
    judge: () =>
      verdict(
        board,
        () => stands(doubt),
        () => stands(proof),
      ),
    moves: () => emptyPoints(board),
    replies: () => byAppeal(board, board.libertiesOf(target), target),
    isOver: isFree,
    mayEnd: isFree,
  };
}

/** Puts two white chains into atari with one stone, then takes the one that white leaves. */
export function doubleAtariGoal(search: CaptureSearch, targets: readonly number[]): Goal {
  const { board } = search;
  const taken = () => targets.some((target) => board.cells[target] !== WHITE);
  const inAtari = (target: number) => board.cells[target] === WHITE && board.count(target, 2) === 1;
  const replies = () => [...new Set(targets.flatMap((target) => struggles(search, target)))];
  const canTake = (target: number) =>
    inAtari(target) && board.after(board.libs[0], BLACK, () => board.count(board.played(), 2) === 2);
  return {
    board,
    judge() {
      if (board.captured()) return taken() && board.count(board.played(), 2) === 2 ? 'works' : 'unclear';
      if (chainsBeside(board, board.played(), WHITE).filter(inAtari).length < 2) return 'fails';
      const wins = targets.every(inAtari) && replies().every((p) => board.after(p, WHITE, () => targets.some(canTake)));
      return wins ? 'works' : 'unclear';
    },
    moves: () => emptyPoints(board),
    // White saves one chain for good, if he can.
    replies: () => replies().filter((p) => board.after(p, WHITE, () => targets.filter(inAtari).length === 1)),
    isOver: taken,
    mayEnd: taken,
  };
}

/** Kills the white target in its pocket, or keeps the black one alive, without a ko. */
export function pocketGoal(search: PocketSearch): Goal {
  const { board, target, pocket } = search;
  const kills = board.cells[target] === WHITE;
  const wins = () => search.falls(WHITE) === kills;
  const givesStonesAway = () => !board.captured() && board.count(board.played(), 2) === 1 && board.chainLength > 1;
  const free = () => pocket.filter((p) => board.cells[p] === EMPTY);
  return {
    board,
    judge: () => verdict(board, wins, wins),
    moves: free,
    replies: () => byAppeal(board, free(), target).filter((p) => kills || !board.after(p, WHITE, givesStonesAway)),
    isOver: () => kills && board.cells[target] !== WHITE,
    mayEnd: () => true,
  };
}

/** The same by a direct ko, where nothing better is to be had: one threat wins it, and without threats it is lost. */
export function koGoal(search: PocketSearch): Goal {
  const plain = pocketGoal(search);
  const { board, target } = search;
  const kills = board.cells[target] === WHITE;
  const winsWith = (threats: number) => {
    board.arm(BLACK, threats);
    const wins = search.falls(WHITE) === kills;
    board.arm(BLACK, 0);
    return wins;
  };
  const judge = (): Verdict => {
    const outright = plain.judge();
    if (outright === 'fails') return outright;
    return outright === 'unclear' && winsWith(1) ? 'works' : 'unclear';
  };
  const givesIn = () => plain.moves().some((p) => board.after(p, BLACK, plain.judge) === 'works');
  // Black has taken the ko, or has thrown in the stone that white takes it with.
  const isOnTheBoard = () =>
    board.ko !== 0 ||
    (board.count(board.played(), 2) === 1 && board.after(board.libs[0], WHITE, () => board.ko !== 0) === true);
  return {
    ...plain,
    judge,
    replies: () => plain.replies().filter((p) => !board.after(p, WHITE, givesIn)),
    isOver: isOnTheBoard,
    mayEnd: isOnTheBoard,
  };
}
