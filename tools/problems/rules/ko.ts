/** The rule of ko: taking one, filling one, and the threat that earns the right to take back. */
import { beside, chainsOf, emptyPoints, pointsNear } from '../chains';
import { BLACK, EMPTY, WHITE, other } from '../searchBoard';
import type { Exercise, Sketch } from './sketch';

/** A stone of `holder` in a ko, and the point where it can be taken. */
function layKo(sketch: Sketch, holder: number): [stone: number, point: number] {
  const { board, draw } = sketch;
  const stone = draw(3) === 0 ? sketch.spot(1, 1) : sketch.spot(3);
  const [point] = sketch.some(
    beside(board, stone).filter((p) => board.cells[p] === EMPTY),
    1,
  );
  sketch.put([stone, ...beside(board, point)], holder);
  sketch.put(
    beside(board, stone).filter((p) => p !== point),
    other(holder),
  );
  for (const colour of [BLACK, WHITE])
    sketch.put(
      sketch.some(
        sketch.rim(colour).filter((p) => p !== point),
        draw(3),
      ),
      colour,
    );
  return [stone, point];
}

export const koRule: Exercise = (sketch) => {
  const { board, draw } = sketch;
  const kind = ['take', 'fill', 'threat'][draw(3)];
  const [stone, point] = layKo(sketch, kind === 'fill' ? BLACK : WHITE);
  if (!sketch.isCalm(stone)) return false;
  if (kind !== 'threat') return { kinds: [kind], targets: [stone], lines: [[point]] };

  const near = pointsNear(
    board,
    board.points().filter((p) => board.cells[p] !== EMPTY),
    2,
  );
  const [from] = sketch.some(
    emptyPoints(board).filter((p) => board.line(p) > 1 && !near.includes(p)),
    1,
  );
  if (!from) return false;
  sketch.chain(from, 2 + draw(2), WHITE, near);
  sketch.put(sketch.some(board.libertiesOf(from), board.count(from) - 2), BLACK);
  const threats = board.libertiesOf(from);
  // Each atari is answered by running out, and there is no other on the board.
  const isAnswered = (p: number, i: number) =>
    board.after(p, BLACK, () =>
      board.after(threats[1 - i], WHITE, () => board.count(from) >= 3 && sketch.isCalm(stone)),
    );
  const isOnlyOne = chainsOf(board, WHITE).filter((p) => board.count(p) <= 2).length === 2;
  const lines = threats.map((p, i) => [p, threats[1 - i], point]);
  return isOnlyOne && sketch.isCalm(stone) && threats.every(isAnswered) && { kinds: [kind], targets: [stone], lines };
};
