import { expect, test } from 'vitest';
import { BLACK, stoneAt, WHITE } from '@/go';
import { recommend, textOf } from './recommendation';

const data = [500, 537, 300, 400, 450];
const played = stoneAt(8, 3, WHITE);

test.each([
  ['the move that was played keeps its rate', 0, 'J4', 0.9, '实战(S)30%,鸮博士推荐(M)[J6]30.0%'],
  ["another one is better for the opponent, who's to move", 0, 'A1', 0.9, '实战(S)30%,鸮博士推荐(M)[A9]28.9%'],
  ['or for slot 0', 1, 'A1', 0.9, '实战(S)70%,鸮博士推荐(M)[A9]71.1%'],
  ["and never worse than the engine's figure", 1, 'pass', 0.1, '实战(S)70%,鸮博士推荐(M)[pass]90.0%'],
])('%s', (_, mainBlackPos, move, winrate, text) => {
  const rates = { data, mainBlackPos };
  const marks = recommend(rates, { k: 1, next: played, colour: WHITE }, { move, pv: [move], winrate }, 0.5);
  expect(textOf(rates, 1, marks, 9)).toBe(text);
});

test("at the record's end the engine's own rate shows", () => {
  const best = { move: 'J2', pv: ['J2', 'PASS'], winrate: 0.25 };
  const pv = [
    { x: 8, y: 1, v: BLACK },
    { x: -1, y: -1, v: WHITE },
  ];
  expect(recommend({ data, mainBlackPos: 1 }, { k: 4, colour: BLACK }, best)).toEqual({
    '8_1_m': { v: 'M', pv, winrate: '75.0', moveM: 'J2' },
  });
});
