import { type GameRecord, moveOf, PASS, shouCountOf, stoneAt } from './record';

/**
 * Whether a stone would carry mirror play too far: one player has answered every move across the centre, from the first
 * one on or after opening on the centre itself. Only one move of a game is tested, a few after as many as the board has lines.
 */
export function isMockMove(record: GameRecord, x: number, y: number, colour: number): boolean {
  const { size } = record;
  const played = shouCountOf(record);
  if (played < size) return false;

  const all = record.recordList.map(moveOf);
  const first = all[0]._s === PASS ? 1 : 0;
  const moves = [...all.slice(first, first + played), stoneAt(x, y, colour)];
  const centre = Math.floor(size / 2);
  const isCentreFirst = moves[0]._x === centre && moves[0]._y === centre;
  if (moves.length !== size + (isCentreFirst ? 4 : 3)) return false;

  const imitator = moves[isCentreFirst ? 0 : 1]._v;
  for (let at = isCentreFirst ? 1 : 0; at + 1 < moves.length; at += 2) {
    const [move, answer] = [moves[at], moves[at + 1]];
    const isAcross = move._x + answer._x === size - 1 && move._y + answer._y === size - 1;
    if (!isAcross || move._v !== -imitator || answer._v !== imitator) return false;
  }
  return true;
}
