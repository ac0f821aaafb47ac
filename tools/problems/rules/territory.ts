/** Finished games on the small boards: closing the border, seeing a territory, counting it. */
import { shuffled } from '../../../server/problems/chance';
import { aslant, beside, emptyPoints, regionOf } from '../chains';
import { BLACK, EMPTY, SearchBoard, WHITE } from '../searchBoard';
import type { Exercise } from './sketch';

/** Beginners get 7 lines; those who learn to judge a game count on 9. */
const RANK_OF_SIZE = { 7: 1, 9: 3 };
/** With less, a group could be killed in its own area; more is tiresome to tap. */
const LEAST = 8;
const MOST_TO_FIND = 10;
/** A larger lead needs no counting. */
const CLOSE_GAME = 3;

export const territory: Exercise = ({ draw }) => {
  const kind = ['close', 'find', 'count', 'lead'][draw(4)];
  const counts = kind === 'count' || kind === 'lead';
  const size = counts && draw(2) === 0 ? 9 : 7;
  const board = new SearchBoard(size);
  const edges = [1 + draw(size - 3)];
  while (edges.length < size) edges.push(Math.min(size - 3, Math.max(1, edges.at(-1)! + [-1, 0, 0, 1][draw(4)])));
  const ownerOf = (p: number) => (board.x(p) <= edges[board.y(p)] ? BLACK : WHITE);
  const points = board.points();
  for (const p of points) {
    const around = [...beside(board, p), ...aslant(board, p)].filter((q) => points.includes(q));
    if (around.some((q) => ownerOf(q) !== ownerOf(p))) board.set(p, ownerOf(p));
  }
  const [own, others] = [BLACK, WHITE].map((colour) => emptyPoints(board).filter((p) => ownerOf(p) === colour));
  if (Math.min(own.length, others.length) < LEAST) return false;
  const lead = 2 * points.filter((p) => ownerOf(p) === BLACK).length - points.length;
  if (kind === 'lead' && Math.abs(lead) > CLOSE_GAME) return false;

  if (kind === 'find') return own.length <= MOST_TO_FIND && { board, kinds: [kind], targets: [], lines: [own] };
  if (counts) {
    // The letters of the choice stand in white's area, from the top down.
    const letters = [5, 3, 1].map((y) => board.at(size - 1, y));
    const right = draw(3);
    // The letters beside the right one are two points off: one of them has to name the other side as the winner.
    const isOpen = kind === 'count' || right !== 1 || Math.abs(lead) === 1;
    return (
      isOpen &&
      letters.every((p) => others.includes(p)) && {
        board,
        kinds: [kind],
        rank: RANK_OF_SIZE[size],
        targets: letters,
        lines: [[letters[right]]],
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
