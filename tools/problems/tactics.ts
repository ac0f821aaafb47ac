/** Finds what a position asks of black, who is to move: the move that catches, saves or divides, and what a book calls it. */
import type { ProblemTheme } from '@/school';
import { CaptureSearch } from './capture';
import { beside, chainsBeside, chainsOf, emptyPoints } from './chains';
import { GLANCE, captureGoal, doubleAtariGoal, saveGoal } from './goals';
import type { Goal, Reading } from './goals';
import { isUrgent, rightMoves } from './lines';
import { unlessTooMuch } from './memory';
import { setUp, stonesOn } from './position';
import { BLACK, EMPTY, WHITE } from './searchBoard';
import type { SearchBoard } from './searchBoard';
import { goesUnder } from './tacticKinds';

export interface Tactic {
  theme: ProblemTheme;
  /** the right first moves */
  answers: number[];
  targets: number[];
}

/** Themes that may have more than one right first move; a trick has one. */
const SEVERAL_WAYS: readonly ProblemTheme[] = ['escape', 'connect', 'ladder', 'net'];

export function tacticGoal(search: CaptureSearch, targets: readonly number[], reading: Reading): Goal {
  if (targets.length > 1) return doubleAtariGoal(search, targets);
  return (search.board.cells[targets[0]] === BLACK ? saveGoal : captureGoal)(search, targets[0], reading);
}

/** What the chains on `targets` ask: two of them a double atari, a black one to be saved, a white one to be caught. */
export function findTactic(search: CaptureSearch, targets: number[], reading = GLANCE): Tactic | undefined {
  const { board } = search;
  const [target] = targets;
  const saves = board.cells[target] === BLACK;
  const goal = tacticGoal(search, targets, reading);
  if (board.count(target, 4) > 3) return undefined;
  if (targets.length === 1 && !(board.afterPass(() => search.attack(target, reading.proof)) && isUrgent(goal)))
    return undefined;
  const answers = rightMoves(goal, saves ? 3 : 2);
  if (!answers?.length) return undefined;
  const [theme, ...others] = answers.map((answer) => {
    if (targets.length > 1) return 'doubleAtari';
    return saves ? rescueTheme(board, target, answer) : captureTheme(search, target, answer);
  });
  return theme && others.every((other) => other === theme && SEVERAL_WAYS.includes(theme))
    ? { theme, answers, targets }
    : undefined;
}

/** The same for sifting: a position that isn't seen through quickly is passed over. */
export function glanceAt(board: SearchBoard, targets: number[], reading = GLANCE): Tactic | undefined {
  // A search that gives up leaves its moves on the board.
  const copy = setUp(board.size, stonesOn(board));
  return unlessTooMuch(() =>
    findTactic(new CaptureSearch(copy, reading === GLANCE ? 10_000 : 60_000), targets, reading),
  );
}

/** The chains that may be worth a question. */
export function questionsOf(board: SearchBoard): number[][] {
  const forks = emptyPoints(board)
    .map((p) => chainsBeside(board, p, WHITE).filter((chain) => board.count(chain, 3) === 2))
    .filter((chains) => chains.length === 2);
  return [...forks, ...[...chainsOf(board, WHITE), ...chainsOf(board, BLACK)].map((chain) => [chain])];
}

/** A move connects when it joins the target to a friend, or stands between the two so that they cannot be parted. */
function rescueTheme(board: SearchBoard, target: number, answer: number): ProblemTheme {
  const chain = board.stonesOf(target);
  const isFriend = (p: number) => board.cells[p] === BLACK && p !== answer && !chain.includes(p);
  const inAtari = board.count(target, 2) === 1;
  if (goesUnder(board, target, answer)) return 'connect';
  const connects = board.after(answer, BLACK, () => {
    const attacks = board.captured() > 0 || chainsBeside(board, answer, WHITE).some((p) => board.count(p, 2) === 1);
    if (attacks || inAtari) return false;
    if (board.stonesOf(target).some(isFriend)) return true;
    const gaps = [...board.libertiesOf(target), ...beside(board, answer).filter((p) => board.cells[p] === EMPTY)];
    return gaps.some((gap) => beside(board, gap).some(isFriend) && beside(board, answer).includes(gap));
  });
  return connects ? 'connect' : 'escape';
}

/** The name that a book gives to the capture which begins with `answer`. */
function captureTheme(search: CaptureSearch, target: number, answer: number): ProblemTheme | undefined {
  const { board } = search;
  if (board.count(target, 2) === 1) return board.libs[0] === answer ? 'capture1' : undefined;
  const met = chainsBeside(board, answer, WHITE).length;
  const cages = met === 0 && isCage(board, target, answer);
  return board.after(answer, BLACK, () => {
    if (board.captured()) return undefined;
    if (board.count(answer, 2) === 1) return sacrificeTheme(search, target, answer);
    if (board.count(target, 2) > 1) return met >= 2 ? 'cut' : cages ? 'net' : undefined;
    const [refuge] = board.libs;
    const joins = chainsBeside(board, refuge, WHITE).length >= 2;
    return board.after(refuge, WHITE, () => {
      if (joins && board.count(target, 2) === 1) return 'connectAndDie';
      if (met >= 2) return 'cut';
      if (!search.ladder(target)) return undefined;
      return isStaircase(search, target, refuge) ? 'ladder' : 'capture2';
    });
  });
}

/** The stone thrown in is taken: then the taker is taken at once in a snapback, or is driven on by ataris. */
function sacrificeTheme(search: CaptureSearch, target: number, answer: number): ProblemTheme | undefined {
  const { board } = search;
  board.count(answer, 2);
  return board.after(board.libs[0], WHITE, () => {
    if (board.after(answer, BLACK, () => board.cells[target] === EMPTY && board.captured() >= 2)) return 'snapback';
    return search.ladder(target) ? 'connectAndDie' : undefined;
  });
}

/** A net's stone stands aslant before the chain, a diagonal or a knight's move away, with free points between them. */
function isCage(board: SearchBoard, target: number, answer: number): boolean {
  if (board.line(answer) === 1) return false;
  return board.stonesOf(target).some((stone) => {
    const [dx, dy] = [board.x(answer) - board.x(stone), board.y(answer) - board.y(stone)];
    const [far, near] = [Math.max(Math.abs(dx), Math.abs(dy)), Math.min(Math.abs(dx), Math.abs(dy))];
    if (near !== 1 || far > 2) return false;
    const [alongX, alongY] = [Math.sign(dx), Math.sign(dy) * board.width];
    const between = far === 1 ? [alongX, alongY] : [Math.abs(dx) > 1 ? alongX : alongY, alongX + alongY];
    return between.every((step) => board.cells[stone + step] === EMPTY);
  });
}

/** Whether the chain that just ran to `head` can only be caught by driving it round so many corners. */
function isStaircase(search: CaptureSearch, target: number, head: number, corners = 2): boolean {
  const { board } = search;
  if (corners === 0) return true;
  if (board.count(target, 3) !== 2) return false;
  const drives = board.libertiesOf(target).filter((p) => board.after(p, BLACK, () => !search.survives(target, 0)));
  const turnsAfter = () => {
    const [next] = board.libertiesOf(target);
    const turns = board.sides.includes(next - head) && board.cells[head + head - next] !== WHITE;
    return turns && board.after(next, WHITE, () => isStaircase(search, target, next, corners - 1));
  };
  return drives.length > 0 && drives.every((p) => board.after(p, BLACK, turnsAfter));
}
