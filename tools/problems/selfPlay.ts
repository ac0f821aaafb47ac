/** Quick games between two careless players: where the positions come from. */
import type { Draw } from '../../server/problems/chance';
import { EMPTY, other } from './searchBoard';
import type { SearchBoard } from './searchBoard';

/** How much a player likes a point: contact, captures and rescues, but no wasted stones and no first line for nothing. */
function appeal(board: SearchBoard, p: number, colour: number, last: number): number {
  let friends = 0;
  let enemies = 0;
  let score = 0;
  for (const side of board.sides) {
    const q = p + side;
    if (board.cells[q] === colour) {
      friends += 1;
      if (board.count(q, 2) === 1) score += 8;
    } else if (board.cells[q] === other(colour)) {
      enemies += 1;
      const count = board.count(q, 3);
      if (count === 1) score += 10;
      else if (count === 2) score += 5;
    }
  }
  if (friends >= 3) score -= 12;
  if (enemies > 0) score += 2;
  const [x, y] = [board.x(p), board.y(p)];
  const edge = Math.min(x, y, board.size - 1 - x, board.size - 1 - y);
  if (edge === 0) score -= enemies + friends > 0 ? 3 : 12;
  if (edge >= 2) score += 2;
  if (last) score -= Math.max(Math.abs(board.x(last) - x), Math.abs(board.y(last) - y)) * 1.5;
  if (!board.play(p, colour)) return -Infinity;
  if (board.count(p, 2) === 1 && !board.captured()) score -= 12;
  board.undo();
  return score;
}

/** Plays on from the position, black first. */
export function selfPlay(board: SearchBoard, moves: number, draw: Draw): void {
  const points = board.points();
  let last = 0;
  for (let move = 0; move < moves; move += 1) {
    const colour = (move % 2) + 1;
    let best = 0;
    let most = -Infinity;
    for (let i = 0; i < 14; i += 1) {
      const p = points[draw(points.length)];
      if (board.cells[p] !== EMPTY) continue;
      const score = appeal(board, p, colour, last) + draw(5);
      if (score > most) {
        most = score;
        best = p;
      }
    }
    if (best && board.play(best, colour)) last = best;
    else board.pass();
  }
}
