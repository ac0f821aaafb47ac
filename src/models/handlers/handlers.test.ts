import { expect, onTestFinished, test, vi } from 'vitest';
import { conn, type LongConnectionTs } from '@/api/conn';
import { fakeHttp, seconds } from '@/api/wire.fixture';
import { myBase64Encode } from '@/cipher';
import {
  ChallengeAgreeNotify,
  ChallengeAgreeReq,
  ChallengeNotify,
  ChallengeReq,
  EnterRoomReq,
  LoginAck,
  LoginReq,
  PlayerInfo,
  ServerNotify,
  UpdateUserInfoNotify,
  UserInfo,
  WQEnterRoomAck,
  WQRoundBeginNotify,
} from '@/protocol';
import { getRouter, injectRouter } from '@/store';
import { updateNoPersistUserModelState } from '@/store/features/userModelState';
import { Appcfg } from '@/utils/appcfg';
import { setClock } from '@/utils/clock';
import eventBus, { type EventName } from '@/utils/event';
import { addRefuseLock, startBattle } from '../challenges';
import type { ChallengeOptions } from '../dialogs';
import { learner, refusal } from '../learner.fixture';
import { getServerTime } from '../session';
import { dispatch, getState } from '../state';
import { beginWait } from '../waiting';
import { subscribeHandlers } from '.';
import { claimRoom, roomListens } from './roomEntry';

type Options = Parameters<typeof learner>[0];

function atHome(options?: Options) {
  const home = learner(options);
  onTestFinished(subscribeHandlers());
  return home;
}

function listen(name: EventName) {
  const heard = vi.fn();
  onTestFinished(eventBus.on(name, heard));
  return heard;
}

const _cfg = 'freetime=60|postype=1|sec=30|boardsize=13|wintype=2|handicap=0|chicount=5|game=weiqi';
const challenge = new ChallengeNotify(false, { _from_uid: 8, _to_uid: 7, _reason: '来', _cfg });

test.each<[string, Options, (() => unknown) | undefined]>([
  ['a beginner', { study: { index: 4 } }, undefined],
  ['a matching screen', {}, () => onTestFinished(addRefuseLock())],
  ['an edition without games', {}, () => (Appcfg.hideVs = 1)],
])('%s never sees a challenge', (_, options, prepare) => {
  const showChallenge = vi.fn();
  const { socket, sent } = atHome({ ...options, dialogs: { showChallenge } });
  prepare?.();
  socket.receive(challenge);
  expect(showChallenge).not.toHaveBeenCalled();
  expect(sent(ChallengeAgreeReq)).toMatchObject([
    { _from_uid: 8, _to_uid: 7, _is_agree: false, _reason: '小明拒绝了你,不好意思,下次在约!' },
  ]);
});

test('a challenge is accepted as it is, or answered with other settings', async () => {
  const showChallenge = vi.fn<(options: ChallengeOptions) => void>();
  // In the first lesson with games.
  const { socket, sent, answer, shown } = atHome({ study: { index: 5 }, dialogs: { showChallenge } });
  socket.receive(challenge);
  const { ctg, callback } = showChallenge.mock.lastCall![0];
  expect(ctg).toMatchObject({ postype: '0', boardsize: '13' });
  const asSeenHere = 'freetime=60|postype=0|sec=30|boardsize=13|wintype=2|handicap=0|chicount=5';
  callback(asSeenHere, 2);
  expect(sent(ChallengeAgreeReq)).toMatchObject([{ _is_agree: true }]);
  expect(sent(ChallengeReq)).toEqual([]);

  callback(asSeenHere.replace('13', '9'), 2);
  expect(sent(ChallengeAgreeReq)).toHaveLength(1);
  expect(sent(ChallengeReq)).toMatchObject([
    { _from_uid: 7, _to_uid: 8, _cfg: `${asSeenHere.replace('13', '9')}|game=weiqi`, _reason: '[小明]修改了配置!' },
  ]);
  answer(ChallengeReq);
  expect(shown.at(-1)).toBe('toast 修改成功,等待对方同意...');

  fakeHttp({ serverid: '' });
  callback(asSeenHere.replace('13', '9'), 2);
  answer(ChallengeReq, refusal(12, 'weiqi@s#gs://3'));
  await seconds(0);
  expect(sent(EnterRoomReq)).toMatchObject([{ _user: { _serverid: 'weiqi@s#gs://3' } }]);
});

