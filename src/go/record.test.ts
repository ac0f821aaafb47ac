import { expect, test } from 'vitest';
import {
  beginTrial,
  BLACK,
  canPlay,
  canQzDm,
  captureStoneOf,
  getCurClr,
  endTrial,
  type GameRecord,
  getQzDmMinCount,
  lastPosOf,
  newRecord,
  passOf,
  playAll,
  playMove,
  scrollTo,
  shouCountOf,
  stoneAt,
  takeBack,
  WHITE,
} from '.';

/** Moves in turn, as "xy" or "-" for a pass. */
function play(moves: string, record = newRecord(9)): GameRecord {
  return moves.split(' ').reduce((played, move) => {
    const colour = getCurClr(played);
    return playMove(played, move === '-' ? passOf(colour) : stoneAt(Number(move[0]), Number(move[1]), colour));
  }, record);
}

/** Black's last stone takes White's second on 1,0 and makes a ko. */
const KO = '00 10 11 21 88 30 20';

test('a capture is recorded with the numbers of its stones, and its ko lasts one move', () => {
  const record = play(KO);
  expect(record.recordList.at(-1)).toEqual({
    item: [
      { _x: 1, _y: 0, _v: WHITE, _s: 2, idx: 2 },
      { _x: 2, _y: 0, _v: BLACK, _s: 1, idx: 7 },
    ],
    ...{ ko_x: 1, ko_y: 0, ko_v: WHITE, idx: 7, capturedstone: [1, 0] },
  });
  expect([record, play('- -', record)].map((shown) => canPlay(shown, 1, 0))).toEqual([false, true]);
  expect(playAll(newRecord(9), record.recordList)).toEqual(record);
});

test('an undo puts captured stones back with their numbers', () => {
  expect(takeBack(play(`${KO} -`))).toEqual(play('00 10 11 21 88 30'));
  expect(takeBack(play('00'))).toEqual(newRecord(9));
});

test.each([
  [9, undefined, 7, BLACK, [1, 0], { x: 2, y: 0 }],
  [7, undefined, 7, BLACK, [1, 0], { x: 2, y: 0 }],
  [6, 6, 6, BLACK, [0, 0], { x: 3, y: 0 }],
  [1, 1, 1, WHITE, [0, 0], { x: 0, y: 0 }],
  [-1, 0, 0, BLACK, [0, 0], undefined],
])('scrolled to %i, a pass stays with the stone before it', (to, scrollIdx, count, colour, captured, last) => {
  const whole = play(`${KO} -`);
  for (const from of [whole, scrollTo(whole, 0)]) {
    const shown = scrollTo(from, to);
    const seen = [shown.scrollIdx, shouCountOf(shown), getCurClr(shown), captureStoneOf(shown), lastPosOf(shown)];
    expect(seen).toEqual([scrollIdx, count, colour, captured, last]);
    expect(shown.numbers).toEqual(playAll(newRecord(9), whole.recordList.slice(0, scrollIdx)).numbers);
  }
});

test('after handicap stones white begins, and they carry no number', () => {
  const start = scrollTo(play('44', newRecord(9, 2)), 0);
  expect([getCurClr(start), start.stones[2][2], start.numbers[2][2]]).toEqual([WHITE, BLACK, -1]);
});

test('a trial ends where it left the real record, or at its end', () => {
  const real = play(KO);
  const tried = play('55 66', scrollTo(play('44', beginTrial(scrollTo(real, 5))), 3));
  expect([tried.editBkCache?.startNumber, tried.numbers[6][6], tried.stones[4][4]]).toEqual([3, 5, 0]);
  expect(endTrial(tried, false)).toEqual(scrollTo(real, 3));
  expect(endTrial(tried, true)).toEqual(real);
});

test('a move leaves the record before it as it was, and shares the other columns', () => {
  const before = play('00');
  const after = play('44', before);
  expect(before.stones[4][4]).toBe(0);
  expect(after.stones.flatMap((column, x) => (column === before.stones[x] ? [] : [x]))).toEqual([4]);
  expect(playMove(before, stoneAt(9, 0, WHITE))).toBe(before);
});

test('a counting can be forced late in the game, or after a pass', () => {
  expect([7, 9, 13, 19].map(getQzDmMinCount)).toEqual([45, 75, 160, 345]);
  expect([play('00'), play('00 -')].map(canQzDm)).toEqual([false, true]);
});
