import { expect, test, vi } from 'vitest';
import { noteTap, touches } from './uncovering';

test('an impatient child, who taps the same button again and again, counts as one touch', () => {
  vi.useFakeTimers();
  const counted = [
    { after: 5000, x: 100, y: 100 },
    { after: 900, x: 110, y: 95 },
    { after: 900, x: 100, y: 100 },
    { after: 100, x: 100, y: 130 },
    { after: 1100, x: 100, y: 130 },
  ].map(({ after, ...place }) => {
    vi.advanceTimersByTime(after);
    const before = touches.get();
    noteTap(place);
    return touches.get() - before;
  });
  vi.useRealTimers();
  expect(counted).toEqual([1, 0, 0, 1, 1]);
});
