import { expect, test } from 'vitest';
import { openTestSchool } from '../testing';
import { readSettings } from './settings';
import { addressesOf } from './start';

test.each([
  ['Asia/Shanghai', true],
  ['Asia/Shangai', false],
  ['CST-8', true],
  [':/etc/localtime', true],
  ['', true],
])('the time zone "%s" is one: %s', (TZ, isOne) => {
  const read = () => readSettings({ ...process.env, TZ });
  if (isOne) read();
  else expect(read).toThrow(`there is no "${TZ}"`);
});

test.each([
  [[], 'expected object'],
  [{ race_rank: 100 }, 'race_rank: '],
  [{ cls_rank: [[5], ['3']] }, 'cls_rank: 1: 0: '],
  [{ cls_creat_coin: '50' }, 'cls_creat_coin: '],
])('a configuration of %j is refused', async (appcfg, reason) => {
  await expect(openTestSchool({ appcfg: appcfg as Record<string, unknown> })).rejects.toThrow(reason);
});

test('a key that the app does not know is named on the console', async () => {
  const { printed, stop } = await openTestSchool({ appcfg: { kefuwx: 'owl', winrate_coin: 5 } as object });
  await stop();
  expect(printed.filter((line) => line.includes('SCHOOL_APPCFG'))).toEqual([expect.stringContaining('winrate_coin')]);
});

test('a school that listens everywhere is called by addresses that a tablet can reach', () => {
  expect(addressesOf('::1', 4002)).toEqual(['http://[::1]:4002/']);
  for (const address of addressesOf('0.0.0.0', 80)) expect(new URL(address).hostname).toMatch(/^(?!127\.)[1-9]/);
});
