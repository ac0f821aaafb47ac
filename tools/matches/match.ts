/** Plays a match with colours alternating, has GNU Go count each game, and prints the results. See tools/README.md. */
import { parseArgs } from 'node:util';
import { drawDiagram, handicapStones } from '../../src/go';
import { gnuGoCommand, ownOpinion, secondOpinion } from '../../server/engine/gnuGo';
import { Gtp, vertexText } from '../../server/engine/gtp';
import { capturingChild, newGame, ownPlayer, playGame, type Player } from '../../server/engine/sparring';
import type { GameSoFar, Side } from '../../server/engine/types';

const { values, positionals: names } = parseArgs({
  allowPositionals: true,
  options: {
    size: { type: 'string', default: '9' },
    games: { type: 'string', default: '10' },
    seed: { type: 'string', default: '1' },
    handicap: { type: 'string', default: '0' },
    captures: { type: 'string', default: '0' },
    show: { type: 'boolean', default: false },
  },
});

/** "25k" to "1k" and "1d" are our ranks, "gnugo0" to "gnugo10" its levels; anything but "child" is a GTP command. */
function playerOf(name: string, seed: number, running: Gtp[]): Player {
  if (/^\d+[kd]$/.test(name)) return ownPlayer(name.endsWith('k') ? parseInt(name) : 0, seed);
  if (name === 'child') return capturingChild(seed);
  const gtp = new Gtp(/^gnugo\d+$/.test(name) ? gnuGoCommand(Number(name.slice(5)), seed) : name, 3_600_000);
  running.push(gtp);
  return (game) => gtp.move(game);
}

function opening(): GameSoFar {
  const [size, handicap, target] = [values.size, values.handicap, values.captures].map(Number);
  const setup = handicapStones(size, handicap, target > 0).map(([x, y, colour]) => ({ x, y, colour: colour as Side }));
  return newGame(size, { setup, target, ...(handicap > 1 && { komi: 0.5, toPlay: -1 }) });
}

async function main() {
  if (names.length !== 2) throw new Error('Name two players: match.ts 1d gnugo10 --size 9 --games 40');
  const tally = { won: 0, counted: 0, sameWinner: 0, sameDead: 0 };
  for (let round = 0; round < Number(values.games); round++) {
    const seed = Number(values.seed) + round;
    const side = seed % 2 ? 1 : -1;
    const [black, white] = side > 0 ? names : [...names].reverse();
    const running: Gtp[] = [];
    const played = await playGame(opening(), playerOf(black, seed, running), playerOf(white, seed + 5000, running));
    for (const gtp of running) gtp.close();
    let { winner } = played;
    let result = winner === 1 ? 'B+' : 'W+';
    if (!winner) {
      const [theirs, ours] = [await secondOpinion(played.game), ownOpinion(played)];
      const isSameDead = ours.dead.join() === theirs.dead.join();
      winner = theirs.lead > 0 ? 1 : -1;
      result = `Black leads by ${theirs.lead} (our count: ${ours.lead}${isSameDead ? '' : ', other dead stones'})`;
      tally.counted++;
      tally.sameWinner += Number(ours.lead > 0 === theirs.lead > 0);
      tally.sameDead += Number(isSameDead);
    }
    tally.won += Number(winner === side);
    console.log(`${seed}: ${black} - ${white}, ${played.game.moves.length} moves, ${result}`);
    if (values.show)
      console.log(`${played.game.moves.map((move) => vertexText(move.point)).join(' ')}\n${drawDiagram(played.grid)}`);
  }
  console.log(`${names[0]} won ${tally.won} of ${values.games} against ${names[1]} on ${values.size} lines.`);
  console.log(
    `Of ${tally.counted} counts ours had GNU Go's winner in ${tally.sameWinner}, its dead stones in ${tally.sameDead}.`,
  );
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
