import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { conn } from '@/api/conn';
import { fakeScreen, fakeSockets, type FakeSocket, seconds } from '@/api/wire.fixture';
import { initChannel } from '@/platform/config';
import { deviceInfo } from '@/platform/deviceInfo';
import { deviceStore } from '@/platform/deviceStore';
import { playAs } from '@/platform/play';
import {
  CommonAck,
  EnterRoomReq,
  ErrorCode,
  LoginAck,
  LoginReq,
  StudyInfoAck,
  StudyInfoReq,
  StudyInfoSaveNotify,
  user_mask,
  UserInfo,
} from '@/protocol';
import { initialChessHouse } from '@/store/features/chessHouse';
import { updateNoPersistUserModelState } from '@/store/features/userModelState';
import { Appcfg, setAppcfg } from '@/utils/appcfg';
import eventBus from '@/utils/event';
import { type BoxOptions, setFeedbackHost } from '@/utils/feedback';
import { parseMyParams, RouteParamsGone, toMyHref } from '@/utils/routeParams';
import { comeIn, login, phoneLogin } from './login';
import { resetLogin } from './logout';
import { noteUnboundPhone } from './ownRecord';
import { keepStage } from './reachedStages';
import { getOnlySids, getSid, getServerTime, getWayIn, isLoggedIn, noteOnlyKey, setSid, takeOnlyKey } from './session';
import { dispatch, getState } from './state';
import { getStudyInfo } from './study';

let socket: FakeSocket;
let shown: string[];

const noon = new Date(2024, 4, 15, 12).getTime() / 1000;

beforeEach(async () => {
  // The device is a year behind.
  vi.useFakeTimers({ now: new Date(2023, 4, 15, 12) });
  for (const output of ['log', 'warn'] as const) vi.spyOn(console, output).mockImplementation(() => {});
  initChannel('08W000');
  setAppcfg({});
  await Promise.all([setSid(''), ...['reachedStages7', 'leftTickets', 'onlyKeys'].map(deviceStore.removeItem)]);
  shown = fakeScreen();
  const sockets = fakeSockets();
  conn.start();
  [socket] = sockets;
  socket.open();
});

