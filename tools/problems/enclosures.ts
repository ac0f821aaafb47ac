/** Random closed corners and sides of the board: groups with small eye spaces, and groups that race each other. */
import { ENCLOSURES, NAMED_SPACES, STAR } from './groupKinds';
import { turn } from '../../server/problems/likeness';
import { beside, chainsOf, isLegal, pointsNear, regionOf } from './chains';
import { BLACK, BORDER, EMPTY, SearchBoard, WHITE, other } from './searchBoard';
import type { Draw } from '../../server/problems/chance';

/** The lines of a corner window; the pockets stay away from its two open edges. */
const SIZE = 13;
const INNER = 10;

export const around = (board: SearchBoard, points: Iterable<number>): Set<number> => {
  const inside = new Set(points);
  const found = new Set<number>();
  for (const p of inside) {
    for (const side of board.sides) {
      const q = p + side;
      if (board.cells[q] !== BORDER && !inside.has(q)) found.add(q);
    }
  }
  return found;
};

/** A compact patch of points that grows from the corner or from the lower side. */
function patch(board: SearchBoard, size: number, high: number, draw: Draw): number[] {
  const left = draw(10) < 6 ? draw(2) : 3 + draw(3);
  const points = new Set([board.at(left, draw(5) === 0 ? 1 : 0)]);
  for (let tries = 0; points.size < size && tries < 200; tries += 1) {
    const ring = [...around(board, points)];
    const p = ring[draw(ring.length)];
    const touching = board.sides.filter((side) => points.has(p + side) || board.cells[p + side] === BORDER).length;
    if (board.y(p) < high && board.x(p) < INNER - 3 && (touching >= 2 || draw(3) === 0)) points.add(p);
  }
  return [...points];
}

/** A wall has so many liberties outside that nothing inside can catch it. */
const WALL_ROOM = 5;

/** Fills the wall's diagonal gaps from outside, so that it cannot be cut. */
function mendWall(board: SearchBoard, wall: ReadonlySet<number>, pocket: ReadonlySet<number>): void {
  for (const p of around(board, wall)) {
    if (pocket.has(p) || board.cells[p] !== EMPTY) continue;
    for (const colour of [BLACK, WHITE]) {
      const stones = beside(board, p).filter((q) => wall.has(q) && board.cells[q] === colour);
      if (board.cells[p] === EMPTY && stones.some((q) => !board.stonesOf(stones[0]).includes(q))) board.set(p, colour);
    }
  }
}

/** Whether each chain that faces the open board has room there, and stays inside the window. */
function wallsHold(board: SearchBoard): boolean {
  const outside = outsideOf(board);
  return [...chainsOf(board, BLACK), ...chainsOf(board, WHITE)].every((chain) => {
    const room = board.libertiesOf(chain).filter((p) => outside.has(p)).length;
    const fits = board.stonesOf(chain).every((p) => Math.max(board.x(p), board.y(p)) < SIZE - 2);
    return fits && (room === 0 || room >= WALL_ROOM);
  });
}

/** One pocket within one wall of each colour, and in it no chain that is out of the fight's reach. */
export function isTidy(board: SearchBoard, target: number): boolean {
  const pocket = pocketOf(board);
  const reached = new Set([target]);
  for (const p of reached) for (const q of beside(board, p)) if (pocket.includes(q)) reached.add(q);
  const isAtHand = (chain: number) =>
    pointsNear(board, board.stonesOf(target), 2).some((p) => board.libertiesOf(chain).includes(p));
  return (
    reached.size === pocket.length &&
    [BLACK, WHITE].every((colour) => {
      const chains = chainsOf(board, colour);
      const inside = chains.filter((p) => pocket.includes(p));
      return (
        chains.length - inside.length <= 1 &&
        inside.length <= 4 &&
        inside.every((p) => board.stonesOf(p).length > 2 || isAtHand(p))
      );
    })
  );
}

/** Builds a wall around the pocket, each stone in the colour that `colourAt` gives it. */
export function shutIn(
  board: SearchBoard,
  pocket: ReadonlySet<number>,
  colourAt: (p: number) => number,
): SearchBoard | undefined {
  const wall = around(board, pocket);
  for (const [p, colour] of [...wall].map((q) => [q, colourAt(q)])) board.set(p, colour);
  mendWall(board, wall, pocket);
  return isLegal(board) && wallsHold(board) ? board : undefined;
}

/** A group of `owner` around an eye space, shut in by the other colour. */
export function eyeSpace(owner: number, draw: Draw): SearchBoard | undefined {
  const board = new SearchBoard(SIZE);
  const space = patch(board, 3 + draw(6), 3, draw);
  return enclose(
    board,
    space,
    owner,
    { gaps: [0, 0, 1, 1, 2][draw(5)], visitors: space.length > 3 ? draw(3) : 0, tight: 2 },
    draw,
  );
}

/** One of the eye spaces that have a name, in the corner, on the side or in the open. */
export function namedSpace(owner: number, draw: Draw): SearchBoard | undefined {
  const board = new SearchBoard(SIZE);
  const { points } = NAMED_SPACES[draw(NAMED_SPACES.length)];
  const variant = draw(8);
  const turned = points.map((point) => turn(variant, point, 0));
  const [left, low] = [
    [0, 0],
    [3, 0],
    [4, 0],
    [3, 3],
  ][draw(4)];
  const [x0, y0] = [Math.min(...turned.map(({ x }) => x)), Math.min(...turned.map(({ y }) => y))];
  const space = turned.map(({ x, y }) => board.at(x - x0 + left, y - y0 + low));
  return enclose(board, space, owner, { gaps: 0, visitors: space.length > 3 ? draw(2) : 0, tight: 5 }, draw);
}

