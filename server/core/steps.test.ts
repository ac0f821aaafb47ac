import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ErrorCode, LoginReq, StudyInfoAck, StudyInfoReq } from '@/protocol';
import { tellUser } from '../accounts/news';
import { type LoggedIn, openTestSchool, TestDevice, type TestSchool } from '../testing';

let open: TestSchool;
let child: LoggedIn;
beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  open = await openTestSchool();
  child = await open.deviceOf();
});
afterEach(async () => {
  await open.stop();
  vi.restoreAllMocks();
});

const pay = (coins: number) => tellUser(open.school, child.uid, { coin: open.accounts.pay(child.uid, coins) });
const failing = (work: () => void) => () => {
  work();
  throw new Error('the disk is full');
};

test('a step that fails sends nothing and sets no timer; inside another it fails alone', async () => {
  const { school } = open;
  const stopTimer = school.after(1000, () => pay(100));
  const half = failing(() => {
    pay(5);
    school.after(500, () => pay(50));
    stopTimer();
  });
  school.atOnce(() => {
    expect(() => school.atOnce(half)).toThrow();
    pay(1);
  });
  expect(() => school.atOnce(failing(() => school.atOnce(() => pay(7))))).toThrow();
  school.clock.advance(1000);
  expect([await child.news('coin'), await child.news('coin')]).toEqual([1, 101]);
});

test('a timer that fails is undone and tries again', async () => {
  const step = vi.fn(() => pay(3)).mockImplementationOnce(failing(() => pay(3)));
  open.school.after(1000, step);
  open.school.clock.advance(60_000);
  expect(await child.news('coin')).toBe(3);
  expect(step).toHaveBeenCalledTimes(2);
});

test('a login that fails admits nobody, and puts nobody out', async () => {
  vi.spyOn(open.accounts, 'get').mockImplementationOnce((uid) => ({
    ...open.accounts.create(),
    uid,
    get signCount(): number {
      throw new Error('the disk is full');
    },
  }));
  const second = await TestDevice.connect(open.url);
  expect((await second.refusal(new LoginReq(true, { _sid: child.sid }))).code).toBe(ErrorCode.error_internerror);
  expect((await second.refusal(new StudyInfoReq(true))).code).toBe(ErrorCode.error_no_right);
  await child.ask(new StudyInfoReq(true), StudyInfoAck);
  expect(child.arrived).toEqual([]);
});
