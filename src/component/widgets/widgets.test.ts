import { expect, test } from 'vitest';
import { canConfirm } from './canConfirm';
import { listPlace } from './listPlace';
import { calculateValue, filledShare } from './sliderValue';
import { touchMargin } from './touchMargin';

test.each([
  // height 30, 0 to 100
  { y: 15, value: 50 },
  { y: 10, value: 67 },
  { y: -5, value: 100 },
  { y: 31, value: 0 },
  { y: 450, height: 900, max: 7, value: 4 },
  { y: 0, min: 1, max: 10, step: 4, value: 10 },
  { y: 30, min: 1, max: 10, step: 4, value: 1 },
])('a finger at $y of an upright slider means $value', ({ y, value, ...range }) => {
  expect(calculateValue(y, { min: 0, max: 100, step: 1, height: 30, ...range })).toBe(value);
});

test('an upright slider is filled by position over maximum, never beyond its ends', () => {
  expect([filledShare(30, 120), filledShare(150, 120), filledShare(-2, 120), filledShare(3, 0)]).toEqual([
    0.25, 1, 0, 0,
  ]);
});

test.each([
  { text: undefined, can: false },
  { text: 'a', can: true },
  { text: '', can: false },
  { text: '', emptyAllowed: true, can: true },
  { text: undefined, emptyAllowed: true, can: false },
  { text: 'a', initial: 'a', can: false },
  { text: 'b', initial: 'a', can: true },
  { text: '', initial: 'a', can: false },
])('an editor with $text after $initial can confirm: $can', ({ text, initial, emptyAllowed, can }) => {
  expect(canConfirm(text, initial, emptyAllowed)).toBe(can);
});

test.each([
  { rows: 10, boxY: 100, y: 162, height: 240 },
  { rows: 2, boxY: 100, y: 162, height: 120 },
  { rows: 4, boxY: 1298, y: 1360, height: 240 },
  { rows: 4, boxY: 1299, y: 1057, height: 240 },
])('the list of $rows entries under a box at $boxY opens at $y', ({ rows, boxY, y, height }) => {
  expect(listPlace({ x: 50, y: boxY, width: 200, height: 60 }, rows)).toEqual({ x: 50, y, width: 200, height });
});

test.each([
  { width: 60, height: 100, margin: { left: 20, right: 20, top: 0, bottom: 0 } },
  { width: 452, height: 60, margin: { left: 0, right: 0, top: 20, bottom: 20 } },
  { width: 64, height: 64, gap: 22, margin: { left: 18, right: 18, top: 11, bottom: 18 } },
  { width: 200, height: 180, margin: undefined },
  { width: '100%', height: 60, margin: undefined },
])(
  'on a tablet a button of $width by $height can be touched $margin beyond its picture',
  ({ margin, gap, ...size }) => {
    expect(touchMargin(size, gap)).toEqual(margin);
  },
);
