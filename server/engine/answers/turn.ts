import type { Board } from '../search/board';
import { PASS, sideOf } from '../search/cells';
import type { Random } from '../search/random';
import { candidates, Search } from '../search/search';
import { Tactics } from '../search/tactics';
import type { GameSoFar } from '../types';
import { count, type Count, type Region } from './count';
import { openCorners, overlooking } from './habits';
import { Outlook } from './outlook';
import { replay } from './replay';
import type { Strength } from './strength';

/** In moves for each point of the board: before that no territory is closed, and no game lost, whatever the handicap. */
const OPENING = 0.25;
const LATE = 0.55;
/** A point is sure when the playouts lean so far to one side, and in danger when they lean less than so far to its owner. */
const SURE = 0.8;
const IN_DANGER = 0.3;

/** One turn in a game for territory: the search proposes, and good manners dispose. */
export class Turn {
  readonly board: Board;
  readonly side: number;
  readonly outlook: Outlook;
  private readonly tactics: Tactics;
  private readonly moves: number[];
  private readonly count?: Count;
  private readonly attacks = new Map<number, Search>();

  constructor(
    private readonly game: GameSoFar,
    private readonly strength: Strength,
    private readonly random: Random,
  ) {
    const { board, repeats } = replay(game);
    this.board = board;
    this.side = sideOf(board.toPlay);
    const tactics = (this.tactics = new Tactics(board));
    // A self-atari that is no sacrifice would only give a seki away.
    const isFolly = (point: number) => tactics.isSelfAtari(point) && !tactics.isSacrifice(point);
    this.moves = candidates(board, 0).filter((point) => !repeats(point) && !isFolly(point));
    const half = Math.max(60, strength.playouts / 20);
    const pilot = new Search(board, { aim: game.komi, target: 0 }, random).run(half).settle().run(half);
    this.outlook = new Outlook(pilot.scores, game.komi);
    if (this.isPast(OPENING)) this.count = count(board, Math.max(120, strength.playouts / 30));
  }

  /** The search whose best move is to be played, or nothing when the game is finished. */
  choose(): Search | undefined {
    if (this.isFinished()) return undefined;
    const corners = openCorners(this.board).filter((point) => this.moves.includes(point));
    if (corners.length) return this.search(corners, 0.1);
    if (this.random.chance(this.strength.overlooks)) {
      const seen = overlooking(this.board, this.openPoints()).filter((point) => !this.isSure(point));
      if (seen.length) return this.search(seen, 1);
    }
    const free = this.search(this.moves, 1);
    if (free.best !== PASS && this.isProper(free.best)) return free;
    const proper = this.moves.filter((point) => this.isProper(point) && !this.tactics.isSelfAtari(point));
    return proper.length ? this.search(proper, 0.25) : undefined;
  }

  /** Late, with most of the board decided, and behind by more than a little even with the best of luck. */
  isHopeless(): boolean {
    const { points, size } = this.board.layout;
    const decided = points.filter((point) => Math.abs(this.count?.lean[point] ?? 0) > 0.6);
    return this.isPast(LATE) && decided.length > 0.75 * points.length && this.outlook.lead(this.side, 0.03) < -size;
  }

  /** Black's lead after komi: by the count once the game is finished, else by the playouts. */
  lead(isFinished: boolean): number {
    return isFinished && this.count ? this.count.score - this.game.komi : this.outlook.lead(1);
  }

  /** Stones that were set up count as moves as far as both sides have them: a handicap doesn't. */
  private isPast(share: number): boolean {
    const { setup, moves, size } = this.game;
    const sides = [1, -1].map((side) => setup.filter((stone) => stone.colour === side).length);
    return moves.length + 2 * Math.min(...sides) >= share * size * size;
  }

  /** Only harmless neutral points are left, too few to change the winner, and nobody can break into the other's land. */
  private isFinished(): boolean {
    if (!this.count) return false;
    const { regions, owner, score } = this.count;
    const { head, liberties, layout, steps } = this.board;
    const open = regions.filter((region) => !region.side).flatMap((region) => region.points);
    const meets = (point: number, side: number) =>
      steps.some((step) => head[point + step] && owner[point + step] === side);
    const isAtari = (point: number) =>
      layout.neighbours(point).some((beside) => head[beside] && liberties[head[beside]] <= 2);
    return (
      open.length < Math.abs(score - this.game.komi) &&
      open.every((point) => !head[point] && meets(point, 1) && meets(point, -1) && !isAtari(point)) &&
      !regions.some((region) => this.isInDanger(region))
    );
  }

  private openPoints(): number[] {
    return this.moves.filter((point) => !this.regionAt(point)?.side);
  }

  /** Inside a territory, one's own or the other's, a move is proper only while something is at stake there. */
  private isProper(point: number): boolean {
    const region = this.regionAt(point);
    if (!region?.side || this.isInDanger(region)) return true;
    const { board } = this;
    const isKoThreat = (beside: number) =>
      board.colour[beside] === 3 - board.toPlay && board.liberties[board.head[beside]] === 2;
    return board.ko > 0 && region.side !== this.side && board.layout.neighbours(point).some(isKoThreat);
  }

  private isSure(point: number): boolean {
    return Math.abs(this.count?.lean[point] ?? 0) > SURE;
  }

  private regionAt(point: number): Region | undefined {
    return this.count?.regions.find((region) => region.points.includes(point));
  }

  /** Whether a point of the region or its border is likely to change hands when its owner's opponent plays first. */
  private isInDanger({ points, border }: Region): boolean {
    return [...border, ...points].some((point) => {
      const owner = this.count!.owner[point];
      return owner !== 0 && this.attackBy(-owner).lean(point) * owner < (owner === this.side ? IN_DANGER : 0);
    });
  }

  private attackBy(side: number): Search {
    if (!this.attacks.has(side)) {
      const board = this.board.clone();
      if (side !== this.side) board.play(PASS);
      const half = Math.max(100, this.strength.playouts / 16);
      const task = {
        aim: this.count!.score + side * 1.5,
        target: 0,
        among: side === this.side ? this.moves : undefined,
        isCareful: true,
      };
      this.attacks.set(side, new Search(board, task, this.random).run(half).settle().run(half));
    }
    return this.attacks.get(side)!;
  }

  private search(among: number[], effort: number): Search {
    const taste = (point: number) => (this.isSure(point) ? -2.5 : 0);
    const task = { aim: this.outlook.aim(this.side), target: 0, among, taste };
    return new Search(this.board, task, this.random).decide(Math.ceil(this.strength.playouts * effort));
  }
}
