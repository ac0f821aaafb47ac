/**
 * A board in play: one plain record of stones, marks and history, and the verbs that take it.
 *
 * A changed mark list is always a new list, so that whoever draws the board sees by comparison which points changed.
 */
import { checkRange, copyGrid, emptyGrid, judgeMove } from './rules';
import type { Grid, Ko, Stone } from './rules';
import { isFlagMark } from './flags';
import type { MarkKey } from './flags';

/** Mark keys by point, in the order laid; a cell is absent until its first mark. */
export type MarkGrid = (MarkKey[] | undefined)[][];

export type MarkedPoint = [x: number, y: number, marks: MarkKey[]];

/** A stone played or placed, or (with a colour of null and a key) a mark laid. */
export interface HistoryEntry extends Partial<Ko> {
  add: Stone | [x: number, y: number, colour: null, key: MarkKey];
  dead_nodes: Stone[];
  /** what stood on each captured point, in the order of `dead_nodes` */
  dead_marks: MarkedPoint[];
}

export interface Board {
  data: Grid;
  mark: MarkGrid;
  size: number;
  /** the capture switch of the problem; while it is off no ko binds */
  can_chizi: boolean;
  _his_list: HistoryEntry[];
}

/** What an undo took back: nothing, or a stone of that colour. */
export type Undone = [false] | [true, colour: number];

export function emptyMarks(size: number): MarkGrid {
  return Array.from({ length: size }, () => new Array<MarkKey[] | undefined>(size).fill(undefined));
}

export function newBoard(size: number, can_chizi = true): Board {
  return { data: emptyGrid(size), mark: emptyMarks(size), size, can_chizi, _his_list: [] };
}

/** The same position with grids of its own, to play on while the given one is still drawn. */
export function copyBoard<T extends Board>(board: T): T {
  return { ...board, data: copyGrid(board.data), mark: copyGrid(board.mark), _his_list: board._his_list.slice() };
}

/** The ko that binds the next move: that of the newest stone, whatever marks were laid after it. */
export function koOf(history: readonly HistoryEntry[]): HistoryEntry | undefined {
  for (let i = history.length - 1; i >= 0; i -= 1) if (history[i].add[2] !== null) return history[i];
  return undefined;
}

/** Plays a stone by the rules: false when refused, else the number of captured stones, or true when there are none. */
export function putStone(board: Board, x: number, y: number, colour: number): number | boolean {
  const move = judgeMove(board.data, x, y, colour, board.can_chizi ? koOf(board._his_list) : undefined);
  if (!move) return false;
  board.data[x][y] = colour;
  const dead_marks = move.dead_nodes.map(([dx, dy]): MarkedPoint => {
    board.data[dx][dy] = 0;
    return [dx, dy, clearMarks(board, dx, dy)];
  });
  board._his_list.push({ ...move, dead_marks });
  return move.dead_nodes.length || true;
}

/** Sets a stone without any rule; false off the grid and on a stone. */
export function addNode(board: Board, x: number, y: number, colour: number, record = false): boolean {
  if (!checkRange(board.size, x, y) || board.data[x][y] !== 0) return false;
  if (record) board._his_list.push({ add: [x, y, colour], dead_nodes: [], dead_marks: [] });
  board.data[x][y] = colour;
  return true;
}

export function addMark(board: Board, x: number, y: number, key: MarkKey, record = false): boolean {
  if (!checkRange(board.size, x, y)) return false;
  if (record) board._his_list.push({ add: [x, y, null, key], dead_nodes: [], dead_marks: [] });
  board.mark[x][y] = [...(board.mark[x][y] ?? []), key];
  return true;
}

/** A point takes one flag and one label at most. */
export function canAddMark(marks: MarkGrid, x: number, y: number, key: MarkKey): boolean {
  const held = marks[x]?.[y];
  return !held?.length || (held.length === 1 && isFlagMark(held[0]) !== isFlagMark(key));
}

/** Empties a point's marks and gives what it held. */
export function clearMarks(board: Board, x: number, y: number): MarkKey[] {
  const held = board.mark[x][y] ?? [];
  board.mark[x][y] = [];
  return held;
}

/** Takes back the newest stone together with the marks that were laid after it. */
export function undo(board: Board): Undone {
  for (;;) {
    const entry = board._his_list.pop();
    if (!entry) return [false];
    const [x, y, colour] = entry.add;
    if (colour === null) {
      board.mark[x][y] = (board.mark[x][y] ?? []).slice(0, -1);
      continue;
    }
    board.data[x][y] = 0;
    for (const [dx, dy, dead] of entry.dead_nodes) board.data[dx][dy] = dead;
    for (const [dx, dy, keys] of entry.dead_marks) board.mark[dx][dy] = [...(board.mark[dx][dy] ?? []), ...keys];
    return [true, colour];
  }
}

/** A changed point and its new value, the form in which the store takes patches. */
export interface Patch<T> {
  x: number;
  y: number;
  v: T;
}

/** The points whose value differs between two grids of one size. */
export function changedPoints<T>(before: readonly (readonly T[])[], after: readonly (readonly T[])[]): Patch<T>[] {
  const patches: Patch<T>[] = [];
  after.forEach((column, x) => {
    if (column === before[x]) return;
    column.forEach((v, y) => {
      if (v !== before[x]?.[y]) patches.push({ x, y, v });
    });
  });
  return patches;
}
