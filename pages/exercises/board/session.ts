/**
 * A problem board at work: one record of what lives beside the store, and what every flow of the board needs of it. The
 * position itself lies in the store, where the screen reads and writes it too.
 */
import { getBoard } from '@/go';
import type { AnswerContext, BoardHelp, Grid, HistoryEntry, MarkGrid } from '@/go';
import type { ErrorRecord } from '@/models/errorBook';
import { startTimer, stopTimer, unSchedule } from '@/utils/timers';
import type { ScheduleHandle, TimerHandle } from '@/utils/timers';
import type { ExerciseSlice } from './slice';

/** The current problem's answers. The screen owns the record and refills it for each problem. */
export interface ProblemContext extends AnswerContext {
  /** lesson and stage joined by "_" */
  index?: string;
  /** whose practice this is; the board keeps still while the slice holds another one */
  practice?: string;
}

export interface BoardProps {
  khlxThiz: ProblemContext;
  /** Stops the reading aloud and tells whether there was one; `fire`: what was to follow it still does. */
  cancelPlayText(fire: boolean): boolean;
  /** The colour of the next try stone; each call goes on to the one after it. */
  next_val(): number;
  /** "kehou", "mryl", "chuangguan", "tms", "tempctb" and others */
  type: string;
  /** Hears of each right answer when its sound has ended. */
  checkLoadNext(matched: number): void;
  /** outer and inner level joined by ".", for the usage log */
  index?: string;
  subjectId?: string;
  /** Hears of every verdict; a wrong one has no number. */
  tmOverCallBack?(matched?: number): void;
}

export interface BoardKind {
  slice: ExerciseSlice;
  /** the question bank's board: a solved problem may stay, and others hear of corrected lessons */
  isQuestionBank: boolean;
}

/** What a record's replay goes back to. */
export interface Backup {
  his: HistoryEntry[];
  data: Grid;
  mark: MarkGrid;
  qiz_cnt: number;
}

export interface Session extends BoardKind {
  props: BoardProps;
  /** of the square board view */
  side: number;
  board: BoardHelp;
  /** the answers of the problem that is set up; another list is another problem, or the same one loaded again */
  shown?: ProblemContext['refMarks'];
  cursor: number;
  _his_list: HistoryEntry[];
  /** after a right answer: taps are dead, or put the problem back to its start */
  solved?: 'leaving' | 'staying';
  /** the silent wait before a record's replay */
  dbHandler?: TimerHandle;
  /** the record's replay */
  ticker?: ScheduleHandle;
  /** the answer's replay */
  schedule_id?: ScheduleHandle;
  /** the slice's own, as last seen: the replay starts when it turns true */
  answerClick: boolean;
  backData?: Backup;
  /** problem id to the number of verdicts on it */
  inscribed: Map<string, number>;
  /** the problems answered wrong while the board lives, newest first */
  errorBook: ErrorRecord[];
}

export function newSession(kind: BoardKind, props: BoardProps, side: number): Session {
  return {
    ...kind,
    props,
    side,
    board: getBoard(0, side),
    cursor: 0,
    _his_list: [],
    answerClick: false,
    inscribed: new Map(),
    errorBook: [],
  };
}

/** A step that comes later belongs to the problem that shows now: once another one shows, it is dropped. */
export function forThisProblem(session: Session, step: () => void): () => void {
  const { shown } = session;
  return () => {
    if (shown && session.shown === shown) step();
  };
}

export const later = (session: Session, seconds: number, step: () => void) =>
  startTimer(seconds, forThisProblem(session, step));

/** Goes on when the screen has shown the last change: sounds and notes must not hold up a stone. */
export function onceShown(session: Session, step: () => void) {
  const run = forThisProblem(session, step);
  const next = () => void startTimer(0, run);
  // Node has no screen.
  if (typeof requestAnimationFrame === 'function') requestAnimationFrame(next);
  else next();
}

export function clearTicker(session: Session) {
  unSchedule(session.ticker);
  session.ticker = undefined;
}

export function clearScheduleId(session: Session) {
  unSchedule(session.schedule_id);
  session.schedule_id = undefined;
}

export function stopReplays(session: Session) {
  stopTimer(session.dbHandler);
  session.dbHandler = undefined;
  clearTicker(session);
  clearScheduleId(session);
}
