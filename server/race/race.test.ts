import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import {
  decodePacket,
  ErrorNotify,
  type HTTPRaceRankAck,
  RaceOperateNotify,
  RaceRoomInfoAck,
  RaceStage1Ack,
  UserRequest,
  WQEnterRoomAck,
} from '@/protocol';
import { finalPlaces, pairOf } from '@/school';
import type { Settings } from '../core/settings';
import { conclude, enterRequest, resign, settled } from '../rooms/testing';
import { type LoggedIn, openTestSchool, TestDevice, type TestSchool } from '../testing';
import { enterRace, fillField, notified, operateRace, raceRequest, raceTime } from './testing';

let open: TestSchool;
let folder: string;

async function openAt(startTime: number, settings: Partial<Settings> = {}) {
  open = await openTestSchool({ startTime, data: join(folder, 'school.sqlite'), ...settings });
}
const reopenAt = (...start: Parameters<typeof openAt>) => open.stop().then(() => openAt(...start));

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'race-'));
  return openAt(raceTime('Mon', '12:00'));
});
afterEach(async () => {
  await open.stop();
  rmSync(folder, { recursive: true });
});

const moveTo = (...time: Parameters<typeof raceTime>) => open.school.clock.moveTo(raceTime(...time));
const week = () => open.raceWeeks.current();
const coinsOf = (uid: number) => open.accounts.get(uid)!.coin;
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

async function entrant(): Promise<LoggedIn> {
  const device = await open.deviceOf({ coin: 50 });
  await enterRace(device);
  expect(await operateRace(device, 'enrollin')).toBe('');
  return device;
}

async function packetFrom<T>(path: string, body: object): Promise<T> {
  const response = await (await open.deviceOf()).fetch(path, { method: 'POST', body: JSON.stringify(body) });
  return decodePacket(await response.arrayBuffer())!.packet as T;
}

async function meet(...pair: [LoggedIn, LoggedIn]) {
  for (const device of pair) expect(await operateRace(device, 'startmatch')).toBe('');
  open.school.clock.advance(2000);
  return (await Promise.all(pair.map((device) => device.push(WQEnterRoomAck))))[0];
}

/** Two children who meet in the first round: the first and the last of fifty. */
async function sunday(): Promise<[LoggedIn, LoggedIn]> {
  const best = await entrant();
  fillField(open, 48);
  const worst = await entrant();
  moveTo('Sun', '18:58');
  return [best, worst];
}

test('enrolment is for who is in the room and has the coins, once, until Saturday evening', async () => {
  const [child, late] = [await open.deviceOf({ coin: 49 }), await open.deviceOf({ coin: 50 })];
  expect(await operateRace(child, 'enrollin')).toBe('请先进入比赛房间');
  expect(await enterRace(child)).toMatchObject({ stage: 0, isenrollin: false, user_online: 1, max_round: 6 });
  expect([await operateRace(child, 'enrollin'), await operateRace(child, 'startmatch')]).toEqual([
    '围棋币不足',
    '请先报名',
  ]);
  open.accounts.pay(child.uid, 51);
  expect([
    await operateRace(child, 'enrollin'),
    await operateRace(child, 'enrollin'),
    await child.news('coin'),
  ]).toEqual(['', '', 50]);
  expect(await operateRace(child, 'startmatch')).toContain('19:00');

  const strange = [raceRequest('toString'), raceRequest('enrollin', '{'), new UserRequest(true, { _type: 'sit' })];
  for (const request of strange) expect((await child.refusal(request)).text).toBe('参数错误');
  expect((await child.refusal(enterRequest('race@0#gs://longconn://1'))).code).toBe(17);
  expect((await child.call('race/stage0/rank', { roomid: 99 })).errcode).toBe(17);

  await enterRace(late);
  moveTo('Sat', '20:00');
  expect([await notified(late, 'stage_change'), coinsOf(child.uid)]).toEqual([{ round: 0, stage: 3 }, 100]);
  expect([await operateRace(late, 'enrollin'), await operateRace(child, 'startmatch')]).toEqual([
    '本周报名已经截止',
    '报名人数不足，本周比赛无效',
  ]);
  moveTo('Mon', '00:00', 1);
  expect(await child.push(RaceRoomInfoAck)).toMatchObject({ roomid: 2, stage: 0, isenrollin: false, enrollincnt: 0 });
});

