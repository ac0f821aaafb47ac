/**
 * The teacher's board: a main record, a variation that hangs off it, and what lies over the stones. The verbs give a new
 * board, in which all that stayed the same is the same object, so whoever draws sees by comparison what changed.
 */
import { BLACK, isValidMove } from '@/go';
import type { Grid, Point, Stone } from '@/go';
import type { Marks } from './marks';
import type { PenPoint } from './pen';
import { is_pass, NullRecordNode, replay, stepOf } from './record';
import type { Move, Position, RecordNode } from './record';

/** More steps than any record has. */
export const WHOLE_RECORD = 16777215;

export interface LiveBoard extends Position {
  size: number;
  setup: readonly Stone[];
  record: readonly RecordNode[];
  /** how many of its steps are on the board */
  cursor: number;
  /** false while the main record holds teaching material */
  can_append: boolean;
  is_try: boolean;
  try_record: readonly RecordNode[];
  try_cursor: number;
  /** of the next stone */
  color: number;
  is_alternate: boolean;
  marks: Marks;
  is_vote: boolean;
  /** one for each vote cast */
  votes: readonly Point[];
  is_canvas: boolean;
  pen: readonly PenPoint[];
  is_show_lots: boolean;
  is_show_ruler: boolean;
  /** the estimate on show, empty for none */
  xs_data: string;
}

/** An empty board with black to play, but for what `given` says. */
export function makeBoard(size: number, given: Partial<LiveBoard> = {}): LiveBoard {
  return withPosition({
    ...{ size, stones: [], numbers: [], setup: [], record: [], cursor: 0, can_append: true },
    ...{ is_try: false, try_record: [], try_cursor: 0, color: BLACK, is_alternate: true },
    ...{ marks: {}, is_vote: false, votes: [], is_canvas: false, pen: [], xs_data: '' },
    ...{ is_show_lots: false, is_show_ruler: true },
    ...given,
  });
}

function withPosition(board: LiveBoard): LiveBoard {
  const line = [...board.record.slice(0, board.cursor), ...board.try_record.slice(0, board.try_cursor)];
  const { stones, numbers } = replay(board.size, board.setup, line);
  return { ...board, stones: keepColumns(board.stones, stones), numbers: keepColumns(board.numbers, numbers) };
}

const keepColumns = (before: Grid, after: Grid): Grid =>
  after.map((column, x) => (before[x]?.every((value, y) => value === column[y]) ? before[x] : column));

const mainNode = ({ record, cursor }: LiveBoard) => record[cursor - 1] ?? NullRecordNode;

/** The newest step on the board. */
export const getCurRecord = (board: LiveBoard) => board.try_record[board.try_cursor - 1] ?? mainNode(board);

/** The step from which the variation's stones are counted. */
export const getTryStartRecord = (board: LiveBoard) => (board.is_try ? mainNode(board) : NullRecordNode);

/** The record that moves go into and that scrolling walks through. */
export const currentRecord = (board: LiveBoard) =>
  board.is_try ? { steps: board.try_record, at: board.try_cursor } : { steps: board.record, at: board.cursor };

/** An estimate is of the stones for which it was made. */
function withRecord(board: LiveBoard, steps: readonly RecordNode[], at: number, color: number): LiveBoard {
  const record = board.is_try ? { try_record: steps, try_cursor: at } : { record: steps, cursor: at };
  return withPosition({ ...board, ...record, color: board.is_alternate && color ? color : board.color, xs_data: '' });
}

/** Whether the rules of Go allow the stone: on an empty point, no suicide, no ko taken back at once. */
export function isLegal(board: LiveBoard, { x, y, v }: Move): boolean {
  const { ko_x, ko_y, v: previous } = getCurRecord(board);
  return isValidMove(board.stones, x, y, v, { ko_x, ko_y, ko_v: -previous });
}

/** Plays at the step that is shown; what followed it is dropped. */
export function move(board: LiveBoard, played: Move): LiveBoard {
  const { steps, at } = currentRecord(board);
  const step = stepOf(board.stones, getCurRecord(board), played);
  return withRecord(board, [...steps.slice(0, at), step], at + 1, -played.v);
}

/** Walks up to `count` steps, back when it is negative. At an end of the record it gives the board it got. */
export function scroll(board: LiveBoard, count: number): LiveBoard {
  const { steps, at } = currentRecord(board);
  const to = Math.max(0, Math.min(steps.length, at + count));
  if (to === at) return board;
  const colours = steps.slice(Math.min(at, to), Math.max(at, to)).flatMap(({ v }) => v || []);
  return withRecord(board, steps, to, to < at ? colours[0] : -colours[colours.length - 1]);
}

export const stopVote = (board: LiveBoard): LiveBoard => ({ ...board, is_vote: false, votes: [] });

export const startTry = (board: LiveBoard): LiveBoard => (board.is_try ? board : { ...stopVote(board), is_try: true });

/** Takes back the variation with its marks and votes; pen strokes stay. */
export function stopTry(board: LiveBoard, restart = false): LiveBoard {
  if (!board.is_try) return board;
  return { ...stopVote(scroll(board, -WHOLE_RECORD)), is_try: restart, try_record: [], marks: {} };
}

/** Where the newest step put its stone. */
export function last_put_node(board: LiveBoard): Point | undefined {
  const node = getCurRecord(board);
  return is_pass(node) ? undefined : node;
}

export const canVote = (board: LiveBoard, { x, y }: Point) => board.stones[x]?.[y] === 0;
