/** Random close fights on the 9-line board, for the tricks that quick games seldom show. */
import { BLACK, BORDER, EMPTY, SearchBoard, WHITE } from './searchBoard';
import type { Draw } from '../../server/problems/chance';

const SIZE = 9;

export interface Layout {
  board: SearchBoard;
  /** a stone of the chain in question, where there is one */
  targets: number[];
}

export function melee(draw: Draw): SearchBoard {
  const board = new SearchBoard(SIZE);
  const [width, height] = [3 + draw(3), 3 + draw(2)];
  // Half of them lean against an edge.
  const [left, low] = [draw(SIZE - width + 1), draw(2) === 0 ? 0 : draw(SIZE - height + 1)];
  for (let x = left; x < left + width; x += 1) {
    for (let y = low; y < low + height; y += 1) {
      const kind = draw(10);
      if (kind < 7) board.set(board.at(x, y), kind < 4 ? 1 : 2);
    }
  }
  return board;
}

/**
 * A white chain that hangs on the point where black could throw in a stone: whoever takes that stone may lose the chain.
 * Quick play almost never leads there, so the surroundings are laid out and the search says whether the trick works.
 */
export function trap(draw: Draw): Layout | undefined {
  const board = new SearchBoard(SIZE);
  const inside = (p: number) => board.cells[p] !== BORDER;
  const hook = board.at(1 + draw(SIZE - 2), draw(3) === 0 ? 0 : 1 + draw(SIZE - 2));
  const gate = hook + board.sides[draw(4)];
  if (!inside(gate)) return undefined;
  const beside = board.sides.map((side) => hook + side).filter((p) => p !== gate && inside(p));
  const chain = [beside[draw(beside.length)]];
  for (let tries = 0, size = 1 + draw(7); chain.length < size && tries < 20; tries += 1) {
    const p = chain[draw(chain.length)] + board.sides[draw(4)];
    if (inside(p) && p !== hook && p !== gate && !chain.includes(p)) chain.push(p);
  }
  for (const p of [...chain, ...beside]) if (board.cells[p] === EMPTY) board.set(p, WHITE);
  for (const p of [gate, ...chain]) {
    for (const side of board.sides) {
      const q = p + side;
      if (q === hook || q === gate || board.cells[q] !== EMPTY) continue;
      const kind = draw(12);
      if (kind > 0) board.set(q, kind > 1 ? BLACK : WHITE);
    }
  }
  return { board, targets: [chain[0]] };
}

/**
 * Two white chains with one point between them, both short of liberties: when black takes the first one's last other
 * liberty, joining them may come too late.
 */
export function bridge(draw: Draw): Layout {
  const board = new SearchBoard(SIZE);
  const inside = (p: number) => board.cells[p] !== BORDER;
  const joint = board.at(draw(SIZE), draw(SIZE));
  const ends = board.sides.map((side) => joint + side).filter(inside);
  const first = ends.splice(draw(ends.length), 1)[0];
  const second = ends[draw(ends.length)];
  const chains = [[first], [second]];
  chains.forEach((chain, i) => {
    for (let tries = 0, size = 1 + draw(5); chain.length < size && tries < 20; tries += 1) {
      const p = chain[draw(chain.length)] + board.sides[draw(4)];
      const meets = board.sides.some((side) => chains[1 - i].includes(p + side));
      if (inside(p) && p !== joint && !meets && !chains.flat().includes(p)) chain.push(p);
    }
  });
  for (const p of chains.flat()) board.set(p, WHITE);
  const ring = (chain: number[]) =>
    [...new Set(chain.flatMap((p) => board.sides.map((side) => p + side)))].filter(
      (p) => board.cells[p] === EMPTY && p !== joint,
    );
  const ways = chains.map(ring).map((points) => points[draw(points.length)]);
  if (draw(2) === 0) ways.pop();
  for (const p of ring([joint, ...chains.flat()])) {
    if (!ways.includes(p) && draw(12) > 0) board.set(p, draw(12) > 0 ? BLACK : WHITE);
  }
  return { board, targets: [first] };
}

/** A white chain in a close cage of black stones with one or two ways out, and a few stones around. */
export function cage(draw: Draw): Layout {
  const board = new SearchBoard(SIZE);
  const chain = [board.at(1 + draw(SIZE - 2), 1 + draw(SIZE - 2))];
  const beside = () => [
    ...new Set(chain.flatMap((p) => board.sides.map((side) => p + side)).filter((p) => board.cells[p] === EMPTY)),
  ];
  board.set(chain[0], WHITE);
  for (let size = 1 + draw(5); chain.length < size;) {
    const ring = beside();
    const p = ring[draw(ring.length)];
    board.set(p, WHITE);
    chain.push(p);
  }
  const ring = beside();
  const way = ring[draw(ring.length)];
  const others = ring.filter((p) => p !== way);
  // The second way out is mostly next to the first.
  const near = others.filter((p) => Math.abs(board.x(p) - board.x(way)) + Math.abs(board.y(p) - board.y(way)) <= 2);
  const [second] = near.length > 0 ? [near[draw(near.length)]] : others;
  for (const p of others) if (p !== second) board.set(p, draw(12) === 0 ? WHITE : BLACK);
  for (const p of board.points()) {
    const far = Math.min(
      ...chain.map((q) => Math.max(Math.abs(board.x(p) - board.x(q)), Math.abs(board.y(p) - board.y(q)))),
    );
    if (board.cells[p] !== EMPTY || p === way || p === second) continue;
    if (draw(far <= 2 ? 4 : 12) === 0) board.set(p, draw(2) + 1);
  }
  return { board, targets: [chain[0]] };
}

/** Black stones on the second line, shut in from above, and friends a point or two further along the edge. */
export function crossing(draw: Draw): Layout {
  const board = new SearchBoard(SIZE);
  const put = (x: number, y: number, colour: number) => x < SIZE && board.set(board.at(x, y), colour);
  const home = 1 + draw(2);
  const from = home + 2 + draw(2);
  const to = from + draw(3);
  for (const [x, y] of [
    [home, 1],
    [home, 2],
    [home - 1, 2],
    [home, 3],
    [home - 1, 4],
  ])
    put(x, y, BLACK);
  for (let x = home + 1; x <= to + 1; x += 1) put(x, 2, WHITE);
  for (let x = home + 1; x < from; x += 1) if (draw(4) > 0) put(x, 1, WHITE);
  for (let x = from; x <= to; x += 1) put(x, 1, BLACK);
  put(to + 1 + (draw(3) === 0 ? 1 : 0), 1, WHITE);
  if (draw(3) === 0) put(from + draw(to - from + 1), 0, BLACK);
  if (draw(3) === 0) put(home + draw(2) - 1, 0, BLACK);
  if (draw(3) === 0) put(to + 1 + draw(2), 0, WHITE);
  if (draw(3) === 0) {
    put(to, 2, BLACK);
    for (const x of [to - 1, to, to + 1]) put(x, 3, WHITE);
  }
  return { board, targets: [board.at(from, 1)] };
}
