import { expect, test } from 'vitest';
import { byTurns } from './byTurns';

/** Keeps the thread busy, as a slow query does. */
function hold(ms: number) {
  const end = performance.now() + ms;
  while (performance.now() < end);
}

test('who comes after hundreds of slow calls of somebody else waits for one of them', async () => {
  const inTurn = byTurns();
  const done: string[] = [];
  const call = (name: string, ms = 0) =>
    inTurn(name, async () => {
      hold(ms);
      done.push(name);
    });
  const slow = Array.from({ length: 20 }, () => call('stranger', 12));
  await call('child');
  expect(done).toEqual(['stranger', 'child']);
  await Promise.all(slow);
  expect(done).toHaveLength(21);
});

test('a failure ends no turn, and what nobody could wait for is refused', async () => {
  const inTurn = byTurns();
  const broken = inTurn(1, () => Promise.reject(new Error('broken')));
  const others = Array.from({ length: 999 }, (_, number) => inTurn(1, async () => number));
  await expect(inTurn(1, async () => 0)).rejects.toThrow('频繁');
  await expect(broken).rejects.toThrow('broken');
  expect((await Promise.all(others)).at(-1)).toBe(998);
});
