/** The learner's way along the lessons: finished stages, skips, and what the server hears of them. */
import { conn } from '@/api/conn';
import { CommonAck, ErrorCode, StudyInfoGiftPush } from '@/protocol';
import {
  accountAge,
  advanceStudy,
  isLost,
  isNewestLesson,
  mayGoOn,
  placeOnPath,
  POSITION_REFUSED,
  stageAfter,
  type StageChange,
  stageCount,
  stageName,
  startOfLesson,
  type StudyInfo,
  studyNotice,
  studyPayload,
} from '@/school';
import type { RootState } from '@/store';
import { updateExtraInfo } from '@/store/features/extraInfo';
import { updateStudyInfo } from '@/store/features/studyInfo';
import { updateCoursesState } from '@/store/features/userModelState';
import { Appcfg } from '@/utils/appcfg';
import eventBus from '@/utils/event';
import { getErrorDesc, showErrorToast, showToast, showWaitLayer } from '@/utils/feedback';
import { getMsec } from '@/utils/time';
import { startTimer } from '@/utils/timers';
import { notify_cls } from './classNotices';
import { course_idx } from './courseStrip';
import { updateGiftView } from './gifts';
import { lessonOf } from './levels';
import { forgetStage, keepStage, reachedStages } from './reachedStages';
import { getLearnerId, getServerTime } from './session';
import { dispatch, getState } from './state';
import { studyPacket } from './studyPacket';

export { canAILimit, getCourseType, getCourseTypeV1 } from '@/school';

export const event_course_progress_change = 'course.progress.change';

declare module '@/utils/event' {
  interface AppEvents {
    /** The changed stages; after a skip the list itself is marked `jump`. A mended exercise leaves the view where it is. */
    [event_course_progress_change]: (Pick<StageChange, 'index' | 'subIdx'> & { noScrollTo?: boolean })[];
  }
}

/** Gets the server's reply, or nothing when there was nothing to save. */
type SaveCallback = (reply?: StudyInfoGiftPush | CommonAck) => void;

export const getStudyInfo = () => getState().studyInfo;

/** The age of the account in days. */
export const getAge = (state: RootState) => accountAge(state.extraInfo.ctime, getServerTime(state));

/** Whether a learner who has finished the current stage may go on today. */
export const canContinue = (state: RootState) => mayGoOn(state.studyInfo, state.extraInfo, getMsec(), Appcfg);

/** The position as it stands today: a finished stage that the pacing rule held back may have waited for this day. */
export function studyToday(): StudyInfo {
  const { index, subIdx, progress } = getStudyInfo();
  const isHeld = progress >= 1 && stageAfter(stageName(index, subIdx), Appcfg) !== undefined;
  if (isHeld && canContinue(getState())) setProgress(2);
  return getStudyInfo();
}

/** How many stages follow the video, by default of the current lesson. */
export const getStrengthenDay = (lesson?: number) => (state: RootState) =>
  stageCount(lesson ?? state.studyInfo.index, Appcfg);

/** Where the course strip opens, counted from 0. */
export const getStudyIndex = () => placeOnPath(getStudyInfo(), course_idx, Appcfg);

/** Whether a lesson is the newest that the learner may study. */
export const atLast = (lesson: string | number, isNumber?: unknown) =>
  isNewestLesson(lessonOf(lesson, isNumber), getStudyInfo(), Appcfg);

// ------------------------------------------------------------------------------------------------------ going forward

/**
 * Brings the current stage to `target`, 0 to 1, and goes on from a finished one as far as the pacing rule allows. Returns
 * the progress of the stage where the learner then is.
 */
export function setProgress(target: number, callback?: SaveCallback, jump = false): number {
  const { studyInfo, extraInfo } = getState();
  const step = advanceStudy(studyInfo, target, { start: extraInfo, now: getMsec(), rules: Appcfg, jump });
  if (jump) {
    skipTo(step.study, step.changes, callback);
    return studyInfo.progress;
  }
  if (!step.changes.length) {
    if (callback) startTimer(0, () => callback());
    return target;
  }
  dispatch(updateStudyInfo(step.study));
  announce(step.changes);
  savePosition(step.study, callback);
  return step.study.progress;
}
export const setProgressV1 = setProgress;

