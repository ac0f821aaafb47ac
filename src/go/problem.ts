/** What a problem record says about how it is to be answered. */
import { isStone, parse_desc } from './marks';
import type { Mark } from './marks';
import type { Board } from './board';

/** The fields of `tgExercise` that the boards read. */
export interface Problem {
  _id: string;
  /** the initial position */
  _desc: string;
  /** the wording */
  _content: string;
  /** each text is one accepted answer, its items the steps in order */
  _answers: string[];
  _boardtype: number;
  /** the capture switch */
  _is_choise: boolean;
  _status: number;
}

const ANY_ORDER = 2;
const RECORD = 4;

/** The answer context that a screen hands to its board; field names are those of the board's property. */
export interface AnswerContext {
  refMarks: Mark[][];
  /** what the replays play: the first answer, with the marks that a record shows among its stones and doesn't ask for */
  replayed: Mark[];
  /** the reference answer: the first of the longest */
  refMarkMax?: Mark[];
  /** the steps may be played in any order */
  is_wuxu: boolean;
  /** a record problem, replayed move by move before it is answered */
  dapu: boolean;
  can_chizi: boolean;
}

export const isRecordProblem = (problem: Pick<Problem, '_status'>) => (problem._status & RECORD) !== 0;

/** The learner repeats the stones of a record; one of marks alone is repeated mark by mark. */
const stonesOrMarks = (answer: Mark[]) => (answer.some(isStone) ? answer.filter(isStone) : answer);

export function readAnswers(problem: Problem): AnswerContext {
  const dapu = isRecordProblem(problem);
  const answers = problem._answers.map((answer) => parse_desc(answer));
  const refMarks = dapu ? answers.map(stonesOrMarks) : answers;
  return {
    refMarks,
    replayed: answers[0] ?? [],
    refMarkMax: refMarks.reduce<Mark[] | undefined>(
      (longest, answer) => (longest && longest.length >= answer.length ? longest : answer),
      undefined,
    ),
    is_wuxu: (problem._status & ANY_ORDER) !== 0,
    dapu,
    can_chizi: problem._is_choise,
  };
}

const known = new WeakMap<Problem, AnswerContext>();

/** The same, read once for each record. */
export function answersOf(problem: Problem): AnswerContext {
  const answers = known.get(problem) ?? readAnswers(problem);
  known.set(problem, answers);
  return answers;
}

/** Whether the board plays every second step itself: the reference answer begins with stones of both colours. */
export function hasAutoReply({ refMarkMax, is_wuxu }: AnswerContext): boolean {
  const [first, second] = refMarkMax ?? [];
  return !is_wuxu && isStone(first) && isStone(second) && first._v !== 0 && first._v + second._v === 0;
}

/** The colour of the learner's first try stone; `content` is the text shown. */
export function firstTryColour({ refMarkMax }: AnswerContext, content: string): number {
  const first = refMarkMax?.[0];
  if (isStone(first)) return first._v;
  return content.includes('白先') ? -1 : 1;
}

/** Whether a data point can be chosen in a choice problem: a lone capital letter and no stone. */
export function isChoicePoint({ data, mark }: Pick<Board, 'data' | 'mark'>, x: number, y: number): boolean {
  const marks = mark[x]?.[y];
  return data[x]?.[y] === 0 && marks?.length === 1 && /^[A-Z]$/.test(String(marks[0]));
}
