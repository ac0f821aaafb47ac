import { setTimeout as sleep } from 'node:timers/promises';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DuihuanAck, DuihuanReq, SignAck, SignReq } from '@/protocol';
import { openTestSchool, type TestDevice, type TestSchool } from '../testing';
import { refused } from './refusal';
import type { Once } from './wishes';

const DAY = 86400_000;

let open: TestSchool;
beforeAll(async () => {
  // In the morning, so that some hours are still the same day.
  open = await openTestSchool({ startTime: new Date(2026, 4, 12, 8).getTime() });
});
afterAll(() => open.stop());

const coinsOf = ({ uid }: { uid: number }) => open.accounts.get(uid)!.coin;

/** A call that brings a coin each time it is done. */
function coinCall(once?: Once) {
  let refusal = '';
  open.school.api('user/unbind', { once }, ({ uid }) => {
    if (refusal) throw refused(refusal);
    return { errcode: 0, coin: open.accounts.pay(uid, 1) };
  });
  return { refuse: (why: string) => (refusal = why) };
}

const ask = async (device: TestDevice, number: string) => {
  device.number = number;
  return (await device.call('user/unbind')).coin;
};

test.each<[string, Once | undefined, { number?: string; later?: number }, number]>([
  ['is answered as it was', true, {}, 1],
  ['is another wish under another number', true, { number: 'b' }, 2],
  ['is another wish without a number, as older apps send it', true, { number: '' }, 2],
  ['is done anew where nobody says once', undefined, {}, 2],
  ['is known for a day', true, { later: 0.9 * DAY }, 1],
  ['is forgotten after it', true, { later: DAY }, 2],
  ['is known for the same day', 'today', { later: 0.01 * DAY }, 1],
  ['is new on the next, where each day brings it', 'today', { later: 0.9 * DAY }, 2],
  ['is done anew where that is possible', 'refused', {}, 2],
])('what comes again %s', async (_what, once, { number = 'a', later = 0 }, answer) => {
  coinCall(once);
  const child = await open.deviceOf();
  expect(await ask(child, 'a')).toBe(1);
  open.school.clock.advance(later);
  expect([await ask(child, number), coinsOf(child)]).toEqual([answer, answer]);
  // A number is good for its own account alone.
  expect(await ask(await open.deviceOf(), 'a')).toBe(1);
});

test('a refusal is not kept, and gives way to the answer that was lost', async () => {
  const call = coinCall('refused');
  const child = await open.deviceOf();
  call.refuse('还不行');
  expect(await ask(child, 'a')).toBeUndefined();
  call.refuse('');
  expect(await ask(child, 'a')).toBe(1);
  call.refuse('已经有了');
  expect([await ask(child, 'a'), await ask(child, 'b'), coinsOf(child)]).toEqual([1, undefined, 1]);
});

test('a packet that comes again finds the balance of now', async () => {
  const child = await open.deviceOf({ coin: 20_000, phone: 'qtxyi:13800000001' });
  const order = () => child.ask(new DuihuanReq(true, { _idx: 25, _location: '杭州市棋院路1号' }), DuihuanAck);
  child.number = 'a';
  expect((await order())._coin).toBe(15_000);
  await child.ask(new SignReq(true), SignAck);
  expect((await order())._coin).toBe(15_001);
  child.number = 'b';
  expect((await order())._coin).toBe(10_001);
});

test('while slow work goes on its repetition waits, and takes over when it fails', async () => {
  const works: ((isDone: boolean) => void)[] = [];
  open.school.api('user/unbind', { once: true }, async ({ uid }) => {
    if (!(await new Promise((resolve) => works.push(resolve)))) throw refused('太忙');
    return () => ({ errcode: 0, coin: open.accounts.pay(uid, 1) });
  });
  const child = await open.deviceOf();
  const answers = [1, 2, 3].map(() => ask(child, 'a'));
  await expect.poll(() => works.length).toBe(1);
  await sleep(100);
  works[0](false);
  await expect.poll(() => works.length).toBe(2);
  works[1](true);
  expect((await Promise.all(answers)).sort()).toEqual([1, 1, undefined]);
  expect([works.length, coinsOf(child)]).toEqual([2, 1]);
});

test('nobody fills the disk with answers', async () => {
  coinCall(true);
  const child = await open.deviceOf();
  for (let number = 0; number < 60; number++) await ask(child, `${number}`);
  expect(await ask(child, 'x'.repeat(101))).toBeUndefined();
  const kept = open.school.db.prepare('SELECT count(*) FROM answers WHERE uid = ?').pluck();
  expect(kept.get(child.uid)).toBe(50);
  expect([await ask(child, '59'), await ask(child, '0')]).toEqual([60, 61]);
});
