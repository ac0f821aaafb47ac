import { expect, onTestFinished, test, vi } from 'vitest';
import { fakeHttp, seconds, type Said } from '@/api/wire.fixture';
import { setFeedbackHost } from '@/utils/feedback';
import {
  ChallengeAgreeNotify,
  ChallengeReq,
  EnterRoomReq,
  ErrorCode,
  getBeatHeartPacket,
  PacketType,
} from '@/protocol';
import eventBus from '@/utils/event';
import { addRefuseLock, operationRefuseChallengeOrNot, playChallenge, startBattle, xtStartAI } from './challenges';
import type { ChallengeOptions } from './dialogs';
import { learner, refusal } from './learner.fixture';
import { checkEnter, enterGameServer, userEnterRoom, userEnterRoomWidthGlobalId, withPassword } from './rooms';
import { getState } from './state';

const room = 'weiqi@online1#gs://5';

test.each<[string, Said, string]>([
  ['a seat in another game', { serverid: 'weiqi@online1#gs://4' }, 'toast 正在对弈,无法进入其它房间!'],
  ['nobody answers', 500, 'toast 网络错误!'],
])('%s keeps out of a room', async (_, seat, text) => {
  const { sent, shown } = learner();
  fakeHttp(seat);
  await userEnterRoom({ serverId: room });
  expect(shown).toEqual(['wait 连接围棋服务器', 'done', text]);
  expect(sent(EnterRoomReq)).toEqual([]);
});

test('the own game is entered without asking, until the server has answered', async () => {
  const { answer, sent, shown, socket } = learner({ user: { _serverid: room } });
  const calls = fakeHttp(500);
  void checkEnter();
  // The server is there, and only this answer is missing.
  for (let beat = 0; beat < 3; beat++) {
    await seconds(5.5);
    socket.receive(getBeatHeartPacket());
  }
  expect([sent(EnterRoomReq).length, calls.length]).toEqual([2, 0]);
  answer(EnterRoomReq, refusal(ErrorCode.error_internerror));
  expect(shown.at(-1)).toBe('box 连接服务器失败，点击确定重新连接');
});

test('a room that is gone frees the seat and shows the stored game', async () => {
  const { answer, shown } = learner({ user: { _serverid: room } });
  const calls = fakeHttp({ errcode: 0 }, { errcode: 0, data: 'g1' }, { errcode: 1 });
  await userEnterRoom();
  answer(EnterRoomReq, refusal(9));
  await seconds(0.1);
  expect(calls.map(({ url, json }) => [url.split('wqhttps/')[1], json?.uid])).toEqual([
    ['detachUserFromServerId', 7],
    ['user/zhanji/globalid', 7],
    ['record?name=g1-1.rc', undefined],
  ]);
  expect(getState().loginAck._user_info._serverid).toBe('');
  expect(shown.at(-1)).toBe('toast 记录已经过期');
});

test('without a stored game the learner reads that the room is gone', async () => {
  const { answer, shown } = learner();
  fakeHttp({ serverid: '' }, { errcode: 0, data: '' });
  await userEnterRoom({ serverId: room, detachUid: 9 });
  answer(EnterRoomReq, refusal(9));
  await seconds(0.1);
  expect(shown.at(-1)).toBe('toast 房间不存在');
});

test('a game server that is gone can be asked again for the same room', async () => {
  const { answer, sent } = learner();
  fakeHttp({ serverid: '' });
  const box = vi.fn();
  onTestFinished(setFeedbackHost({ toast() {}, box, showWaitLayer: () => () => true, removeWaitLayer() {} }));
  await userEnterRoom({ serverId: room });
  answer(EnterRoomReq, refusal(5));
  box.mock.lastCall![0].callback(true);
  await seconds(0.1);
  expect(sent(EnterRoomReq).map(({ _user }) => _user._serverid)).toEqual([room, room]);
});

test('a finished game is replayed, a running one entered', async () => {
  const { sent } = learner();
  const calls = fakeHttp({ errcode: 0, data: room }, { serverid: '' }, { errcode: 0, data: '' }, 500);
  await userEnterRoomWidthGlobalId('g1', true);
  expect(sent(EnterRoomReq)).toMatchObject([{ _user: { _serverid: room, _nickname: '小明' } }]);
  await userEnterRoomWidthGlobalId('g2', true);
  expect(calls.at(-1)!.url).toMatch(/record\?name=g2-1\.rc$/);
});

