/*
 * Tests how lessons are created, listed and counted against the weekly quota, through the same
 * calls a device makes. Each test gets a new school, so coins, quotas and the clock start afresh.
 * The helpers fill in a valid public or class lesson, and a test overrides just the fields it is
 * about. Start times are given as seconds ahead of the school's clock, which moves on when a test
 * advances it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { CommonAck, DissolveReq, LiveListAck, role_type } from '@/protocol';
import { type LoggedIn, openTestSchool, TestDevice, type TestSchool } from '../testing';
import { HOUR, MORNING } from './classroom.fixture';
import { attend } from './testing';

let open: TestSchool;
let teacher: LoggedIn;
let cid: number;
beforeEach(async () => {
  open = await openTestSchool({ startTime: MORNING });
  teacher = await open.deviceOf({ nickname: '王老师', coin: 100 });
  cid = open.classes.create(teacher.uid, { name: '星星班' }).cid;
});
afterEach(() => open.stop());

const DAY = 24 * 3600;
/**
 * A public lesson with a password must last exactly 1800 seconds and have all six characters, so
 * the two fields go together.
 */
const WITH_PASSWORD = { pwd: 'abc123', duration: 1800 };

/**
 * `ahead` is taken out of the fields and sent only as part of `start_time`. The other fields come
 * last and can thus replace `game`.
 */
const create = (device: TestDevice, { ahead = 3600, ...fields }: Record<string, any>) =>
  device.call('live/create', { start_time: open.school.clock.seconds() + ahead, game: 'live', ...fields });
const forAll = (fields = {}, device = teacher) =>
  create(device, { fromlv: 15, tolv: 4, duration: 2400, desc: '征子', pwd: '', ...fields });
const forClass = (fields = {}, device = teacher) =>
  create(device, { type: cid, limit: 1, duration: 2700, desc: '', ...fields });
const list = (device: TestDevice, type = 0) => device.callForPacket(`live/list?type=${type}`, LiveListAck);
const left = async () => (await teacher.call('live/leftcount')).data;

test('a public lesson is listed for every account until it is over; its password is kept nowhere', async () => {
  expect(await forAll(WITH_PASSWORD)).toEqual({ errcode: 0 });
  const passerBy = await open.deviceOf();
  const { _rooms, _creators } = await list(passerBy);
  expect(_creators).toMatchObject([{ _id: teacher.uid, _nickname: '王老师' }]);
  expect(_rooms).toMatchObject([
    { _creator: teacher.uid, _desc: '征子', _fromlv: 15, _tolv: 4, _duration: 1800, _status: 0, _need_pwd: true },
  ]);
  expect(_rooms[0]._serverid).toBe('live@online1#gs');
  // Searches the bytes of the whole database, so the plain password would be found in whichever
  // table it stood.
  expect(open.school.db.serialize().includes('abc123')).toBe(false);
  await attend(await open.deviceOf(), _rooms[0]._roomid, 'abc123');

  // The creator enters without the password that the other account had to give.
  await attend(teacher, _rooms[0]._roomid);
  await teacher.ask(new DissolveReq(true), CommonAck);
  expect((await list(passerBy))._rooms).toEqual([]);
});

test('a class lesson takes a teacher of the class and its price, and only members see it', async () => {
  const [student, stranger] = [await open.deviceOf({ coin: 100 }), await open.deviceOf({ coin: 100 })];
  open.classes.join(cid, student.uid);
  for (const device of [student, stranger])
    expect(await forClass({}, device)).toEqual({ errcode: 1, errmsg: '没有权限' });
  // Both calls run at once and either may win, hence arrayContaining. The lesson costs 90 of the
  // 100 coins, so 10 are left and the loser cannot pay.
  const twice = await Promise.all([forClass({ pwd: 'a1' }), forClass({ pwd: 'a1' })]);
  expect(twice).toEqual(expect.arrayContaining([{ errcode: 0 }, { errcode: 1, errmsg: '围棋币不足' }]));
  // The quota is still 3, although the lesson has a password: only public lessons use it up.
  expect([await teacher.news('coin'), await left()]).toEqual([10, 3]);

  expect((await list(student, cid))._rooms).toMatchObject([{ _type: cid, _limit: 1, _need_pwd: true }]);
  expect((await list(student))._rooms).toEqual([]);
  expect((await stranger.call(`live/list?type=${cid}`)).errmsg).toBe('你不是这个班级的成员');
});

test('what no dialog can send is refused with the code 1', async () => {
  // Each entry spoils one valid lesson. `abc123` alone fails because the default of 2400 seconds
  // is not the length for a password, and `abc 12` has six characters but also a space.
  const ofAll = [
    ...[{ ahead: 0 }, { ahead: 15 * DAY + 60 }, { duration: 900 }, { game: 'wzq' }, { type: cid }],
    ...[{ desc: '' }, { desc: '棋'.repeat(101) }, { fromlv: 14 }, { fromlv: 4, tolv: 7 }, { tolv: 15 }],
    ...[{ pwd: 'abc123' }, { ...WITH_PASSWORD, pwd: 'abc12' }, { ...WITH_PASSWORD, pwd: 'abc 12' }],
  ];
  const ofClass = [{ limit: 0 }, { limit: -1 }, { duration: 600 }, { pwd: 'abc1234' }, { type: cid + 1 }];
  for (const fields of ofAll) expect((await forAll(fields)).errcode, JSON.stringify(fields)).toBe(1);
  for (const fields of ofClass) expect((await forClass(fields)).errcode, JSON.stringify(fields)).toBe(1);
  // None of the refused calls has left a lesson behind or taken a coin.
  expect([open.live.coming(), open.accounts.get(teacher.uid)!.coin]).toEqual([[], 100]);
});

test('a plan that is refused costs nothing', async () => {
  // Twenty refusals in a row must not use up the budget for public lessons, which is spent only
  // after a lesson is made.
  for (let i = 0; i < 20; i++) expect((await forAll({ ahead: 0 })).errmsg).toContain('开课时间');
  expect(await forAll()).toEqual({ errcode: 0 });
});

test('three password lessons a calendar week, and ten open ones at a time', async () => {
  // The quota is read before each creation, so it shows 3, 2 and 1. These three and the seven
  // below make the ten open lessons.
  for (const count of [3, 2, 1]) expect([await left(), await forAll(WITH_PASSWORD)]).toEqual([count, { errcode: 0 }]);
  expect(await forAll(WITH_PASSWORD)).toEqual({ errcode: 1, errmsg: '本周的密码课堂次数已用完' });
  for (let more = 0; more < 7; more++) expect(await forAll()).toEqual({ errcode: 0 });
  expect(await forAll()).toEqual({ errcode: 1, errmsg: '最多同时创建10个课堂' });

  // By now the earlier lessons are no longer coming, so there is room for another, but the week is
  // still the same and the quota stays at 0. The next hour crosses into a new week.
  open.school.clock.advance((5 * 24 + 13.5) * HOUR);
  expect([await left(), await forAll()]).toEqual([0, { errcode: 0 }]);
  open.school.clock.advance(HOUR);
  expect(await left()).toBe(3);
});

test("the school's teachers have no quota and pay nothing", async () => {
  open.accounts.update(teacher.uid, { role: role_type.teacher });
  // Four is one more than the weekly quota of other accounts.
  for (let count = 0; count < 4; count++) expect(await forAll(WITH_PASSWORD)).toEqual({ errcode: 0 });
  expect(await forClass({ limit: 20 })).toEqual({ errcode: 0 });
  expect([await left(), open.accounts.get(teacher.uid)!.coin]).toEqual([-1, 100]);
});
