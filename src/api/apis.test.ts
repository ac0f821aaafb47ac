import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EnterRoomReq, HTTPNoviceWarRankAck, LoginAck, MakeFriendReq, TICKET_HEADER, UserInfo } from '@/protocol';
import store from '@/store/store';
import { initLoginAckInfo } from '@/store/features/loginAck';
import { request } from './base';
import * as battle from './battle';
import * as cls from './cls';
import { conn } from './conn';
import { enterRoomWb, userFriendAddOrDel } from './onLineBoard';
import { getExplainVideoInfoForESet } from './questionApi';
import { getRaceRankHistory, getRankData } from './rank';
import * as users from './users';
import { fakeHttp, fakeScreen, fakeSockets } from './wire.fixture';

beforeEach(() => {
  const _user_info = new UserInfo({ _id: 7, _nickname: '小明', _serverid: 'weiqi@online1#gs://1' });
  store.dispatch(initLoginAckInfo(new LoginAck(0, { _sid: 'ticket', _user_info })));
});

afterEach(() => conn.close());

const page = { classId: 1, count: 30, skipLength: 0 };

test.each<[string, () => Promise<unknown>]>([
  ['review/list', () => battle.getReviewList()],
  ['detachUserFromServerId', () => battle.detachUserWithServerId({ serverId: 'x', userId: 7 })],
  ['studyreport', () => users.getStudyReport()],
  ['myfavorite', () => users.userFavorite(7)],
  ['question/explain_video', () => getExplainVideoInfoForESet({ userId: 7, data: ['a'] })],
  ['cls/msglist', () => cls.getClsMsgList(page)],
  ['cls/zhanji', () => cls.getClsRecordList(page)],
])('"%s" is answered for the ticket, so it carries one', async (name, call) => {
  const [sent] = await sentBy(call);
  const address = new URL(sent!.url);
  expect(address.pathname).toMatch(new RegExp(`/${name}$`));
  expect(sent!.json?.sid ?? address.searchParams.get('sid')).toBe('ticket');
});

test('the ticket also goes ahead of every body, to the school and to nobody else', async () => {
  const goesTo = async (url: string) => (await sentBy(() => request({ url })))[0]!.headers[TICKET_HEADER];
  expect(await goesTo('cls/members')).toBe('ticket');
  expect(await goesTo('https://elsewhere.test/wqhttps/cls/members')).toBeUndefined();
  expect((await sentBy(() => getRaceRankHistory()))[0]!.headers[TICKET_HEADER]).toBe('ticket');
});

async function sentBy(call: () => Promise<unknown>) {
  const calls = fakeHttp({ errcode: 0 });
  await call();
  return calls;
}

test('fields that depend on the call', async () => {
  const [photo, hdPhoto] = [
    await sentBy(() => users.modifyUserPhoto('p')),
    await sentBy(() => users.modifyUserPhoto('p', true)),
  ];
  expect(photo[0]!.json).toEqual({ sid: 'ticket', photo: 'p' });
  expect(hdPhoto[0]!.json).toEqual({ sid: 'ticket', photo: 'p', type: 'hd' });
  const [history] = await sentBy(() => getRaceRankHistory());
  expect(history).toMatchObject({
    url: expect.stringMatching(/^https?:.*[^/]\/race\/history$/),
    json: { dayBefore: 1 },
  });
});

test('a rank list comes as its packet', async () => {
  fakeHttp(new HTTPNoviceWarRankAck());
  expect(await getRankData({ rankType: 'today' })).toBeInstanceOf(HTTPNoviceWarRankAck);
});

test('a room is entered with the own record and the given address, else the stored one', () => {
  fakeScreen();
  const [sockets, callBackFunc] = [fakeSockets(), vi.fn()];
  conn.start();
  sockets[0]!.open();
  enterRoomWb({ serverId: 'weiqi@online1#gs://2', callBackFunc });
  enterRoomWb({ serverId: '', callBackFunc });
  const users = (sockets[0]!.sent as EnterRoomReq[]).map(({ _user, _extra }) => [
    _user._nickname,
    _user._serverid,
    _extra,
  ]);
  expect(users).toEqual([
    ['小明', 'weiqi@online1#gs://2', 'weiqi|live|wzq'],
    ['小明', 'weiqi@online1#gs://1', 'weiqi|live|wzq'],
  ]);
});

test('nobody befriends himself', () => {
  const [shown, sockets, callBackFunc] = [fakeScreen(), fakeSockets(), vi.fn()];
  conn.start();
  sockets[0]!.open();
  userFriendAddOrDel({ userId: 7, isAdd: true, callBackFunc });
  expect(shown).toEqual(['toast 不能添加自己为好友']);
  userFriendAddOrDel({ userId: 8, isAdd: false, callBackFunc });
  expect(sockets[0]!.sent).toMatchObject([{ _uid: 8, _add: false }]);
  expect(sockets[0]!.sent[0]).toBeInstanceOf(MakeFriendReq);
});
