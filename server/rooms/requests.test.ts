import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { decodePayload, encodePayload } from '@/cipher';
import { positionText } from '@/go';
import { CommonAck, EnterRoomNotify, ErrorNotify, OprationNotify, OprationReq } from '@/protocol';
import { type LoggedIn, openTestSchool, type TestSchool } from '../testing';
import { comeIn, endOf, heard, operate, play, playAll, settled, sitDown } from './testing';

let open: TestSchool;
beforeEach(async () => {
  open = await openTestSchool();
});
afterEach(() => open.stop());

const [CANCEL, UNDO_ANSWER, DRAW_ANSWER, UNDO, DRAW, COUNT, FORCED] = [1, 2, 3, 7, 8, 10, 266];
const request = (_type: number) => new OprationReq(true, { _type });
const ask = async (device: LoggedIn, type: number) => (await device.ask(request(type), CommonAck))._errmsg;

/** Two walls: Black has five of the nine columns, and so leads by 2.5. */
async function walledGame() {
  const players = await sitDown(open);
  const points = Array.from({ length: 18 }, (_, n): [number, number] => [4 + (n % 2), n >> 1]);
  await playAll(open, [players.black, players.white], points);
  return players;
}

test('an undo is asked of the opponent alone, and its yes is told to the whole room', async () => {
  const { black, white, game } = await sitDown(open);
  const watcher = await open.deviceOf();
  await comeIn(watcher, game.serverid);
  await play(open, black, [2, 2]);
  expect(await ask(black, UNDO)).not.toBe('');
  await play(open, white, [6, 6]);

  expect([await ask(black, UNDO), await heard(white)]).toEqual(['', [UNDO, '']]);
  expect(await ask(white, DRAW)).not.toBe('');
  operate(white, UNDO_ANSWER, 'bty');
  expect(await heard(black)).toEqual([UNDO_ANSWER, 'bty']);

  await ask(black, UNDO);
  operate(black, UNDO_ANSWER, 'ty');
  operate(watcher, UNDO_ANSWER, 'ty');
  operate(white, DRAW_ANSWER, 'ty');
  for (const device of [black, watcher]) expect(await settled(device, OprationNotify)).toEqual([]);
  expect(await heard(white)).toEqual([UNDO, '']);
  operate(white, UNDO_ANSWER, 'ty');
  for (const device of [black, white, watcher]) expect(await heard(device)).toEqual([UNDO_ANSWER, 'ty']);
  expect((await comeIn(watcher, game.serverid))._record).toEqual([]);
});

test('a request and its question end by withdrawal, by a move and by time; a late yes changes nothing', async () => {
  const { black, white } = await sitDown(open);
  await ask(black, DRAW);
  await heard(white);
  operate(white, CANCEL);
  operate(black, CANCEL);
  expect(await heard(white)).toEqual([CANCEL, '']);

  await ask(white, DRAW);
  await heard(black);
  await play(open, black, [4, 4]);
  expect([await heard(white), await heard(black)]).toEqual([[DRAW_ANSWER, 'bty'], [CANCEL, '']]); // prettier-ignore

  await ask(white, DRAW);
  await heard(black);
  open.school.clock.advance(21_000);
  expect(await settled(white, OprationNotify)).toEqual([]);
  open.school.clock.advance(4000);
  expect([await heard(white), await heard(black)]).toEqual([[DRAW_ANSWER, 'bty'], [CANCEL, '']]); // prettier-ignore
  operate(black, DRAW_ANSWER, 'ty');

  await ask(black, DRAW);
  operate(white, DRAW_ANSWER, 'ty');
  expect(await endOf(black)).toEqual({ type: 0, S: 0, scores: [0, 0] });
});

test('who asks loses no time meanwhile, for a minute a game', async () => {
  const { black, white } = await sitDown(open, 'freetime=60|sec=30');
  const clockOfBlack = async () => {
    const { _info } = await white.push(EnterRoomNotify);
    expect(_info._user._id).toBe(black.uid);
    return JSON.parse(_info._extra);
  };
  open.school.clock.advance(132_000);
  for (let asked = 0; asked < 3; asked++) {
    await ask(black, DRAW);
    await heard(white);
    expect((await clockOfBlack()).stands).toBeGreaterThan(0);
    open.school.clock.advance(20_000);
    operate(white, DRAW_ANSWER, 'bty');
    const { count, sec, stands } = await clockOfBlack();
    expect([count, sec > 0, stands]).toEqual([1, true, 0]);
  }
  await ask(black, DRAW);
  open.school.clock.advance(22_000);
  expect((await endOf(black)).type).toBe(1);
});

test('a race knows neither undo nor draw', async () => {
  const { black } = await sitDown(open, '', { keys: { src: 'race13' } });
  expect([await ask(black, UNDO), await ask(black, DRAW)]).toEqual(['比赛场不能申请悔棋!', '比赛场不能申请和棋!']);
});

test("a counting goes by the server's own estimate, and only the open one can be agreed", async () => {
  const { black, white } = await walledGame();
  operate(white, COUNT, 'tydm');
  expect(await heard(white)).toEqual([COUNT, 'btydm']);

  const askToCount = async () => {
    operate(black, COUNT, 'tydm', encodePayload({ B: 81, W: 0, komi: 0, xs: '' }));
    return (await white.push(OprationNotify))._data;
  };
  const first = await askToCount();
  const body = JSON.stringify(positionText(open.games.tableOf(black.uid)!.course.record.stones));
  const shown = await (await black.fetch('wqhttps/influence', { method: 'POST', body })).text();
  expect(decodePayload(first)).toMatchObject({ B: 45, W: 36, komi: 6.5, xs: shown });
  expect(shown).toMatch(/^9#1,1,1,1,1,-1,-1,-1,-1,1,/);
  operate(white, COUNT, 'btydm');
  expect(await heard(black)).toEqual([COUNT, 'btydm']);

  const second = await askToCount();
  operate(white, COUNT, 'tydm', first);
  expect([await settled(white, OprationNotify), open.games.running().length]).toEqual([[], 1]);
  operate(white, COUNT, 'tydm', second);
  expect(await endOf(black)).toEqual({ type: 3, S: 2.5, scores: [1, -1] });
});

test('a counting can be forced only after a pass, or late', async () => {
  const { black, white } = await walledGame();
  for (const device of [black, white]) {
    operate(device, FORCED, 'tydm');
    expect((await device.push(ErrorNotify))._errmsg).toContain('强制点目');
  }
  await play(open, black);
  operate(white, FORCED, 'tydm');
  expect([await heard(white), await heard(black)]).toEqual([[FORCED, 'self'], [FORCED, 'tydm']]); // prettier-ignore
  expect((await endOf(white)).type).toBe(3);
});

test('two passes lead to the count; should that fail, the game goes on', async () => {
  const { black, white } = await walledGame();
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  vi.spyOn(open.engine, 'owners').mockRejectedValueOnce(new Error('no workers'));
  await play(open, black);
  await play(open, white);
  await expect.poll(() => open.games.tableOf(black.uid)!.course.isBeingCounted).toBe(false);
  await play(open, black);
  expect(await endOf(white)).toMatchObject({ type: 3, S: 2.5 });
});

test.each(['', '8#' + Array(64).fill(0), '9#1,0', { data: 7 }])('the estimate of %j is refused', async (body) => {
  const asking = { method: 'POST', body: JSON.stringify(body) };
  const response = await (await open.deviceOf()).fetch('wqhttps/influence', asking);
  expect((await response.json()).errcode).toBe(15);
});
