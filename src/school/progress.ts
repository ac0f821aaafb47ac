import { calendarDays, isOtherDay } from './calendar';
import { canAILimit, courseOf, courses } from './courses';
import { configured, type RemoteConfig } from './remoteConfig';

/**
 * A learner's way along the lessons. Each lesson is a row of stages: 0 the video, then the practices, from lesson 20 on a
 * game against the AI. The app moves its learner by these rules and the server checks them.
 */
export interface StudyInfo {
  /** the current lesson, from 1 */
  index: number;
  /** the current stage */
  subIdx: number;
  /** share of the stage done, 0 to 1 */
  progress: number;
  /** when the stage was reached, in ms */
  unlockTime: number;
}

/** The first lesson that may be skipped; a new learner begins one before it. */
export const payIndex = (rules: RemoteConfig) => configured(rules, 'payIndex');

/** Where a new learner starts. */
export const firstLesson = (rules: RemoteConfig) => rules.initIndexHd || payIndex(rules) - 1;

/** What the pacing rule knows of a learner besides the position. */
export interface StudyStart {
  /** creation time of the account in server seconds */
  ctime?: number;
  /** lesson and stage reached by the last skip; anything but a pair means that there is no start record */
  startIdx?: unknown;
}

/** "21_1", the name of lesson 21's first practice. */
export const stageName = (lesson: number, stage: number) => `${lesson}_${stage}`;

export function parseStage(name: string): { lesson: number; stage: number } {
  const [lesson, stage = 0] = name.split('_').map(Number);
  return { lesson, stage };
}

/** Stages in their order along the path. */
export const stageOrder = (lesson: number, stage: number) => lesson * 10000 + stage;

export const openLessons = (rules: RemoteConfig = {}) => Math.min(configured(rules, 'index_max'), courses.length);

const clip = (value: number, min: number, max: number) => Math.min(Math.max(value, min), max);

/** How many stages follow the video. A lesson outside the open ones counts as the nearest. */
export function stageCount(lesson: number, rules: RemoteConfig = {}): number {
  const record = courses[clip(lesson, 1, openLessons(rules)) - 1];
  return record.strengthen_day + (record.id >= canAILimit && !rules.hideVs ? 1 : 0);
}

/** The stage that follows one, both as in "21_2"; nothing after the last lesson. Hidden games are passed over. */
export function stageAfter(name: string, rules: RemoteConfig = {}): string | undefined {
  const { lesson, stage } = parseStage(name);
  if (stage < stageCount(lesson, rules)) return stageName(lesson, stage + 1);
  return lesson < openLessons(rules) ? stageName(lesson + 1, 0) : undefined;
}

/** Whether a stage is the lesson's game against the AI. */
export const isGame = (lesson: number, stage: number) => stage > courseOf(lesson).strengthen_day;

export function accountAge(ctime: number, serverTime: number): number {
  return Math.max(0, calendarDays(ctime, serverTime));
}

/**
 * The pacing rule: may a learner who has finished the current stage go on today? The first lessons are free; then it is
 * one stage a day, or, with a start record, the first days and the first lessons after the last skip. `now` is in ms.
 */
export function mayGoOn(
  study: StudyInfo,
  { ctime, startIdx }: StudyStart,
  now: number,
  rules: RemoteConfig = {},
): boolean {
  if (study.index <= 9) return true;
  if (!ctime || !Array.isArray(startIdx) || startIdx.length !== 2) {
    return isOtherDay(study.unlockTime / 1000, now / 1000);
  }
  return (
    accountAge(ctime, now / 1000) < configured(rules, 'age_unlimit') ||
    study.index - startIdx[0] < configured(rules, 'day_unlimit') ||
    study.subIdx < stageCount(study.index, rules)
  );
}

export interface StageChange {
  index: number;
  subIdx: number;
  progress: number;
}

export interface StudyStep {
  study: StudyInfo;
  /** the stages whose progress changed, the finished one first; empty when nothing moved */
  changes: StageChange[];
}

/** Brings the current stage to `target` and, when that finishes it, goes on as far as the pacing rule or a skip allows. */
export function advanceStudy(
  study: StudyInfo,
  target: number,
  { start, now, rules = {}, jump = false }: { start: StudyStart; now: number; rules?: RemoteConfig; jump?: boolean },
): StudyStep {
  if (!(target > study.progress) && !jump) return { study, changes: [] };

  const progress = target + 0.005 >= 1 ? 1 : target;
  const changes = [{ index: study.index, subIdx: study.subIdx, progress }];
  const done = { ...study, progress };
  if (progress < 1 || !(jump || mayGoOn(study, start, now, rules))) {
    return { study: done, changes };
  }

  const stage = jump ? stageCount(study.index, rules) : study.subIdx;
  const next = stageAfter(stageName(study.index, stage), rules);
  if (!next) return { study: { ...done, subIdx: stage }, changes };
  const { lesson, stage: subIdx } = parseStage(next);
  const reached = { index: lesson, subIdx, progress: 0 };
  return { study: { ...reached, unlockTime: now }, changes: [...changes, reached] };
}

