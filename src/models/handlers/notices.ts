import type { ServerNotify, UpdateUserInfoNotify, UserInfo } from '@/protocol';
import { updateExtraInfo } from '@/store/features/extraInfo';
import { updateUserInfo } from '@/store/features/loginAck';
import eventBus from '@/utils/event';
import type { ClassNotice, UserNews } from '@/wire';
import { event_activity_info, event_task_info } from '../badges';
import { preServerNotify } from '../classNotices';
import { dialogs } from '../dialogs';
import { addNewEmail, updateUserNickName, updateUserPhoto } from '../ownRecord';
import { dispatch, getState } from '../state';
import { badgeActivity, badgeTask } from '../tasks';

/** A notice's record; one that can't be read is logged and dropped. */
export function readNotice<T extends object>(text: string): T | undefined {
  try {
    const notice = JSON.parse(text);
    if (notice && typeof notice === 'object') return notice;
  } catch {
    // Reported below.
  }
  console.warn('an unreadable notice', text);
  return undefined;
}

/** Class events go to whoever listens. Other names never do: they belong to the app itself. */
export function onServerNotify({ jv }: ServerNotify): void {
  const notice = readNotice<ClassNotice>(jv);
  if (!notice || !String(notice.type).startsWith('cls/')) return;
  preServerNotify(notice);
  void eventBus.emit(notice.type, notice);
}

const ownFields = { win: '_win', fail: '_fail', coin: '_coin', exp: '_exp' } as const;

export function onUserUpdate({ info }: UpdateUserInfoNotify): void {
  const change = info ? readNotice<UserNews>(info) : undefined;
  if (!change) return;
  const { photo, nick, taskInfo, activityInfo, updateTaskId, limits, novicewar, newEmail } = change;
  updateOwnRecord(change);
  if (change.coin !== undefined) showReward(change);
  if (photo !== undefined) updateUserPhoto(photo, true);
  if (nick !== undefined) updateUserNickName(nick);
  if (taskInfo) {
    dispatch(updateExtraInfo({ taskInfo: { ...extraInfo().taskInfo, ...taskInfo } }));
    void eventBus.emit(event_task_info, taskInfo);
    badgeTask(Number(Object.keys(taskInfo)[0]));
  }
  if (activityInfo) {
    dispatch(updateExtraInfo({ activityInfo: { ...extraInfo().activityInfo, ...activityInfo } }));
    void eventBus.emit(event_activity_info, activityInfo);
    badgeActivity(Number(Object.keys(activityInfo)[0]));
  }
  if (updateTaskId) badgeTask(updateTaskId);
  if (limits) {
    dispatch(updateExtraInfo({ limits: extraInfo().limits.map((left, i) => limits[i + 1] ?? left) }));
    void eventBus.emit('limits.change', limits);
  }
  if (novicewar) {
    dispatch(updateExtraInfo({ novicewar }));
    void eventBus.emit('novicewar.change', novicewar);
  }
  if (newEmail) addNewEmail(newEmail);
}

const extraInfo = () => getState().extraInfo;

function updateOwnRecord(change: UserNews): void {
  const fields: Partial<UserInfo> = {};
  for (const [name, field] of Object.entries(ownFields)) {
    const value = change[name as keyof typeof ownFields];
    if (value !== undefined) fields[field] = value;
  }
  if (Object.keys(fields).length) dispatch(updateUserInfo(fields));
}

/** Coins from a teacher or a race are celebrated; in a live lesson without a sound. */
function showReward({ addCoinType, addCoin = 0 }: UserNews): void {
  if (addCoinType === 'live') {
    dialogs.showCoins({ txt: `收到老师奖励围棋币${addCoin}个`, day_coin: addCoin, silence: true });
  } else if (addCoinType === 'race') {
    dialogs.showCoins({ txt: `收到比赛奖励围棋币${addCoin}个`, day_coin: addCoin });
  }
}