test('of the challenges between two children only the latest waits', () => {
  const [withdrawn, shown]: number[][] = [[], []];
  const showChallenge = () => {
    const place = shown.push(0);
    return () => void withdrawn.push(place);
  };
  const { socket, sent, answer } = atHome({ dialogs: { showChallenge } });
  const from = (_from_uid: number) => socket.receive(new ChallengeNotify(false, { ...challenge, _from_uid }));
  from(8);
  from(9);
  expect(withdrawn).toEqual([]);
  from(8);
  expect(withdrawn).toEqual([1]);
  // The own challenge, sent at the same time, takes the place of that child's.
  void startBattle(9, _cfg);
  answer(ChallengeReq);
  expect(withdrawn).toEqual([1, 2]);
  expect(sent(ChallengeAgreeReq)).toEqual([]);
});

test('nobody who is logged out answers a challenge', () => {
  const showChallenge = vi.fn<(options: ChallengeOptions) => void>();
  const { socket, sent } = atHome({ dialogs: { showChallenge } });
  socket.receive(challenge);
  dispatch(updateNoPersistUserModelState({ _local_time: 0 }));
  showChallenge.mock.lastCall![0].callback('', 0);
  expect(sent(ChallengeAgreeReq)).toEqual([]);
});

test('an agreed game is entered, a refusal read', () => {
  const { socket, sent, shown } = atHome();
  socket.receive(new ChallengeAgreeNotify(false, { _is_agree: true, _reason: 'weiqi@s#gs://3' }));
  expect(sent(EnterRoomReq)).toMatchObject([{ _user: { _serverid: 'weiqi@s#gs://3' } }]);
  socket.receive(new ChallengeAgreeNotify(false, { _is_agree: false }));
  expect(shown).toEqual(['toast 不好意思,下次再约!']);
});

test.each([
  ['the own game', { _players: [new PlayerInfo({ _user: new UserInfo({ _id: 7 }) })] }, 0],
  ['a watched game', {}, 1],
  ['a replay', { isReply: true }, 1],
])('%s ends the wait, closes what lies over the screen, and only then opens', async (_, room, told) => {
  const steps: string[] = [];
  const former = getRouter();
  injectRouter({ push: () => steps.push('room opens'), replace() {}, back() {} });
  onTestFinished(() => void injectRouter(former!));
  atHome({ dialogs: { closeAll: () => steps.push(`${locks()} waits, boxes close`) } });
  const locks = () => getState().userPersistModelState.isRefuseLockCount;
  const leave = vi.fn(() => Promise.resolve(true));
  beginWait({ enter: () => Promise.resolve({ errcode: 0 }), leave, onEntered() {}, onFailed() {} });
  await seconds(0);
  expect(locks()).toBe(1);

  const ack = new WQEnterRoomAck(false, { _extra: '{"room_url":"a"}' });
  void eventBus.emit(WQEnterRoomAck.packetType, Object.assign(ack, room));
  roomListens(() => {})();
  expect([steps, leave.mock.calls.length]).toEqual([['0 waits, boxes close', 'room opens'], told]);
});

test('a live room takes the place of the live room on top, and of no other screen', () => {
  const steps: string[] = [];
  let top = '/pages/home/home';
  const former = getRouter();
  injectRouter({
    push: (target) => steps.push((top = (target as { pathname: string }).pathname)),
    replace() {},
    back: () => steps.push('back'),
  });
  onTestFinished(() => void injectRouter(former!));
  const { socket } = atHome({ dialogs: { screenOnTop: () => top } });
  const path = (room: string) => `/pages/practise/newGoRoom/${myBase64Encode(room)}`;
  const enter = (fields: Partial<WQEnterRoomAck>) => {
    socket.receive(new WQEnterRoomAck(false, fields));
    roomListens(() => {})();
  };

  enter({ _extra: '{"room_url":"a"}' });
  enter({ _extra: '{"room_url":"a"}' });
  top = '/pages/setting/index';
  enter({ _extra: '{"room_url":"a"}' });
  const _players = ['', 'b'].map((_serverid) => new PlayerInfo({ _user: new UserInfo({ _serverid }) }));
  enter({ _players });
  enter({ _extra: '{' });
  expect(steps).toEqual([path('a'), 'back', path('a'), path('a'), 'back', path('b')]);
});

test('what follows a room waits until its screen listens, and an older live room is closed first', () => {
  const former = getRouter();
  injectRouter({ push() {}, replace() {}, back() {} });
  onTestFinished(() => void injectRouter(former!));
  const { socket } = atHome();
  const [begun, closeOlder] = [listen(WQRoundBeginNotify.packetType), vi.fn()];
  roomListens(closeOlder);
  socket.receive(new WQEnterRoomAck(false, { _extra: '{"room_url":"a"}' }), new WQRoundBeginNotify(false));
  expect([closeOlder.mock.calls.length, begun.mock.calls.length]).toEqual([1, 0]);
  onTestFinished(roomListens(() => {}));
  expect(begun).toHaveBeenCalledOnce();
});

