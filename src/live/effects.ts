/** What the operations do to the board, the load list and the right. */
import type { Point } from '@/go';
import { canVote, currentRecord, getCurRecord, makeBoard, move, scroll, startTry, stopTry, stopVote } from './board';
import type { LiveBoard } from './board';
import { set_right } from './lesson';
import type { Lesson } from './lesson';
import { withMarks } from './marks';
import type { LabelledPoint } from './marks';
import { load_LiveLoadItem } from './material';
import type { PenPoint } from './pen';
import type { Move } from './record';
import type { LoadOrder, MoveColor, RightOrder } from './values';

/** The lesson after an operation, and what happened beyond what can be seen in it. */
export interface Outcome {
  lesson: Lesson;
  played?: { v: number; captured: number };
  /** steps, below 0 backwards */
  scrolled?: { asked: number; moved: number };
  /** whether an item that was to be loaded at once could be read */
  loaded?: boolean;
}

/**
 * Copies the lesson and its board before laying the change over them, so the lesson passed in
 * keeps its values.
 */
const onBoard = (lesson: Lesson, change: Partial<LiveBoard>): Outcome => ({
  lesson: { ...lesson, board: { ...lesson.board, ...change } },
});

/**
 * A board outside a variation that cannot be appended to gives the same lesson back without
 * `played`, which tells the caller that no move was made.
 */
export function play(lesson: Lesson, played: Move): Outcome {
  if (!lesson.board.is_try && !lesson.board.can_append) return { lesson };
  const board = move(lesson.board, played);
  // The captures are read from the board after the move, since they belong to the node that the
  // move has added.
  return { ...onBoard(lesson, board), played: { v: played.v, captured: getCurRecord(board).captured.length } };
}

/**
 * The distance comes from the two cursor positions, not from the request: with five moves on the
 * board and none after them, asking for 1 moves 0.
 */
export function walk(lesson: Lesson, asked: number): Outcome {
  const board = scroll(lesson.board, asked);
  const moved = currentRecord(board).at - currentRecord(lesson.board).at;
  // When nothing moved the old lesson is kept whole, so an estimate on the board survives a scroll
  // past the end.
  return { ...(moved ? onBoard(lesson, board) : { lesson }), scrolled: { asked, moved } };
}

/**
 * Both 'restart' and 'end' take the variation back through `stopTry`; the flag keeps the board in
 * a variation for 'restart'.
 */
export const switchTry = (lesson: Lesson, order: 'start' | 'restart' | 'end') =>
  onBoard(lesson, order === 'start' ? startTry(lesson.board) : stopTry(lesson.board, order === 'restart'));

export const set_move_color = (lesson: Lesson, mode: MoveColor) => onBoard(lesson, mode);

export const setIsVote = (lesson: Lesson, on: boolean) =>
  onBoard(lesson, on ? { is_vote: true } : stopVote(lesson.board));

/**
 * A vote that `canVote` turns down leaves the very same lesson object.
 */
export const set_vote_data = (lesson: Lesson, point: Point): Outcome =>
  canVote(lesson.board, point) ? onBoard(lesson, { votes: [...lesson.board.votes, point] }) : { lesson };

export const add_mark_data = (lesson: Lesson, laid: LabelledPoint) =>
  onBoard(lesson, { marks: withMarks(lesson.board.marks, lesson.board.size, [laid]) });

export const del_mark_data = (lesson: Lesson, point: Point) => add_mark_data(lesson, { ...point, label: '' });

export const clear_mark = (lesson: Lesson) => onBoard(lesson, { marks: {}, pen: [] });

/**
 * Switching off drops the strokes, while switching on again keeps whatever is there.
 */
export const set_is_canvas = (lesson: Lesson, on: boolean) =>
  onBoard(lesson, { is_canvas: on, pen: on ? lesson.board.pen : [] });

export const add_canvas_data = (lesson: Lesson, point: PenPoint): Outcome =>
  lesson.board.is_canvas ? onBoard(lesson, { pen: [...lesson.board.pen, point] }) : { lesson };

export const showLots = (lesson: Lesson, is_show_lots: boolean) => onBoard(lesson, { is_show_lots });

export const showRuler = (lesson: Lesson, is_show_ruler: boolean) => onBoard(lesson, { is_show_ruler });

export const setXingShiData = (lesson: Lesson, xs_data: string) => onBoard(lesson, { xs_data });

/** Of all the switches only the coordinates outlast a board. */
function withNewBoard(lesson: Lesson, board: LiveBoard, loadType = '', loadParam = ''): Lesson {
  // The ruler flag has to follow the spread, or the new board's own value would win. The defaults
  // replace the former material's kind and title.
  return { ...lesson, board: { ...board, is_show_ruler: lesson.board.is_show_ruler }, loadType, loadParam };
}

export const resetQpSize = (lesson: Lesson, size: number) => ({ lesson: withNewBoard(lesson, makeBoard(size)) });

export const joinsLoadList = ({ immediatelyLoad, addToLoadList }: LoadOrder) => !immediatelyLoad || !!addToLoadList;

export function load(before: Lesson, order: LoadOrder): Outcome {
  const { type, data, title } = order;
  // An unfetched list stays undefined, so that it is not mistaken for a complete list of one item.
  const loadList = joinsLoadList(order) ? before.loadList?.concat({ type, data, title }) : before.loadList;
  const lesson = { ...before, loadList };
  if (!order.immediatelyLoad) return { lesson };
  const board = load_LiveLoadItem(type, data);
  // Unreadable material leaves the board standing, but an item meant for the list has joined it by
  // then.
  return { lesson: board ? withNewBoard(lesson, board, type, title) : lesson, loaded: !!board };
}

export function giveRight(lesson: Lesson, { _uid, _right = 0, _param = 0, _is_alternate, _color }: RightOrder) {
  // Colours change only when both come: `_color` 0 counts as missing, while `_is_alternate` false
  // counts as given.
  const colours = _color && _is_alternate !== undefined ? { color: _color, is_alternate: _is_alternate } : {};
  return onBoard(set_right(lesson, _uid ? { _uid, _right, _param } : undefined), colours);
}
