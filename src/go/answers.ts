/** Matching a learner's taps against the accepted answers. */
import type { BoardHelp, Point } from './geometry';
import type { Mark } from './marks';
import type { AnswerContext } from './problem';

/** A step of the answer as the store keeps it, in window coordinates. */
export interface Step {
  _x: number;
  _y: number;
}

/** What a tap leads to, applied at once or after a confirmation. */
export interface Decision {
  /** the position of the matched answer in the list; none when the tap is wrong */
  matched?: number;
  /** the data point to play on */
  pos: Point;
  /** what the answer followed has at this step */
  mark: Mark;
  answer: Mark[];
}

/** Where the attempt stands after a step. */
export type Outcome = 'wrong' | 'right' | 'reply' | 'more';

const key = ({ _x, _y }: Step) => `${_x},${_y}`;

/** The first answer that begins with the steps played, or in any order holds them all. */
export function matchAnswer(answers: readonly Mark[][], played: readonly Step[], anyOrder = false): number | undefined {
  const found = answers.findIndex((answer) => {
    if (answer.length < played.length) return false;
    if (!anyOrder) return played.every((step, i) => key(step) === key(answer[i]));
    const left = answer.map(key);
    return played.every((step) => {
      const at = left.indexOf(key(step));
      if (at >= 0) left.splice(at, 1);
      return at >= 0;
    });
  });
  return found < 0 ? undefined : found;
}

/** Judges a tap on a window point; nothing when the answer has no step left for it, or the point has been found already. */
export function decide(
  context: AnswerContext,
  board: Pick<BoardHelp, 'fix_xy'>,
  played: readonly Step[],
  { x, y }: Point,
): Decision | undefined {
  const isFound = played.some(({ _x, _y }) => _x === x && _y === y);
  if (isFound && context.is_wuxu) return undefined;
  const matched = matchAnswer(context.refMarks, [...played, { _x: x, _y: y }], context.is_wuxu);
  const answer = matched === undefined ? context.refMarkMax : context.refMarks[matched];
  if (!answer || played.length >= answer.length) return undefined;
  return { matched, pos: board.fix_xy(x, y), mark: answer[played.length], answer };
}

/** What follows once the decided step is on the board as the `count`th. */
export function outcomeOf({ matched, answer }: Decision, count: number, autoReply: boolean): Outcome {
  if (matched === undefined) return 'wrong';
  if (count >= answer.length) return 'right';
  return autoReply ? 'reply' : 'more';
}
