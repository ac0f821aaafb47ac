import { z } from 'zod';
import { user_mask } from '@/protocol';
import {
  climbLadder,
  currentRow,
  isActivityClaimable,
  isTaskClaimable,
  kyuOfLesson,
  type Profile,
  task,
  type TaskState,
} from '@/school';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import { hasFlag } from '../accounts/userRecords';
import { whole } from '../core/calls';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import type { Learners } from './learners';

const claim = z.object({ type: z.enum(['task', 'activity']), id: whole });

/** Pays the coins of finished tasks and activities, by the server's own counts. */
export function rewards(school: School, accounts: Accounts, learners: Learners) {
  school.api('user/receive/reward', { body: claim, once: 'daily' }, ({ uid, body: { type, id } }) => {
    return { errcode: 0, data: type === 'task' ? claimTask(uid, id) : claimActivity(uid, id) };
  });

  function claimTask(uid: number, id: number): { coin: number; newValue: TaskState } {
    const { taskInfo } = learners.get(uid).extra;
    const longTask = task.task_idx.find((row) => row.id === id);
    const progress = { taskInfo, kyu: kyuOfLesson(learners.study(uid).index), profile: profileOf(uid) };
    if (!longTask || !isTaskClaimable(longTask, progress)) throw notYet();

    const { reward } = currentRow(longTask, taskInfo)!;
    const newValue = climbLadder(taskInfo[id]);
    learners.change(uid, { taskInfo: { ...taskInfo, [id]: newValue } }, { quietly: true });
    tellUser(school, uid, { coin: accounts.pay(uid, reward) });
    return { coin: reward, newValue };
  }

  function claimActivity(uid: number, id: number): { coin: number } {
    const { [id]: count, ...activityInfo } = learners.get(uid).extra.activityInfo;
    if (!isActivityClaimable(id, { [id]: count })) throw notYet();

    const { reward } = task.activity_day.find((row) => row.id === id)!;
    learners.change(uid, { activityInfo });
    tellUser(school, uid, { coin: accounts.pay(uid, reward) });
    return { coin: reward };
  }

  function profileOf(uid: number): Profile {
    const account = accounts.get(uid)!;
    return {
      accountBound: hasFlag(account, user_mask.account_binded),
      nicknameSet: hasFlag(account, user_mask.nick_setted),
      phoneBound: account.phone !== '',
      photoSet: hasFlag(account, user_mask.photo_setted),
    };
  }
}

const notYet = () => refused('奖励还不能领取');
