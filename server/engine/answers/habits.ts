/** What narrows the computer's choice before it reads: a teacher's habits in the opening, and a beginner's blind spots. */
import type { Board } from '../search/board';
import { shapes } from '../search/shapes';
import { Tactics } from '../search/tactics';

/** The star point and the two 3-4 points, from a corner. */
const CORNER_POINTS = [[3, 3], [2, 3], [3, 2]]; // prettier-ignore

/** The usual first moves in the corners of a large board that are still empty, unless a fight has begun. */
export function openCorners(board: Board): number[] {
  const { layout, last, head } = board;
  const { size, points } = layout;
  const stones = points.filter((point) => head[point]);
  const isFight =
    stones.some((stone) => board.liberties[head[stone]] <= 2) ||
    (last && stones.some((stone) => board.colour[stone] === board.toPlay && layout.distance(stone, last) <= 3));
  if (size < 13 || stones.length > size || isFight) return [];
  return [0, 1, 2, 3].flatMap((corner) => {
    const cells = CORNER_POINTS.map(([x, y]) =>
      layout.at(corner & 1 ? size - 1 - x : x, corner & 2 ? size - 1 - y : y),
    );
    return stones.some((stone) => layout.distance(stone, cells[0]) < 8) ? [] : cells;
  });
}

/** The moves that are left to one who sees no atari, no chain short of liberties and no cutting point, nor the first line. */
export function overlooking(board: Board, moves: readonly number[]): number[] {
  const { layout, head, liberties } = board;
  const tactics = new Tactics(board);
  const isUrgent = (point: number) =>
    shapes.link[board.shape[point]] !== 0 ||
    layout.neighbours(point).some((beside) => head[beside] && liberties[head[beside]] <= 2);
  return moves.filter((point) => layout.line[point] > 1 && !isUrgent(point) && !tactics.isSelfAtari(point));
}