/** A white group with a loose rim, nearly filled with black stones: when he takes them, black may play where they stood. */
export function boot(draw: Draw): SearchBoard | undefined {
  const board = new SearchBoard(SIZE);
  const space = patch(board, 5 + draw(2), 3, draw);
  for (const p of space.slice(0, 3 + draw(2))) board.set(p, BLACK);
  return enclose(board, space, WHITE, { gaps: draw(2), visitors: 0, tight: 1 }, draw);
}

/** White's corner on the star point, mostly enclosed, with black's invasion walled in beneath. */
export function invadedCorner(draw: Draw): SearchBoard | undefined {
  const board = new SearchBoard(SIZE);
  const second = Object.values(ENCLOSURES)[draw(3)];
  const stones = [STAR, ...(second ? [second] : [])].map(({ x, y }) => board.at(x, y));
  const edge = (second?.x ?? 5) - draw(2);
  const left = 3 + draw(3);
  const pocket = new Set(
    board.points().filter((p) => board.y(p) < (board.x(p) < 3 ? left : 3) && board.x(p) < edge && !stones.includes(p)),
  );
  const inside = [...pocket];
  const put = (from: number, size: number, colour: number) => {
    const points = [from];
    board.set(from, colour);
    for (let tries = 0; points.length < size && tries < 30; tries += 1) {
      const p = points[draw(points.length)] + board.sides[draw(4)];
      if (!pocket.has(p) || board.cells[p] !== EMPTY) continue;
      board.set(p, colour);
      points.push(p);
    }
  };
  put(board.at(2, 2), edge + draw(5), BLACK);
  for (let more = draw(5); more > 0; more -= 1) {
    const p = inside[draw(inside.length)];
    if (board.cells[p] === EMPTY) board.set(p, draw(3) === 0 ? BLACK : WHITE);
  }
  const shut = shutIn(board, pocket, () => WHITE);
  for (const p of stones) shut?.set(p, WHITE);
  return shut && wallsHold(shut) ? shut : undefined;
}

interface Looseness {
  /** stones missing in the group's rim */
  gaps: number;
  /** stones in its eye space */
  visitors: number;
  /** for each open corner of the rim, so many are filled */
  tight: number;
}

function enclose(board: SearchBoard, space: number[], owner: number, { gaps, visitors, tight }: Looseness, draw: Draw) {
  const wall = around(board, space);
  // Some corners of the wall are filled, so that its stones hold together.
  for (const p of [...wall]) {
    for (const side of board.sides) {
      const q = p + side;
      if (board.cells[q] === BORDER || wall.has(q) || space.includes(q)) continue;
      if (board.sides.filter((s) => wall.has(q + s)).length >= 2 && draw(tight + 1) > 0) wall.add(q);
    }
  }
  const pocket = new Set([...space, ...wall]);
  const stones = [...wall];
  for (let i = 0; i < gaps; i += 1) stones.splice(draw(stones.length), 1);
  for (let free = [0, 0, 0, 1, 1, 2][draw(6)]; free > 0; free -= 1) {
    const outside = [...around(board, wall)].filter((p) => !space.includes(p));
    pocket.add(outside[draw(outside.length)]);
  }
  for (const p of stones) board.set(p, owner);
  for (let i = 0; i < visitors; i += 1) {
    const p = space[draw(space.length)];
    if (board.cells[p] === 0) board.set(p, draw(4) === 0 ? owner : other(owner));
  }
  return shutIn(board, pocket, () => other(owner));
}

/** Two chains side by side, each shut in by the other colour. */
export function standOff(draw: Draw): SearchBoard | undefined {
  const board = new SearchBoard(SIZE);
  const pocket = patch(board, 10 + draw(8), 3, draw);
  const inside = new Set(pocket);
  const chain = (colour: number, from: number, size: number) => {
    const points = [from];
    board.set(from, colour);
    for (let tries = 0; points.length < size && tries < 20; tries += 1) {
      const p = points[draw(points.length)] + board.sides[draw(4)];
      if (!inside.has(p) || board.cells[p] !== 0) continue;
      board.set(p, colour);
      points.push(p);
    }
    return points;
  };
  const black = chain(BLACK, pocket[draw(pocket.length)], 3 + draw(4));
  const rim = [...around(board, black)].filter((p) => inside.has(p));
  if (rim.length === 0) return undefined;
  const white = chain(WHITE, rim[draw(rim.length)], 3 + draw(4));
  const middle = (points: number[]) => points.reduce((sum, p) => sum + board.x(p), 0) / points.length;
  const [blackX, whiteX] = [middle(black), middle(white)];
  const meets = (p: number, colour: number) => beside(board, p).some((q) => board.cells[q] === colour);
  if ([...around(board, pocket)].some((p) => meets(p, BLACK) && meets(p, WHITE))) return undefined;
  return shutIn(board, inside, (p) => {
    const nearBlack = Math.abs(board.x(p) - blackX) < Math.abs(board.x(p) - whiteX);
    return meets(p, BLACK) || (!meets(p, WHITE) && nearBlack) ? WHITE : BLACK;
  });
}

/** The empty points that are open to the far corner of the board. */
const outsideOf = (board: SearchBoard) =>
  new Set(regionOf(board, board.at(board.size - 1, board.size - 1), (cell) => cell === EMPTY));

/** Every point inside the walls. */
export function pocketOf(board: SearchBoard): number[] {
  const outside = outsideOf(board);
  const isOpen = (p: number) => (board.cells[p] === EMPTY ? [p] : board.libertiesOf(p)).some((q) => outside.has(q));
  return board.points().filter((p) => !isOpen(p));
}
