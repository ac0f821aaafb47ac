/** The best move of a quick game on the small board, where one is far better than all others. */
import type { Gtp } from '../../../server/engine/gtp';
import { shuffled } from '../../../server/problems/chance';
import type { Draw } from '../../../server/problems/chance';
import { readPoint } from '../../../server/problems/notation';
import type { Choice } from '../../../server/problems/notation';
import { chainsBeside } from '../chains';
import { entryOf } from '../position';
import { BLACK, EMPTY, SearchBoard } from '../searchBoard';
import { selfPlay } from '../selfPlay';
import { endsBest } from './endgames';
import { pick } from './motifs';
import { setUpChoice } from './setUp';

const QUESTIONS = [
  '九路小对局，轮到黑棋。下在哪里最好？',
  '小对局下到这里。黑先，哪一步最大？',
  '九路小对局：黑先，哪一步最要紧？',
];

/** What the best move has to be worth at least, and how far the others stay behind, also when the game is played out. */
const WORTH = 8;
const AHEAD = 6;

const FEW = 2;

const words = (text: string) => text.split(/\s+/).filter(Boolean);

/** A beginner sees why: the move takes stones, or saves some that stood in atari. */
function isPlain(board: SearchBoard, p: number): boolean {
  const inAtari = chainsBeside(board, p, BLACK).filter((chain) => board.count(chain, 2) === 1);
  const saves = inAtari.some((chain) => board.stonesOf(chain).length >= FEW);
  return board.after(p, BLACK, () => board.captured() >= FEW || (saves && board.count(p, 3) === 3)) === true;
}

async function question(gnuGo: Gtp, draw: Draw): Promise<Choice | undefined> {
  const board = new SearchBoard(9);
  selfPlay(board, 8 + 2 * draw(9), draw);
  if (!board.points().some((p) => board.cells[p] === EMPTY && isPlain(board, p))) return undefined;
  const { window, black, white } = entryOf(board, { targets: [], lines: [] });
  await setUpChoice(gnuGo, { black, white }, 9);
  await gnuGo.send('top_moves_black');
  const values = (await gnuGo.send('all_move_values')).split('\n').map(words);
  const ranked = values.map(([name, value]) => ({ name, value: Number(value) })).sort((a, b) => b.value - a.value);
  const [best, second] = ranked;
  if (!best || best.value < WORTH || (second && second.value > best.value - AHEAD)) return undefined;
  const first = readPoint(best.name, '9');
  if (!isPlain(board, board.at(first.x, first.y))) return undefined;
  const legal = words(await gnuGo.send('all_legal', 'B')).filter((name) => !/[AJ]|[19]$/.test(name));
  const others = [...ranked.slice(1, 3).map(({ name }) => name), ...shuffled(legal, draw)];
  const letters = [...new Set([best.name, ...others])].slice(0, 4);
  const [right, ...wrong] = letters.map((name) => readPoint(name, '9'));
  const choice: Choice = {
    rank: black.length > 8 ? 2 : 1,
    window,
    kind: 'any',
    black,
    white,
    right,
    wrong,
    question: pick(QUESTIONS, draw),
  };
  if (!(await endsBest(gnuGo, choice, AHEAD))) return undefined;
  // Played out once more, more strongly.
  await gnuGo.send('level', 10);
  const stands = await endsBest(gnuGo, choice, AHEAD / 2);
  await gnuGo.send('level', 5);
  return stands ? choice : undefined;
}

export async function smallGameChoices(draw: Draw, gnuGo: Gtp, wanted = 40): Promise<Choice[]> {
  const found: Choice[] = [];
  for (let tries = 0; tries < 3000 && found.length < wanted; tries += 1) {
    const choice = await question(gnuGo, draw);
    if (choice) found.push(choice);
  }
  return found;
}