afterEach(() => {
  resetLogin();
  conn.close();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const logins = () => socket.sent.filter((packet) => packet instanceof LoginReq);
const refuse = (error: number) => socket.receive(new CommonAck(logins().at(-1)!.get_pid(), { _error: error }));

async function welcome(study: Partial<StudyInfoAck> = {}, ack: Partial<LoginAck> = {}) {
  const user = { _sid: 'new', _user_info: new UserInfo({ _id: 7 }), _servertime: noon, ...ack };
  socket.receive(new LoginAck(logins().at(-1)!.get_pid(), user));
  await seconds(0);
  const request = socket.sent.findLast((packet) => packet instanceof StudyInfoReq)!;
  socket.receive(new StudyInfoAck(request.get_pid(), { index: 1, ...study }));
  await seconds(0.01);
}

test('who logs in, and what the server learns of the device', async () => {
  vi.spyOn(deviceInfo, 'deviceName', 'get').mockReturnValue('x|register=1');
  await login({ src: 'huawei', openid: 'a' }, vi.fn(), '');
  await login({ src: 'huawei' }, vi.fn(), 'old');
  await phoneLogin('qtxyi:13800000000', '1234', vi.fn(), '1');
  await phoneLogin('qtxyi:13800000000', '', vi.fn());
  const sent = logins();
  expect(sent).toMatchObject([
    { _sid: '', _accesstoken: '{"src":"huawei","openid":"a"}', _username: '' },
    { _sid: 'old', _accesstoken: '' },
    { _sid: '', _accesstoken: '', _username: 'qtxyi:13800000000' },
  ]);
  expect(sent[0]._client_info).toMatch(/^version=.*\|lua=50\|pushid=2\|devinfo=\{"getManufacturer":[^|]*\}$/);
  expect(sent[2]._client_info).toMatch(/^code=1234\|version=.*\|devinfo=[^|]*\|register=1$/);
  const device = JSON.parse(/devinfo=([^|]*)/.exec(sent[0]._client_info)![1]);
  expect(device.getDeviceName).toBe('x|register=1');
});

test('whoever hears of a login finds everything in place', async () => {
  const heard: unknown[] = [];
  const stop = eventBus.on('user.login', async () => {
    heard.push([getState().studyInfo.index, getState().extraInfo.code, await getSid()]);
  });
  const callback = vi.fn();
  await login(undefined, callback);
  Appcfg.payIndex = 6;
  await welcome({ extraJson: '{"code":"ABC"}' });
  stop();
  expect(heard).toEqual([[5, 'ABC', 'new']]);
  expect(callback.mock.calls).toEqual([[expect.any(LoginAck), 0]]);
  vi.setSystemTime(Date.now() + 3_600_000);
  await seconds(5);
  expect(getServerTime()).toBe(noon + 5);
});

test('a login first takes in what the child has done in another window', async () => {
  const results = { correct: 1, tmInfo: [1], lastIndx: 0 };
  const stored = { courseStatistics: JSON.stringify({ '3_1': results }) };
  await deviceStore.setItem('persist:userPersistModelState.7', JSON.stringify(stored));
  await login();
  await welcome();
  expect(getState().userPersistModelState.courseStatistics).toEqual({ '3_1': results });
});

test.each(['before the login has ended', 'after it'])(
  'who leaves the greeting %s is led into a running game, once',
  async (when) => {
    dispatch(updateNoPersistUserModelState({ homeLoaded: false }));
    const entries = () => socket.sent.filter((packet) => packet instanceof EnterRoomReq).length;
    const isEarly = when !== 'after it';
    await login();
    if (isEarly) comeIn();
    expect(entries()).toBe(0);
    await welcome({}, { _user_info: new UserInfo({ _id: 7, _serverid: 'weiqi@online1#gs://5' }) });
    expect(entries()).toBe(isEarly ? 1 : 0);
    for (const _ of ['home', 'and home again']) comeIn();
    expect(entries()).toBe(1);
  },
);

test('a device with little memory draws plainly from its first login on', async () => {
  playAs('android,memory=1');
  onTestFinished(() => playAs(''));
  await login();
  await welcome();
  expect(getState().userPersistModelState.lowDeviceSwtich).toBe(true);
});

test.each([
  ['another day', { index: 12, progress: 10000, unlockTime: new Date(2024, 4, 14, 23, 50).getTime() }, [12, 1, 0]],
  ['the same day', { index: 12, progress: 10000, unlockTime: new Date(2024, 4, 15, 0, 10).getTime() }, [12, 0, 1]],
  ['beyond the catalogue', { index: 300 }, [184, 2, 1]],
])('the position at login: %s', async (_, saved, [index, subIdx, progress]) => {
  await login();
  await welcome(saved);
  expect(getStudyInfo()).toMatchObject({ index, subIdx, progress });
});

test.each([
  [{ onlyCourse: 1 }, 15552000 + 1669605996, false],
  [{ onlyCourse: 1 }, 15552000 + 1669605997, true],
  [{ onlyCourse: 1, hideMode: 1 }, 0, true],
  [{ hideVs: 0 }, 2 ** 31, 0],
])('with %o and an account until %d games are hidden: %s', async (appcfg, _expire_time, hideVs) => {
  setAppcfg(appcfg);
  await login();
  await welcome({}, { _expire_time });
  expect(Appcfg.hideVs).toBe(hideVs);
});

test('automatic logins run one at a time, and a failed one comes again', async () => {
  await setSid('mine');
  const [first, second] = [vi.fn(), vi.fn()];
  await login(undefined, first);
  await login(undefined, second, 'other');
  expect(logins()).toHaveLength(1);
  refuse(ErrorCode.error_internerror);
  expect([first.mock.lastCall![1], second.mock.lastCall![1]]).toEqual([undefined, undefined]);
  expect(shown).toEqual(['toast 内部服务错误']);
  await seconds(6);
  expect(logins()).toMatchObject([{ _sid: 'mine' }, { _sid: 'mine' }]);
  await welcome();
  expect(first).toHaveBeenLastCalledWith(expect.any(LoginAck), 0);
});

test('a logout ends the retry of a login', async () => {
  await login(undefined, vi.fn(), 'mine');
  refuse(ErrorCode.error_internerror);
  resetLogin();
  await seconds(6);
  expect(logins()).toHaveLength(1);
});

test('a login of the user goes first; when it fails, the ticket counts again', async () => {
  const [automatic, byPhone] = [vi.fn(), vi.fn()];
  await login(undefined, automatic, 'mine');
  const passedOver = logins()[0].get_pid();
  await phoneLogin('qtxyi:13800000000', '1234', byPhone);
  socket.receive(new LoginAck(passedOver, { _sid: 'late' }));
  expect(automatic.mock.calls).toEqual([[expect.any(CommonAck), undefined]]);
  refuse(ErrorCode.error_user_notexist);
  expect(byPhone).toHaveBeenCalledWith(expect.any(CommonAck), false);
  expect(shown).toEqual([]);
  await seconds(0.1);
  expect(logins()).toMatchObject([{}, {}, { _sid: 'mine', _username: '' }]);
});

test('only the ticket that has expired is forgotten', async () => {
  await setSid('of another window');
  const callback = vi.fn();
  await login(undefined, callback, 'mine');
  refuse(ErrorCode.error_sid_expired);
  await seconds(0);
  expect(callback).toHaveBeenCalledWith(expect.any(CommonAck), true);
  expect(await getSid()).toBe('of another window');
  await login(undefined, callback);
  refuse(ErrorCode.error_sid_expired);
  await seconds(0);
  expect(await getSid()).toBe('');
});

test('a newer login, and a takeover, tell the one that ends', async () => {
  const [byApple, byPhone] = [vi.fn(), vi.fn()];
  await login({ src: 'apple' }, byApple, '');
  await phoneLogin('qtxyi:13800000000', '123456', byPhone);
  expect(byApple.mock.calls).toEqual([[expect.any(CommonAck), undefined]]);
  resetLogin(new CommonAck(0, { _error: ErrorCode.error_repeat_login }));
  expect(byPhone.mock.calls).toEqual([[expect.any(CommonAck), false]]);
});

test("what one child has finished never goes out under another's login", async () => {
  await keepStage(7, '3_1', JSON.stringify({ index: 3, subIdx: 1, progress: 0, unlockTime: 0 }));
  await login();
  socket.receive(new LoginAck(logins()[0].get_pid(), { _user_info: new UserInfo({ _id: 7 }) }));
  await seconds(0);
  await phoneLogin('qtxyi:13800000000', '123456', vi.fn());
  const request = socket.sent.find((packet) => packet instanceof StudyInfoReq)!;
  socket.receive(new StudyInfoAck(request.get_pid(), { index: 3 }));
  await seconds(3);
  expect(socket.sent.some((packet) => packet instanceof StudyInfoSaveNotify)).toBe(false);
});

test("the next learner finds neither the former one's class nor the arguments of earlier screens", async () => {
  await login();
  await welcome();
  dispatch(initialChessHouse({ ...getState().chessHouse, name: '甲班' }));
  const { params } = toMyHref('/pages/live/newLiveRoom', { ack: {} }, true);
  await phoneLogin('qtxyi:13800000000', '1234');
  await welcome({}, { _user_info: new UserInfo({ _id: 8 }) });
  expect(getState().chessHouse.name).toBe('');
  expect(() => parseMyParams(params)).toThrow(RouteParamsGone);
});

/** Has the learner answer each box as it comes; a missing answer is hardware back. */
function answering(...answers: (boolean | undefined)[]) {
  const asked: unknown[] = [];
  const box = ({ content, callback, onDismiss }: BoxOptions) => {
    const answer = answers[asked.length];
    asked.push(content);
    queueMicrotask(() => (answer === undefined ? onDismiss!() : callback!(answer)));
  };
  onTestFinished(setFeedbackHost({ toast() {}, box, showWaitLayer: () => () => true, removeWaitLayer() {} }));
  return asked;
}

const bound = 1 << user_mask.account_binded;
const takenOver = () => resetLogin(new CommonAck(0, { _error: ErrorCode.error_repeat_login }), false);

test('after a takeover the learner returns with the own ticket, whatever another window has stored', async () => {
  await login();
  await welcome({}, { _sid: 'mine' });
  await setSid('of another window');
  const asked = answering(true, true);
  takenOver();
  await seconds(0);
  expect([isLoggedIn(), logins().at(-1)!._sid]).toEqual([false, 'mine']);

  // A failure is no reason to try on unasked.
  refuse(ErrorCode.error_internerror);
  await seconds(0);
  expect(asked).toEqual(['帐号在其它设备登录', '帐号在其它设备登录']);
  await welcome({}, { _sid: 'mine' });
  expect([isLoggedIn(), getWayIn(getState())]).toEqual([true, undefined]);
});

test("a learner who returns too late takes no other window's ticket along", async () => {
  await login();
  await welcome({}, { _sid: 'mine' });
  await setSid('of another window');
  answering(true);
  takenOver();
  await seconds(0);
  refuse(ErrorCode.error_sid_expired);
  await seconds(0);
  expect(await getSid()).toBe('of another window');
});

test.each([
  ['cancelled after a takeover', false, takenOver, ['mine', 'mine']],
  ['dismissed after a takeover', undefined, takenOver, ['mine', 'mine']],
  ['cancelled after a takeover of a bound account', false, takenOver, ['', ''], bound],
  ["the same on a phone, which stays the learner's own", false, takenOver, ['mine', ''], bound, 'android'],
  ['confirmed after the ticket expired', true, () => resetLogin(new CommonAck(0, { _error: 10 })), ['', '']],
])('the login screen opens: %s', async (_, answer, end, sids, mask = 0, device = '') => {
  playAs(device);
  onTestFinished(() => playAs(''));
  await login();
  await welcome({}, { _sid: 'mine', mask });
  answering(answer);
  end();
  await seconds(0);
  const stored = [await getSid()];
  // As who plays on without saying who they are.
  await takeOnlyKey();
  stored.push(await getSid());
  expect([getWayIn(getState()), stored, logins().length]).toEqual(['/pages/account/Login', sids, 1]);
});

test.each([
  ['the one before, which has no other key', 0, 'first'],
  ['none, if the one before has another key too', bound, ''],
])('who loses a bound account before it was loaded, and says no name, goes on with %s', async (_, mask, sid) => {
  playAs('android');
  onTestFinished(() => playAs(''));
  answering(false, false);
  await login();
  await welcome({}, { _sid: 'first', mask });
  takenOver();
  await phoneLogin('qtxyi:13800000000', '1234');
  const ack = { _sid: 'second', _user_info: new UserInfo({ _id: 8 }), _servertime: noon, mask: bound };
  socket.receive(new LoginAck(logins().at(-1)!.get_pid(), ack));
  await seconds(0);
  takenOver();
  await seconds(0);
  await takeOnlyKey();
  expect(await getSid()).toBe(sid);
});

test('an account is noted as without another key before it loads, and only while it has none', async () => {
  await login();
  socket.receive(new LoginAck(logins()[0].get_pid(), { _sid: 'first', _user_info: new UserInfo({ _id: 7 }) }));
  await seconds(0);
  expect(await getOnlySids()).toEqual(['first']);
  await welcome();
  // Bound to an outside account, it comes back with a new ticket.
  await login({ src: 'apple', bindingSid: 'first' }, vi.fn(), '');
  await welcome({}, { _sid: 'second', mask: bound });
  expect(await getOnlySids()).toEqual([]);
  noteUnboundPhone();
  await seconds(0);
  expect(await getOnlySids()).toEqual(['second']);
  resetLogin();
  await seconds(0);
  // An answer that comes when the child has left is about nobody here.
  noteUnboundPhone();
  await seconds(0);
  expect(await getOnlySids()).toEqual([]);
});

test('of the accounts without another key the own one goes on, else the latest, also on a device that fails', async () => {
  await noteOnlyKey(7, 'first', false);
  vi.spyOn(deviceStore, 'getItem').mockRejectedValueOnce(new Error('key store'));
  await noteOnlyKey(8, 'second', false);
  expect(await getOnlySids()).toEqual(['first']);
  const full = vi.spyOn(deviceStore, 'setItem').mockRejectedValueOnce(new Error('full'));
  await noteOnlyKey(8, 'second', false);
  expect(await getOnlySids()).toEqual(['second', 'first']);
  full.mockRestore();
  for (const [stored, taken] of [
    ['first', 'first'],
    ['of a bound account', 'second'],
  ]) {
    await setSid(stored);
    await takeOnlyKey();
    expect(await getSid()).toBe(taken);
  }
  await noteOnlyKey(8, 'second', true);
  expect(await getOnlySids()).toEqual(['first']);
});

test('who is open without another key and asks anew gets the account that has waited longest, or stays', async () => {
  await login();
  await welcome({}, { _sid: 'own' });
  const failing = vi.spyOn(deviceStore, 'getItem').mockRejectedValue(new Error('key store'));
  await takeOnlyKey();
  failing.mockRestore();
  expect(await getSid()).toBe('own');
  await noteOnlyKey(8, 'older', false);
  await noteOnlyKey(7, 'own', false);
  // Two taps, and the first ends the login while the second still waits for the store.
  const second = takeOnlyKey();
  resetLogin(undefined, false);
  await second;
  expect(await getSid()).toBe('older');
});

test("a ticket that can't be read counts as none", async () => {
  vi.spyOn(deviceStore, 'getItem').mockRejectedValue(new Error('key store'));
  await login();
  expect(logins()).toMatchObject([{ _sid: '' }]);
});
