import { afterEach, expect, test } from 'vitest';
import {
  ErrorNotify,
  HTTPNoviceWarRankAck,
  novice_war_match_status as status,
  NoviceWarMatchNotify,
  NoviceWarNotify,
  NoviceWarStatusNotify,
  WQEnterRoomAck,
  WQRoundBeginNotify,
  WQRoundEndNotify,
} from '@/protocol';
import { aiUid, newExtraData, type NoviceWar, stringToMap } from '@/school';
import { Refusal } from '../core/refusal';
import type { Settings } from '../core/settings';
import { playUntilValid, resign } from '../rooms/testing';
import { type LoggedIn, openTestSchool, type TestSchool } from '../testing';

let open: TestSchool;
afterEach(() => open.stop());

const DAY = 86400;
const sundayNoon = new Date(2026, 2, 8, 12).getTime();

async function novice(state: Partial<NoviceWar> = {}): Promise<LoggedIn> {
  const child = await open.deviceOf();
  open.learners.change(child.uid, { novicewar: { ...newExtraData().novicewar, ...state } }, { quietly: true });
  return child;
}

async function two(state?: Partial<NoviceWar>, settings?: Partial<Settings>): Promise<[LoggedIn, LoggedIn]> {
  open = await openTestSchool({ startTime: sundayNoon, ...settings });
  return [await novice(state), await novice(state)];
}

const wait = (seconds: number) => open.school.clock.advance(seconds * 1000);
const enter = (child: LoggedIn, roomid = 0) => child.call('novice/enter', { roomid });
const nextStatus = async (child: LoggedIn) => (await child.push(NoviceWarStatusNotify))._status;

async function find(pair: LoggedIn[], roomid = 0) {
  for (const child of pair) await enter(child, roomid);
  wait(2);
}

async function begin(pair: LoggedIn[], roomid = 0) {
  await find(pair, roomid);
  for (const child of pair) await child.call('novice/start');
  wait(3);
}

async function beat(winner: LoggedIn, loser: LoggedIn, roomid = 0) {
  await begin([winner, loser], roomid);
  await playUntilValid(open, winner, loser);
  await resign(loser);
  await winner.push(WQRoundEndNotify);
}

test('two are found, confirm, and begin three seconds after their room has opened', async () => {
  const [first, second] = await two({ level: 20 });
  await find([first, second], 1);
  const found = await first.push(NoviceWarMatchNotify);
  expect(found).toMatchObject({ _id: second.uid, _uinfo: '{"level":20}' });
  expect(Number(found._expire) - open.school.clock.seconds()).toBeGreaterThan(16);

  await first.call('novice/start');
  await first.call('novice/start');
  await enter(second, 1);
  expect(await second.push(NoviceWarNotify)).toMatchObject({ _id: [first.uid, second.uid], _status: [1, 0] });
  await second.call('novice/start');
  const told = [await nextStatus(first), await nextStatus(first), await nextStatus(first)];
  expect(told).toEqual([status.user_ready, status.user_ready, status.room_start]);
  await first.push(WQEnterRoomAck);
  const { cfg, began } = open.games.playedBy(first.uid)!;
  expect(cfg).toMatch(/^src=novicewar\|/);
  expect(stringToMap(cfg)).toMatchObject({ boardsize: '13', wintype: '2', chicount: '5', freetime: '300', sec: '30' });
  expect(began).toBe(0);
  wait(3);
  await first.push(WQRoundBeginNotify);
});

test("alone, a child gets Dr. Owl at the child's novice level", async () => {
  const [child] = await two({ level: 22 });
  await enter(child);
  wait(16);
  expect(await child.push(NoviceWarMatchNotify)).toMatchObject({ _nickname: '鸮博士', _uinfo: '{"level":22}' });
  wait(2);
  expect(await child.push(NoviceWarStatusNotify)).toMatchObject({ _id: aiUid, _status: status.user_ready });
  await child.call('novice/start');
  expect(stringToMap(open.games.playedBy(child.uid)!.cfg).strong).toBe('22');
});

test('without Dr. Owl the wait ends after 65 seconds, and bars nobody', async () => {
  const [child] = await two({}, { owlWait: 0 });
  await enter(child);
  wait(66);
  expect(await nextStatus(child)).toBe(status.room_timeout);
  expect(await enter(child)).toEqual({ errcode: 0 });
});

