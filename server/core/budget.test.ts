import type { IncomingMessage } from 'node:http';
import { expect, test } from 'vitest';
import { ErrorCode } from '@/protocol';
import { Budget, type Caller, type Cost } from './budget';
import { createClock } from './clock';

const MINUTE = 60_000;

function openBudget() {
  const printed: string[] = [];
  let time = 0;
  const clock = { ...createClock(), elapsed: () => time, advance: (ms: number) => void (time += ms) };
  return { clock, printed, budget: new Budget(clock, (line) => printed.push(line)) };
}

const callerFrom = (headers: object, remoteAddress = '127.0.0.1', uid = 0): Caller => ({
  uid,
  request: { headers: { host: 'school.example', ...headers }, socket: { remoteAddress } } as unknown as IncomingMessage,
});
const behindProxy = (address: string, uid?: number) => callerFrom({ 'x-forwarded-for': address }, undefined, uid);

/** How often it passes before it is refused; 1000 for always. */
function timesUntilRefused(work: () => void): number {
  for (let times = 0; times < 1000; times++) {
    try {
      work();
    } catch (error) {
      expect(error).toMatchObject({ code: ErrorCode.error_internerror, message: '操作太频繁，请稍后再试' });
      return times;
    }
  }
  return 1000;
}

/** Each pays as one while everything else about the caller changes. */
const payers = {
  connection: () => behindProxy('203.0.113.7'),
  account: (call: number) => behindProxy(`203.0.113.${call % 250}`, 7),
  address: () => behindProxy('203.0.113.7'),
};

test.each<[Cost, keyof typeof payers, atOnce: number, aMinute: number]>([
  ['other', 'account', 300, 300],
  ['newAccount', 'connection', 10, 2],
  ['newAccount', 'address', 400, 2],
  ['phoneCode', 'connection', 10, 2],
  ['phoneCode', 'account', 10, 2],
  ['phoneCode', 'address', 400, 2],
  ['wrongPassword', 'account', 20, 0.5],
  ['chatLine', 'account', 100, 60],
  ['material', 'account', 150, 60],
  ['material', 'address', 300, 60],
  ['publicLesson', 'account', 10, 1],
  ['challenge', 'account', 10, 10],
  ['feedback', 'account', 10, 1 / 60],
  ['classNotice', 'account', 20, 2],
])('of %s, one %s has %d at once and %d a minute', (cost, payer, atOnce, aMinute) => {
  const { budget, clock } = openBudget();
  const connection = payers.connection();
  let calls = 0;
  const spend = () => budget.spend(cost, payer === 'connection' ? connection : payers[payer](++calls));
  expect(timesUntilRefused(spend)).toBe(atOnce);
  const few = Math.max(1, aMinute);
  clock.advance((few / aMinute) * MINUTE);
  expect(timesUntilRefused(spend)).toBe(few);
  clock.advance(10 * 60 * MINUTE);
  expect(timesUntilRefused(spend)).toBe(atOnce);
});

test('who has a settled account and half of their own left is heard, whatever the others at the address do', () => {
  const { budget } = openBudget();
  budget.isSettled = (uid) => uid < 10;
  const lessonsOf = (uid: number) =>
    timesUntilRefused(() => budget.spend('publicLesson', behindProxy('203.0.113.7', uid)));
  expect([11, 12, 13, 14, 15].map(lessonsOf)).toEqual([10, 10, 10, 10, 0]);
  expect([1, 2].map(lessonsOf)).toEqual([5, 5]);
});

test('only wrong guesses cost, and who has made too many learns nothing more', () => {
  const { budget } = openBudget();
  const child = behindProxy('203.0.113.7', 7);
  expect(timesUntilRefused(() => budget.guess(child, () => true))).toBe(1000);
  expect(timesUntilRefused(() => budget.guess(child, () => false))).toBe(20);
  expect(timesUntilRefused(() => budget.guess(child, () => true))).toBe(0);
});

test.each<[string, sameAddress: boolean, Caller, Caller]>([
  [
    'what stands before the last entry is made up',
    true,
    behindProxy('1.1.1.1, 9.9.9.9'),
    behindProxy('2.2.2.2, 9.9.9.9'),
  ],
  ['two homes', false, behindProxy('9.9.9.8'), behindProxy('9.9.9.9')],
  ['one home by IPv6', true, behindProxy('2001:db8::1'), behindProxy('2001:db8:0:ff:ffff::2')],
  ['two homes by IPv6', false, behindProxy('2001:db8::1'), behindProxy('2001:db8:0:100::1')],
  [
    'from elsewhere the header is made up',
    true,
    callerFrom({ 'x-forwarded-for': '1.1.1.1' }, '::ffff:9.9.9.9'),
    callerFrom({ 'x-forwarded-for': '2.2.2.2' }, '9.9.9.9'),
  ],
])('addresses: %s', (_what, isSame, first, second) => {
  const { budget } = openBudget();
  const spendAs = (caller: Caller) => timesUntilRefused(() => budget.spend('newAccount', { ...caller }));
  expect([spendAs(first), spendAs(second)]).toEqual([400, isSame ? 0 : 400]);
});

test('without the header there is no address to limit, which the console says once if a proxy should have named one', () => {
  const { budget, printed } = openBudget();
  const spendAs = (host: string) => timesUntilRefused(() => budget.spend('newAccount', callerFrom({ host })));
  expect([spendAs('localhost:4002'), printed.length]).toEqual([1000, 0]);
  expect([spendAs('school.example'), printed.length]).toEqual([1000, 1]);
});
