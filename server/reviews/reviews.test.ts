import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { readGameRecord, WQZhanjiListAck, WQZhanjiListReq } from '@/protocol';
import type { ReviewRequest } from '@/school';
import { playUntilValid, resign, sitDown } from '../rooms/testing';
import { type LoggedIn, openTestSchool, TestDevice, type TestSchool } from '../testing';

let open: TestSchool;
let folder: string;
const settings = () => ({ reviews: folder, data: join(folder, 'school.sqlite') });
beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'reviews-'));
  open = await openTestSchool(settings());
});
afterEach(async () => {
  await open.stop();
  rmSync(folder, { recursive: true });
});

const coinsOf = ({ uid }: LoggedIn) => open.accounts.get(uid)!.coin;
const SGF = '(;GM[1]KM[0]SZ[9]AB[cc][gg];W[ee];B[];W[ec])';

test('win rates and a recommendation are paid with their answer', async () => {
  const child = await open.deviceOf({ coin: 26 });
  const rated = vi.spyOn(open.engine, 'winRates').mockResolvedValue([0.5, 0.4567, 1]);
  expect(await child.call('ai/analysis/winrate', { sgf: SGF })).toEqual([500, 457, 1000]);
  expect(rated.mock.calls[0][0].moves).toHaveLength(3);
  expect(await child.news('coin')).toBe(6);

  const asked = vi.spyOn(open.engine, 'recommend').mockResolvedValue({ line: [{ x: 8, y: 0 }], winRate: 0.4 });
  const { moveInfos } = await child.call('ai/analysis/start', { sgf: '(;SZ[9]AB[ca][gg])' });
  expect(moveInfos).toEqual([{ move: 'J1', pv: ['J1'], winrate: 0.4 }]);
  expect(asked.mock.calls[0][0]).toMatchObject({ toPlay: -1, setup: [{ x: 2, y: 8, colour: 1 }, {}] });
  for (const api of ['start', 'winrate'])
    expect((await child.call(`ai/analysis/${api}`, { sgf: SGF })).errcode).toBe(1);
  expect(coinsOf(child)).toBe(1);
});

test.each([
  ['no record', 'hello'],
  ['a strange board', '(;SZ[25];B[aa])'],
  ['a stone on a stone', '(;SZ[9];B[aa];W[aa])'],
  ['a stone off the board', '(;SZ[9];B[ss])'],
  ['a start without a liberty', '(;SZ[9]AB[aa]AW[ab][ba];B[ee])'],
  ['too many moves', `(;SZ[9];B[aa]${';W[];B[]'.repeat(500)})`],
  ['no stone', '(;SZ[9];B[])'],
])('%s is refused, not as too few coins, and costs nothing', async (_, sgf) => {
  const child = await open.deviceOf({ coin: 20 });
  expect([(await child.call('ai/analysis/winrate', { sgf })).errcode, coinsOf(child)]).toEqual([15, 20]);
});

test('an analysis that takes too long is given up unpaid', async () => {
  const child = await open.deviceOf({ coin: 20 });
  const asked = vi.spyOn(open.engine, 'winRates').mockReturnValue(new Promise(() => {}));
  const reply = child.call('ai/analysis/winrate', { sgf: SGF });
  await expect.poll(() => asked.mock.calls.length).toBe(1);
  open.school.clock.advance(8000);
  expect([(await reply).errcode, coinsOf(child), asked.mock.calls[0][1]!.signal!.aborted]).toEqual([15, 20, true]);
});

/** A finished game of two children with phones and 300 coins each. */
async function played({ isValid = true } = {}) {
  const { black, white, game } = await sitDown(open);
  for (const { uid } of [black, white]) open.accounts.update(uid, { coin: 300, phone: `qtxyi:${uid}` });
  if (isValid) await playUntilValid(open, black, white);
  await resign(black);
  const order = (child: LoggedIn, more = {}) =>
    child.call('review/create', { review_id: game.globalid, pay_idx: 1, nick: '别人', desc: '好'.repeat(60), ...more });
  return { black, white, order, review_id: game.globalid };
}

