import { expect, test } from 'vitest';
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
