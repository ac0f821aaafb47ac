import { afterEach, beforeEach, expect, test } from 'vitest';
import { encodePayload } from '@/cipher';
import {
  CommonAck,
  ErrorCode,
  SignAck,
  SignReq,
  StudyInfoAck,
  StudyInfoGiftAck,
  StudyInfoGiftPush,
  StudyInfoGiftReq,
  StudyInfoReq,
  StudyInfoSaveNotify,
} from '@/protocol';
import { type ExtraData, loadStudy, mayGoOn, POSITION_REFUSED } from '@/school';
import { openTestSchool, type TestDevice, type TestSchool } from '../testing';

const HOUR = 3_600_000;
const evening = new Date(2026, 4, 12, 23, 50).getTime();

let open: TestSchool;
beforeEach(async () => {
  open = await openTestSchool({ startTime: evening, appcfg: { hideVs: 0 } });
});
afterEach(() => open.stop());

const now = () => open.school.clock.now();
const save = (content: object) => new StudyInfoSaveNotify(true, { jstr: encodePayload(content) });
const at = (index: number, subIdx: number, progress = 0, jump = false) =>
  save({ progress, index, subIdx, unlockTime: now(), jump });

async function load(device: TestDevice) {
  const ack = await device.ask(new StudyInfoReq(true), StudyInfoAck);
  const extra: ExtraData = JSON.parse(ack.extraJson);
  return { place: [ack.index, ack.subIdx, ack.progress], unlockTime: Number(ack.unlockTime), extra };
}

test('a new learner stands before the first lesson, with every key of the extra data', async () => {
  const device = await open.deviceOf();
  const { place, unlockTime, extra } = await load(device);
  expect([...place, unlockTime]).toEqual([1, 0, 0, 0]);
  expect(extra).toMatchObject({
    // A busy machine takes a second or two.
    ctime: expect.closeTo(evening / 1000, -2),
    startIdx: 0,
    selectIds: [-1, -1, -1, -1],
    limits: [10, 3, 3, 2],
  });
});

test('what the pacing rule needs outlasts midnight and the device', async () => {
  const device = await open.deviceOf({}, { index: 12, subIdx: 1, progress: 0, unlockTime: evening });
  await device.ask(at(12, 1, 10000), StudyInfoGiftPush);
  const goesOn = async () => {
    const { place, unlockTime, extra } = await load(device);
    const study = loadStudy({ index: place[0], subIdx: place[1], progress: place[2], unlockTime }, now());
    expect(study).toMatchObject({ index: 12, subIdx: 1, progress: 1 });
    return mayGoOn(study, extra, now());
  };
  // The save told when the stage was reached.
  expect(await goesOn()).toBe(false);
  open.school.clock.advance(HOUR / 3);
  expect(await goesOn()).toBe(true);
});

test('a stage pays its gift once, and only a skip leads back', async () => {
  const device = await open.deviceOf({}, { index: 30, subIdx: 1 });
  const gift = await device.ask(at(30, 2), StudyInfoGiftPush);
  const bigger = await device.ask(at(31, 0), StudyInfoGiftPush);
  expect(bigger._count).toBeGreaterThan(gift._count);
  expect((await load(device)).extra.petInfo).toEqual({ [gift._giftid]: gift._count, [bigger._giftid]: bigger._count });

  await device.ask(at(30, 2), CommonAck);
  expect(await load(device)).toMatchObject({
    place: [31, 0, 0],
    // A practice and a game: only the practice has problems.
    extra: { activityInfo: { 6: 10 }, taskInfo: { 5: [0, 10] } },
  });
  await device.ask(at(30, 1, 0, true), CommonAck);
  expect(await load(device)).toMatchObject({ place: [30, 1, 0], extra: { startIdx: [30, 1] } });
  await device.ask(at(30, 2), CommonAck);
  expect((await load(device)).place).toEqual([30, 2, 0]);
});

test('an account is a newcomer until it has finished something, or until midnight', async () => {
  const accounts = [await open.deviceOf(), await open.deviceOf()];
  open.learners.finishStage(accounts[1].uid, 3, 0);
  const areNewcomers = () => accounts.map(({ uid }) => open.learners.isNewcomer(uid));
  expect(areNewcomers()).toEqual([true, false]);
  open.school.clock.advance(HOUR / 3);
  expect(areNewcomers()).toEqual([false, false]);
});

test('who begins where the app puts a new learner has not finished the lesson before', async () => {
  const device = await open.deviceOf();
  await device.ask(at(3, 0, 5000), CommonAck);
  expect((await load(device)).extra.petInfo).toEqual({});
});

test('positions that the path does not have are refused', async () => {
  const device = await open.deviceOf();
  const wrong = [at(185, 0), at(0, 0), at(5, 2), at(5, 0, 10001), save({ index: '5' }), save([])];
  for (const request of wrong) {
    expect(await device.refusal(request)).toMatchObject({ code: POSITION_REFUSED, text: '学习进度数据错误' });
  }
});

test('progress under another key is refused as what the device keeps, and whoever runs the school hears of it once', async () => {
  const device = await open.deviceOf();
  const unreadable = () => device.refusal(new StudyInfoSaveNotify(true, { jstr: 'plain text' }));
  for (let times = 0; times < 2; times++) expect((await unreadable()).code).toBe(ErrorCode.error_fail);
  expect(open.printed.filter((line) => line.includes('EXPO_PUBLIC_PAYLOAD_KEY'))).toHaveLength(1);
});