test('a locked room asks for its password, and says that one is wrong', () => {
  const [askPassword, onRefused] = [vi.fn(), vi.fn()];
  const { answer, shown } = learner({ dialogs: { askPassword } });
  enterGameServer(room, false, onRefused);
  answer(EnterRoomReq, refusal(15, '需要密码'));
  expect(shown).toEqual([]);
  enterGameServer(`${room}?pwd=1`, false, onRefused);
  answer(EnterRoomReq, refusal(15, '密码错误'));
  expect(shown).toEqual(['toast 密码错误']);
  expect(askPassword.mock.calls).toEqual([room, `${room}?pwd=1`].map((address) => [address, false, onRefused]));
  expect(onRefused).not.toHaveBeenCalled();
  expect(withPassword(`${room}?pwd=1`, 'a?b')).toBe(`${room}?pwd=a%3Fb`);
});

test('a challenge: held back for its pause, or refused', async () => {
  const { answer, socket, shown } = learner();
  fakeHttp({ serverid: room });
  const agreed = vi.fn();
  const stop = eventBus.on(PacketType.challenge_agree_notify, agreed);
  const asked = startBattle(8, 'sec=30', 'hi', '好', 3);
  answer(ChallengeReq);
  expect(await asked).toBe(true);
  socket.receive(new ChallengeAgreeNotify());
  await seconds(2.9);
  expect(agreed).not.toHaveBeenCalled();
  await seconds(0.1);
  expect(agreed).toHaveBeenCalledTimes(1);
  stop();

  const refused = startBattle(8, '');
  answer(ChallengeReq, refusal(12, '在下棋'));
  expect(await refused).toBe(false);
  expect(shown.slice(2)).toEqual(['toast 好', 'wait 发起挑战', 'done', 'toast 在下棋']);
});

test('whoever still sits in a game is taken back there', async () => {
  const { answer, sent } = learner();
  fakeHttp({ serverid: room });
  xtStartAI({ id: 150, level: '3K_2' });
  expect(sent(ChallengeReq)[0]).toMatchObject({
    _to_uid: 1,
    _cfg:
      'freetime=3600|postype=2|sec=60|boardsize=19|wintype=1|handicap=0|chicount=0|level=10' +
      '|game=weiqi|src=wxminiprog|ext_index=150',
  });
  answer(ChallengeReq, refusal(12, room));
  await seconds(0.1);
  expect(sent(EnterRoomReq)).toMatchObject([{ _user: { _serverid: room } }]);
});

test('the challenge button: nobody plays himself', () => {
  const showChallenge = vi.fn<(options: ChallengeOptions) => void>();
  const { sent, shown } = learner({ dialogs: { showChallenge }, user: { _exp: 200 } });
  const opponent = { _id: 8, _serverid: '', _nickname: '一二三四五六七八九十', _exp: 5000 };
  playChallenge(opponent);
  playChallenge({ ...opponent, _id: 7 });
  for (const [options] of showChallenge.mock.calls) options.callback('sec=30', 1);
  expect(showChallenge.mock.calls[0][0].reason).toBe('向【一二三四五六七八~ 1段】发起挑战');
  expect(sent(ChallengeReq)).toMatchObject([
    { _from_uid: 7, _to_uid: 8, _cfg: 'sec=30|game=weiqi', _reason: '[小明,24级]向你发起挑战!' },
  ]);
  expect(shown.at(-1)).toBe('toast 不能向自己发起挑战!');
});

test('refusing: locks count, the setting changes when the server agrees', async () => {
  const { shown } = learner();
  const locks = () => getState().userPersistModelState.isRefuseLockCount;
  const [release, other] = [addRefuseLock(), addRefuseLock()];
  release();
  release();
  expect(locks()).toBe(1);
  other();
  expect(locks()).toBe(0);

  fakeHttp({ errcode: 5, errmsg: '不行' }, { errcode: 0 });
  const before = getState().userPersistModelState.isRefuse;
  await operationRefuseChallengeOrNot();
  expect([getState().userPersistModelState.isRefuse, shown]).toEqual([before, ['wait ', 'done', 'toast 不行']]);
  await operationRefuseChallengeOrNot();
  expect(getState().userPersistModelState.isRefuse).toBe(!before);
});
