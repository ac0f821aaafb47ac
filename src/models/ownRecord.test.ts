import { afterEach, expect, test, vi } from 'vitest';
import { modifyUserNickName } from '@/api/users';
import { fakeHttp, seconds } from '@/api/wire.fixture';
import { decodePayload } from '@/cipher';
import { playAs } from '@/platform/play';
import { soundPlayer } from '@/platform/soundPlayer';
import { StudyInfoGiftAck, StudyInfoGiftPush, StudyInfoSaveNotify } from '@/protocol';
import { task } from '@/school';
import { updatePersistUserModelState } from '@/store/features/userModelState';
import { Appcfg } from '@/utils/appcfg';
import { event_gift_value_change, getGiftLeftTime, incGiftVal, setPetSelectIds, updateGiftView } from './gifts';
import { getQiPanInfo, getQiPanInfoV1, hasOwnQiPan } from './boardSkin';
import { event_home_badge } from './badges';
import { getHomeBadge } from './homeBadge';
import { learner } from './learner.fixture';
import { followTime } from './learnerData';
import { resetLogin } from './logout';
import {
  addNewEmail,
  dispatchUserInfo,
  getCostCoinById,
  getOutsideKind,
  isAnonymous,
  isLowRAMDevice,
  noteUnboundPhone,
  selectIsTeenMode,
  setTeenMode,
  unbindAccount,
  updateUserNickName,
} from './ownRecord';
import { holdMusic, playAudio, playCapture, setMusicOn, startMusic, stopMusic } from './sounds';
import { dispatch, getState } from './state';
import { jumpToNext } from './study';
import { getSignInfo, isReceiveTask, setActivityInfo, setSign, setTaskBadgeNum, taskBadges } from './tasks';
import eventBus from '@/utils/event';
import { coverChange } from '@/utils/feedback';

afterEach(() => {
  playAs('');
  stopMusic();
  dispatch(updatePersistUserModelState({ lowDeviceSwtich: false, isSoundOn: true, isMusicOn: false }));
});

test('gift pieces: counted once, up to the whole', () => {
  const { sent } = learner({ extra: { petInfo: { 100: 3 } } });
  const changed = vi.fn();
  const stop = eventBus.on(event_gift_value_change, changed);
  updateGiftView(new StudyInfoGiftAck(0, { _giftid: 100, _count: 5 }));
  updateGiftView(new StudyInfoGiftPush(0, { _giftid: 100, _count: 5, _type: 2 }));
  stop();
  expect(changed.mock.calls).toEqual([[{ id: 100, new_val: 6, old: 3, total: 6 }]]);
  expect(getState().extraInfo).toMatchObject({ petInfo: { 100: 6 }, dayTaskTime: Date.now() / 1000 });
  expect(incGiftVal(100, NaN)).toBeUndefined();
  expect(sent(StudyInfoSaveNotify)).toEqual([]);

  setPetSelectIds([100, -1, -1, -1]);
  setPetSelectIds([100, -1, -1, -1]);
  const [saved, ...more] = sent(StudyInfoSaveNotify);
  expect(decodePayload(saved.jstr)).toEqual({ petInfo: { 100: 6 }, selectIds: [100, -1, -1, -1] });
  expect([saved.get_pid(), more]).toEqual([0, []]);
});

test('every skin has all its pictures, its own or borrowed ones', () => {
  learner({ extra: { qpv: (3 << 24) | 0b101 } });
  expect(getQiPanInfoV1().title).toBe('哑光');
  expect([0, 1, 2, 3].filter((idx) => hasOwnQiPan(idx)(getState()))).toEqual([0, 1, 3]);
  for (let idx = 0; idx < 8; idx++) {
    expect(Object.values(getQiPanInfo(idx)(getState())).filter((value) => value === undefined)).toEqual([]);
  }
  expect(getQiPanInfoV1(9).idx).toBe(0);
});

test('what waits on the home screen', () => {
  learner({ extra: { unreadEmail: 3 } });
  expect(getHomeBadge()).toBe(4);
  addNewEmail(-5);
  expect([getState().extraInfo.unreadEmail, getHomeBadge()]).toEqual([0, 3]);

  learnerWaits(100);
  expect([getGiftLeftTime(), getHomeBadge()]).toEqual([100, 2]);

  // The page stays open until the gift is ready.
  const tell = vi.fn();
  const stop = eventBus.on(event_home_badge, tell);
  followTime();
  tell.mockClear();
  for (const waited of [99, 1, 1]) {
    vi.advanceTimersByTime(1000 * waited);
    followTime();
  }
  expect([getHomeBadge(), tell.mock.calls.length]).toEqual([3, 1]);
  stop();
});

function learnerWaits(left: number) {
  const nextGiftTime = Date.now() / 1000 + left;
  dispatch({ type: 'extraInfo/updateExtraInfo', payload: { nextGiftTime } });
}

