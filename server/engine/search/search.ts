import type { Board } from './board';
import { Cell, PASS } from './cells';
import { Node } from './node';
import { Playout } from './playout';
import { firstSight } from './priors';
import type { Random } from './random';
import { shapes } from './shapes';

const { BLACK } = Cell;
const { eye } = shapes;

export interface Task {
  /** the lead that Black needs to win: the komi, or what is aimed at in its place */
  aim: number;
  /** the captures that win a capture game, else 0 */
  target: number;
  /** the first moves to choose from; all that make sense by default */
  among?: readonly number[];
  /** added to the first sight of the first moves */
  taste?(point: number): number;
  /** for a search that judges a position rather than chooses a move; see `Policy` */
  isCareful?: boolean;
}

/** The legal points but the mover's own eyes, which only a capture game may force it to fill. */
export function candidates(board: Board, target: number): number[] {
  const moves: number[] = [];
  for (let i = 0; i < board.emptyCount; i++) {
    const point = board.empties[i];
    if (!(eye[board.shape[point]] & board.toPlay) && board.isLegal(point)) moves.push(point);
  }
  return moves.length || !target ? moves : board.layout.points.filter((point) => board.isLegal(point));
}

/** Monte-Carlo tree search from one position. */
export class Search {
  readonly root: Node;
  /** Black's lead on the board at the end of each playout */
  readonly scores: number[] = [];
  private readonly owned: Float32Array;
  private readonly playout: Playout;
  /** A move gets a node of its own after so many visits: on a large board a node costs more. */
  private readonly ripe: number;

  constructor(
    private readonly position: Board,
    private readonly task: Task,
    random: Random,
  ) {
    const { layout } = position;
    this.owned = new Float32Array(layout.cells);
    this.playout = new Playout(layout, random, task.isCareful ?? false);
    this.ripe = layout.size > 9 ? 6 : 3;
    this.playout.begin(position);
    const sight = firstSight(this.playout.policy.tactics);
    // A trace of chance, so that equal points aren't always tried in the same order.
    for (const point of layout.points) sight[point] += (task.taste?.(point) ?? 0) + random.below(100) / 300;
    this.root = this.nodeOf(task.among ?? candidates(position, task.target), sight);
  }

  run(playouts: number): this {
    for (let i = 0; i < playouts; i++) {
      this.playout.begin(this.position);
      this.descend(this.root);
    }
    return this;
  }

  /** Like `run`, but stops once the remaining playouts are unlikely to change the choice. */
  decide(playouts: number): this {
    const batch = Math.ceil(playouts / 10);
    for (let left = playouts; left > 0; left -= batch) {
      this.run(batch);
      const [best, second] = this.root.ranking().map((index) => this.root.visits[index]);
      if (best - (second ?? 0) > 0.7 * (left - batch)) break;
    }
    return this;
  }

  /** Forgets scores and owners but not the tree, whose first playouts were only groping. */
  settle(): this {
    this.scores.length = 0;
    this.owned.fill(0);
    return this;
  }

  get best(): number {
    return this.root.moves[this.root.ranking()[0]];
  }

  /** What the best move is worth to Black, from 0 to 1. */
  get worth(): number {
    const worth = this.root.worth(this.root.ranking()[0]);
    return this.root.mover === BLACK ? worth : 1 - worth;
  }

  /** From 1 for a point that was Black's at the end of every playout to -1 for White's. */
  lean(point: number): number {
    return this.owned[point] / this.scores.length;
  }

  /** The best move and what follows, as far as it was tried at least `trust` times. */
  line(trust: number): number[] {
    const line: number[] = [];
    for (let node: Node | undefined = this.root; node;) {
      const index: number = node.ranking()[0];
      if (node.moves[index] === PASS || (line.length && node.visits[index] < trust)) break;
      line.push(node.moves[index]);
      node = node.children[index];
    }
    return line;
  }

  /** Follows the tree, plays the game out, and gives the result for Black. */
  private descend(node: Node): number {
    const { playout } = this;
    const depth = playout.length;
    const index = node.select();
    playout.play(node.moves[index]);
    const goesOn = node.visits[index] >= this.ripe && depth < 60 && !playout.isWon(this.task.target);
    const result = goesOn ? this.descend((node.children[index] ??= this.expand())) : this.finish();
    node.learn(index, node.mover === BLACK ? result : 1 - result, playout.first, depth);
    return result;
  }

  private expand(): Node {
    const { board, policy } = this.playout;
    return this.nodeOf(candidates(board, this.task.target), firstSight(policy.tactics));
  }

  private nodeOf(moves: readonly number[], sight: Float32Array): Node {
    const { board, policy } = this.playout;
    // In a seki every move is a self-atari, and passing must be a choice.
    const mayPass = this.task.target ? !moves.length : moves.every((point) => policy.tactics.isSelfAtari(point));
    return new Node(board.toPlay, mayPass ? [...moves, PASS] : moves, sight);
  }

  private finish(): number {
    const { playout, task } = this;
    if (task.target) {
      // Who had to pass had no legal move, and has lost.
      if (playout.board.last === PASS) return playout.board.toPlay === BLACK ? 1 : 0;
      return playout.finishCaptures(task.target);
    }
    const score = playout.finish(this.owned);
    this.scores.push(score);
    // The margin counts too, or the search would give away all that it doesn't need.
    const lead = score - task.aim;
    return (lead > 0 ? 0.75 : 0.25) + (0.25 * lead) / (Math.abs(lead) + this.position.layout.size);
  }
}
