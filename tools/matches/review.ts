/** Whether the win rates show where a game was thrown away. */
import { openEngine } from '../../server/engine';
import { count } from '../../server/engine/answers/count';
import { positionOf, positionsOf } from '../../server/engine/answers/replay';
import { vertexText } from '../../server/engine/gtp';
import { sideOf } from '../../server/engine/search/cells';
import { candidates } from '../../server/engine/search/search';
import { newGame, ownPlayer, playGame, type Player } from '../../server/engine/sparring';
import type { GameSoFar, Move, Side } from '../../server/engine/types';

/** A group of fewer stones isn't large, and the next game is tried. */
const LARGE = 6;

/** Two beginners play a game, then play it again with one move changed: a large living group is put in atari. */
export async function reviewBlunder(size: number, seed: number): Promise<void> {
  const sound = await playOut(newGame(size), seed, []);
  const { at, move, lost, board } = worstSelfAtari(sound);
  if (lost < LARGE) return reviewBlunder(size, seed + 2);
  const stones = sound.moves.filter(({ point }) => point);
  const before = sound.moves.slice(0, sound.moves.indexOf(stones[at]));
  // There must be a game to throw away: the komi leaves the player a few points ahead until then.
  const expected = count(board, 1000).lean.reduce((sum, lean) => sum + lean);
  const komi = Math.floor(expected - (move.colour * size) / 2) + 0.5;
  const game = await playOut(newGame(size, { komi }), seed, [...before, move]);

  const engine = openEngine({ print: console.log });
  const start = performance.now();
  const rates = (await engine.winRates(game)).map((black) => Math.round(100 * (move.colour > 0 ? black : 1 - black)));
  const seconds = (performance.now() - start) / 1000;
  await engine.close();

  const otherSteps = rates.slice(1).map((rate, i) => (i === at ? 0 : Math.abs(rate - rates[i])));
  console.log(`  ${rates.map((rate, i) => (i === at + 1 ? `[${rate}]` : rate)).join(' ')}`);
  console.log(
    `On ${size} lines move ${at + 1} (${vertexText(move.point)}) throws ${lost} stones away: from ${rates[at]}% to ` +
      `${rates[at + 1]}%. No other step is above ${Math.max(...otherSteps)}. The rates took ${seconds.toFixed(1)} s.`,
  );
}

async function playOut(start: GameSoFar, seed: number, beginning: Move[]): Promise<GameSoFar> {
  const beginner = ownPlayer(15, seed);
  const player: Player = (game, board) =>
    game.moves.length < beginning.length ? beginning[game.moves.length].point : beginner(game, board);
  return (await playGame(start, player, player)).game;
}

/** Of all moves that could have been played, the one that leaves the most stones in atari that lived in the end. */
function worstSelfAtari(game: GameSoFar) {
  const end = positionOf(game);
  const { owner } = count(end, 1000);
  const stones = game.moves.filter(({ point }) => point).length;
  let worst = { at: 0, move: game.moves[0], lost: 0, board: end };
  let at = 0;
  for (const board of positionsOf(game)) {
    if (at === stones) break;
    const colour: Side = sideOf(board.toPlay);
    const after = board.clone();
    for (const cell of candidates(board, 0)) {
      after.copy(board).play(cell);
      const chain = after.head[cell];
      if (after.liberties[chain] > 1 || owner[chain] !== colour || after.stones[chain] <= worst.lost) continue;
      worst = {
        at,
        move: { colour, point: board.layout.point(cell) },
        lost: after.stones[chain],
        board: board.clone(),
      };
    }
    at++;
  }
  return worst;
}
