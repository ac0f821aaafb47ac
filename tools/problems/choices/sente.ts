/**
 * Endgame moves that keep the turn, that don't, and that take the other side's away. A group lives, but some moves would
 * kill it if they weren't answered. Our search judges each to the very end.
 */
import { shuffled } from '../../../server/problems/chance';
import type { Draw } from '../../../server/problems/chance';
import type { Choice } from '../../../server/problems/notation';
import { chainsBeside } from '../chains';
import { eyeSpace, isTidy, pocketOf } from '../enclosures';
import { falls, largestInside } from '../makeGroups';
import { unlessTooMuch } from '../memory';
import { entryOf } from '../position';
import { BLACK, EMPTY, WHITE } from '../searchBoard';
import type { SearchBoard } from '../searchBoard';
import { pick } from './motifs';

const SENTE = [
  '黑先，下在哪里，白棋一定要应？',
  '白棋现在是活的。黑先，哪一步能逼它再补一手？',
  '黑先，哪一步是先手？白棋不应就会死。',
];
const FIRST_THINGS = ['黑先，应该先下哪里，让白棋不得不补？', '黑先，哪一步下完以后，还是轮到黑棋下？'];
const GOTE = ['后手官子：黑先，哪一步下完，白棋可以不应？', '黑先，哪一步是后手？白棋不应也不会死。'];
const REVERSE = ['逆收官子：黑先，下在哪里，白棋以后就没有先手了？', '白棋在这里有先手官子。黑先，怎样把它抢过来？'];

/** How much room a group has where the question suits a rank, from the second. */
const ROOM = [5, 7, 9];

/** Whether white's move puts two stones or more in atari: that is answered too. A single stone can be let go. */
export const hasToBeSaved = (board: SearchBoard, p: number) =>
  board.after(p, WHITE, () =>
    chainsBeside(board, p, BLACK).some((chain) => board.count(chain, 2) === 1 && board.chainLength > 1),
  ) ?? false;

/** Black's group is alive, and white stands around it. */
class Group {
  private constructor(
    readonly board: SearchBoard,
    private readonly pocket: number[],
    readonly target: number,
  ) {}

  /** The free points inside the wall. */
  get free() {
    return this.pocket.filter((p) => this.board.cells[p] === EMPTY);
  }

  static layOut(draw: Draw): Group | undefined {
    const board = eyeSpace(BLACK, draw);
    const pocket = board ? pocketOf(board) : [];
    const target = board && largestInside(board, pocket, BLACK);
    if (!target || !isTidy(board, target) || falls(board, pocket, target, WHITE)) return undefined;
    const group = new Group(board, pocket, target);
    return group.free.length <= ROOM.at(-1)! ? group : undefined;
  }

  get rank() {
    return ROOM.findIndex((room) => this.free.length <= room) + 2;
  }

  /** Whether white's move kills unless it is answered; nothing when that depends on a ko, or when it would only take stones. */
  private threatens(p: number): boolean | undefined {
    const kills = (armed: number) =>
      this.board.after(p, WHITE, () => falls(this.board, this.pocket, this.target, armed));
    return kills(BLACK) ? true : kills(WHITE) || hasToBeSaved(this.board, p) ? undefined : false;
  }

  /** The points on which white threatens, or doesn't. */
  threats = (are: boolean) => this.free.filter((p) => this.threatens(p) === are);

  /** A move that reaches in from the wall is what a child looks for, a stone dropped inside is not. */
  isAtWall = (p: number) =>
    this.board.sides.map((side) => p + side).some((q) => this.board.cells[q] === WHITE && !this.pocket.includes(q));
}

/** One right letter and some wrong ones; the learner has white's stones unless the group is his own. */
function ask(
  group: Group,
  kind: string,
  right: number[],
  wrong: number[],
  questions: string[],
  draw: Draw,
  owns = false,
) {
  const [answer] = shuffled(right.filter(group.isAtWall), draw);
  if (!answer || wrong.length < 2) return undefined;
  const letters = [answer, ...shuffled(wrong, draw).slice(0, 3)];
  const entry = entryOf(group.board, { targets: [group.target], lines: letters.map((p) => [p]) });
  const [black, white] = owns ? [entry.black, entry.white] : [entry.white, entry.black];
  const [[first], ...others] = entry.lines;
  const question = pick(questions, draw);
  return { rank: group.rank, window: entry.window, kind, black, white, right: first, wrong: others.flat(), question };
}

function question(draw: Draw): Choice | undefined {
  const group = Group.layOut(draw);
  if (!group) return undefined;
  const threats = group.threats(true);
  if (threats.length === 0) return undefined;
  const asked = draw(3);
  if (asked === 0) {
    // A letter on a forbidden point would be no choice.
    const harmless = group.threats(false).filter((p) => group.board.after(p, WHITE, () => true));
    return ask(group, 'sente', threats, harmless, group.rank === 4 ? FIRST_THINGS : SENTE, draw);
  }
  if (asked === 1) return ask(group, 'gote', group.threats(false), threats, GOTE, draw);
  const isLeft = (p: number) => group.board.after(p, BLACK, () => group.threats(true).length > 0);
  const isSafe = (p: number) => group.board.after(p, BLACK, () => group.threats(false).length === group.free.length);
  return ask(group, 'reverse', group.free.filter(isSafe), group.free.filter(isLeft), REVERSE, draw, true);
}

export const senteChoice = (draw: Draw) => unlessTooMuch(() => question(draw));
