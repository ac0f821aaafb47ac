/**
 * A list of problems at work. What changes lies in a slice of the store, which the board and the panels draw; this record
 * holds what runs beside it. Everything that a practice does takes the record.
 */
import { type PracticeKind, practiceKinds, type PracticeRules } from '@/school';
import { schedule, startTimer, unSchedule } from '@/utils/timers';
import type { ScheduleHandle } from '@/utils/timers';
import { newReader, type Reader } from './readAloud';
import { type ExerciseSlice, infoOf } from './slice';

interface PracticeOptions {
  type: PracticeKind;
  /** the lesson's stage, as in "12_1" */
  index?: string;
  /** the level challenge's outer and inner level joined by ".", for the usage log */
  level?: string;
  /** where a favourite is put: a lesson's stage, or a category of the question bank */
  category?: string | number;
  titleFor(cursor: number, total: number): string;
  /** Hears of each right answer when its sound has ended. */
  checkLoadNext(matched: number): void;
  /** Hears of every verdict; a wrong one has no number. */
  tmOverCallBack?(matched?: number): void;
}

interface PracticeScreen {
  slice: ExerciseSlice;
  /** the question bank's: a solved problem may stay, and others hear of corrected lessons */
  isQuestionBank: boolean;
}

export interface Practice extends PracticeScreen, PracticeOptions, PracticeRules {
  /** the slice belongs to whoever is named there */
  name: string;
  reader: Reader;
  /** what the board plays by itself */
  replay?: ScheduleHandle;
  /** another screen lies over this one */
  isCovered?: boolean;
  /** what waits until the learner is back */
  onReturn?: () => void;
  /** ends the silence that the practice keeps while it is open */
  releaseMusic?: (playsAgain?: boolean) => void;
}

let practices = 0;

export const newPractice = (screen: PracticeScreen, options: PracticeOptions): Practice => ({
  ...screen,
  ...options,
  ...practiceKinds[options.type],
  name: `practice ${++practices}`,
  reader: newReader(),
});

export const isOpen = (practice: Practice) => infoOf(practice).practice === practice.name;

/** A step that comes later belongs to the problem that shows now: once another one is loaded, it is dropped. */
export function forThisProblem(practice: Practice, step: () => void): () => void {
  const { loaded } = infoOf(practice);
  return () => {
    if (loaded && infoOf(practice).loaded === loaded) step();
  };
}

export const later = (practice: Practice, seconds: number, step: () => void) =>
  startTimer(seconds, forThisProblem(practice, step));

/** Seconds between the end of a verdict and what comes next. */
const PAUSE = 0.2;

/** Beneath another screen a step waits until the learner returns. */
export function whenOnTop(practice: Practice, step: () => void) {
  if (practice.isCovered) practice.onReturn = forThisProblem(practice, step);
  else step();
}

/** Goes on after a verdict. */
export const goOn = (practice: Practice, step: () => void) => later(practice, PAUSE, () => whenOnTop(practice, step));

export function cover(practice: Practice, isCovered: boolean) {
  practice.isCovered = isCovered;
  if (isCovered) return;
  const { onReturn } = practice;
  practice.onReturn = undefined;
  onReturn?.();
}

/** Goes on when the screen has shown the last change: sounds and notes must not hold up a stone. */
export function onceShown(practice: Practice, step: () => void) {
  const run = forThisProblem(practice, step);
  const next = () => void startTimer(0, run);
  // Node has no screen.
  if (typeof requestAnimationFrame === 'function') requestAnimationFrame(next);
  else next();
}

/** The board plays one thing at a time. */
export function startReplay(practice: Practice, interval: number, step: () => void, atOnce = false) {
  stopReplay(practice);
  practice.replay = schedule(interval, step, atOnce);
}

export function stopReplay(practice: Practice) {
  unSchedule(practice.replay);
  practice.replay = undefined;
}