test('a game scores by the day of its begin, also a short one, and who gives it away is barred', async () => {
  const [one, two, three] = [await entrant(), await entrant(), await entrant()];
  moveTo('Wed', '19:00');
  const room = await meet(one, two);
  expect(JSON.parse(room._common_extra).extra).toMatch(
    /^src=race13\|freetime=180\|.*boardsize=13.*chicount=5.*stage=0\|raceType=0$/,
  );
  await resign(one);
  expect(await operateRace(one, 'startmatch')).toContain('5分钟');
  moveTo('Wed', '19:05:30');
  await meet(one, three);
  conclude(open, one.uid);
  expect(await operateRace(one, 'startmatch')).toBe('');

  const stranger = await open.deviceOf();
  three.close();
  await expect.poll(() => open.school.sessionOf(three.uid)).toBeUndefined();
  const { _my_rank, _ranks } = await packetFrom<HTTPRaceRankAck>('wqhttps/race/stage0/rank', {
    sid: stranger.sid,
    roomid: 1,
  });
  expect(_ranks.map(({ uid, rank, score, online }) => [uid, rank, score, online])).toEqual([
    [two.uid, 0, 2, true],
    [three.uid, 1, 2, false],
    [one.uid, 2, -2, true],
  ]);
  const cards = await Promise.all([three, stranger].map(({ uid }) => one.get(`wqhttps/user/userinfo?id=${uid}`)));
  expect([_my_rank.rank, ...cards.map(({ race_rank }) => race_rank)]).toEqual([-1, 1, null]);
});

test('who loses a short game by capture is not barred', async () => {
  const [one, two] = [await entrant(), await entrant()];
  moveTo('Wed', '19:00');
  await meet(one, two);
  conclude(open, one.uid, 4, 'beaten');
  expect(await operateRace(one, 'startmatch')).toBe('');
});

test.each([
  ['after a minute', '20:00', '20:01:05'],
  ['when the evening ends', '20:59:45', '21:00'],
])('who waits alone gets no computer, and is sent away %s', async (_, from, until) => {
  const child = await entrant();
  moveTo('Tue', from);
  await operateRace(child, 'startmatch');
  moveTo('Tue', until);
  expect(await child.push(ErrorNotify)).toMatchObject({ _reqtype: 35, _errmsg: '匹配超时' });
});

test.each([
  [0, 0],
  [49, 49 * 50],
  [50, 6500],
  [120, 10_500],
])('a week of %d children runs by itself and pays %d coins', async (count, paid) => {
  const field = fillField(open, count);
  moveTo('Mon', '00:00', 1);
  expect(sum(field.map(coinsOf))).toBe(paid);

  const { _rounds, _users, _result_uids } = await packetFrom<RaceStage1Ack>('race/history', { dayBefore: 1 });
  const isHeld = count >= 50;
  expect(_rounds.map(({ data }) => data.length)).toEqual(isHeld ? [25, 13, 7, 4, 2, 2] : []);
  expect([_users.map(({ _id }) => _id), new Set(_result_uids).size]).toEqual(
    isHeld ? [field.slice(0, 50), 4] : [[], 0],
  );
  for (const players of _rounds.map(({ data }) => data.flatMap(({ uid }) => uid))) {
    expect(new Set(players).size).toBe(players.length);
  }
  for (const dayBefore of [0, 2, 1.5, 'x', 1e15]) {
    expect((await packetFrom<RaceStage1Ack>('race/history', { dayBefore }))._rounds).toEqual([]);
  }
});

test('a pair plays as soon as both are ready, and the bracket holds what the pushes tell', async () => {
  const [best, worst] = await sunday();
  expect(await notified(best, 'stage_change')).toEqual({ round: 1, stage: 1 });
  const deadline = raceTime('Sun', '19:15') / 1000;
  expect((await notified(best, 'round_begin')).round.data[0]).toEqual({
    uid: [best.uid, worst.uid],
    ready: [],
    deadline,
    winner: 0,
    globalid: '',
  });

  for (const word of ['unreadymatch', 'readymatch', 'unreadymatch', 'readymatch', 'readymatch']) {
    expect(await operateRace(worst, word)).toBe('');
  }
  const loaded = await best.ask(raceRequest('loadStage1Info'), RaceStage1Ack);
  expect([loaded._users.length, loaded._rounds[0].data[0].ready]).toEqual([50, [worst.uid]]);
  const told = (await settled(best, RaceOperateNotify)) as RaceOperateNotify[];
  expect(told.map(({ _data }) => JSON.parse(_data).ready)).toEqual([true, false, true]);

  await operateRace(best, 'readymatch');
  const { _extra, _common_extra, _mypos } = await best.push(WQEnterRoomAck);
  expect([JSON.parse(_extra).deadline, _mypos]).toEqual([deadline, 0]);
  expect(_common_extra).toContain('stage=1|round=1|raceType=0');
  expect((await notified(worst, 'pk_begin')).globalid).toBe(JSON.parse(_extra).globalid);
  expect(await operateRace(best, 'unreadymatch')).toBe('对局已经开始');
  await resign(best);
  expect(await notified(worst, 'pk_over')).toEqual({ winner: [worst.uid] });
  moveTo('Sun', '19:18');
  expect(await operateRace(best, 'readymatch')).toBe('本轮没有你的对局');
});

