import { expect, test } from 'vitest';
import { insetsOnCanvas } from './insets';
import { canvasMetrics, sidesOf, sidesOfWindow } from './metrics';

test.each([
  ['a phone', { width: 800, height: 360 }, { zoomInScale: 4.4444, width: 3555.56, posx: 0, posy: 0 }],
  ['a tablet', { width: 1024, height: 768 }, { zoomInScale: 2.0833, width: 2133.33, posx: 0, posy: 0 }],
  ['a squarish window', { width: 1000, height: 800 }, { zoomInScale: 2.5397, width: 2539.68, posx: 0, posy: 85 }],
  ['an upright tablet', { width: 800, height: 1280 }, { zoomInScale: 3.1746, width: 2539.68, posx: 0, posy: 388 }],
])('%s', (_, size, expected) => {
  const metrics = canvasMetrics({ x: 0, y: 0, ...size }, sidesOfWindow(size));
  for (const [name, value] of Object.entries(expected)) {
    expect(metrics[name as keyof typeof expected], name).toBeCloseTo(value, 2);
  }
  expect(metrics.height).toBe(1600);
});

test('a hidden status area is taken off the long side', () => {
  expect(sidesOf({ width: 360, height: 780 }, 30)).toEqual({ long: 750, short: 360 });
});

test('insets turn with the device, and a notch counts on both sides', () => {
  const lying = { top: 0, left: 0, right: 44, bottom: 21 };
  expect(insetsOnCanvas(lying, 4, 'left', true)).toEqual({ left: 176, right: 176, top: 0, bottom: 84 });
  expect(insetsOnCanvas(lying, 4, 'right', false)).toEqual({ left: 0, right: 176, top: 0, bottom: 84 });
  const upright = { top: 44, right: 1, bottom: 34, left: 2 };
  expect(insetsOnCanvas(upright, 1, undefined, false)).toEqual({ left: 44, bottom: 1, right: 34, top: 2 });
});
