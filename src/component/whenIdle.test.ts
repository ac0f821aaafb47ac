import { expect, test, vi } from 'vitest';
import { whenIdle } from './whenIdle';

test('the nearest comes first, and who has left no longer', () => {
  vi.useFakeTimers();
  const done: string[] = [];
  whenIdle(5, () => done.push('far'));
  const leave = whenIdle(0, () => done.push('gone'));
  whenIdle(1, () => {
    done.push('near');
    whenIdle(2, () => done.push('added'));
  });
  leave();
  vi.runAllTimers();
  expect(done).toEqual(['near', 'added', 'far']);
  vi.useRealTimers();
});
