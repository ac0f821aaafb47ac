/** The finer kinds of a problem of groups that are shut in, read from its position and its lines. */
import type { Point } from '../../server/problems/entry';
import { shapeOf } from '../../server/problems/likeness';
import { beside, chainsBeside, enemiesOf, regionOf } from './chains';
import { BLACK, BORDER, EMPTY, WHITE, other } from './searchBoard';
import type { SearchBoard } from './searchBoard';
import { isThrowIn } from './tacticKinds';
import type { KindTests, View } from './tacticKinds';

const pointsOf = (rows: string): Point[] =>
  rows.split(' ').flatMap((row, y) => [...row].flatMap((kind, x) => (kind === '#' ? { x, y } : [])));

/** The eye spaces that have a name; a square of four is dead whoever plays first, and so asks nothing. */
export const NAMED_SPACES = [
  ['three', '###'],
  ['three', '## #.'],
  ['pyramid', '### .#.'],
  ['four', '####'],
  ['four', '### #..'],
  ['four', '##. .##'],
  ['bulky', '### ##.'],
  ['crossed', '.#. ### .#.'],
  ['flower', '.#. ### ##.'],
].map(([kind, rows]) => ({ kind, points: pointsOf(rows) }));

const outline = (points: Point[]) => shapeOf({ black: points, white: [] });
const kindByOutline = new Map(NAMED_SPACES.map(({ kind, points }) => [outline(points), kind]));

/** What one colour's stones enclose around p, with the enemy stones in it. */
const spaceAt = (board: SearchBoard, p: number, owner: number) =>
  regionOf(board, p, (cell) => cell !== owner && cell !== BORDER);

/** The name of the eye space that the first move is played in. */
export function namedSpaceOf({ board, target, first }: Pick<View, 'board' | 'target' | 'first'>): string | undefined {
  const owner = board.cells[target];
  const space = spaceAt(board, first, owner);
  if (space.length > 6) return undefined;
  const kind = kindByOutline.get(outline(space.map((p) => ({ x: board.x(p), y: board.y(p) }))));
  const visitors = space.filter((p) => board.cells[p] !== EMPTY).length;
  const bendsRoundCorner = [board.at(0, 0), board.at(0, 1), board.at(1, 0)].every((p) => space.includes(p));
  if (kind === 'four' && bendsRoundCorner && space.every((p) => board.line(p) === 1)) return 'cornerFour';
  // Four in a row live as they stand: they ask something once the enemy has played inside.
  if (kind === 'four') return owner === BLACK && visitors === 1 ? kind : undefined;
  return visitors <= (space.length > 4 ? 1 : 0) ? kind : undefined;
}

const lives = ({ board, target }: View) => board.cells[target] === BLACK;
const kills = (view: View) => !lives(view);

/** The first move touches the wall that shuts the group in. */
const isAtTheWall = ({ board, target, first }: View) =>
  chainsBeside(board, first, other(board.cells[target])).some((p) => board.count(p, 5) === 5);

const holdsCorner = ({ board, target }: View) =>
  regionOf(board, target, (cell) => cell === EMPTY || cell === board.cells[target]).includes(board.at(0, 0));

/** The size of the chain's largest eye; 0 without one. */
function eyeOf(board: SearchBoard, chain: number): number {
  const owner = board.cells[chain];
  const sizes = board.libertiesOf(chain).map((p) => {
    const space = spaceAt(board, p, owner);
    const rim = space.flatMap((q) => beside(board, q)).filter((q) => board.cells[q] === owner);
    const isOwn = rim.every((q) => board.stonesOf(chain).includes(q));
    return isOwn && space.length <= 5 ? space.length : 0;
  });
  return Math.max(0, ...sizes);
}

/** The largest chain that the target shuts in, and that has no room outside. */
export function rivalOf(board: SearchBoard, target: number, pocket: readonly number[]): number | undefined {
  const inside = enemiesOf(board, target).filter((p) => pocket.includes(p));
  return inside.sort((a, b) => board.stonesOf(b).length - board.stonesOf(a).length)[0];
}

