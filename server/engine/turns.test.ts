import { expect, test } from 'vitest';
import { Turns, type Waiting } from './turns';

const asks = (house: string, user: number, isUrgent = false): Waiting => ({ house, user, isUrgent });

test.each<[string, Waiting[], order: number[]]>([
  [
    'forty accounts of one house have one turn',
    [1, 2, 3, 4].map((user) => asks(user < 4 ? 'a' : 'b', user)),
    [1, 4, 2, 3],
  ],
  ['in a house, a game goes first', [asks('a', 1), asks('a', 2, true), asks('a', 3, true)], [2, 3, 1]],
  ['in a house, users take turns too', [asks('a', 1), asks('a', 1), asks('a', 2), asks('a', 2)], [1, 2, 1, 2]],
])('%s', (_what, waiting, order) => {
  const turns = new Turns();
  expect(order.map(() => turns.next(waiting).user)).toEqual(order);
});
