import { afterEach, expect, test } from 'vitest';
import { ErrorNotify, OnlineListAck, OnlineListReq, OnlineVSAck, WQEnterRoomAck } from '@/protocol';
import { aiUid, stringToMap } from '@/school';
import { Refusal } from '../core/refusal';
import type { Settings } from '../core/settings';
import { playUntilValid, sitDown } from '../rooms/testing';
import { type LoggedIn, openTestSchool, type TestSchool } from '../testing';

let open: TestSchool;
afterEach(() => open.stop());

async function children(count: number, settings?: Partial<Settings>): Promise<LoggedIn[]> {
  open = await openTestSchool(settings);
  return Promise.all(Array.from({ length: count }, () => open.deviceOf()));
}

const enter = (child: LoggedIn, roomId: number) => child.call('new/playchess/enter', { roomId });
const wait = (seconds: number) => open.school.clock.advance(seconds * 1000);
const playersWith = ({ uid }: LoggedIn) => open.games.playedBy(uid)?.players;

test('the two who have waited longest for a board get each other, but not in the first second', async () => {
  const [first, elsewhere, second, third] = await children(4);
  const lines = [1, 2, 1, 1];
  for (const [at, child] of [first, elsewhere, second, third].entries()) await enter(child, lines[at]);
  expect(open.games.running()).toEqual([]);

  wait(2);
  expect(playersWith(first)).toEqual([first.uid, second.uid]);
  expect(open.games.running()).toHaveLength(1);
  const { cfg } = open.games.playedBy(first.uid)!;
  const terms = { boardsize: '13', freetime: '180', sec: '30', count: '3', postype: '2', wintype: '1', pipei: '1' };
  expect(stringToMap(cfg)).toMatchObject(terms);
  for (const child of [first, second]) await child.push(WQEnterRoomAck);
  expect((await first.call('new/playchess/cancel')).errcode).not.toBe(0);
  expect((await enter(first, 0)).errmsg).toBe('正在对弈，无法匹配！');
});

test.each([
  [0, '25'],
  [3300, '9'],
  [5000, '-1'],
  [9000, '-9'],
])('a child with %i experience who stays alone gets Dr. Owl at strong=%s', async (exp, strong) => {
  const [child] = await children(1);
  open.accounts.update(child.uid, { exp });
  await enter(child, 0);
  wait(13);
  expect(playersWith(child)).toBeUndefined();
  wait(3);
  expect(playersWith(child)).toEqual([child.uid, aiUid]);
  expect(stringToMap(open.games.playedBy(child.uid)!.cfg).strong).toBe(strong);
});

test('a newcomer in the last moment comes before Dr. Owl', async () => {
  const [early, late] = await children(2);
  await enter(early, 0);
  wait(14.3);
  await enter(late, 0);
  wait(2);
  expect(playersWith(early)).toEqual([early.uid, late.uid]);
});

test('without Dr. Owl the wait ends after a minute', async () => {
  const [child, next] = await children(2, { owlWait: 0 });
  await enter(child, 0);
  wait(61);
  expect(await child.push(ErrorNotify)).toMatchObject({ _reqtype: 35, _errmsg: '匹配超时' });
  await enter(next, 0);
  wait(2);
  expect(open.games.running()).toEqual([]);
});

const waysOut: Record<string, (child: LoggedIn) => Promise<unknown>> = {
  cancels: (child) => child.call('new/playchess/cancel'),
  'waits for another board': (child) => enter(child, 2),
  'waits in the novice war': (child) => child.call('novice/enter', { roomid: 0 }),
  'takes a seat': async ({ uid }) => open.games.start(uid, aiUid, 'boardsize=9'),
  'logs in elsewhere': async ({ sid }) => (await open.deviceOf()).logIn({ _sid: sid }),
  'loses the connection': async (child) => {
    child.close();
    await expect.poll(() => open.school.sessionOf(child.uid)).toBeUndefined();
  },
};

test.each(Object.keys(waysOut))('a child who %s is pulled into no game', async (way) => {
  const [gone, next] = await children(2);
  await enter(gone, 0);
  await waysOut[way](gone);
  await enter(next, 0);
  wait(3);
  expect(playersWith(next)).toBeUndefined();
});

test('an unknown room and a child without a connection are refused; cancelling nothing is no error', async () => {
  const [child] = await children(1);
  expect(await enter(child, 3)).toMatchObject({ errmsg: expect.stringMatching(/./) });
  expect(await child.call('new/playchess/cancel')).toEqual({ errcode: 0 });
  await waysOut['loses the connection'](child);
  expect((await enter(child, 0)).errmsg).toBe('网络不可用');
});

test('a pair whose game fails is told so, and holds up nobody', async () => {
  const four = await children(4);
  for (const child of four) await enter(child, 0);
  open.rooms.seatings.add((uid) => {
    if (uid === four[1].uid) throw new Refusal(1);
  });
  wait(2);
  await four[0].push(ErrorNotify);
  expect(open.games.running().map(({ players }) => players)).toEqual([[four[2].uid, four[3].uid]]);
});

test('the lists show open games with their stones, and who refuses challenges', async () => {
  const [child] = await children(1);
  const { black, white, game } = await sitDown(open);
  await sitDown(open, '', { password: '1234' });
  open.games.start(child.uid, aiUid, 'boardsize=13');
  await playUntilValid(open, black, white);

  const { _vs_items, _users } = await child.callForPacket('vs/list', OnlineVSAck);
  expect(_vs_items).toHaveLength(2);
  const [{ _serverid, _roomid, _result_cnt, _mainpos }] = _vs_items;
  expect([`${_serverid}://${_roomid}`, _mainpos]).toEqual([game.serverid, 0]);
  expect(_result_cnt).toBeGreaterThan(5);
  expect(_users.map(({ _id }) => _id)).toEqual([black.uid, white.uid, child.uid]);

  await black.call('user/refuse/challenge', { refuse: true });
  const { _userinfo_list } = await child.ask(new OnlineListReq(true, { _filter_type: 3 }), OnlineListAck);
  expect(_userinfo_list.filter(({ _money }) => _money & 1).map(({ _id }) => _id)).toEqual([black.uid]);
});
