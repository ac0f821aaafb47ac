/** The two lists of the task page: what can be claimed comes first, what has been claimed last. */
import {
  currentRow,
  type ExtraData,
  isActivityClaimable,
  isTaskClaimable,
  task,
  type TaskProgress,
  taskSum,
} from '@/school';

/** A row of either list. */
export interface Goal {
  kind: 'activity' | 'task';
  id: number;
  title: string;
  desc: string;
  reward: number;
  /** how far it has come, where something is counted */
  count?: { done: number; needed: number };
  /** of a task: the step of its ladder, from 1 */
  step?: number;
  state: 'claimable' | 'open' | 'claimed';
  order: number;
}

const stateOrder = { claimable: -10000, open: 0, claimed: 10000 };
const sortKey = ({ order, state }: Goal) => order + stateOrder[state];
const sorted = (goals: Goal[]) => goals.sort((a, b) => sortKey(a) - sortKey(b));

export function listActivities(activityInfo: ExtraData['activityInfo']): Goal[] {
  const online = task.activity_day.filter((activity) => activity.online);
  return sorted(
    online.map(({ id, title, desc, reward, max, order }) => {
      const done = activityInfo[id] ?? undefined;
      const state = done === undefined ? 'claimed' : isActivityClaimable(id, activityInfo) ? 'claimable' : 'open';
      return { kind: 'activity', id, title, desc, reward, order, state, count: { done: done ?? max, needed: max } };
    }),
  );
}

/** A task whose ladder has been climbed to its end is listed no more. */
export function listTasks(progress: TaskProgress): Goal[] {
  return sorted(
    task.task_idx.flatMap((longTask): Goal[] => {
      const step = currentRow(longTask, progress.taskInfo);
      if (!longTask.online || !step) return [];
      const { id, name, order } = longTask;
      const counts = Array.isArray(progress.taskInfo[id]);
      return [
        {
          kind: 'task',
          id,
          title: name,
          desc: longTask.desc.replace(/%[ds]/, String(step.val)),
          reward: step.reward,
          count: counts ? { done: taskSum(longTask, progress.taskInfo), needed: Number(step.val) } : undefined,
          step: step.id,
          state: isTaskClaimable(longTask, progress) ? 'claimable' : 'open',
          order,
        },
      ];
    }),
  );
}
