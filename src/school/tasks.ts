import { isOtherDay } from './calendar';
import type { ExtraData, TaskState } from './learner';
import { type ActionCost, type LadderRow, type LongTask, longTasks, task } from './taskTable';

/** What the claims look at: the server's counts, the rank of the current lesson, and the finished steps of the profile. */
export interface TaskProgress {
  taskInfo: ExtraData['taskInfo'];
  /** rank in kyu of the current lesson */
  kyu: number;
  profile: Profile;
}

export interface Profile {
  accountBound: boolean;
  nicknameSet: boolean;
  phoneBound: boolean;
  photoSet: boolean;
}

/** Is step 1 to 4 of the profile done? */
export function isProfileStepDone(step: number, profile: Profile): boolean {
  return [profile.accountBound, profile.nicknameSet, profile.phoneBound, profile.photoSet][step - 1] ?? false;
}

const rowOf = (state: TaskState | undefined) => (Array.isArray(state) ? state[0] : state);
const sumOf = (state: TaskState | undefined) => (Array.isArray(state) ? state[1] : 0);

/** The ladder row that a task has reached, nothing when the task is finished. */
export function currentRow({ id, table }: LongTask, taskInfo: ExtraData['taskInfo']): LadderRow | undefined {
  return task[table][rowOf(taskInfo[id]) ?? -1];
}

/** The count so far of a counting task. */
export const taskSum = ({ id }: LongTask, taskInfo: ExtraData['taskInfo']) => sumOf(taskInfo[id]);

export function isTaskClaimable(longTask: LongTask, progress: TaskProgress): boolean {
  const row = currentRow(longTask, progress.taskInfo);
  if (!longTask.online || !row) return false;
  switch (longTask.id) {
    case longTasks.rank:
      return progress.kyu <= Number(row.val);
    case longTasks.inviting:
    case longTasks.rightAnswers:
    case longTasks.sharedDays:
      return taskSum(longTask, progress.taskInfo) >= Number(row.val);
    case longTasks.profile:
      return isProfileStepDone(row.id, progress.profile);
    default:
      return false;
  }
}

/** A count above the target doesn't pay: the server stops counting there. */
export function isActivityClaimable(id: number, activityInfo: ExtraData['activityInfo']): boolean {
  const activity = task.activity_day.find((row) => row.id === id);
  return !!activity?.online && activityInfo[id] === activity.max;
}

/** How many rewards wait on each tab of the task page. */
export function countClaimable(progress: TaskProgress, activityInfo: ExtraData['activityInfo']) {
  return {
    activity: task.activity_day.filter(({ id }) => isActivityClaimable(id, activityInfo)).length,
    task: task.task_idx.filter((row) => isTaskClaimable(row, progress)).length,
  };
}

/** The state after a claimed reward: the next row, with the sum kept. */
export function climbLadder(state: TaskState): TaskState {
  return Array.isArray(state) ? [state[0] + 1, state[1]] : state + 1;
}

/** Counts towards an activity, never past its target and never once its reward has been claimed. */
export function countActivity(
  activityInfo: ExtraData['activityInfo'],
  id: number,
  times = 1,
): ExtraData['activityInfo'] {
  const activity = task.activity_day.find((row) => row.id === id);
  const count = activityInfo[id];
  if (!activity || count === undefined) return activityInfo;
  return { ...activityInfo, [id]: Math.min(count + times, activity.max) };
}

/** Coins for the next use of an action: nothing while free uses are left, or for actions that have no limit. */
export function costOfAction(id: number, costs: ActionCost[], limits: number[]): number {
  const price = costs[id - 1]?.vip_consume_icon ?? 0;
  const freeUses = limits[id - 1];
  return price > 0 && freeUses !== undefined && freeUses <= 0 ? price : 0;
}

/** The free uses of an action that are left; they are never refilled. */
export const freeUsesLeft = ({ id, free_num }: ActionCost, limits: readonly number[]) => limits[id - 1] ?? free_num;

/** The lesson from which the daily practice is open. */
export const taskLimit = 5;

/** Is the daily practice due? Times in seconds; a reward time of 0 means that there was none yet. */
export function isDayTaskDue(lesson: number, dayTaskTime: number, now: number): boolean {
  return lesson >= taskLimit && isOtherDay(dayTaskTime, now);
}

/** The number on the home screen: one for each thing that waits there. */
export function homeBadge(waiting: {
  /** seconds until the study gift, -1 without a timer */
  giftLeftTime: number;
  dayTaskDue: boolean;
  isSign: boolean;
  unreadEmail: number;
}): number {
  const { giftLeftTime, dayTaskDue, isSign, unreadEmail } = waiting;
  return [giftLeftTime <= 0, dayTaskDue, !isSign, unreadEmail > 0].filter(Boolean).length;
}
