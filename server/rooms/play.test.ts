import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BLACK, WHITE } from '@/go';
import {
  DissolveReq,
  EnterRoomNotify,
  ErrorNotify,
  OnlineInfoNotify,
  readGameRecord,
  TalkNotify,
  TalkReq,
  WQEnterRoomAck,
  WQPlayNotify,
  WQPlayReq,
  WQRoundBeginNotify,
  WQRoundEndNotify,
  WQZhanjiListAck,
  WQZhanjiListReq,
} from '@/protocol';
import { type LoggedIn, openTestSchool, TestDevice, type TestSchool } from '../testing';
import { readGameSettings } from './gameSettings';
import { comeIn, endOf, moveRequest, play, playAll, playUntilValid, resign, settled, sitDown } from './testing';

let open: TestSchool;
beforeEach(async () => {
  open = await openTestSchool();
});
afterEach(() => open.stop());

const pass = (seconds: number) => open.school.clock.advance(seconds * 1000);
const clocksIn = (room: WQEnterRoomAck) => room._players.map(({ _extra }) => JSON.parse(_extra));

async function goAway(device: LoggedIn, other: LoggedIn) {
  device.close();
  expect(await other.push(OnlineInfoNotify)).toMatchObject({ _is_online: false });
}

test.each([
  ['postype=2|handicap=4', {}, 'handicap=0'],
  ['wintype=2', {}, 'wintype=1|handicap=0|chicount=0'],
  ['chicount=3', {}, 'wintype=1|handicap=0|chicount=0'],
  ['strong=3|ext_index=20|pipei=1|stage=1|src=race13|review_video=5', {}, /chicount=0$/],
  ['strong=3', { isAgainstComputer: true }, /chicount=0\|strong=3$/],
  ['src=wxminiprog', { keys: { stage: 0, src: 'race13' } }, /^src=race13\|freetime=.*\|stage=0$/],
])('the settings %s with %o hold %s', (wanted, occasion, held) => {
  expect(readGameSettings(wanted, occasion).text).toMatch(held);
});

test('the round begins when both are in, and no sooner than its opener wants', async () => {
  const [one, two] = [await open.deviceOf(), await open.deviceOf()];
  const game = open.games.start(one.uid, two.uid, 'postype=1|freetime=60|sec=30', { beginsAfter: 30_000 });
  expect((await comeIn(one, game.serverid))._state).toBe(1);
  one.send(moveRequest(WHITE, [3, 3]));
  expect((await one.push(ErrorNotify))._errmsg).toBe('对局还没有开始');
  open.games.sendIn(game);
  expect((await one.push(EnterRoomNotify))._info._user._id).toBe(two.uid);
  expect([(await two.push(WQEnterRoomAck))._mypos, open.games.get(game.globalid)!.began]).toEqual([1, 0]);

  pass(30);
  const begin = await two.push(WQRoundBeginNotify);
  const { began } = open.games.get(game.globalid)!;
  expect([begin._mainpos, JSON.parse(begin._extra).deadline]).toEqual([1, began + 150]);
});

test.each([
  ['one never comes', () => pass(60)],
  ['one resigns alone', (device: LoggedIn) => void resign(device).catch(() => {})],
])('when %s before the begin, the room closes, the fee comes back and nothing is kept', async (_, end) => {
  const [one, two] = [await open.deviceOf({ coin: 70 }), await open.deviceOf()];
  const game = open.games.start(one.uid, two.uid, '', { fee: 50 });
  await comeIn(one, game.serverid);
  end(one);
  expect(await one.push(ErrorNotify)).toMatchObject({ _reqtype: DissolveReq.packetType, _error: 5 });
  expect([await one.news('coin'), await one.news('coin'), open.school.seats.size]).toEqual([20, 70, 0]);
  expect(open.records.page(one.uid, 2 ** 32).games).toEqual([]);
});

test('who resigns against a child that has come loses, though the round waits a little longer', async () => {
  const [one, two] = [await open.deviceOf(), await open.deviceOf()];
  open.games.sendIn(open.games.start(one.uid, two.uid, 'postype=1', { beginsAfter: 3000 }));
  await Promise.all([one.push(WQEnterRoomAck), two.push(WQEnterRoomAck)]);
  expect((await resign(one))._result.map(({ roundscore }) => roundscore)).toEqual([-1, 1]);
  expect(open.records.page(two.uid, 2 ** 32).games).toHaveLength(1);
});