test.each<[string, (device: LoggedIn) => unknown]>([
  ['leaves the room', (device) => device.send(enterRequest('race@0#gs://dislongconn'))],
  ['goes offline', (device) => device.close()],
  ['leaves the desk', (device) => device.send(new UserRequest(false, { _type: 'leavedesk' }))],
  ['begins another game', (device) => open.games.start(device.uid, 1, '')],
])('who %s is ready no longer, and loses to who is', async (_, leave) => {
  const [best, worst] = await sunday();
  await operateRace(best, 'readymatch');
  leave(best);
  expect([(await notified(worst, 'match_ready')).ready, (await notified(worst, 'match_ready')).ready]).toEqual([
    true,
    false,
  ]);
  await operateRace(worst, 'readymatch');
  moveTo('Sun', '19:03');
  expect((await notified(worst, 'pk_over')).winner).toHaveLength(25);
  expect(week().rounds[0].data[0]).toMatchObject({ winner: worst.uid, globalid: '' });
});

test('who is always ready wins the prize in place of the coins', async () => {
  await reopenAt(raceTime('Mon', '13:00'), { appcfg: { race_rank: [100] } });
  const [best, worst] = await sunday();
  for (const [index, time] of ['19:00', '19:20', '19:40', '20:00', '20:20', '20:40'].entries()) {
    moveTo('Sun', time);
    expect((await notified(worst, 'round_begin')).round.round).toBe(index + 1);
    await operateRace(worst, 'readymatch');
  }
  moveTo('Sun', '20:43');
  const [final, all] = [await notified(best, 'result_update'), await notified(best, 'race_over')];
  expect([final.result_uids, all.result_uids.length]).toEqual([[worst.uid, all.result_uids[1]], 4]);
  expect([(await notified(best, 'stage_change')).stage, coinsOf(best.uid)]).toEqual([2, 0]);
  moveTo('Sun', '21:00');
  expect([await best.news('addCoin'), coinsOf(worst.uid)]).toEqual([150, 0]);
  expect(open.printed.filter((line) => line.includes('owed'))).toEqual([expect.stringMatching(`${worst.uid}.*100`)]);
});

test.each([
  ['before the round', '18:59', '19:03', 0],
  ['in its ready time', '19:02', '19:05', 1],
  ['after that', '19:05', '19:08', 1],
  ['shortly before the deadline', '19:13', '19:15', 1],
])('after a restart %s nobody is ready, and there is time again', async (_, restart, end, told) => {
  const [best, { sid, uid }] = await sunday();
  await operateRace(best, 'readymatch');
  await reopenAt(raceTime('Sun', restart));
  const worst = await TestDevice.loggedIn(open.url, sid);
  await enterRace(worst);
  await worst.ask(raceRequest('loadStage1Info'), RaceStage1Ack);
  const notices = (await settled(worst, RaceOperateNotify)) as RaceOperateNotify[];
  expect(notices.filter(({ _type }) => _type === 'ready_since')).toHaveLength(told);

  open.school.clock.moveTo(raceTime('Sun', end) - 10_000);
  expect(await operateRace(worst, 'readymatch')).toBe('');
  open.school.clock.moveTo(raceTime('Sun', end) + 10_000);
  expect(pairOf(week().rounds[0], uid)).toMatchObject({ winner: uid, globalid: '' });
});

test('weeks slept through are closed by the places and paid once; a game that ran ends as at its deadline', async () => {
  const [best, worst] = await sunday();
  for (const device of [best, worst]) await operateRace(device, 'readymatch');
  const field = open.raceWeeks.field(week()).map(({ _id }) => _id);
  for (const weeksLater of [3, 4]) {
    await reopenAt(raceTime('Tue', '09:00', weeksLater));
    await expect.poll(() => week().monday * 1000).toBe(raceTime('Mon', '00:00', weeksLater));
    expect(sum(field.map(coinsOf))).toBe(6500);
  }
  const { rounds } = open.raceWeeks.get(1)!;
  expect(finalPlaces(rounds)).toEqual(field.slice(0, 4));
  expect(open.records.finished(rounds[0].data[0].globalid)).toBeDefined();
});
