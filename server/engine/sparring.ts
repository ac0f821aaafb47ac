/** Whole games between any two players, with `src/go` as the referee: for tests, matches and benchmarks. */
import { capturesOf, copyBoard, groupAt, isValidMove, koOf, newBoard, addNode, putStone, readDiagram } from '@/go';
import type { Board, Grid, Point } from '@/go';
import { answers } from './answers/answers';
import { Random } from './search/random';
import type { GameSoFar, Move, Side } from './types';

export type Player = (game: GameSoFar, board: Board) => Promise<Point | null | 'resign'> | Point | null | 'resign';

export interface Played {
  game: GameSoFar;
  grid: Grid;
  /** by resignation or by captures; a game that ended with two passes is still to be counted */
  winner?: Side;
}

export const newGame = (size: number, more: Partial<GameSoFar> = {}): GameSoFar => ({
  size,
  komi: 6.5,
  setup: [],
  moves: [],
  toPlay: 1,
  target: 0,
  ...more,
});

/** A game that begins with a drawn position. */
export function gameFrom(diagram: string, toPlay: Side, more: Partial<GameSoFar> = {}): GameSoFar {
  const grid = readDiagram(diagram);
  const setup = grid.flatMap((column, x) =>
    column.flatMap((stone, y) => (stone ? [{ x, y, colour: stone as Side }] : [])),
  );
  return newGame(grid.length, { setup, toPlay, ...more });
}

/** A grid in the order that `owners` takes. */
export const stonesOf = (grid: Grid) => grid.flatMap((_, y) => grid.map((column) => column[y]));

/** Throws at an illegal move, and when a game doesn't end. */
export async function playGame(start: GameSoFar, black: Player, white: Player): Promise<Played> {
  const board = newBoard(start.size);
  for (const { x, y, colour } of start.setup) addNode(board, x, y, colour);
  const moves: Move[] = [];
  const game = { ...start, moves };
  const captures = { 1: 0, [-1]: 0 };
  while (moves.length < 2 || moves.slice(-2).some((move) => move.point)) {
    if (moves.length > 4 * start.size ** 2) throw new Error('The game does not end.');
    const colour = game.toPlay;
    const point = await (colour > 0 ? black : white)(game, board);
    game.toPlay = -colour as Side;
    if (point === 'resign') return { game, grid: board.data, winner: game.toPlay };
    const taken = !point || putStone(board, point.x, point.y, colour);
    if (!taken) throw new Error(`Move ${moves.length + 1} on ${JSON.stringify(point)} is illegal.`);
    moves.push({ colour, point });
    if (taken !== true) captures[colour] += taken;
    if (game.target && captures[colour] >= game.target) return { game, grid: board.data, winner: colour };
  }
  return { game, grid: board.data };
}

/** Our own search at a level number, in this thread. */
export function ownPlayer(level: number, seed: number, resigns = false): Player {
  return (game) => {
    const { point, isHopeless } = answers.move(game, level, seed * 1000 + game.moves.length);
    return resigns && isHopeless ? 'resign' : point;
  };
}

/** A child who knows only how to capture: takes what it can, runs from an atari, else crowds the weakest chain. */
export function capturingChild(seed: number): Player {
  const random = new Random(seed);
  return ({ toPlay: me, size }, board) => {
    const grid = board.data;
    const worthOf = ({ x, y }: Point) => {
      const beside = [[x - 1, y], [x + 1, y], [x, y - 1], [x, y + 1]].filter(([a, b]) => grid[a]?.[b] !== undefined); // prettier-ignore
      const fewest = (colour: number) =>
        Math.min(
          9,
          ...beside.filter(([a, b]) => grid[a][b] === colour).map(([a, b]) => groupAt(grid, a, b).liberties.length),
        );
      const taken = capturesOf(grid, x, y, me).dead_nodes.length;
      if (taken) return 100 + taken;
      const after = copyBoard(board);
      putStone(after, x, y, me);
      if (groupAt(after.data, x, y).liberties.length < 2) return 0;
      if (fewest(me) === 1) return 50;
      return beside.every(([a, b]) => grid[a][b] === me) ? 0 : 10 - fewest(-me) + random.below(100) / 100;
    };
    const points = Array.from({ length: size * size }, (_, i) => ({ x: i % size, y: Math.floor(i / size) }));
    const [best] = points
      .filter(({ x, y }) => isValidMove(grid, x, y, me, koOf(board._his_list)))
      .map((point) => ({ point, worth: worthOf(point) }))
      .sort((a, b) => b.worth - a.worth);
    return best?.worth ? best.point : null;
  };
}