test('a review is for a player with a phone and the coins, once, of a game with a replay', async () => {
  const { black, white, order } = await played();
  const short = await played({ isValid: false });
  open.accounts.update(white.uid, { phone: '' });
  open.accounts.update(black.uid, { coin: 199 });
  const refused = [
    order(white),
    order(short.black),
    short.order(short.black),
    order(black, { pay_idx: 9 }),
    order(black, { pay_idx: 2 }),
  ];
  expect((await Promise.all(refused)).map(({ errcode }) => errcode)).toEqual([15, 15, 15, 15, 15]);

  const answers = [];
  for (const number of ['a', 'a', 'b']) {
    black.number = number;
    answers.push((await order(black)).errcode);
  }
  expect([...answers, await black.news('coin')]).toEqual([0, 0, 15, 149]);
  const request = { creator_name: `小棋手${black.uid}`, desc: '好'.repeat(50), pay_coin: 50, status: 0 };
  expect((await black.call('review/list')).data).toMatchObject([request]);
  expect((await white.call('review/list')).data).toEqual([]);
  expect((await white.get('wqhttps/review/waitCounts')).data).toEqual({ 1: 1, 2: 0, 3: 0, 4: 0 });
});

test('its creator or a teacher deletes a request, and it is paid back once', async () => {
  const { black, white, order, review_id } = await played();
  const teacher = await open.deviceOf({ role: 1 });
  for (const child of [black, white]) await order(child);
  expect((await teacher.call('review/list')).data).toHaveLength(2);
  const remove = async (by: LoggedIn, { uid }: LoggedIn) =>
    (await by.call('review/delete', { review_id, creator_id: uid })).errcode;
  expect([await remove(white, black), await remove(black, black), await remove(black, black)]).toEqual([8, 0, 15]);
  expect([await remove(teacher, white), coinsOf(black), coinsOf(white)]).toEqual([0, 300, 300]);
});

test('a teacher sees every open request, and of the others the latest', async () => {
  const { black, order, review_id } = await played();
  await order(black);
  const { db } = open.school;
  const done = `INSERT INTO reviews SELECT ?, creator_id, desc, pay_idx, pay_coin, ctime, 1, ? FROM reviews LIMIT 1`;
  for (let n = 1; n <= 250; n++) db.prepare(done).run(`done${n}`, Number(n < 250));
  const teacher = await open.deviceOf({ role: 1 });
  const { data } = await teacher.call('review/list');
  const ids = data.map((request: ReviewRequest) => request.review_id);
  expect([ids.length, ...ids.slice(0, 2), ids.at(-1)]).toEqual([101, review_id, 'done150', 'done249']);
  expect((await black.call('review/list')).data).toHaveLength(250);
});

test('a film makes its request done for good; the other is paid back after a day, across a restart', async () => {
  const { black, white, order, review_id } = await played();
  const film = ({ uid }: LoggedIn) =>
    fetch(`${open.url}review_video/${uid}_${review_id}.mp4`, { headers: { Range: 'bytes=0-3' } });
  writeFileSync(join(folder, `${black.uid}_${review_id}.mp4`), 'a film');
  expect((await film(black)).status).toBe(404);
  for (const child of [black, white]) await order(child);

  await open.stop();
  open = await openTestSchool({ ...settings(), teachers: [white.uid, 999_999], startTime: Date.now() + 86_400_000 });
  await expect.poll(() => coinsOf(white)).toBe(300);
  const teacher = await TestDevice.loggedIn(open.url, white.sid);
  expect(teacher.login._user_info._role).toBe(1);
  expect(open.printed).toEqual([expect.stringContaining('SCHOOL_TEACHERS names 999999')]);
  expect((await teacher.call('review/list')).data).toMatchObject([{ creator_id: black.uid, status: 1 }]);
  await teacher.call('review/delete', { review_id, creator_id: black.uid });
  expect([(await teacher.call('review/list')).data, coinsOf(black)]).toEqual([[], 250]);

  expect([await (await film(black)).text(), (await film(white)).status]).toEqual(['a fi', 404]);
  const { _items } = await teacher.ask(
    new WQZhanjiListReq(true, { _uid: black.uid, _start: 2 ** 32 - 1 }),
    WQZhanjiListAck,
  );
  const file = await (await teacher.fetch(`wqhttps/record?name=${review_id}-1.rc`)).arrayBuffer();
  for (const cfg of [_items[0].extra, JSON.parse(readGameRecord(file).ack!._common_extra).extra]) {
    expect(cfg).toMatch(new RegExp(`boardsize=9\\b.*\\|review_video=${black.uid}$`));
  }
});