test('the pet wears only what the server has counted', async () => {
  const device = await open.deviceOf();
  open.learners.change(device.uid, { petInfo: { 100: 6, 200: 5 } });
  await device.ask(save({ petInfo: { 200: 6, 400: 18 }, selectIds: [100, 200, -1, 400] }), CommonAck);
  expect((await load(device)).extra).toMatchObject({ petInfo: { 100: 6, 200: 5 }, selectIds: [100, -1, -1, -1] });
});

test('the timed gift comes when it is due, the one for the daily practice once a day', async () => {
  const device = await open.deviceOf({}, { index: 6 });
  const timed = () => device.ask(new StudyInfoGiftReq(true, { _type: 0 }), StudyInfoGiftAck);
  const first = await timed();
  expect(first._count).toBeGreaterThan(0);
  expect(await timed()).toMatchObject({ _count: 0, _nextGiftTime: first._nextGiftTime });

  const daily = () => new StudyInfoGiftReq(true, { _type: 2 });
  expect(await device.ask(daily(), StudyInfoGiftPush)).toMatchObject({ _type: 2 });
  await device.refusal(daily());
  open.school.clock.advance(first._nextGiftTime * 1000 - now());
  expect((await timed())._count).toBeGreaterThan(0);
  await device.ask(daily(), StudyInfoGiftPush);
});

test('sign-ins pay more from day to day until a day is missed', async () => {
  const device = await open.deviceOf();
  const coins = async () => (await device.ask(new SignReq(true), SignAck))._coin;
  const run = async () => {
    const { login_start, login_count } = await device.logIn({ _sid: device.sid });
    return [login_start > 0, login_count];
  };
  expect(await coins()).toBe(1);
  expect((await device.refusal(new SignReq(true))).text).toBe('已经签到过了');
  open.school.clock.advance(HOUR);
  expect(await run()).toEqual([true, 1]);
  expect(await coins()).toBe(1 + 2);
  open.school.clock.advance(48 * HOUR);
  expect(await run()).toEqual([false, 0]);
  expect(await coins()).toBe(1 + 2 + 1);
  const aWeekAgo = open.school.clock.seconds() - (7 * 24 * HOUR) / 1000;
  open.accounts.update(device.uid, { signStart: aWeekAgo, signCount: 7 });
  expect(await coins()).toBe(1 + 2 + 1 + 7);
});

test('an activity pays once, and counts anew after midnight', async () => {
  const device = await open.deviceOf({ coin: 10 });
  const claim = () => device.call('user/receive/reward', { type: 'activity', id: 6 });
  open.learners.countActivity(device.uid, 6, 49);
  expect(await claim()).not.toHaveProperty('data');
  open.learners.countActivity(device.uid, 6, 5);
  expect(await claim()).toEqual({ errcode: 0, data: { coin: 3 } });
  expect(await device.news('coin')).toBe(13);
  expect(await claim()).not.toHaveProperty('data');

  device.arrived.length = 0;
  open.school.clock.advance(HOUR);
  expect(await device.news('activityInfo')).toEqual({ 6: 0 });
});

test('a task climbs its ladder row by row', async () => {
  const device = await open.deviceOf({}, { index: 100 });
  const claim = (id: number) => device.call('user/receive/reward', { type: 'task', id });
  expect(await claim(1)).toEqual({ errcode: 0, data: { coin: 10, newValue: 1 } });
  expect(await device.news('coin')).toBe(10);
  expect(await claim(3)).not.toHaveProperty('data');
  open.learners.countTask(device.uid, 5, 250);
  expect(await device.news('taskInfo')).toEqual({ 5: [0, 250] });
  expect((await claim(5)).data).toEqual({ coin: 5, newValue: [1, 250] });
  expect((await claim(5)).data).toEqual({ coin: 10, newValue: [2, 250] });
  expect(await claim(5)).not.toHaveProperty('data');
  expect([await device.news('coin'), await device.news('coin')]).toEqual([15, 25]);
  expect(device.arrived).toEqual([]);
});

test('whoever missed an answer hears it again, and gets what is due since then', async () => {
  const device = await open.deviceOf({}, { index: 100 });
  device.number = 'lost';
  const claim = async () => (await device.call('user/receive/reward', { type: 'task', id: 5 })).data;
  open.learners.countTask(device.uid, 5, 100);
  const step = await claim();
  expect(await claim()).toEqual(step);
  open.learners.countTask(device.uid, 5, 150);
  expect(await claim()).toEqual({ coin: 10, newValue: [2, 250] });
  expect(open.accounts.get(device.uid)!.coin).toBe(15);

  const openGift = () => device.ask(new StudyInfoGiftReq(true, { _type: 0 }), StudyInfoGiftAck);
  const gift = await openGift();
  expect(await openGift()).toMatchObject({ _giftid: gift._giftid, _count: gift._count });
  open.school.clock.advance(4 * HOUR);
  expect((await openGift())._nextGiftTime).toBe(gift._nextGiftTime + 4 * 3600);
});

test('a board skin is paid for once', async () => {
  const device = await open.deviceOf({ coin: 550 });
  const call = async (api: string, qpid: unknown) => (await device.call(`user/qp/${api}`, { qpid })).data;
  expect(await call('set', 1)).toBeUndefined();
  const taps = await Promise.all([call('buy', 1), call('buy', 1)]);
  expect(taps).toEqual([(1 << 24) + 1, (1 << 24) + 1]);
  expect(await device.news('coin')).toBe(250);
  expect(await call('buy', 2)).toBeUndefined();
  expect(await call('buy', 99)).toBeUndefined();
  expect(await call('set', 0)).toBe(1);
  expect(open.accounts.get(device.uid)!.coin).toBe(250);
});
