import { expect, onTestFinished, test, vi } from 'vitest';
import { signInfo } from './signIn';

const noon = new Date(2024, 4, 10, 12).getTime() / 1000;
const day = 86400;

test.each([
  ['never', 0, 0, false],
  ['first day today', noon - 3600, 1, true],
  ['yesterday only', noon - day, 1, false],
  ['yesterday and today', noon - day, 2, true],
])('signed in: %s', (_, start, count, isSign) => {
  expect(signInfo(start, count, noon)).toEqual({ isSign, count });
});

test('a day of the sign-in ends at midnight, also in winter where the clocks have summer time', () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  onTestFinished(() => void vi.unstubAllEnvs());
  const evening = new Date(2024, 0, 10, 23, 30).getTime() / 1000;
  const signedInAfter = (hours: number) => signInfo(evening, 1, evening + hours * 3600).isSign;
  expect([signedInAfter(0.4), signedInAfter(0.6)]).toEqual([true, false]);
});
