import type { Board } from './board';
import { Eyes } from './eyes';
import type { Random } from './random';
import { shapes } from './shapes';
import { Tactics } from './tactics';

const { good, eye, walled } = shapes;

/** How a playout picks its moves: by reflex near the last move, else by chance. */
export class Policy {
  readonly tactics: Tactics;
  private readonly eyes: Eyes;
  private readonly choices = new Int32Array(32);
  private count = 0;

  constructor(
    private readonly board: Board,
    private readonly random: Random,
    /** knows the shapes of life and death: a third slower and no stronger, but a judge can't do without */
    private readonly isCareful: boolean,
  ) {
    this.tactics = new Tactics(board);
    this.eyes = new Eyes(board);
  }

  /** The next move in a game for territory; 0 when only eyes and suicidal points are left. */
  move(): number {
    const { board, random } = this;
    if (!board.last) return this.anyMove(true);
    // A reflex fails when its bits are all 0 (1 in 32, in 4, in 16), or all playouts would share its blind spots.
    const luck = random.below(1 << 11);
    const short = this.shortOfLiberties();
    return (
      (short & 1 && luck & 0b11111 && this.answerAtari()) ||
      (this.isCareful ? this.fightForEyes() : board.taken > 2 && this.vitalPoint()) ||
      (short & 2 && luck & 0b1100000 && this.fightForLiberties()) ||
      (luck >> 7 && this.makeShape()) ||
      this.anyMove(true)
    );
  }

  /** Of the last stone and the mover's chains beside it: 1 if one has a single liberty, 2 if one has two, 3 for both. */
  private shortOfLiberties(): number {
    const { last, head, liberties, shape, steps, toPlay } = this.board;
    let short = liberties[head[last]] < 3 ? liberties[head[last]] : 0;
    for (let i = 0, around = shape[last]; i < 4; i++, around >>= 2) {
      if ((around & 3) !== toPlay) continue;
      const left = liberties[head[last + steps[i]]];
      if (left < 3) short |= left;
    }
    return short;
  }

  /** The next move in a capture game, where nobody passes or sacrifices; 0 when no point is legal. */
  captureMove(): number {
    const { board } = this;
    const move =
      this.largestCapture() ||
      (board.last && (this.answerAtari() || this.fightForLiberties() || this.makeShape())) ||
      this.anyMove(false);
    return move || (board.empties.subarray(0, board.emptyCount).find((point) => board.isLegal(point)) ?? 0);
  }

  private largestCapture(): number {
    const { board } = this;
    let best = 0;
    for (let chain = 1; chain < board.head.length; chain++) {
      if (board.head[chain] !== chain || board.liberties[chain] !== 1 || board.colour[chain] === board.toPlay) continue;
      if (board.stones[chain] > board.stones[best] && board.liberty(chain) !== board.ko) best = chain;
    }
    return best && board.liberty(best);
  }

  /** Saves what the last move has put in atari, or takes the last stone. */
  private answerAtari(): number {
    const { board, tactics } = this;
    const { last, head, liberties } = board;
    for (let i = 0; i < 4; i++) {
      const chain = head[last + board.steps[i]];
      if (board.colour[chain] !== board.toPlay || liberties[chain] !== 1) continue;
      const capture = tactics.counterCapture(chain);
      if (capture) this.offer(capture);
      else if (tactics.canRun(chain)) this.offer(board.liberty(chain));
    }
    if (liberties[head[last]] === 1) this.offer(board.liberty(head[last]));
    return this.pick();
  }

  /** The centre of the eye that a capture has just left. */
  private vitalPoint(): number {
    const { taken, empties, emptyCount } = this.board;
    if (taken > 6) return 0;
    const centre = this.tactics.centreOf(empties, emptyCount - taken, taken);
    return centre && this.board.isLegal(centre) ? centre : 0;
  }