test('badges and claims', async () => {
  learner({ extra: { activityInfo: { 1: 1, 10: 1 }, taskInfo: { 2: [3, 10] } } });
  const row = { ...task.task_idx[1] };
  expect([isReceiveTask(row), (row as { sum?: number }).sum]).toEqual([true, 10]);
  taskBadges();
  const badges = () => getState().userPersistModelState.taskBadgeNum;
  expect(badges()).toEqual({ activity: 1, task: 1 });
  setTaskBadgeNum(-2, 'task');
  expect(badges()).toEqual({ activity: 1, task: 0 });

  const paid = vi.fn();
  setActivityInfo(10, 2, 'activity', paid);
  fakeHttp(500);
  setActivityInfo(1, 1, 'activity', paid);
  await seconds(1);
  fakeHttp({ errcode: 0, data: { coin: 1 } });
  setActivityInfo(1, 1, 'activity', paid);
  await seconds(0);
  expect(paid.mock.calls).toEqual([[false], [false, undefined], [true, { coin: 1 }]]);
  expect(getState().extraInfo.activityInfo).toEqual({ 10: 1 });
});

test('coins for an action: nothing while it is free, then by the configured list', () => {
  learner({ extra: { limits: [10, 3, 0, 2] } });
  const costs = () => [2, 3, 5].map((id) => getCostCoinById(id)(getState()));
  expect(costs()).toEqual([0, 100, 0]);
  Object.assign(Appcfg, { task_cost_coin: task.cost_coin.map((row) => ({ ...row, vip_consume_icon: 7 })) });
  expect(costs()).toEqual([0, 7, 0]);
});

test('a phone and an outside account are told apart, and either keeps an account from being anonymous', () => {
  learner({ user: { _username: 'qtxyi:13800000000', _location: 'apple_x' }, ack: { mask: 1 << 5 } });
  const bound = () => [getOutsideKind(getState()), isAnonymous()];
  expect(bound()).toEqual(['apple', false]);
  unbindAccount();
  expect(bound()).toEqual(['', false]);
  noteUnboundPhone();
  expect(bound()).toEqual(['', true]);
  resetLogin();
  expect(isAnonymous()).toBe(false);
});

test('what one child has changed is nothing to the next one on the device', async () => {
  const { answer } = learner({ study: { progress: 1 } });
  fakeHttp({ errcode: 0 });
  const renamed = coverChange(modifyUserNickName('哥哥'), () => updateUserNickName('哥哥'));
  jumpToNext();
  dispatchUserInfo('_id', 8);
  answer(StudyInfoSaveNotify);
  expect(await renamed).toBeUndefined();
  expect(getState()).toMatchObject({ loginAck: { _user_info: { _nickname: '小明' } }, studyInfo: { index: 12 } });
});

test('values of the own record', () => {
  learner({ user: { _coin: 5 }, ack: { mask: 4 } });
  dispatchUserInfo('_coin', null);
  expect(getState().loginAck._user_info._coin).toBe(5);
  dispatchUserInfo('_coin', 0);
  expect(getState().loginAck._user_info._coin).toBe(0);
  setTeenMode(true, 60);
  expect([selectIsTeenMode(getState()), getState().loginAck.mask]).toEqual([true, 260]);
  setTeenMode(false, 60);
  expect(getState().loginAck).toMatchObject({ mask: 4, day_usesec: 60 });
});

test.each([
  ['android,memory=1', false, true],
  ['android,memory=3', false, false],
  ['android,memory=3', true, true],
  ['ios,memory=1', true, false],
])('%s with the switch at %s is a low device: %s', async (device, lowDeviceSwtich, isLow) => {
  learner();
  playAs(device);
  const { injectAndroidDeviceInfo } = await import('@/platform/native');
  await injectAndroidDeviceInfo();
  dispatch(updatePersistUserModelState({ lowDeviceSwtich }));
  expect(isLowRAMDevice()).toBe(isLow);
});

test('sounds and music have switches of their own', async () => {
  learner();
  const stopped = vi.fn();
  const play = vi.spyOn(soundPlayer, 'play').mockReturnValue({ position: () => 0, stop: stopped });
  for (let i = 0; i < 20; i++) playCapture();
  const played = play.mock.calls.map(([source]) => source);
  expect(played.filter((source, i) => source === played[i + 1])).toEqual([]);

  play.mockClear();
  dispatch(updatePersistUserModelState({ isSoundOn: false }));
  playAudio('x_click.mp3');
  startMusic();
  expect(play).not.toHaveBeenCalled();
  expect(await setMusicOn(true)).toEqual({ errcode: 0, errmsg: '' });
  startMusic();
  expect([play.mock.calls.length, stopped.mock.calls.length]).toEqual([2, 1]);

  const [first, second] = [holdMusic(), holdMusic()];
  startMusic();
  first();
  first();
  expect(play).toHaveBeenCalledTimes(2);
  second(false);
  expect(play).toHaveBeenCalledTimes(2);
  holdMusic()();
  expect(play).toHaveBeenCalledTimes(3);
});

test('a run of sign-ins goes on, and ends, in an app that stays open', () => {
  learner();
  const daysLater = (days: number) => {
    vi.setSystemTime(Date.now() + days * 86_400_000);
    return getSignInfo(getState());
  };
  expect([setSign(), daysLater(0), daysLater(1)]).toEqual([1, { isSign: true, count: 1 }, { isSign: false, count: 1 }]);
  expect([setSign(), daysLater(0), daysLater(2)]).toEqual([2, { isSign: true, count: 2 }, { isSign: false, count: 0 }]);
  expect([setSign(), daysLater(0)]).toEqual([1, { isSign: true, count: 1 }]);
});