test('moves are judged, and reach a watcher who comes in late', async () => {
  const { black, white, game } = await sitDown(open);
  // White takes a ko at the edge.
  await playAll(open, [black, white], [[1, 0], [2, 0], [0, 1], [1, 1], [5, 5], [0, 0]]); // prettier-ignore
  const watcher = await open.deviceOf();
  const room = await comeIn(watcher, game.serverid);
  expect([room._mypos, room._state, room._activepos, room._record.length]).toEqual([255, 2, 0, 6]);
  expect(room._record[5]).toMatchObject({ item: [{ _x: 1, _y: 0, _s: 2 }, { _v: WHITE }], ko_x: 1, ko_y: 0 });

  const wrong: [LoggedIn, WQPlayReq][] = [
    [black, moveRequest(BLACK, [1, 0])],
    [black, moveRequest(BLACK, [5, 5])],
    [black, moveRequest(BLACK, [9, 0])],
    [black, moveRequest(WHITE, [4, 4])],
    [white, moveRequest(WHITE, [4, 4])],
    [watcher, moveRequest(BLACK, [4, 4])],
  ];
  for (const [device, move] of wrong) {
    device.send(move);
    expect(await device.push(ErrorNotify)).toMatchObject({
      _reqtype: WQPlayReq.packetType,
      _errmsg: expect.stringMatching(/./),
    });
  }
  await play(open, black, [4, 4]);
  expect(await watcher.push(WQPlayNotify)).toMatchObject({ _pos: 0, _play_item: { _x: 4, _y: 4, _v: BLACK } });
});

test('a move in byo-yomi renews its period, and the last one is lost two seconds after its end', async () => {
  const { black, white, game } = await sitDown(open, 'freetime=60|sec=30');
  pass(105);
  const move = await play(open, black, [4, 4]);
  expect(move).toMatchObject({ free_time: 0, count: 2, sec: 30 });
  expect(move.cost_sec).toBeGreaterThanOrEqual(105);
  pass(20);
  const [, running] = clocksIn(await comeIn(white, game.serverid));
  expect(running.free_time).toBeLessThanOrEqual(40);

  open.school.clock.moveTo(move.deadline * 1000 + 1000);
  expect(open.games.running()).toHaveLength(1);
  pass(1);
  const end = await black.push(WQRoundEndNotify);
  expect(JSON.parse(end._extra)).toEqual({ type: 2, S: 0 });
  expect(JSON.parse(end._result[1].extra)).toMatchObject({ free_time: 0, count: 1, sec: 0 });
});

test('who comes back in time plays on; who stays away loses', async () => {
  const { black, white, game } = await sitDown(open);
  await goAway(white, black);
  pass(170);
  const again = await TestDevice.loggedIn(open.url, white.sid);
  await comeIn(again, game.serverid);
  expect(await black.push(OnlineInfoNotify)).toMatchObject({ _pos: 1, _is_online: true });
  await goAway(again, black);
  pass(170);
  expect(open.games.running()).toHaveLength(1);
  pass(10);
  expect((await endOf(black)).type).toBe(2);
});

test.each([
  [0, 2],
  [40, 1],
])('at the deadline, after Black has used %d of 60 seconds, the result is %d', async (used, type) => {
  const { black } = await sitDown(open, '', { deadline: open.school.clock.seconds() + 60 });
  pass(used);
  await play(open, black, [4, 4]);
  pass(60);
  expect((await endOf(black)).type).toBe(type);
});

test('of equal times the first seat wins', async () => {
  const { black } = await sitDown(open, 'postype=1', { deadline: 1 });
  expect(await endOf(black)).toMatchObject({ type: 1, scores: [1, -1] });
});

