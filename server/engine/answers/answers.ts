/** The four questions, as a worker answers them. */
import type { Board } from '../search/board';
import { Cell, PASS } from '../search/cells';
import { Random } from '../search/random';
import { candidates, Search } from '../search/search';
import type { GameSoFar, Opinion, Recommendation } from '../types';
import { owners } from './count';
import { overlooking } from './habits';
import { Outlook } from './outlook';
import { positionsOf, replay } from './replay';
import { type Strength, strengthOf } from './strength';
import { Turn } from './turn';

/** The level of a recommendation: a little below the best, so that it is there in time on a busy machine too. */
const ADVISER = 2;
const LONGEST_LINE = 8;
/** Playouts for one win rate: when the time is up already, while it isn't, and at most. */
const HURRIED = 12;
const FEWEST = 48;
const MOST = 1600;

/** `level` counts kyu, with 0 for 1段. The same seed gives the same move, unless it had to wait for its turn. */
function move(game: GameSoFar, level: number, seed: number, waited = 0): Opinion {
  const strength = strengthOf(level, game.size, waited);
  const random = new Random(seed);
  if (game.target) {
    const { board, search } = hunt(game, strength, random);
    return {
      point: pointOf(board, search.best),
      isFinished: false,
      isHopeless: false,
      ahead: search.worth > 0.5 ? 1 : -1,
    };
  }
  const turn = new Turn(game, strength, random);
  const point = pointOf(turn.board, turn.choose()?.best ?? PASS);
  return { point, isFinished: !point, isHopeless: turn.isHopeless(), ahead: turn.lead(!point) > 0 ? 1 : -1 };
}

function recommend(game: GameSoFar): Recommendation {
  const strength = strengthOf(ADVISER, game.size);
  const random = new Random(0);
  const lineOf = ({ layout }: Board, search: Search) =>
    search
      .line(12)
      .slice(0, LONGEST_LINE)
      .map((cell) => layout.point(cell));
  if (game.target) {
    const { board, search } = hunt(game, strength, random);
    return { line: lineOf(board, search), winRate: search.worth };
  }
  const turn = new Turn(game, strength, random);
  const search = turn.choose();
  if (!search) return { line: [], winRate: turn.lead(true) > 0 ? 1 : 0 };
  turn.board.play(search.best);
  return { line: lineOf(turn.board, search), winRate: winRate(turn.board, game, MOST, 0) };
}

/** Black's win rates in the positions from `from` to before `to`, as exact as they get in `ms`. */
function winRates(game: GameSoFar, from: number, to: number, ms: number): number[] {
  const start = performance.now();
  const fewest = ms > 0 ? FEWEST : HURRIED;
  const rates: number[] = [];
  let index = 0;
  for (const board of positionsOf(game)) {
    if (index++ >= from) rates.push(winRate(board, game, fewest, start + (ms * (index - from)) / (to - from)));
    if (index === to) break;
  }
  return rates;
}

function winRate(board: Board, { komi, target }: GameSoFar, fewest: number, until: number): number {
  if (target && Math.max(...board.captures) >= target) return board.captures[Cell.BLACK] >= target ? 1 : 0;
  // One seed for all positions: neighbours then err alike, and their difference is the move's.
  const search = new Search(board, { aim: komi, target, isCareful: true }, new Random(0)).run(fewest);
  for (let done = fewest; done < MOST && performance.now() < until; done += 8) search.run(8);
  if (target) return search.worth;
  const outlook = new Outlook(search.scores.slice(search.scores.length / 4), komi);
  return outlook.winRate(1 - board.emptyCount / board.layout.points.length);
}

/** The search for a move in a capture game. Where every habit would leave it no move, it takes any legal one. */
function hunt(game: GameSoFar, { playouts, overlooks }: Strength, random: Random) {
  const { board, repeats } = replay(game);
  const legal = candidates(board, game.target);
  const fresh = legal.filter((point) => !repeats(point));
  const seen = random.chance(overlooks) ? overlooking(board, fresh) : [];
  const among = [seen, fresh].find((moves) => moves.length) ?? legal;
  return { board, search: new Search(board, { aim: 0, target: game.target, among }, random).decide(playouts) };
}

const pointOf = ({ layout }: Board, cell: number) => (cell === PASS ? null : layout.point(cell));

export const answers = { move, owners, winRates, recommend };
export type Answers = typeof answers;