test('who cancels a found match waits 30 seconds; the other may go on at once', async () => {
  const [dodger, other] = await two();
  await enter(dodger);
  expect((await dodger.call('novice/cancel')).data).toEqual({ status: true });
  expect((await dodger.call('novice/cancel')).data).toEqual({ status: false });
  await find([dodger, other]);
  await dodger.call('novice/cancel');
  expect(await nextStatus(other)).toBe(status.room_cancel);
  expect((await other.call('novice/start')).errcode).not.toBe(0);
  expect(await enter(dodger)).toEqual({ errcode: 1, errmsg: expect.stringMatching(/\d+秒/) });
  expect(await enter(other)).toEqual({ errcode: 0 });
  wait(30);
  expect(await enter(dodger)).toEqual({ errcode: 0 });
});

test('a match that is not confirmed runs out, and bars only who kept silent', async () => {
  const [ready, silent] = await two();
  await find([ready, silent]);
  await ready.call('novice/start');
  wait(20);
  expect([await nextStatus(silent), await nextStatus(silent)]).toEqual([status.user_ready, status.room_timeout]);
  expect([(await enter(ready)).errcode, (await enter(silent)).errcode]).toEqual([0, 1]);
});

test.each<[string, (child: LoggedIn) => unknown]>([
  ['loses the connection', (child) => child.close()],
  ['takes another seat', ({ uid }) => open.games.start(uid, aiUid, 'boardsize=9')],
  ['waits for a quick match', (child) => child.call('new/playchess/enter', { roomId: 0 })],
])('when one of a pair %s, the other is told', async (_, leave) => {
  const [gone, other] = await two();
  await find([gone, other]);
  await leave(gone);
  expect(await nextStatus(other)).toBe(status.room_cancel);
});

test("a game that can't be opened ends both dialogs", async () => {
  const pair = await two();
  open.rooms.seatings.add(() => {
    throw new Refusal(1);
  });
  await begin(pair);
  for (const child of pair) expect((await child.push(ErrorNotify))._reqtype).toBe(129);
  expect(open.games.running()).toEqual([]);
});

test('every refusal of an entry has the code 1 and a text', async () => {
  const [child] = await two({ level: 21 });
  expect(await enter(child, 1)).toEqual({ errcode: 1, errmsg: '等级到达20解锁' });
  expect(await enter(child, 4)).toEqual({ errcode: 1, errmsg: expect.stringMatching(/./) });
  open.games.start(child.uid, aiUid, 'boardsize=9');
  expect(await enter(child, 0)).toEqual({ errcode: 1, errmsg: '正在对弈，无法匹配！' });
});

test('the eighth win raises the level at once; a game that is too short counts for nothing', async () => {
  const [winner, loser] = await two({ level: 21, record: [1, 1, 1, 0, 1, 1, 1, 1] });
  await begin([winner, loser]);
  await resign(winner);
  await loser.push(WQRoundEndNotify);
  await beat(winner, loser);
  expect(await winner.news('novicewar')).toEqual({ level: 20, succ: 1, fail: 0, total: 1, record: [] });
  expect(await loser.news('novicewar')).toMatchObject({ level: 21, fail: 1, record: [1, 1, 1, 0, 1, 1, 1, 1, 0] });
});

test('points rank by period, the earlier of equals first', async () => {
  const [early, late] = await two({ level: 20 });
  const ranks = async (type: string) => {
    const { _ranks, _my_rank, _my_score } = await early.callForPacket('novice/rank', HTTPNoviceWarRankAck, { type });
    return [_ranks.map(({ _id, _score }) => [_id, _score]), _my_rank, _my_score];
  };
  await beat(early, late, 0);
  await beat(late, early, 1);
  await beat(early, late, 0);
  // prettier-ignore
  const sunday = [[[late.uid, 2], [early.uid, 2]], 1, 2];
  const nobody = [[], -1, 0];
  const all = () => Promise.all(['today', 'yesterday', 'week', 'lastweek'].map(ranks));
  expect(await all()).toEqual([sunday, nobody, sunday, nobody]);
  wait(DAY);
  expect(await all()).toEqual([nobody, sunday, nobody, sunday]);
  expect((await early.call('novice/rank', { type: 'ever' })).errcode).not.toBe(0);
});
