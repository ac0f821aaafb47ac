/** Finished games on the 7-line board: closing the border, seeing a territory, counting it. */
import { shuffled } from '../../../server/problems/chance';
import { aslant, beside, emptyPoints, regionOf } from '../chains';
import { BLACK, EMPTY, SearchBoard, WHITE } from '../searchBoard';
import type { Exercise } from './index';

const SIZE = 7;
/** With less, a group could be killed in its own area; more is tiresome to tap. */
const LEAST = 8;
const MOST_TO_FIND = 10;

export const territory: Exercise = ({ draw }) => {
  const board = new SearchBoard(SIZE);
  const edges = [1 + draw(4)];
  while (edges.length < SIZE) edges.push(Math.min(4, Math.max(1, edges.at(-1)! + [-1, 0, 0, 1][draw(4)])));
  const ownerOf = (p: number) => (board.x(p) <= edges[board.y(p)] ? BLACK : WHITE);
  const points = board.points();
  for (const p of points) {
    const around = [...beside(board, p), ...aslant(board, p)].filter((q) => points.includes(q));
    if (around.some((q) => ownerOf(q) !== ownerOf(p))) board.set(p, ownerOf(p));
  }
  const [own, others] = [BLACK, WHITE].map((colour) => emptyPoints(board).filter((p) => ownerOf(p) === colour));
  if (Math.min(own.length, others.length) < LEAST) return false;

  const kind = ['close', 'find', 'count'][draw(3)];
  if (kind === 'find') return own.length <= MOST_TO_FIND && { board, kinds: [kind], targets: [], lines: [own] };
  if (kind === 'count') {
    // The letters of the choice stand in white's area, from the top down.
    const letters = [5, 3, 1].map((y) => board.at(SIZE - 1, y));
    return (
      letters.every((p) => others.includes(p)) && {
        board,
        kinds: [kind],
        targets: letters,
        lines: [[letters[draw(3)]]],
      }
    );
  }
  const isGate = (p: number) =>
    board.cells[p] === BLACK && board.cells[p + 1] === WHITE && board.cells[p - 1] === EMPTY;
  const [gap] = shuffled(points.filter(isGate), draw);
  if (!gap) return false;
  board.set(gap, EMPTY);
  return (
    regionOf(board, gap, (cell) => cell === EMPTY).length > LEAST && {
      board,
      kinds: [kind],
      targets: [],
      lines: [[gap]],
    }
  );
};
