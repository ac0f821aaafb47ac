import { expect, test } from 'vitest';
import { getCurClr, isMockMove, newRecord, passOf, playMove, stoneAt } from '.';

/** Whether the last of these moves on 9 lines, each "xy" or "-" for a pass, is refused. */
function isRefused(moves: string): boolean {
  const points = moves.split(' ').map((move) => [...move].map(Number));
  const [x, y] = points.pop()!;
  const record = points.reduce((played, [px, py]) => {
    const colour = getCurClr(played);
    return playMove(played, Number.isNaN(px) ? passOf(colour) : stoneAt(px, py, colour));
  }, newRecord(9));
  return isMockMove(record, x, y, getCurClr(record));
}

const FIVE_PAIRS = '00 88 01 87 02 86 03 85 04 84';

test.each([
  ['the 12th stone', `${FIVE_PAIRS} 05 83`, true],
  ['the 13th after an opening on the centre', `44 ${FIVE_PAIRS} 05 83`, true],
  ['the 12th after an opening pass', `- ${FIVE_PAIRS} 05 83`, true],
  ['the 12th somewhere else', `${FIVE_PAIRS} 05 33`, false],
  ['the 12th after an answer of its own', `${FIVE_PAIRS.replace('86', '66')} 05 83`, false],
  ['the 10th', FIVE_PAIRS, false],
  ['the 14th', `${FIVE_PAIRS} 05 83 06 82`, false],
])('%s', (_, moves, refused) => expect(isRefused(moves)).toBe(refused));
