import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ChallengeAgreeNotify, ChallengeReq, CommonAck, OprationReq, WQPlayNotify } from '@/protocol';
import { Refusal } from '../core/refusal';
import type { Opinion } from '../engine/types';
import { type LoggedIn, openTestSchool, type TestSchool } from '../testing';
import { legalPoints } from './referee';
import { comeIn, endOf, heard, operate, play } from './testing';

let open: TestSchool;
let hurry: ReturnType<typeof setInterval>;
beforeEach(async () => {
  open = await openTestSchool();
  // A real count would take minutes of the clock below.
  vi.spyOn(open.engine, 'owners').mockImplementation(async (_, stones) => [...stones]);
  // The owl's second of politeness passes in a moment.
  hurry = setInterval(() => open.school.clock.advance(250), 10);
});
afterEach(() => {
  clearInterval(hurry);
  return open.stop();
});

const challenge = (_cfg: string) => new ChallengeReq(true, { _to_uid: 1, _cfg });

async function meetTheOwl(cfg = '') {
  const child = await open.deviceOf();
  await child.ask(challenge(`postype=0|boardsize=9|strong=25|${cfg}`), CommonAck);
  const room = await comeIn(child, (await child.push(ChallengeAgreeNotify))._reason);
  return { child, room };
}

/** The owl plays along the top, and thinks this of the game. */
const think = (opinion: Partial<Opinion> = {}) =>
  vi.spyOn(open.engine, 'move').mockImplementation(async ({ moves }) => ({
    point: { x: moves.length >> 1, y: 8 },
    isFinished: false,
    isHopeless: false,
    ahead: 1,
    ...opinion,
  }));

/** The child plays somewhere; gives the owl's answer. */
async function exchange(child: LoggedIn) {
  const { x, y } = legalPoints(open.games.tableOf(child.uid)!.course.record)[0];
  await play(open, child, [x, y]);
  return (await child.push(WQPlayNotify))._play_item;
}

test('the owl begins a handicap game, shows its level, holds no seat and never loses on time', async () => {
  const stalled = vi.spyOn(open.engine, 'move').mockReturnValueOnce(new Promise(() => {}));
  await meetTheOwl('postype=1|freetime=0|sec=1');
  await expect.poll(() => stalled.mock.calls.length).toBe(1);
  open.school.clock.advance(100_000);

  const { child, room } = await meetTheOwl('handicap=4');
  expect([room._players[1]._user._exp, room._players[1]._is_online, open.school.seats.has(1)]).toEqual([
    100,
    true,
    false,
  ]);
  expect(await child.push(WQPlayNotify)).toMatchObject({ _pos: 1, _play_item: { _v: -1, _s: 1 } });
  expect(open.games.running()).toHaveLength(2);
});

test('where the search fails or answers nonsense it still plays', async () => {
  const { child } = await meetTheOwl();
  think({ point: { x: 0, y: 0 } }).mockRejectedValueOnce(new Refusal(15));
  expect([(await exchange(child))._s, (await exchange(child))._s]).toEqual([1, 1]);
});

test('it neither passes nor resigns before the game counts', async () => {
  const { child } = await meetTheOwl();
  think({ point: null, isFinished: true, isHopeless: true });
  for (let stones = 0; stones < 8; stones += 2) expect((await exchange(child))._s).toBe(1);
  think({ point: null, isFinished: true });
  expect((await exchange(child))._s).toBe(0);
  think({ isHopeless: true });
  void exchange(child).catch(() => {});
  expect(await endOf(child)).toMatchObject({ type: 6, scores: [1, -1] });
  expect(await child.news('win')).toBe(1);
});

test('when it answers a pass with a pass, the child is shown the count before the result', async () => {
  const { child } = await meetTheOwl();
  think();
  for (let round = 0; round < 5; round++) await exchange(child);
  think({ point: null, isFinished: true });
  await play(open, child);
  expect(await heard(child)).toEqual([266, 'tydm']);
  expect([3, 4]).toContain((await endOf(child)).type);
});

test('it grants three undos, and drops the move that it had thought out', async () => {
  const { child } = await meetTheOwl();
  const search = think();
  for (let round = 0; round < 4; round++) await exchange(child);
  let answer!: (opinion: Opinion) => void;
  search.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await play(open, child, [4, 4]);

  const undo = async () => {
    await child.ask(new OprationReq(true, { _type: 7 }), CommonAck);
    return (await heard(child))[1];
  };
  expect(await undo()).toBe('ty');
  answer({ point: { x: 5, y: 5 }, isFinished: false, isHopeless: false, ahead: 1 });
  expect((await child.push(WQPlayNotify))._play_item).toMatchObject({ _x: 3, _y: 8 });
  expect([await undo(), await undo(), await undo()]).toEqual(['ty', 'ty', 'bty']);
  expect(open.games.playedBy(child.uid)!.stones).toBe(4);
});

test.each([
  ['a draw', { isFinished: false }, 8, 'bty'],
  ['a draw', { isFinished: true, ahead: -1 }, 8, 'bty'],
  ['a draw', { isFinished: true, ahead: 1 }, 8, 0],
  ['a counting', { isFinished: false }, 10, 'btydm'],
  ['a counting', { isFinished: true, ahead: -1 }, 10, 4],
] as const)('%s when it thinks %o', async (_, opinion, type, outcome) => {
  const { child } = await meetTheOwl();
  think(opinion);
  operate(child, type, 'tydm');
  expect(typeof outcome === 'string' ? (await heard(child))[1] : (await endOf(child)).type).toBe(outcome);
});

test.each(['strong=26', 'strong=-10', 'strong=1000', 'level=x', 'ext_index=19', 'ext_index=185'])(
  'a challenge with %s is refused',
  async (cfg) => {
    expect((await (await open.deviceOf()).refusal(challenge(cfg))).text).toBe('对局设置错误');
  },
);

test.each([
  [false, 'strong=-9', 70],
  [true, 'strong=-5', 70],
  [true, 'strong=-6', 20],
  [true, 'strong=-8', 20],
  [true, 'strong=-6|wintype=2|chicount=3', 70],
  [true, 'strong=-9', '围棋币不足'],
])('with an outside program (%s) a game at %s leaves of 70 coins %s', async (isOutside, cfg, left) => {
  vi.spyOn(open.engine, 'isOutside').mockReturnValue(isOutside);
  const child = await open.deviceOf({ coin: 70 });
  const { _errmsg } = await child.ask(challenge(cfg), CommonAck);
  expect(_errmsg || open.accounts.get(child.uid)!.coin).toBe(left);
  expect(open.school.seats.has(child.uid)).toBe(!_errmsg);
});
