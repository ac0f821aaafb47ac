import { dialogs } from '@/models/dialogs';
import { dispatch, getState } from '@/models/state';
import { badgeTask, setActivityInfo, setTaskBadgeNum, setTaskInfo } from '@/models/user';
import type { TaskState } from '@/school';
import { updateExtraInfo } from '@/store/features/extraInfo';
import { showToast, showWaitLayer } from '@/utils/feedback';
import type { Goal } from './goals';

export function claim({ kind, id, count }: Goal) {
  const onAnswer: Parameters<typeof setTaskInfo>[1] = (isPaid, reward) => {
    const isWanted = endWait();
    if (!isPaid || !reward) return void (isWanted && showToast('领取失败'));
    setTaskBadgeNum(-1, kind);
    if (kind === 'task') climb(id, reward.newValue as TaskState);
    dialogs.showCoins({ day_coin: reward.coin });
  };
  const endWait = showWaitLayer('领取中...');
  if (kind === 'task') setTaskInfo(id, onAnswer);
  else setActivityInfo(id, count!.needed, 'activity', onAnswer);
}

function climb(id: number, newValue: TaskState) {
  dispatch(updateExtraInfo({ taskInfo: { ...getState().extraInfo.taskInfo, [id]: newValue } }));
  badgeTask(id);
}
