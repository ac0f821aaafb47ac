import { setTimeout as sleep } from 'node:timers/promises';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { CommonAck, DissolveReq, DuihuanAck, DuihuanReq, SignAck, SignReq, user_mask } from '@/protocol';
import { CFG, noticeIn, openClass } from '../classes/testing';
import { attend } from '../live/testing';
import { cancelOrder, openOrders } from '../office/orders';
import { conclude } from '../rooms/testing';
import { openTestSchool, type TestDevice, type TestSchool } from '../testing';
import { alreadySo, type Refusal, refused } from './refusal';
import type { Once } from './wishes';

const MINUTE = 60_000;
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
  let refusal: Refusal | undefined;
  open.school.api('user/unbind', { once }, ({ uid }) => {
    if (refusal) throw refusal;
    return { errcode: 0, coin: open.accounts.pay(uid, 1) };
  });
  return { refuse: (why?: Refusal) => (refusal = why) };
}

const order = new DuihuanReq(true, { _idx: 25, _location: '杭州市棋院路1号' });

const ask = async (device: TestDevice, number: string) => {
  device.number = number;
  return (await device.call('user/unbind')).coin;
};

test.each<[string, Once | undefined, { number?: string; later?: number }, number]>([
  ['is answered as it was', 'lasting', {}, 1],
  ['is another wish under another number', 'lasting', { number: 'b' }, 2],
  ['is another wish without a number, as older apps send it', 'lasting', { number: '' }, 2],
  ['is done anew where nobody says once', undefined, {}, 2],
  ['is known for a day', 'lasting', { later: 0.9 * DAY }, 1],
  ['is forgotten after it', 'lasting', { later: DAY }, 2],
  ['is known for a minute, where it makes something new', 'making', { later: MINUTE }, 1],
  ['is meant anew after it', 'making', { later: MINUTE + 1000 }, 2],
  ['is known for ten, where that has its price', 'buying', { later: 10 * MINUTE }, 1],
  ['is meant anew after them', 'buying', { later: 10 * MINUTE + 1000 }, 2],
  ['is done anew where that is possible', 'settling', {}, 2],
  ['is done anew where more is due', 'daily', {}, 2],
])('what comes again %s', async (_what, once, { number = 'a', later = 0 }, answer) => {
  coinCall(once);
  const child = await open.deviceOf();
  expect(await ask(child, 'a')).toBe(1);
  open.school.clock.advance(later);
  expect([await ask(child, number), coinsOf(child)]).toEqual([answer, answer]);
  // A number is good for its own account alone.
  expect(await ask(await open.deviceOf(), 'a')).toBe(1);
});

test('each try begins the minute anew', async () => {
  coinCall('making');
  const child = await open.deviceOf();
  const answers = [];
  for (const later of [0, 40, 40, 61]) {
    open.school.clock.advance(later * 1000);
    answers.push(await ask(child, 'a'));
  }
  expect(answers).toEqual([1, 1, 1, 2]);
});

test.each<[Once, refusal: Refusal, answer: number | undefined]>([
  ['removing', refused('没有权限'), 1],
  ['settling', alreadySo('已经有了'), 1],
  ['settling', refused('对方拒绝'), undefined],
  ['daily', refused('还不能领取'), 1],
])('a refusal is not kept; where a %s call comes again, "%s" leaves its answer %s', async (once, refusal, answer) => {
  const call = coinCall(once);
  const child = await open.deviceOf();
  call.refuse(refused('还不行'));
  expect(await ask(child, 'a')).toBeUndefined();
  call.refuse();
  expect(await ask(child, 'a')).toBe(1);
  call.refuse(refusal);
  expect([await ask(child, 'a'), await ask(child, 'b'), coinsOf(child)]).toEqual([answer, undefined, 1]);
});

type Class = Awaited<ReturnType<typeof openClass>>;

/** How a head teacher makes each thing, and how many there are. */
const things: Record<string, [make: (it: Class) => Promise<unknown>, count: (it: Class) => number]> = {
  class: [
    ({ head }) => head.call('cls/create', { name: '月亮班', desc: '', loc: '' }),
    ({ open, head }) => open.classes.idsOf(head.uid).length - 1,
  ],
  desk: [
    ({ clsid, head }) => head.call('cls/create/desk', { clsid, type: 0, cfg: CFG }),
    ({ open }) => open.school.db.prepare('SELECT * FROM classDesks').all().length,
  ],
  lesson: [
    ({ head }) => {
      const times = { start_time: new Date(2026, 4, 13).getTime() / 1000, duration: 2400 };
      return head.call('live/create', { ...times, fromlv: 15, tolv: 4, desc: '征子', game: 'live' });
    },
    ({ open }) => open.live.coming().length,
  ],
  gift: [({ head }) => head.ask(order, DuihuanAck), ({ open }) => openOrders(open.school.db).length],
};

