import { drawDiagram, handicapStones } from '../../src/go';
import { ownOpinion, secondOpinion } from '../../server/engine/gnuGo';
import { vertexText } from '../../server/engine/gtp';
import { newGame, type Played, playGame } from '../../server/engine/sparring';
import type { GameSoFar, Side } from '../../server/engine/types';
import { enter } from './players';

export interface Terms {
  size: number;
  games: number;
  /** the first game's number; the first player has Black in the odd ones */
  seed?: number;
  handicap?: number;
  captures?: number;
  /** our ranks give a hopeless game up, as they do in the school */
  resign?: boolean;
  /** prints the moves and the last position */
  show?: boolean;
}

interface Verdict {
  winner: Side;
  text: string;
  /** how our count compares with GNU Go's, where the game was counted */
  count?: { isSameWinner: boolean; isSameDead: boolean };
}

/** Plays with colours alternating, has GNU Go count, and prints each game and the sum. */
export async function match(first: string, second: string, terms: Terms): Promise<Verdict[]> {
  const { size, games, seed = 1, resign = false } = terms;
  const verdicts: Verdict[] = [];
  const seconds: number[] = [];
  let won = 0;
  for (let number = seed; number < seed + games; number++) {
    const side = number % 2 ? 1 : -1;
    const names = side > 0 ? [first, second] : [second, first];
    const [black, white] = names.map((name, i) => enter(name, number + 5000 * i, resign));
    const played = await playGame(opening(terms), black.play, white.play).finally(() => {
      black.leave?.();
      white.leave?.();
    });
    const verdict = await judge(played);
    verdicts.push(verdict);
    seconds.push(...(side > 0 ? black : white).seconds);
    if (verdict.winner === side) won++;
    console.log(`  ${number}: ${names.join(' - ')}, ${played.game.moves.length} moves, ${verdict.text}`);
    if (terms.show) console.log(recordOf(played));
  }
  console.log(`${first} won ${won} of ${games} against ${second} on ${size} lines${paceOf(seconds)}.`);
  return verdicts;
}

export function agreementOf(verdicts: Verdict[]): string {
  const counts = verdicts.flatMap(({ count }) => count ?? []);
  const winners = counts.filter((count) => count.isSameWinner).length;
  const dead = counts.filter((count) => count.isSameDead).length;
  return `Of ${counts.length} counts ours had GNU Go's winner in ${winners}, its dead stones in ${dead}.`;
}

function opening({ size, handicap = 0, captures: target = 0 }: Terms): GameSoFar {
  const setup = handicapStones(size, handicap, target > 0).map(([x, y, colour]) => ({ x, y, colour: colour as Side }));
  return newGame(size, { setup, target, ...(handicap > 1 && { komi: 0.5, toPlay: -1 }) });
}

async function judge(played: Played): Promise<Verdict> {
  const { winner, game } = played;
  if (winner) {
    return { winner, text: `${winner > 0 ? 'Black' : 'White'} wins by ${game.target ? 'captures' : 'resignation'}` };
  }
  const [theirs, ours] = [await secondOpinion(game), ownOpinion(played)];
  const count = {
    isSameWinner: ours.lead > 0 === theirs.lead > 0,
    isSameDead: ours.dead.join() === theirs.dead.join(),
  };
  const text = `Black leads by ${theirs.lead} (our count: ${ours.lead}${count.isSameDead ? '' : ', other dead stones'})`;
  return { winner: theirs.lead > 0 ? 1 : -1, text, count };
}

const recordOf = ({ game, grid }: Played) =>
  `${game.moves.map((move) => vertexText(move.point)).join(' ')}\n${drawDiagram(grid)}`;

function paceOf(seconds: number[]): string {
  if (!seconds.length) return '';
  const mean = seconds.reduce((sum, time) => sum + time) / seconds.length;
  return `, at ${mean.toFixed(2)} s a move (at most ${Math.max(...seconds).toFixed(2)})`;
}