/** Finishes the current stage; `count` 1 stands for a game won against the AI. */
export function addStudyCount(count?: number, callback?: SaveCallback) {
  const before = getStudyInfo();
  if (before.progress >= 1) {
    if (callback) startTimer(0, () => callback());
    return { oldProgress: 1, newProgress: 1, nowProgress: 1 };
  }
  void notify_cls('cls/user/study', { title: '${nick}', desc: studyNotice(before, count === 1) });
  // A won game shows its stars on the path at once, though the next stage may wait for another day.
  if (count === 1) {
    dispatch(updateCoursesState({ index: stageName(before.index, before.subIdx), correct: 1, starList: [] }));
  }
  return { oldProgress: before.progress, newProgress: 1, nowProgress: setProgress(1, callback) };
}

/** The changes go out when the caller's own code is done. */
function announce(changes: StageChange[]): void {
  startTimer(0, () => eventBus.emit(event_course_progress_change, changes));
}

// ------------------------------------------------------------------------------------------------------------- skips

/** Skips to the next lesson, whatever the pacing rule says. The learner reads how it went; the callback gets the reply. */
export function jumpToNext(callback?: SaveCallback): void {
  setProgress(1, callback, true);
}

/** Moves to the start of a lesson, in the same way. */
export function jumpToCourse(lesson: number, callback?: SaveCallback): void {
  skipTo(startOfLesson(lesson, getMsec(), Appcfg), [], callback);
}

/** The learner moves only when the server has agreed: a skip that got lost must not come back by itself later. */
function skipTo(study: StudyInfo, changes: StageChange[], callback?: SaveCallback): void {
  const endWait = showWaitLayer('跳过课程');
  const text = studyPayload(study, true);
  saveStudyInfoToServer(text, (reply) => {
    const hasMoved = !isRefused(reply);
    if (hasMoved) {
      dispatch(updateStudyInfo(study));
      dispatch(updateExtraInfo({ startIdx: [study.index, study.subIdx] }));
      void keepStage(getLearnerId(), stageName(study.index, study.subIdx), text);
      if (changes.length) announce(Object.assign([...changes], { jump: true }));
    }
    if (!endWait()) return;
    showToast(hasMoved ? ErrorCode[ErrorCode.error_ok]! : getErrorDesc(reply));
    callback?.(reply);
  });
}

// ------------------------------------------------------------------------------------------------------------- saving

const isRefused = (reply: StudyInfoGiftPush | CommonAck): reply is CommonAck =>
  reply instanceof CommonAck && reply._error !== ErrorCode.error_ok;

/** Saves a JSON text with the learner's record. Without a callback no answer is awaited. */
export function saveStudyInfoToServer(json: string, callback?: (reply: StudyInfoGiftPush | CommonAck) => void): void {
  if (!callback) return conn.notify(studyPacket(json));
  conn.request(studyPacket(json, true), (reply) => {
    if (reply instanceof StudyInfoGiftPush && reply._count > 0) updateGiftView(reply);
    callback(reply);
  });
}

/** A position stays on the device, in case the server doesn't get it or loses it. */
function savePosition(study: StudyInfo, callback?: SaveCallback): void {
  const text = studyPayload(study, false);
  const stage = stageName(study.index, study.subIdx);
  // A full day ends on a stage that is done, too: that it was reached tells of the one before.
  void keepStage(getLearnerId(), study.progress < 1 ? stage : `${stage} done`, text);
  saveStudyInfoToServer(text, (reply) => {
    // A network that failed says nothing of its own, and needs no word.
    if (isRefused(reply) && reply._errmsg) showErrorToast(reply);
    callback?.(reply);
  });
}

/**
 * Sends what was reached on this device and the server lacks. It has `saved`, of an account made at `ctime`; true when it may
 * have more now. What it can't take waits for the next login.
 */
export async function saveLostStages(
  uid: number,
  saved: StudyInfo,
  ctime: number,
  isWanted: () => boolean,
): Promise<boolean> {
  const lost = (await reachedStages(uid)).filter(([, text]) => isLost(JSON.parse(text), saved, ctime));
  if (!lost.length || !isWanted()) return false;
  const send = ([stage, text]: [stage: string, text: string]) =>
    new Promise<void>((resolve) =>
      saveStudyInfoToServer(text, (reply) => {
        if (isRefused(reply) && reply._error === POSITION_REFUSED) void forgetStage(uid, stage, text);
        resolve();
      }),
    );
  await Promise.all(lost.map(send));
  return true;
}