/** The start of a lesson that the learner moves to. */
export function startOfLesson(lesson: number, now: number, rules: RemoteConfig = {}): StudyInfo {
  return { index: clip(lesson, 1, openLessons(rules)), subIdx: 0, progress: 0, unlockTime: now };
}

/** The code by which the server says that it has read a position and will never take it. The protocol's own codes lie below. */
export const POSITION_REFUSED = 100;

/** A position as the app saves it, with the progress from 0 to 10000; `jump` marks a skip or a move to a lesson. */
export interface SavedPosition extends StudyInfo {
  jump: boolean;
}

export function studyPayload({ progress, index, subIdx, unlockTime }: StudyInfo, jump: boolean): string {
  const saved: SavedPosition = { progress: Math.trunc(progress * 10000), index, subIdx, unlockTime, jump };
  return JSON.stringify(saved);
}

/** Whether one position lies further along the path than another, both with their progress on the same scale. */
export function isFurther(one: StudyInfo, other: StudyInfo): boolean {
  const stages = stageOrder(one.index, one.subIdx) - stageOrder(other.index, other.subIdx);
  return (stages || one.progress - other.progress) > 0;
}

/**
 * Whether the server, which has `saved` of an account made at `ctime`, lacks what was reached on a device. An old skip isn't
 * made again over a newer move, and another school may have given the account's number before.
 */
export function isLost({ jump, ...reached }: SavedPosition, saved: StudyInfo, ctime: number): boolean {
  const since = jump ? Math.max(ctime * 1000, saved.unlockTime) : ctime * 1000;
  return isFurther(reached, saved) && reached.unlockTime >= since;
}

/** The learner's place by the server's record, whose progress counts to 10000. One who has not begun is put at the lesson where new learners start. */
export function loadStudy(saved: StudyInfo, now: number, rules: RemoteConfig = {}): StudyInfo {
  const last = openLessons(rules);
  const unlockTime = Number(saved.unlockTime) || now;
  const index = clip(saved.index, 1, last);
  const end = stageCount(index, rules);
  // Beyond the open lessons, or at a game that has been hidden since, all that is still there is done.
  if (saved.index > last || saved.subIdx > end) return { index, subIdx: end, progress: 1, unlockTime };

  const { subIdx } = saved;
  const progress = saved.progress / 10000;
  const fresh = index === 1 && subIdx === 0 && progress === 0;
  return { index: fresh ? clip(firstLesson(rules), 1, last) : index, subIdx, progress, unlockTime };
}

/** Whether a lesson is the newest that the learner may study. */
export function isNewestLesson(lesson: number, study: StudyInfo, rules: RemoteConfig = {}): boolean {
  if (study.index < payIndex(rules) && lesson === payIndex(rules)) return true;
  return lesson === study.index && (study.progress < 1 || lesson !== openLessons(rules));
}

/** Only the lesson that the learner has reached can be skipped, and none of the first ones. */
export const maySkip = (lesson: number, study: StudyInfo, rules: RemoteConfig) =>
  !rules.is_offline_hd &&
  !rules.disableJumpToNext &&
  lesson === study.index &&
  lesson >= payIndex(rules) &&
  isNewestLesson(lesson, study, rules);

/** Where the course strip opens, counted from 0. `places` tells each lesson's place on the path. */
export function placeOnPath(study: StudyInfo, places: Record<number, number>, rules: RemoteConfig = {}): number {
  const begun = study.subIdx > 0 || study.progress > 0;
  return study.index <= payIndex(rules) && !begun ? 0 : places[study.index] - 1;
}

/** What the class reads when a learner finishes a stage. */
export function studyNotice({ index, subIdx, progress }: StudyInfo, wonGame: boolean): string {
  const stage = `${index}.${subIdx}`;
  return wonGame && progress === 0 ? `战胜了${stage}关的AI!` : `完成了${stage}关的学习内容!`;
}

/** What a learner reads whom the pacing rule holds back. */
export const DAY_IS_FULL = '今日学时已满,鸮博士建议复习前面功课或明日再来!';

/** Whether a stage, as in "12_1", is one that the learner has not reached. */
export function isAhead(name: string, { index, subIdx }: StudyInfo): boolean {
  const { lesson, stage } = parseStage(name);
  return stageOrder(lesson, stage) > stageOrder(index, subIdx);
}
