/**
 * Endgame moves that keep the turn. A white group lives; one of black's letters would kill it if white didn't answer, the
 * others leave it alone. Our search judges each to the very end.
 */
import { shuffled } from '../../../server/problems/chance';
import type { Draw } from '../../../server/problems/chance';
import type { Choice } from '../../../server/problems/notation';
import { eyeSpace, isTidy, pocketOf } from '../enclosures';
import { falls, largestInside } from '../makeGroups';
import { unlessTooMuch } from '../memory';
import { entryOf } from '../position';
import { BLACK, EMPTY, WHITE } from '../searchBoard';
import { pick } from './motifs';

const QUESTIONS = [
  '先手官子：黑先，下在哪里，白棋一定要应？',
  '白棋现在是活的。黑先，哪一步能逼它再补一手？',
  '黑先，哪一步是先手？白棋不应就会死。',
];
const FIRST_THINGS = ['收官先收先手。黑先，应该先下哪里，让白棋不得不补？', '黑先，哪一步收完以后，还是轮到黑棋下？'];

/** How much room a group has where the question suits a rank, from the second. */
const ROOM = [5, 7, 9];

function question(draw: Draw): Choice | undefined {
  const board = eyeSpace(BLACK, draw);
  const pocket = board ? pocketOf(board) : [];
  const target = board && largestInside(board, pocket, BLACK);
  const free = pocket.filter((p) => board?.cells[p] === EMPTY);
  const level = ROOM.findIndex((room) => free.length <= room);
  if (!target || level < 0 || !isTidy(board, target) || falls(board, pocket, target, WHITE)) return undefined;

  const threats: number[] = [];
  const idle: number[] = [];
  for (const p of free) {
    const kills = (armed: number) => board.after(p, WHITE, () => falls(board, pocket, target, armed));
    if (kills(BLACK)) threats.push(p);
    else if (kills(WHITE) === false) idle.push(p);
  }
  // A move that reaches in from the wall is what a child looks for, a stone dropped inside is not.
  const fromWall = threats.filter((p) => board.sides.some((side) => board.cells[p + side] === WHITE));
  const [right] = shuffled(fromWall, draw);
  if (!right || idle.length < 2) return undefined;
  const letters = [right, ...shuffled(idle, draw).slice(0, 3)];
  const { window, black, white, lines } = entryOf(board, { targets: [target], lines: letters.map((p) => [p]) });
  const [[answer], ...wrong] = lines;
  const setting = { rank: level + 2, window, kind: 'sente', black: white, white: black };
  return {
    ...setting,
    right: answer,
    wrong: wrong.flat(),
    question: pick(level === 2 ? FIRST_THINGS : QUESTIONS, draw),
  };
}

export const senteChoice = (draw: Draw) => unlessTooMuch(() => question(draw));
