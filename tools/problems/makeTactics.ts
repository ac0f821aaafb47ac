/** Problems of catching, saving and dividing on the 9-line board. */
import type { ProblemTheme } from '@/school';
import type { Draw } from '../../server/problems/chance';
import type { Entry } from '../../server/problems/entry';
import { CaptureSearch } from './capture';
import { isLegal } from './chains';
import { CAREFUL, THOROUGH } from './goals';
import type { Goal } from './goals';
import { answerLines, linesHold } from './lines';
import { findsCapture } from './longShots';
import { afterLine, entryOf, setUp, shrink, stonesOn, taskOf } from './position';
import type { Stone } from './position';
import { rankOf } from './ranks';
import { BLACK, EMPTY, WHITE } from './searchBoard';
import type { SearchBoard } from './searchBoard';
import type { Found } from './shelves';
import { isCrane, kindsOf, playsUnderStones, tacticKinds } from './tacticKinds';
import { findTactic, glanceAt, tacticGoal } from './tactics';
import type { Tactic } from './tactics';

const SIZE = 9;
const MOST_STONES = 24;
const LIMITS = { moves: 4, choices: 2, lines: 4, replies: 2 };
/** A snapback is over with its second move, and worth seeing even where that could wait. */
const SNAPBACK_LIMITS = { moves: 2, choices: 5, lines: 5, replies: 1 };
/** The learner's moves without which the trick has not been seen. */
const SHORTEST: Partial<Record<ProblemTheme, number>> = { ladder: 2, doubleAtari: 2 };
const LONGEST_SHOWN = 17;

/** The line goes on until the stones are off the board: white struggles, black takes the plainest way. */
function playOut(search: CaptureSearch, goal: Goal, target: number, room: number): number[] | undefined {
  const { board } = search;
  if (goal.isOver()) return [];
  const [reply] = goal.replies();
  if (reply === undefined || room < 2) return undefined;
  return board.after(reply, WHITE, () => {
    const moves = [...new Set([...board.libertiesOf(target), ...goal.moves()])];
    for (const budget of [0, 2, CAREFUL.proof]) {
      const catches = () => (goal.isOver() || !search.survives(target, budget)) && goal.judge() === 'works';
      const p = moves.find((move) => board.after(move, BLACK, catches));
      if (p === undefined) continue;
      const rest = board.after(p, BLACK, () => playOut(search, goal, target, room - 2));
      return rest && [reply, p, ...rest];
    }
    return undefined;
  });
}

/** The problem that the chains on `targets` set. */
export function tacticProblem(board: SearchBoard, targets: number[], moves = LIMITS.moves): Found | undefined {
  const search = new CaptureSearch(board, 300_000);
  const tactic = findTactic(search, targets, CAREFUL);
  const goal = tacticGoal(search, targets, CAREFUL);
  const lines =
    tactic &&
    answerLines(goal, tactic.answers, {
      ...LIMITS,
      moves,
      ...(tactic.theme === 'snapback' && moves > 1 && SNAPBACK_LIMITS),
    });
  if (!lines || lines.some(({ length }) => length < 2 * (SHORTEST[tactic.theme] ?? 1) - 1)) return undefined;
  const [line] = lines;
  const rest =
    board.cells[targets[0]] === BLACK
      ? []
      : afterLine(board, line, () => playOut(search, goal, targets[0], LONGEST_SHOWN - line.length));
  const task = { targets, lines, shown: rest && [...line, ...rest] };
  let { theme } = tactic;
  if (task.shown && isCrane({ board, target: targets[0], first: line[0], line: task.shown, lines }))
    theme = 'connectAndDie';
  if (playsUnderStones(board, line)) theme = 'underStones';
  const rank = rankOf(theme, stonesOn(board).length, lines);
  const longest = (Math.max(...lines.map(({ length }) => length)) + 1) / 2;
  const shorter = () => (longest > 1 ? tacticProblem(board, targets, longest - 1) : undefined);
  return {
    theme,
    entry: entryOf(board, { ...task, rank, kinds: kindsOf(tacticKinds, theme, board, task) }),
    confirm: standsDeepReading,
    shorter,
  };
}

/** Reads a problem once more, as deeply as time allows; this is slow, and so comes last. */
function standsDeepReading(entry: Entry): boolean {
  const { board, targets, lines } = taskOf(entry);
  const goal = tacticGoal(new CaptureSearch(board), targets, THOROUGH);
  const [target] = targets;
  // A chain that was read as free may be caught in the long run: then a refused attack works, or a rescue doesn't.
  const free = board.cells[target] === BLACK ? 'works' : 'fails';
  const judge = () => {
    const verdict = goal.judge();
    return verdict === free && findsCapture(board, target, WHITE) ? 'unclear' : verdict;
  };
  return linesHold(targets.length > 1 ? goal : { ...goal, judge }, lines);
}

/** The position without the stones that its first move doesn't depend on. */
export function bare(board: SearchBoard, { theme, answers, targets }: Tactic, draw: Draw): SearchBoard | undefined {
  // The chains in question stay whole: problems differ by them.
  const sizes = (on: SearchBoard) => targets.map((p) => (on.cells[p] === EMPTY ? 0 : on.stonesOf(p).length)).join();
  const same = (stones: Stone[]) => {
    const left = setUp(SIZE, stones);
    if (sizes(left) !== sizes(board) || !isLegal(left)) return false;
    const found = glanceAt(left, targets, CAREFUL);
    return found?.theme === theme && found.answers.join() === answers.join();
  };
  const stones = shrink(stonesOn(board), draw, same);
  return stones.length <= MOST_STONES ? setUp(SIZE, stones) : undefined;
}
