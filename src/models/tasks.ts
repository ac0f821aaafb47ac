/** Goals that earn coins: the day's activities, the long tasks, and how many rewards wait. */
import { lruMemoize } from '@reduxjs/toolkit';
import { log } from '@/api/log';
import { activityOrSystemTaskApi } from '@/api/users';
import { user_mask } from '@/protocol';
import {
  countClaimable,
  currentRow,
  type ExtraData,
  isDayTaskDue,
  isProfileStepDone,
  isTaskClaimable,
  type LadderRow,
  type LongTask,
  type Profile,
  signInfo,
  signRun,
  type TaskProgress,
  taskSum,
} from '@/school';
import type { RootState } from '@/store';
import { updateExtraInfo } from '@/store/features/extraInfo';
import { updateLoginAckInfo } from '@/store/features/loginAck';
import { updatePersistUserModelState } from '@/store/features/userModelState';
import type { Reply } from '@/wire';
import { event_task_badge, eventBadge } from './badges';
import { getMyLevel } from './levels';
import { getUid, hasFlag } from './ownRecord';
import { getServerTime } from './session';
import { dispatch, getState } from './state';

export { taskLimit } from '@/school';

const taskInfo = (state: RootState): ExtraData['taskInfo'] => state.extraInfo.taskInfo;

function profile(): Profile {
  const { mask, _user_info } = getState().loginAck;
  return {
    accountBound: hasFlag(mask, user_mask.account_binded),
    nicknameSet: hasFlag(mask, user_mask.nick_setted),
    phoneBound: _user_info._username !== '',
    photoSet: hasFlag(mask, user_mask.photo_setted),
  };
}

export const getTaskProgress = (): TaskProgress => ({
  taskInfo: taskInfo(getState()),
  kyu: getMyLevel(),
  profile: profile(),
});

/** The row of its ladder that a task has reached, nothing when the task is finished. */
export const getTaskInfo =
  (state: RootState) =>
  (longTask: LongTask): LadderRow | undefined =>
    currentRow(longTask, taskInfo(state));

/** A task as the task page shows it: with the count so far over the row's goal. */
type ShownTask = LongTask & { sum?: number };

const countingTasks = [2, 5, 6];

/** Whether the reward can be claimed now. It notes the count so far in `sum`, so hand it a copy of the table's row. */
export function isReceiveTask(shown: ShownTask): boolean {
  if (countingTasks.includes(shown.id)) shown.sum = taskSum(shown, taskInfo(getState()));
  return isTaskClaimable(shown, getTaskProgress());
}

/** Whether step 1 to 4 of the profile is done: account, nickname, phone, photo. */
export const task3 = (step: number): boolean => isProfileStepDone(step, profile());

// ------------------------------------------------------------------------------------------------------------- badges

type BadgeNumbers = { activity: number; task: number };

export const getTaskBadgeNum = (state: RootState): BadgeNumbers => state.userPersistModelState.taskBadgeNum;

/** Whether a reward waits on either tab of the task page. */
export const hasTaskRewards = (state: RootState): boolean => {
  const { task, activity } = getTaskBadgeNum(state);
  return task + activity > 0;
};

function showBadges(taskBadgeNum: BadgeNumbers): void {
  dispatch(updatePersistUserModelState({ taskBadgeNum }));
  eventBadge(event_task_badge);
}

/** Counts both badges from the data. */
export const taskBadges = (): void => showBadges(countClaimable(getTaskProgress(), getState().extraInfo.activityInfo));

/** After a change to one activity or task: both count anew, so no reward counts twice. */
export function badgeActivity(id?: number): void {
  if (id) taskBadges();
}
export const badgeTask = badgeActivity;

export function setTaskBadgeNum(change: number, kind: 'activity' | 'task'): void {
  const numbers = getTaskBadgeNum(getState());
  const changed = kind === 'activity' ? 'activity' : 'task';
  showBadges({ ...numbers, [changed]: Math.max(0, numbers[changed] + change) });
}

// ------------------------------------------------------------------------------------------------------------- claims

type Claimed = Reply<'user/receive/reward'>;
type ClaimCallback = (isPaid: boolean, reward?: Claimed['data']) => void;

const claim = (type: 'task' | 'activity', id: number): Promise<Claimed | undefined> =>
  activityOrSystemTaskApi({ type, id }).catch(() => undefined);

/** Claims a task's reward. */
export function setTaskInfo(id: number, callback: ClaimCallback): void {
  void claim('task', id).then((reply) => callback(!!reply?.data, reply?.data));
}

/** Claims an activity's reward; `needed`: the count from which it can be claimed. */
export function setActivityInfo(id: number, needed: number, logType: string, callback: ClaimCallback): void {
  const count = getState().extraInfo.activityInfo[id];
  if (!count || count < needed) return callback(false);
  void claim('activity', id).then((reply) => {
    log(logType, `t=receiveReward|uid=${getUid()}|type=${logType}|id=${id}|from_kuvohd`);
    if (reply?.data) {
      const { [id]: _claimed, ...activityInfo } = getState().extraInfo.activityInfo;
      dispatch(updateExtraInfo({ activityInfo }));
    }
    callback(!!reply?.data, reply?.data);
  });
}

// ---------------------------------------------------------------------------------------------------------- every day

/** Whether the daily practice is due. */
export function canDayTask(): boolean {
  const { studyInfo, extraInfo } = getState();
  return isDayTaskDue(studyInfo.index, extraInfo.dayTaskTime, getServerTime());
}

/** The app may have been open for days, and the run may have ended meanwhile. */
const signRunOf = (state: RootState) =>
  signRun(state.loginAck.login_start, state.loginAck.login_count, getServerTime(state));

const signState = lruMemoize((isSign: boolean, count: number) => ({ isSign, count }));

/** Whether the learner has signed in today, and the length of the run. It changes at midnight, though the store doesn't. */
export function getSignInfo(state: RootState) {
  const { start, count } = signRunOf(state);
  return signState(signInfo(start, count, getServerTime(state)).isSign, count);
}

/** After a successful sign-in. */
export function setSign(): number {
  const { start, count } = signRunOf(getState());
  dispatch(updateLoginAckInfo({ login_start: start || getServerTime(), login_count: count + 1 }));
  return count + 1;
}
