/** From a game as the school tells it to the search's board. */
import { Board } from '../search/board';
import { colourOf, Layout, PASS } from '../search/cells';
import type { GameSoFar } from '../types';

/** One and the same board at the start and after each stone, with the side to play that did play next. */
export function* positionsOf({ size, setup, moves, toPlay }: GameSoFar): Generator<Board> {
  const layout = new Layout(size);
  const board = new Board(layout);
  const cellOf = ({ x, y }: { x: number; y: number }) => {
    if (Math.min(x, y) >= 0 && Math.max(x, y) < size && board.colour[layout.at(x, y)] === 0) return layout.at(x, y);
    throw new RangeError(`no stone can go on ${x}, ${y}`);
  };
  const turnTo = (side: number) => {
    if (board.toPlay !== colourOf(side)) board.play(PASS);
    return board;
  };
  for (const stone of setup) board.place(cellOf(stone), colourOf(stone.colour));
  for (const { colour, point } of moves) {
    if (!point) continue;
    yield turnTo(colour);
    board.play(cellOf(point));
  }
  yield turnTo(toPlay);
}

export const positionOf = (game: GameSoFar): Board => [...positionsOf(game)][0];

const keyOf = (board: Board) => Buffer.from(Uint8Array.from(board.colour)).toString('latin1');

/** The game's last position, and a test for the moves that would bring an earlier one back. */
export function replay(game: GameSoFar): { board: Board; repeats(point: number): boolean } {
  const seen = new Set<string>();
  let board!: Board;
  for (board of positionsOf(game)) seen.add(keyOf(board));
  const after = board.clone();
  return {
    board,
    repeats(point) {
      after.copy(board).play(point);
      return seen.has(keyOf(after));
    },
  };
}