/** A race's kinds compare the white target with black's chain in it. */
const ofRace = (test: (view: View, rival: number) => boolean) => (view: View) =>
  view.rival !== undefined && test(view, view.rival);

const eyes = ({ board, target }: View, rival: number) => [eyeOf(board, rival), eyeOf(board, target)];
const shared = ({ board, target }: View, rival: number) =>
  board.libertiesOf(rival).filter((p) => board.libertiesOf(target).includes(p));
const onlyFills = ({ board, target, lines }: View) =>
  lines.every((line) => line.every((p, i) => i % 2 === 1 || board.libertiesOf(target).includes(p)));

/** Black stands on the edge on one leg, and white would put himself into atari from either side. */
export const isRooster = ({ board, first }: Pick<View, 'board' | 'first'>) =>
  board.line(first) === 1 &&
  chainsBeside(board, first, BLACK).length === 1 &&
  board.after(first, BLACK, () => {
    const ways = board.libertiesOf(first);
    const isShut = (p: number) => board.after(p, WHITE, () => !board.captured() && board.count(p, 2) === 1) ?? true;
    return !board.captured() && ways.length === 2 && ways.every((p) => board.line(p) === 1 && isShut(p));
  }) === true;

export const STAR: Point = { x: 3, y: 3 };
/** Where the second stone of an enclosed star point stands. */
export const ENCLOSURES: Record<string, Point> = {
  knightCorner: { x: 5, y: 2 },
  jumpCorner: { x: 5, y: 3 },
};

/** How white holds the corner that black has invaded on the 3-3 point, if it is so. */
function enclosureOf(board: SearchBoard): string | undefined {
  const isWhite = ({ x, y }: Point) => board.cells[board.at(x, y)] === WHITE;
  if (board.cells[board.at(2, 2)] !== BLACK || !isWhite(STAR)) return undefined;
  const held = Object.keys(ENCLOSURES).filter((kind) => isWhite(ENCLOSURES[kind]));
  return held.length > 1 ? undefined : (held[0] ?? 'starCorner');
}

/** There is one way to win, and it fills no liberty from outside. */
const isClever = (view: View) =>
  new Set(view.lines.map(([first]) => first)).size === 1 &&
  (isThrowIn(view) || !view.board.libertiesOf(view.target).includes(view.first));

const isInvasion = (kind: string) => (view: View) => lives(view) && enclosureOf(view.board) === kind;

export const groupKinds: KindTests = {
  race: {
    plain: ofRace((view, rival) => onlyFills(view) && !isThrowIn(view) && eyes(view, rival).join() === '0,0'),
    shared: ofRace(
      (view, rival) =>
        onlyFills(view) && !isThrowIn(view) && eyes(view, rival).join() === '0,0' && shared(view, rival).length > 0,
    ),
    eye: ofRace((view, rival) => {
      const [own, his] = view.board.after(view.first, BLACK, () => eyes(view, rival))!;
      return own > 0 && his === 0;
    }),
    tesuji: isClever,
  },
  eyes: { live: lives, kill: kills },
  lifeDeath: {
    rooster: (view) => kills(view) && isRooster(view),
    live: lives,
    kill: kills,
    widen: (view) => lives(view) && isAtTheWall(view),
    narrow: (view) => kills(view) && isAtTheWall(view),
    placement: (view) => kills(view) && !isThrowIn(view) && chainsBeside(view.board, view.first, BLACK).length === 0,
    throwIn: (view) => kills(view) && isThrowIn(view),
    twoOne: ({ board, first }) => board.x(first) + board.y(first) === 1,
    corner: holdsCorner,
    side: (view) => !holdsCorner(view),
    weak: (view) =>
      lives(view) && !holdsCorner(view) && !enclosureOf(view.board) && view.board.stonesOf(view.target).length >= 7,
    starCorner: isInvasion('starCorner'),
    knightCorner: isInvasion('knightCorner'),
    jumpCorner: isInvasion('jumpCorner'),
  },
  ko: {
    live: (view) => lives(view) && view.rival === undefined,
    kill: (view) => kills(view) && view.rival === undefined,
    throwIn: isThrowIn,
    race: (view) => view.rival !== undefined,
  },
};
