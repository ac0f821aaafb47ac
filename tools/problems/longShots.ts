/**
 * Looks for the captures that `capture.ts` is too short-sighted for: five quiet moves, and wider choices on both sides.
 * Proof numbers steer it to the narrowest fight, so it finds a long capture soon; it seldom shows that there is none.
 */
import { beside, chainsBeside, enemiesOf } from './chains';
import { EMPTY, other } from './searchBoard';
import type { SearchBoard } from './searchBoard';

const QUIET_MOVES = 5;
/** With so many liberties and the attacker to move, a chain has got away. */
const FREE = 5;
const DEEPEST = 60;
const PASS = 0;

/** How much work it seems to be for the side to move to win, and for the other side; 0 for who has won. */
type Numbers = [own: number, others: number];
const NEVER = 1e8;
const WON: Numbers = [0, NEVER];
const LOST: Numbers = [NEVER, 0];

/** First guesses, by the chain's liberties. */
const ATTACKING: Numbers[] = [WON, [1, 20], [2, 8], [12, 4], [60, 1]];
const DEFENDING: Numbers[] = [LOST, [8, 1], [4, 10], [2, 50], [1, 150], [1, 300]];

class LongShot {
  private readonly known = new Map<string, Numbers>();
  private readonly path = new Set<string>();
  private readonly defender: number;

  constructor(
    private readonly board: SearchBoard,
    private readonly target: number,
    private nodesLeft: number,
  ) {
    this.defender = board.cells[target];
  }

  private guess(colour: number, quiet: number): Numbers {
    const { board, target } = this;
    const count = board.cells[target] === EMPTY ? 0 : board.count(target, FREE);
    if (colour === this.defender) return count > 0 && (quiet < 0 || count - 2 > quiet) ? WON : DEFENDING[count];
    if (count === 1 && board.libs[0] !== board.ko) return WON;
    return count === FREE || count - 2 > quiet ? LOST : ATTACKING[count];
  }

  /** The chain's liberties, the points beyond them, and the liberties of every weak chain that has a part in the fight. */
  private moves(colour: number): number[] {
    const { board, target, defender } = this;
    const liberties = board.libertiesOf(target);
    const weak = (chains: number[], most: number) => chains.filter((p) => board.count(p, most + 1) <= most);
    const ways = (chains: number[]) => chains.flatMap((p) => board.libertiesOf(p));
    const enemies = enemiesOf(board, target);
    if (colour === defender && liberties.length === 1) return [...liberties, ...ways(weak(enemies, 1))];
    const near = (side: number) => liberties.flatMap((p) => chainsBeside(board, p, side));
    const hunters = weak([...enemies, ...near(other(defender))], 3);
    const helpers = weak(
      [...near(defender), ...hunters.flatMap((p) => enemiesOf(board, p))],
      colour === defender ? 3 : 2,
    );
    const beyond = colour === defender || liberties.length <= 3 ? liberties.flatMap((p) => beside(board, p)) : [];
    const points = [...liberties, ...beyond, ...ways(hunters), ...ways(helpers)];
    return [...new Set(points), ...(colour === defender ? [PASS] : [])];
  }

  private after<T>(p: number, colour: number, look: () => T): T | undefined {
    return p === PASS ? this.board.afterPass(look) : this.board.after(p, colour, look);
  }

  private branch(p: number, colour: number, before: number) {
    const { board, target, defender } = this;
    const isQuiet = colour !== defender && board.cells[target] !== EMPTY && board.count(target, 2) > 1;
    const quiet = before - Number(isQuiet);
    const key = `${board.key(quiet * 2 + colour)} ${board.hashB}`;
    // An attacker who goes round in circles has failed.
    const circles = this.path.has(key) || this.path.size > DEEPEST;
    const failed = colour === defender ? LOST : WON;
    return { p, quiet, key, numbers: circles ? failed : (this.known.get(key) ?? this.guess(other(colour), quiet)) };
  }

  /** Reads on until one of the numbers has reached its limit. */
  read(colour: number, quiet: number, [ownLimit, othersLimit]: Numbers): Numbers {
    this.nodesLeft -= 1;
    const branches = this.moves(colour).flatMap(
      (p) => this.after(p, colour, () => this.branch(p, colour, quiet)) ?? [],
    );
    for (;;) {
      const [best, next] = branches.sort((a, b) => a.numbers[1] - b.numbers[1]);
      if (!best || best.numbers[1] === NEVER) return LOST;
      if (best.numbers[1] === 0) return WON;
      const own = best.numbers[1];
      const others = branches.reduce((sum, { numbers }) => Math.min(sum + numbers[0], NEVER - 1), 0);
      if (own >= ownLimit || others >= othersLimit || this.nodesLeft <= 0) return [own, others];
      // Staying a third longer with the best move saves much going to and fro.
      const stay = Math.min(ownLimit, Math.floor(((next?.numbers[1] ?? NEVER) * 4) / 3) + 1);
      const limits: Numbers = [othersLimit - others + best.numbers[0], stay];
      this.path.add(best.key);
      best.numbers = this.after(best.p, colour, () => this.read(other(colour), best.quiet, limits))!;
      this.path.delete(best.key);
      this.known.set(best.key, best.numbers);
    }
  }
}

/** Whether a way is found to capture the chain on `target` when `first` plays next. */
export function findsCapture(board: SearchBoard, target: number, first: number, nodes = 5000): boolean {
  const attacks = first !== board.cells[target];
  const numbers = new LongShot(board, target, nodes).read(first, QUIET_MOVES, [NEVER, NEVER]);
  return numbers === (attacks ? WON : LOST);
}
