/**
 * White could catch black in a ladder: which of the letters, all far from the fight, breaks it? GNU Go has to agree that black
 * gets away by this move, and is caught after any of the others.
 */
import { vertexText } from '../../../server/engine/gtp';
import type { Gtp } from '../../../server/engine/gtp';
import { shuffled } from '../../../server/problems/chance';
import type { Draw } from '../../../server/problems/chance';
import type { Point } from '../../../server/problems/entry';
import type { Choice } from '../../../server/problems/notation';
import { CaptureSearch } from '../capture';
import { distance, emptyPoints, isLegal } from '../chains';
import { findsCapture } from '../longShots';
import { cage } from '../melee';
import { entryOf } from '../position';
import { BLACK, EMPTY, WHITE } from '../searchBoard';
import type { SearchBoard } from '../searchBoard';
import { pick } from './motifs';
import { setUpChoice } from './setUp';

const QUESTIONS = [
  '白棋想征吃黑棋。黑先，下在哪里能引征？',
  '黑先，先在哪里放一个子，白棋就征不掉黑棋了？',
  '征子的路上有黑棋接应，就征不掉。黑先，应该下在哪里？',
];

/** A nearer move would help by itself. */
const FAR = 3;

/** Whether white's ladder still works after a move of black's; who asks for a breaker can't refuse one, though a net holds too. */
export const ladderWorks = (board: SearchBoard, target: number, move: number) =>
  board.after(move, BLACK, () => new CaptureSearch(board).ladder(target));

/** What GNU Go thinks of black's chain after a move of his far away. */
export async function afterBreaker(gnuGo: Gtp, position: Pick<Choice, 'black' | 'white'>, move: Point) {
  await setUpChoice(gnuGo, position, 9);
  await gnuGo.send('play', 'B', vertexText(move));
  const [attack] = await gnuGo.send('attack', vertexText(position.black[0]));
  return { 0: 'away', 1: 'caught' }[attack];
}

async function question(gnuGo: Gtp, draw: Draw): Promise<Choice | undefined> {
  const { board, targets } = cage(draw);
  const [target] = targets;
  const chain = board.stonesOf(target);
  // The colours change, and only the chain and what stands close to it stay: so it is plain which one is meant.
  const isClose = (p: number) => chain.some((stone) => distance(board, p, stone) <= 2);
  for (const p of board.points())
    board.set(p, chain.includes(p) ? BLACK : board.cells[p] === BLACK && isClose(p) ? WHITE : EMPTY);
  if (!isLegal(board) || board.count(target, 3) !== 2 || !new CaptureSearch(board).ladder(target)) return undefined;

  // Nothing when black may not play there.
  const gets = (p: number) => board.after(p, BLACK, () => (findsCapture(board, target, WHITE) ? 'caught' : 'away'));
  const far = emptyPoints(board).filter((p) => board.line(p) > 1 && chain.every((q) => distance(board, p, q) > FAR));
  if (!far.some((p) => gets(p) === 'away')) return undefined;

  const { window, black, white } = entryOf(board, { targets, lines: [] });
  const escapes: number[] = [];
  const idle: number[] = [];
  for (const p of far.filter(gets)) {
    const verdict = await afterBreaker(gnuGo, { black, white }, { x: board.x(p), y: board.y(p) });
    if (verdict === 'away' && gets(p) === verdict) escapes.push(p);
    if (verdict === 'caught' && gets(p) === verdict && ladderWorks(board, target, p)) idle.push(p);
  }
  if (escapes.length === 0 || idle.length < 3) return undefined;
  const letters = [pick(escapes, draw), ...shuffled(idle, draw).slice(0, 3)];
  const [[right, ...wrong]] = entryOf(board, { targets, lines: [letters] }).lines;
  return { rank: 2, window, kind: 'breaker', black, white, right, wrong, question: pick(QUESTIONS, draw) };
}

export async function breakerChoices(draw: Draw, gnuGo: Gtp, wanted = 50): Promise<Choice[]> {
  const found: Choice[] = [];
  // A weaker one overlooks that white can also hold the chain in a net.
  await gnuGo.send('level', 15);
  for (let tries = 0; tries < 20_000 && found.length < wanted; tries += 1) {
    const choice = await question(gnuGo, draw);
    if (choice) found.push(choice);
  }
  return found;
}