test('a claimed room goes to its claimant and opens nothing, until the claim ends', () => {
  const [former, push, take] = [getRouter(), vi.fn(), vi.fn()];
  injectRouter({ push, replace() {}, back() {} });
  onTestFinished(() => void injectRouter(former!));
  const { socket } = atHome();
  const enter = (room_url: string, globalid = '') => {
    socket.receive(new WQEnterRoomAck(false, { _extra: JSON.stringify({ room_url, globalid }) }));
    roomListens(() => {})();
    return [take.mock.calls.length, push.mock.calls.length];
  };
  const removers = [claimRoom({ serverId: 'a?pwd=1' }, take), claimRoom({ globalId: 'g' }, take)];
  expect([enter('a'), enter('b', 'g'), enter('c')].join(' ')).toBe('1,0 2,0 2,1');
  removers.forEach((remove) => remove());
  expect(enter('a', 'g')).toEqual([2, 2]);
});

test('class events reach their screens, other names and broken texts do not', () => {
  const { socket } = atHome({ ack: { _class_id: [5] } });
  const [created, forged] = [listen('cls/create'), listen('event_show_sign_page')];
  const tell = (notice: object) => socket.receive(new ServerNotify(false, { jv: JSON.stringify(notice) }));
  tell({ type: 'cls/create', clsid: 9, jv: { cid: 9 } });
  tell({ type: 'event_show_sign_page' });
  socket.receive(new ServerNotify(false, { jv: '{"type":' }));
  expect([created.mock.calls.length, forged.mock.calls.length]).toEqual([1, 0]);
  expect(getState().loginAck._class_id).toEqual([5, 9]);

  tell({ type: 'cls/user/del', clsid: 5, jv: { uid: 8 } });
  tell({ type: 'cls/user/del', clsid: 5, jv: { uid: 7 } });
  expect(getState().loginAck._class_id).toEqual([9]);
  expect(getState().userNoPersistModelState.activeClsId).toBe(9);
  tell({ type: 'cls/del', clsid: 9 });
  expect(getState().userNoPersistModelState.activeClsId).toBe(0);
});

test('changes of the own record: only what is told changes', () => {
  const showCoins = vi.fn();
  const { socket } = atHome({ user: { _coin: 5, _win: 3 }, dialogs: { showCoins } });
  const changed = listen('limits.change');
  const tell = (info: object) => socket.receive(new UpdateUserInfoNotify(false, { info: JSON.stringify(info) }));
  tell({ win: 0, nick: '大明', limits: { 2: 0 }, activityInfo: { 7: 1 }, taskInfo: { 5: [0, 100] }, newEmail: 2 });
  tell({ newEmail: 1 });
  expect(getState().loginAck).toMatchObject({ _user_info: { _win: 0, _coin: 5, _nickname: '大明' }, mask: 8 });
  expect(getState().extraInfo).toMatchObject({
    limits: [10, 0, 3, 2],
    activityInfo: { 6: 0, 7: 1 },
    taskInfo: { 1: 4, 5: [0, 100] },
    unreadEmail: 3,
  });
  expect(getState().userPersistModelState.taskBadgeNum).toEqual({ activity: 1, task: 1 });
  expect(changed).toHaveBeenCalledWith({ 2: 0 });

  tell({ coin: 0 });
  expect(showCoins).not.toHaveBeenCalled();
  tell({ coin: 10, addCoin: 10, addCoinType: 'live' });
  expect(showCoins.mock.calls).toEqual([[{ txt: '收到老师奖励围棋币10个', day_coin: 10, silence: true }]]);
  expect(getState().loginAck._user_info._coin).toBe(10);
});

test.each([
  ['has slept', 8 * 3600],
  ['has a new date', 0],
])('a tablet that %s asks for the time once', async (_, passed) => {
  const { answer, sent } = atHome();
  const start = getServerTime();
  setClock(start);
  onTestFinished(() => setClock());
  vi.setSystemTime(Date.now() + 8 * 3_600_000);
  await seconds(2);
  answer(LoginReq, (pid) => new LoginAck(pid, { _servertime: start + passed + 2 }));
  await seconds(2);
  expect([getServerTime() - start, sent(LoginReq).length]).toEqual([passed + 4, 1]);
});

test('where nobody tells the time after a sleep, the connection begins anew', async () => {
  atHome();
  setClock(getServerTime());
  onTestFinished(() => setClock());
  vi.setSystemTime(Date.now() + 8 * 3_600_000);
  await seconds(4.5);
  expect(conn.isConnected()).toBe(false);
});

test('a player hears once that the connection is lost', () => {
  const { socket } = atHome({ user: { _serverid: 'weiqi@s#gs://3' } });
  const offline = listen('duiyi.offline');
  socket.onerror!({} as never);
  void eventBus.emit('longconn.status', { isConnected: () => false } as LongConnectionTs);
  expect(offline).toHaveBeenCalledTimes(1);
});
