/**
 * A list of problems at work: what the exercise screens share. The state lies in a slice of the store, where the board
 * and the panels read it; this record holds what lives beside it.
 */
import { holdMusic } from '@/models/sounds';
import getStore from '@/store';
import type { Exercise } from '@/store/features/exerciseInfo';
import { clip } from '@/utils/data';
import { startTimer } from '@/utils/timers';
import { infoOf, noAnswers, getTmInfo, startFields, updateInfo } from '../board';
import type { BoardHandle, ExerciseSlice, Fields, ProblemContext } from '../board';
import { newReader, type Reader } from './readAloud';

export interface PracticeKind {
  slice: ExerciseSlice;
  /** the background music comes back when the screen closes */
  restartsMusic: boolean;
}

export interface Practice extends PracticeKind {
  reader: Reader;
  khlxThiz: ProblemContext;
  /** there while the board is on the screen */
  board: BoardHandle | null;
  /** ends the silence that the practice keeps while it is open */
  releaseMusic?: (playsAgain?: boolean) => void;
  /** where a favourite is put: a lesson's stage, or a category of the question bank */
  category?: string | number;
  /** what the screen itself writes with each problem that it loads */
  fieldsFor(cursor: number, total: number): Fields;
}

interface PracticeOptions extends Pick<Practice, 'category' | 'fieldsFor'> {
  /** a text of the screen's own: the slice belongs to whoever is named there */
  name: string;
  /** the lesson's stage, as in "12_1" */
  index?: string;
}

export const newPractice = (kind: PracticeKind, { name, index, ...own }: PracticeOptions): Practice => ({
  ...kind,
  ...own,
  reader: newReader(),
  khlxThiz: { ...noAnswers(), index, practice: name },
  board: null,
});

/** To be called from the board's `ref`. */
export function attachBoard(practice: Practice, board: BoardHandle | null) {
  practice.board = board;
}

export const isOpen = (practice: Practice) => infoOf(practice).practice === practice.khlxThiz.practice;

/** A step that comes later is dropped when another problem shows by then, or none. */
export function later(practice: Practice, seconds: number, step: () => void) {
  const { khlxThiz } = practice;
  const { refMarks } = khlxThiz;
  startTimer(seconds, () => {
    if (isOpen(practice) && khlxThiz.refMarks === refMarks) step();
  });
}

/** Begins with problem `cursor` of the list. */
export function openPractice(practice: Practice, eSet: Exercise[], cursor: number) {
  practice.releaseMusic ??= holdMusic();
  getStore().dispatch(practice.slice.clearKhlxInfo());
  load(practice, eSet, cursor);
}

export function closePractice(practice: Practice) {
  practice.reader.cancelPlayText(true);
  if (isOpen(practice)) getStore().dispatch(practice.slice.clearKhlxInfo());
  practice.releaseMusic?.(practice.restartsMusic);
  practice.releaseMusic = undefined;
}

/** Shows problem `cursor`, counted from 1, and reads it aloud. A number beyond the list gives the nearest problem. */
export const _load_e = (practice: Practice, cursor: number) => load(practice, infoOf(practice).tmsInfo, cursor);

function load(practice: Practice, tmsInfo: Exercise[], wanted: number) {
  const { khlxThiz, reader } = practice;
  const cursor = clip(wanted, 1, tmsInfo.length);
  const problem = tmsInfo[cursor - 1];
  if (!problem) return;
  reader.cancelPlayText(false);
  const { starList } = infoOf(practice);
  updateInfo(practice, {
    practice: khlxThiz.practice,
    tmsInfo,
    cursor,
    starList: starList.length ? starList : tmsInfo.map(() => 0),
    ...startFields(khlxThiz, problem),
    // What stops the reading of a record problem starts its replay, and places nothing.
    touchContinue: !(khlxThiz.dapu && isSoundOn()),
    ...practice.fieldsFor(cursor, tmsInfo.length),
  });
  readProblem(practice, true);
}

const isSoundOn = () => getStore().getState().userPersistModelState.isSoundOn;

/** Reads the problem; a record problem then plays its moves. `pauses`: with sound off, it leaves time to read first. */
function readProblem(practice: Practice, pauses: boolean) {
  const loadTm = (cancelled: boolean, start: boolean) => {
    const board = practice.board;
    if (practice.khlxThiz.dapu) board?.reset(() => board.loadtm(cancelled, start));
  };
  if (isSoundOn()) practice.reader.playText(getTmInfo(infoOf(practice))!._content, loadTm);
  else loadTm(pauses, true);
}

/** A tap on the problem's text reads it again. */
export function refreshAudio(practice: Practice) {
  const { _is_shixia, isShowAnswerBtn, _disable_touch } = infoOf(practice);
  if (_is_shixia || !isOpen(practice)) return;
  if (practice.khlxThiz.dapu && (isShowAnswerBtn || _disable_touch)) return;
  readProblem(practice, false);
}
