/** The steps of a lesson's records, and the position that a line of them leads to. */
import { capturesOf, checkRange, emptyGrid } from '@/go';
import type { Grid, Stone } from '@/go';
import { wq_play_type, WQPlayItem, WQRecordItem } from '@/protocol';

export interface Move {
  x: number;
  y: number;
  v: number;
}

/** A stone with what it captured, or a pass, which lies at -1, -1. */
export interface RecordNode extends Move {
  /** the move number after this step; a pass doesn't raise it */
  index: number;
  captured: Stone[];
  ko_x: number;
  ko_y: number;
}

/** Stands where there is no step: before the first one. */
export const NullRecordNode: RecordNode = { x: -1, y: -1, v: 0, index: 0, captured: [], ko_x: -1, ko_y: -1 };

export const is_pass = (node: RecordNode) => node.x < 0;

export interface Position {
  stones: Grid;
  /** the move number of each stone; 0 for one that was set, and for an empty point */
  numbers: Grid;
}

const isStoneOn = (size: number, { x, y, v }: Move) => v !== 0 && checkRange(size, x, y);

/** The step that a move makes after `previous`. No rule refuses it; off the board it is a pass. */
export function stepOf(stones: Grid, previous: RecordNode, move: Move, capture = true): RecordNode {
  const { x, y, v } = move;
  if (!isStoneOn(stones.length, move)) return { ...NullRecordNode, v, index: previous.index };
  const step = { ...NullRecordNode, x, y, v, index: previous.index + 1 };
  if (!capture) return step;
  const { dead_nodes, ko_x, ko_y } = capturesOf(stones, x, y, v);
  return { ...step, captured: dead_nodes, ko_x, ko_y };
}

/** Changes the position it is given. */
export function lay({ stones, numbers }: Position, node: RecordNode): void {
  if (is_pass(node)) return;
  for (const [x, y] of node.captured) stones[x][y] = numbers[x][y] = 0;
  stones[node.x][node.y] = node.v;
  numbers[node.x][node.y] = node.index;
}

/**
 * Always from the start, so the way by which a member came to a step cannot change what it shows. A game's record steps
 * back move by move instead (`src/go/record.ts`): it holds no stone that was set on top of another, as a problem's may be.
 */
export function replay(size: number, setup: readonly Stone[], line: readonly RecordNode[]): Position {
  const position = { stones: emptyGrid(size), numbers: emptyGrid(size) };
  for (const [x, y, v] of setup) position.stones[x][y] = v;
  for (const node of line) lay(position, node);
  return position;
}

/** Flat triples of x, y and colour as stones; what lies off the board is dropped. */
export function setupStones(size: number, triples: readonly number[]): Stone[] {
  const stones: Stone[] = [];
  for (let at = 0; at + 2 < triples.length; at += 3) {
    const [x, y, v] = triples.slice(at, at + 3);
    if (isStoneOn(size, { x, y, v })) stones.push([x, y, Math.sign(v)]);
  }
  return stones;
}

/** A record as it travels; `start` is the move number before its first step. */
export function parse_record_from_ack(items: readonly WQRecordItem[], start: number, size: number): RecordNode[] {
  let index = start;
  return items.map(({ item, ko_x, ko_y }) => {
    const { _x: x = -1, _y: y = -1, _v: v = 0, _s } = item.at(-1) ?? {};
    if (_s !== wq_play_type.put || !isStoneOn(size, { x, y, v })) return { ...NullRecordNode, v, index };
    const taken = item.slice(0, -1).flatMap(({ _x, _y, _v }) => [_x, _y, _v]);
    index += 1;
    return { x, y, v, index, captured: setupStones(size, taken), ko_x, ko_y };
  });
}

export function recordItemOf(node: RecordNode): WQRecordItem {
  const playItem = ([_x, _y, _v]: Stone, _s: number) => new WQPlayItem({ _x, _y, _v, _s });
  const own = is_pass(node)
    ? playItem([0, 0, node.v], wq_play_type.none)
    : playItem([node.x, node.y, node.v], wq_play_type.put);
  const taken = node.captured.map((stone) => playItem(stone, wq_play_type.unput));
  return new WQRecordItem({ item: [...taken, own], ko_x: node.ko_x, ko_y: node.ko_y });
}