  /** Parts one's own small space into which the last stone has come, or keeps the one that it borders to a single eye. */
  private fightForEyes(): number {
    const { last, toPlay, shape, steps } = this.board;
    let key = this.keyPoint(last, toPlay);
    for (let i = 0, around = shape[last]; i < 4 && !key; i++, around >>= 2) {
      if (!(around & (3 - toPlay))) key = this.keyPoint(last + steps[i], 3 - toPlay);
    }
    return key;
  }

  /** The mover's best point in the small space of `wall` round `start`, or 0. Only a killer may put itself in atari. */
  private keyPoint(start: number, wall: number): number {
    const { board, tactics } = this;
    const key = this.isCareful && walled[board.shape[start]] & wall && this.eyes.keyPoint(start, wall);
    if (!key || !board.isLegal(key)) return 0;
    return !tactics.isSelfAtari(key) || (wall !== board.toPlay && tactics.isSacrifice(key, true)) ? key : 0;
  }

  /** Where the last move left a chain two liberties: runs with one's own, and ataris the other's from its open side. */
  private fightForLiberties(): number {
    const { board } = this;
    const { last, head, liberties } = board;
    if (liberties[head[last]] === 2) this.offerWaysOut(head[last]);
    for (let i = 0; i < 4; i++) {
      const chain = head[last + board.steps[i]];
      if (board.colour[chain] === board.toPlay && liberties[chain] === 2) this.offerWaysOut(chain);
    }
    return this.pick();
  }

  private offerWaysOut(chain: number): void {
    const { board, tactics } = this;
    const one = board.liberty(chain);
    const other = board.otherLiberty(chain, one);
    const oneOpens = tactics.libertiesAfter(one, board.colour[chain], 3) > 2;
    const otherOpens = tactics.libertiesAfter(other, board.colour[chain], 3) > 2;
    // With two ways out a chain needs no help and fears no atari.
    if (oneOpens && otherOpens) return;
    if (!otherOpens && (oneOpens || board.colour[chain] !== board.toPlay) && this.isSound(one)) this.offer(one);
    if (!oneOpens && (otherOpens || board.colour[chain] !== board.toPlay) && this.isSound(other)) this.offer(other);
  }

  private makeShape(): number {
    const { board } = this;
    for (let i = 0, around = board.shape[board.last]; i < 8; i++, around >>= 2) {
      if (around & 3) continue;
      const point = board.last + board.steps[i];
      if (good[board.shape[point]] & board.toPlay && this.isSound(point)) this.offer(point);
    }
    return this.pick();
  }

  private anyMove(maySacrifice: boolean): number {
    const { board, tactics } = this;
    for (let left = board.emptyCount; left > 0; left--) {
      const at = this.random.below(left);
      const point = board.empties[at];
      if (!(eye[board.shape[point]] & board.toPlay) && board.isLegal(point)) {
        if (!tactics.isSelfAtari(point)) return this.keyPoint(point, board.toPlay) || this.closeEye(point) || point;
        if (maySacrifice && tactics.isSacrifice(point)) return point;
      }
      board.swapEmpties(at, left - 1);
    }
    return 0;
  }

  /** A stone that would only fill a dent in its own wall goes one step further out, and makes an eye of the dent. */
  private closeEye(point: number): number {
    const { board } = this;
    let opening = 0;
    for (let i = 0, around = board.shape[point]; i < 4; i++, around >>= 2) {
      if ((around & 3) === 3 - board.toPlay) return 0;
      if (around & 3) continue;
      if (opening) return 0;
      opening = point + board.steps[i];
    }
    return opening && board.isLegal(opening) && this.isSound(opening) ? opening : 0;
  }

  private isSound(point: number): boolean {
    return !(eye[this.board.shape[point]] & this.board.toPlay) && !this.tactics.isSelfAtari(point);
  }

  private offer(point: number): void {
    if (this.board.isLegal(point)) this.choices[this.count++] = point;
  }

  private pick(): number {
    const { count } = this;
    this.count = 0;
    return count && this.choices[count === 1 ? 0 : this.random.below(count)];
  }
}