test('a capture game begins with the cross-cut, knows no pass, and goes to who has enough stones', async () => {
  const { black, white } = await sitDown(open, 'wintype=2|chicount=1');
  black.send(moveRequest(BLACK));
  expect((await black.push(ErrorNotify))._errmsg).toContain('吃子');
  await playAll(open, [black, white], [[5, 5], [0, 0], [4, 6]]); // prettier-ignore
  expect(await endOf(white)).toEqual({ type: 3, S: 0, scores: [1, -1] });

  // A move that crosses the end is no fault, and the players can still talk.
  white.send(moveRequest(WHITE, [1, 1]));
  white.send(new TalkReq(false, { _type: 1, _text: '叫吃!' }));
  expect((await black.push(TalkNotify))._uid).toBe(white.uid);
  expect(await settled(white, ErrorNotify)).toEqual([]);
  pass(600);
  white.send(new TalkReq(false, { _type: 1, _text: '叫吃!' }));
  await white.push(ErrorNotify);
});

test('only a valid game counts and is replayed; both are listed', async () => {
  const short = await sitDown(open);
  const { black, white } = short;
  await playAll(open, [black, white], Array.from({ length: 8 }, (_, x) => [x, x])); // prettier-ignore
  await resign(black);
  const game = open.games.start(black.uid, white.uid, 'postype=1|boardsize=9');
  open.games.sendIn(game);
  await playUntilValid(open, black, white);
  await resign(black);

  expect([await black.news('fail'), await white.news('win')]).toEqual([1, 1]);
  expect(open.accounts.get(black.uid)).toMatchObject({ win: 0, fail: 1, exp: 0 });
  expect(open.learners.get(white.uid).extra.activityInfo[4]).toBe(1);
  const replayOf = ({ globalid }: typeof game) => readGameRecord(open.records.fileOf(globalid)!).ack!;
  expect([replayOf(short.game)._roomid, replayOf(game)._roomid, replayOf(game)._record.length]).toEqual([
    0,
    game.id,
    9,
  ]);
  const { _items } = await white.ask(
    new WQZhanjiListReq(true, { _uid: black.uid, _start: 2 ** 32 - 1 }),
    WQZhanjiListAck,
  );
  expect(_items.map(({ result, mainpos }) => [result, mainpos])).toEqual([['{"type":6}', 1], ['{"type":5}', 0]]); // prettier-ignore
});

test('a page has twenty games, and never ends inside a second', async () => {
  const device = await open.deviceOf();
  const time = vi.spyOn(open.school.clock, 'seconds');
  for (let played = 0; played < 45; played++) {
    time.mockReturnValue(1.8e9 + (played >= 22 && played <= 26 ? 23 : played));
    open.games.start(device.uid, 1, '');
    open.games.finish(open.games.tableOf(device.uid)!, 'draw');
  }
  time.mockRestore();
  const pages: WQZhanjiListAck[] = [];
  for (let _start = 2 ** 32 - 1; !pages.at(-1)?._is_end; _start = pages.at(-1)!._items.at(-1)!.time) {
    pages.push(await device.ask(new WQZhanjiListReq(true, { _uid: device.uid, _start }), WQZhanjiListAck));
  }
  expect(pages.map(({ _items }) => _items.length)).toEqual([23, 20, 2]);
});

test('a restart loses nothing, and the running turn begins anew', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'school-'));
  const data = join(folder, 'school.sqlite');
  await open.stop();
  open = await openTestSchool({ data });
  const { black, white, game } = await sitDown(open, 'handicap=2', { keys: { pipei: 1 } });
  pass(100);
  await playAll(open, [white, black], [[0, 0], [0, 1], [5, 5], [1, 0]]); // prettier-ignore
  const before = await comeIn(white, game.serverid);
  pass(170);
  await open.stop();

  open = await openTestSchool({ data, startTime: Date.now() + 3600_000 });
  const again = await TestDevice.loggedIn(open.url, white.sid);
  expect(again.login._user_info._serverid).toBe(game.serverid);
  const after = await comeIn(again, game.serverid);
  expect([after._record, after._common_extra, after._state]).toEqual([before._record, before._common_extra, 2]);
  expect(clocksIn(after)[1].cost_sec - 100).toBeLessThan(10);
  await play(open, again, [3, 3]);
  pass(180);
  expect((await endOf(again)).type).toBe(1);
  rmSync(folder, { recursive: true });
});
