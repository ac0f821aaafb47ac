import { expect, test } from 'vitest';
import { marquee } from './marquee';

/** In units a second, after the rest. */
function speedOf(way: number, fitting: number) {
  const { animationName, animationDuration } = marquee(0, -way, fitting);
  const rest = Math.max(...Object.keys(animationName).map(parseFloat).filter(Number.isFinite)) / 100;
  return way / ((animationDuration * (1 - rest)) / 1000);
}

test('a line longer than its box runs no faster than one that fits', () => {
  expect(speedOf(800, 800)).toBeCloseTo(200);
  expect(speedOf(8000, 800)).toBeCloseTo(200);
  expect(speedOf(400, 800)).toBeCloseTo(100);
});
