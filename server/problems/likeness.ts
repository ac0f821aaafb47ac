/** When two problems are alike: turned, mirrored or moved on the board, they have the same stones. */
import { linesOf } from './entry';
import type { Entry, Point } from './entry';

/** The eight turns and mirrors of a point on a window whose last line is `last`. */
export function turn(variant: number, { x, y }: Point, last: number): Point {
  const [a, b] = variant & 4 ? [y, x] : [x, y];
  return { x: variant & 1 ? last - a : a, y: variant & 2 ? last - b : b };
}

type Stones = Pick<Entry, 'black' | 'white'>;
type Answered = Stones & Pick<Entry, 'lines'>;

function smallest(name: (turned: (point: Point) => Point) => string): string {
  return Array.from({ length: 8 }, (_, variant) => name((point) => turn(variant, point, 0))).sort()[0];
}

/** One name for all positions that are alike. */
export function shapeOf(stones: Stones): string {
  return smallest((turned) => {
    const black = stones.black.map(turned);
    const white = stones.white.map(turned);
    const left = Math.min(...[...black, ...white].map(({ x }) => x));
    const low = Math.min(...[...black, ...white].map(({ y }) => y));
    const names = (points: Point[]) => points.map(({ x, y }) => (x - left) * 32 + y - low).sort((a, b) => a - b);
    return `${names(black).join()}|${names(white).join()}`;
  });
}

/** One name for the same stones on the same lines of the board, turned or mirrored, whose last line is `last`. */
export function placeOf({ black, white }: Stones, last: number): string {
  return Array.from({ length: 8 }, (_, variant) => {
    const names = (points: Point[]) =>
      points
        .map((point) => turn(variant, point, last))
        .map(({ x, y }) => x * 32 + y)
        .sort((a, b) => a - b);
    return `${last} ${names(black).join()}|${names(white).join()}`;
  }).sort()[0];
}

/** One name for all problems that are alike; the same stones ask something else at the edge. */
export function lookOf(entry: Entry): string {
  const edges = [0, linesOf(entry.window) - 1];
  const onEdge = [...entry.black, ...entry.white].map(
    ({ x, y }) => Number(edges.includes(x)) + Number(edges.includes(y)),
  );
  return `${shapeOf(entry)} ${onEdge.reduce((sum, edge) => sum + edge, 0)}`;
}

/** The stones around the first move, so many points far, and some moves, all as seen from there. */
function seenFromFirst({ black, white, lines: [[first]] }: Answered, reach: number, moves: Point[]): string {
  const near = ({ x, y }: Point) => Math.abs(x - first.x) <= reach && Math.abs(y - first.y) <= reach;
  const stones = [black.filter(near), white.filter(near)];
  return smallest((turned) => {
    const centre = turned(first);
    const names = (points: Point[]) => points.map(turned).map(({ x, y }) => (x - centre.x) * 32 + y - centre.y);
    return [reach, ...stones.map((points) => names(points).sort((a, b) => a - b)), names(moves)].join('|');
  });
}

/** One name for all positions that look the same around the first move, so many points far. */
export const coreOf = (entry: Answered, reach = 2) => seenFromFirst(entry, reach, []);

/** One name for all problems about the same stones, whatever the other side has around them. */
export function subjectOf({ black, white, targets: [target] }: Entry): string {
  const isBlack = black.some(({ x, y }) => x === target?.x && y === target.y);
  return shapeOf(isBlack ? { black, white: [] } : { black: [], white });
}

const plots = new WeakMap<Entry, string>();

/** One name for all problems that are solved by the same moves from the same close surroundings. */
export function plotOf(entry: Entry): string {
  if (!plots.has(entry)) plots.set(entry, seenFromFirst(entry, 1, entry.lines[0].slice(0, 3)));
  return plots.get(entry)!;
}