test.each<[thing: string, way: string, takeAway: (it: Class) => unknown]>([
  ['class', 'is disbanded', ({ head }) => head.call('cls/del', { clsid: 2 })],
  ['desk', 'is removed by another teacher', ({ teacher }) => teacher.call('cls/destory/desk', { deskid: '1' })],
  [
    'desk',
    'has seen its game',
    async ({ open, student, other }) => {
      for (const [index, player] of [student, other].entries())
        await player.call('cls/desk/enter', { deskid: '1', index });
      conclude(open, student.uid);
    },
  ],
  [
    'lesson',
    'is dissolved',
    async ({ open, head }) => {
      await attend(head, open.live.coming()[0].info._roomid);
      await head.ask(new DissolveReq(true), CommonAck);
    },
  ],
  ['gift', 'is cancelled by the office', ({ open }) => cancelOrder(open.school.db, 1)],
])('a %s that %s is made anew, and nothing else is', async (thing, _way, takeAway) => {
  const it = await openClass({ startTime: new Date(2026, 4, 12, 8).getTime() });
  it.open.accounts.update(it.head.uid, { coin: 20_000, phone: 'qtxyi:13800000001' });
  it.head.number = 'a';
  const counts = () => Object.entries(things).flatMap(([name, [, count]]) => Array(count(it)).fill(name));
  const makeAll = async () => {
    for (const [make] of Object.values(things)) await make(it);
    return counts();
  };
  const each = Object.keys(things);
  expect([await makeAll(), await makeAll()]).toEqual([each, each]);
  await takeAway(it);
  expect(counts()).toEqual(each.filter((name) => name !== thing));
  expect(await makeAll()).toEqual(each);
});

test('a desk whose class is gone is not said to be there', async () => {
  const { clsid, head, student } = await openClass();
  student.number = 'a';
  const create = () => student.call('cls/create/desk', { clsid, type: 0, cfg: CFG });
  noticeIn(await create());
  await head.call('cls/del', { clsid });
  expect((await create()).errmsg).toBe('班级不存在');
});

test('a pupil was added while it still belongs to the class', async () => {
  const { open, clsid, head, stranger } = await openClass();
  head.number = 'a';
  const add = () => head.call('cls/user/add', { clsid, uid: stranger.uid, teacher: false });
  expect(noticeIn(await add())).toEqual(noticeIn(await add()));
  await stranger.call('cls/user/del', { clsid, uid: stranger.uid });
  open.accounts.setFlag(stranger.uid, user_mask.forbid_join_cls);
  expect((await add()).errmsg).toBe('对方拒绝加入班级');
});

test('a deleted child goes from what its teacher was answered', async () => {
  const { open: school, clsid, head, student, stranger } = await openClass();
  head.number = 'a';
  noticeIn(await head.call('cls/user/add', { clsid, uid: stranger.uid, teacher: false }));
  noticeIn(await head.call('cls/user/del', { clsid, uid: student.uid }));
  const kept = school.school.db.prepare('SELECT call FROM answers').pluck();
  await stranger.call('user/unreg');
  expect(kept.all()).toEqual(['cls/user/del']);
});

test.each([
  ['v5', '', '', 2],
  ['k3j9x8f7a2', '', '', 2],
  ['v5', 'a', 'b', 2],
  ['v5', 'a', 'a', 1],
  ['\u0001\u0002', 'a', 'a', 1],
])('a newer app’s field %j is no number: with "%s" and "%s" behind it, gifts ordered are %d', async (...it) => {
  const [field, first, second, orders] = it;
  const request = new DuihuanReq(true, { _idx: 25, _location: '杭州市棋院路1号' });
  const writeKnown = request.serializeToBuf.bind(request);
  request.serializeToBuf = (stream) => {
    writeKnown(stream);
    stream.writeString(field);
    stream.putUInt(0, stream.size);
    return true;
  };
  const child = await open.deviceOf({ coin: 20_000, phone: `qtxyi:${field}${first}${second}` });
  for (child.number of [first, second]) await child.ask(request, DuihuanAck);
  expect(coinsOf(child)).toBe(20_000 - orders * 5000);
});

test('a packet that comes again finds the balance of now', async () => {
  const child = await open.deviceOf({ coin: 20_000, phone: 'qtxyi:13800000001' });
  child.number = 'a';
  expect((await child.ask(order, DuihuanAck))._coin).toBe(15_000);
  await child.ask(new SignReq(true), SignAck);
  expect((await child.ask(order, DuihuanAck))._coin).toBe(15_001);
  child.number = 'b';
  expect((await child.ask(order, DuihuanAck))._coin).toBe(10_001);
});

test('while slow work goes on its repetition waits, and takes over when it fails', async () => {
  const works: ((isDone: boolean) => void)[] = [];
  open.school.api('user/unbind', { once: 'lasting' }, async ({ uid }) => {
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
  coinCall('lasting');
  const child = await open.deviceOf();
  for (let number = 0; number < 60; number++) await ask(child, `${number}`);
  expect(await ask(child, 'x'.repeat(101))).toBeUndefined();
  const kept = open.school.db.prepare('SELECT count(*) FROM answers WHERE uid = ?').pluck();
  expect(kept.get(child.uid)).toBe(50);
  expect([await ask(child, '59'), await ask(child, '0')]).toEqual([60, 61]);
});
