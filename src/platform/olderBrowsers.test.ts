import { expect, test } from 'vitest';
import { ofLists } from './olderBrowsers';

const isSmall = (value: number) => value < 5;

test.each<[name: keyof typeof ofLists, ...given: unknown[]]>([
  ['at', 1],
  ['at', -1],
  ['at', 9],
  ['at', -9],
  ['at', 0.7],
  ['findLast', isSmall],
  ['findLast', () => false],
  ['findLastIndex', isSmall],
  ['findLastIndex', () => false],
  ['toReversed'],
  ['toSorted'],
  ['toSorted', (a: number, b: number) => b - a],
  ['toSpliced', 1, 2, 7],
  ['with', -1, 0],
])('%s does what a newer browser does, and leaves the list as it was', (name, ...given) => {
  const list = [3, 10, 1, 8];
  const run = (does: unknown) => Reflect.apply(does as () => unknown, list, given);
  expect(run(ofLists[name])).toEqual(run(Array.prototype[name]));
  expect(list).toEqual([3, 10, 1, 8]);
});
