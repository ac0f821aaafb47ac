/** The accepted answers of a problem: every right move, each met by the toughest reply. */
import type { Goal } from './goals';
import { BLACK, WHITE } from './searchBoard';

export interface LineLimits {
  /** the learner's moves after which a line ends though the game would go on, as in a long ladder */
  moves: number;
  /** more right moves than this at one point, and the line ends before it: there is nothing to find */
  choices: number;
  lines: number;
  /** how many of white's natural replies are compared */
  replies: number;
}

/** All moves that work; nothing when they are more than `most`, or one is unclear. */
export function rightMoves(goal: Goal, most: number): number[] | undefined {
  const right: number[] = [];
  for (const p of goal.moves()) {
    const verdict = goal.board.after(p, BLACK, goal.judge);
    if (verdict === 'works') right.push(p);
    if (verdict === 'unclear' || right.length > most) return undefined;
  }
  return right;
}

/** Whether black has to play at all. */
export const isUrgent = (goal: Goal) => goal.board.afterPass(goal.judge) === 'fails';

/** Whether the lines accept every move that works at each of their steps, and no other. */
export function linesHold(goal: Goal, lines: readonly number[][]): boolean {
  const { board } = goal;
  const accepted = [...new Set(lines.map(([p]) => p))];
  const right = rightMoves(goal, accepted.length);
  return (
    right?.length === accepted.length &&
    right.every((p) => {
      const rests = lines.filter(([first]) => first === p);
      const goesOn = () =>
        board.after(rests[0][1], WHITE, () =>
          linesHold(
            goal,
            rests.map((line) => line.slice(2)),
          ),
        );
      return rests.length > 0 && (rests[0].length === 1 || board.after(p, BLACK, goesOn));
    })
  );
}

interface Question {
  reply: number;
  right: number[];
}

/** The reply that leaves black the fewest right moves and isn't punished at once; nothing when none asks a clear question. */
function toughest(goal: Goal, { choices, replies }: LineLimits): Question | undefined {
  const { board } = goal;
  const questions = goal
    .replies()
    .slice(0, replies)
    .flatMap((reply, place) => {
      const ask = () => {
        const right = isUrgent(goal) ? rightMoves(goal, choices) : undefined;
        if (!right?.length) return undefined;
        const ends = (p: number) => Number(board.after(p, BLACK, goal.isOver));
        const blunder = !board.captured() && right.some(ends);
        return {
          reply,
          right: right.sort((a, b) => ends(b) - ends(a)),
          ease: right.length + (blunder ? 10 : 0) + place / 2,
        };
      };
      return board.after(reply, WHITE, ask) ?? [];
    });
  return questions.sort((a, b) => a.ease - b.ease)[0];
}

/** The lines that begin with the right first moves, as lists of points; nothing when one of them has no good end. */
export function answerLines(goal: Goal, first: readonly number[], limits: LineLimits): number[][] | undefined {
  const { board } = goal;

  const from = (moves: readonly number[], left: number): number[][] | undefined => {
    const lines: number[][] = [];
    for (const p of moves) {
      const rests = board.after(p, BLACK, () => goOn(left - 1));
      if (!rests) return undefined;
      lines.push(...rests.map((rest) => [p, ...rest]));
    }
    return lines.length <= limits.lines ? lines : undefined;
  };

  const goOn = (left: number): number[][] | undefined => {
    const question = left > 0 && !goal.isOver() ? toughest(goal, limits) : undefined;
    const rests = question && board.after(question.reply, WHITE, () => from(question.right, left));
    if (rests) return rests.map((rest) => [question.reply, ...rest]);
    return goal.mayEnd() ? [[]] : undefined;
  };

  return from(first, limits.moves)?.sort((a, b) => a.length - b.length);
}
