import { expect, test } from 'vitest';
import { newestRemarks } from './remarks';

test.each([
  ['all while there is room', ' 1.打吃 2.长', ['1.打吃', '2.长']],
  ['the newest', ' 1.打吃 2.长 3.打吃 4.提', ['2.长', '3.打吃', '4.提']],
  ['one that takes two lines', ' 1.打吃 2.长 3.往外跑，有2口气', ['2.长', '3.往外跑，有2口气']],
  ['none without its beginning', ' 1.往外跑，有2口气 2.长 3.提', ['2.长', '3.提']],
  [
    'one that is too long alone',
    ' 1.长 2.往外跑，现在有2口气，再跑还有3口气',
    ['2.往外跑，现在有2口气，再跑还有3口气'],
  ],
])('a record has room for %s', (_, text, shown) => {
  expect(newestRemarks(text, 8, 3)).toEqual(shown);
});
