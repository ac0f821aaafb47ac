import { expect, test } from 'vitest';
import { signInDays } from './days';

// A letter a cell: signed, claimable, later; today's is a capital.
test.each([
  [0, false, 'Cllllll'],
  [3, true, 'ssSllll'],
  [3, false, 'sssClll'],
  [6, false, 'ssssssC'],
  [9, false, 'ssssssC'],
  [12, true, 'ssssssS'],
])('a run of %i days, signed today: %s', (count, isSign, cells) => {
  const letters = signInDays(count, isSign).map(({ state, label }) =>
    label === '今日' ? state[0].toUpperCase() : state[0],
  );
  expect(letters.join('')).toBe(cells);
});
