/** Every change that the members of a lesson share is an operation: a key and a text. This is the table of them all. */
import { stopVote } from './board';
import { giveRight, load, mark, onBoard, play, resetQpSize, switchTry, vote, walk } from './effects';
import type { Outcome } from './effects';
import { canPutNode, canScroll, isCreator, set_handup } from './lesson';
import type { Lesson } from './lesson';
import { splitMark } from './marks';
import { readPenPoint } from './pen';
import * as read from './values';

export interface Operation {
  key: string;
  value: string;
  /** the sender */
  uid: number;
  /** Unix seconds */
  time: number;
}

interface Row<Value> {
  maySend(lesson: Lesson, uid: number): boolean;
  /** the sender applies it at once; everybody else, and the sender too when it doesn't echo, waits for the relay */
  echoes: boolean;
  read(text: string): Value | undefined;
  apply(lesson: Lesson, value: Value, operation: Operation): Outcome;
}

const row =
  (echoes: boolean) =>
  <Value>(maySend: Row<Value>['maySend'], read: Row<Value>['read'], apply: Row<Value>['apply']): Row<Value> => ({
    maySend,
    echoes,
    read,
    apply,
  });
const [echoed, relayed] = [row(true), row(false)];

const teacher = isCreator;
const students = (lesson: Lesson, uid: number) => !isCreator(lesson, uid);
const members = () => true;

const change = (lesson: Lesson, changed: Partial<Lesson>) => ({ lesson: { ...lesson, ...changed } });
const without = <T>(list: readonly T[], index: number) => list.filter((_, at) => at !== index);
/** The server carries it out; no member's lesson changes. */
const serverOnly = (lesson: Lesson) => ({ lesson });

// What changes the record that a move goes into is relayed like the move itself, or it would overtake one on its way.
export const operations = {
  move: relayed(canPutNode, read.move, play),
  scroll: relayed(canScroll, read.whole, walk),
  shixia_switch: relayed(teacher, read.trySwitch, switchTry),
  reset_qp_size: relayed(teacher, read.boardSize, resetQpSize),
  setmovecolor: echoed(teacher, read.moveColor, onBoard),

  isvote: relayed(teacher, read.flag, (lesson, on) => onBoard(lesson, on ? { is_vote: true } : stopVote(lesson.board))),
  vote: relayed(members, read.point, vote),
  mark: echoed(teacher, splitMark, mark),
  mark_cancel: echoed(teacher, splitMark, (lesson, point) => mark(lesson, { ...point, label: '' })),
  clearmark: echoed(teacher, read.text, (lesson) => onBoard(lesson, { marks: {}, pen: [] })),
  canvas_switch: echoed(teacher, read.flag, (lesson, on) =>
    onBoard(lesson, { is_canvas: on, pen: on ? lesson.board.pen : [] }),
  ),
  canvas_data: echoed(teacher, readPenPoint, (lesson, point) =>
    lesson.board.is_canvas ? onBoard(lesson, { pen: [...lesson.board.pen, point] }) : { lesson },
  ),
  show_lots: echoed(teacher, read.nonZero, (lesson, is_show_lots) => onBoard(lesson, { is_show_lots })),
  show_ruler: echoed(teacher, read.nonZero, (lesson, is_show_ruler) => onBoard(lesson, { is_show_ruler })),
  xingshi_data: echoed(teacher, read.estimate, (lesson, xs_data) => onBoard(lesson, { xs_data })),

  addloaditem: relayed(teacher, read.loadOrder, load),
  delloaditem: relayed(teacher, read.whole, (lesson, at) =>
    change(lesson, { loadList: lesson.loadList && without(lesson.loadList, at) }),
  ),
  addboardmsg: relayed(teacher, read.text, (lesson, line) =>
    change(lesson, { board_msgs: [...lesson.board_msgs, line] }),
  ),
  delboardmsg: relayed(teacher, read.whole, (lesson, at) =>
    change(lesson, { board_msgs: without(lesson.board_msgs, at) }),
  ),

  rightset: relayed(teacher, read.rightOrder, giveRight),
  handup: relayed(students, read.flag, (lesson, up, { uid, time }) => ({ lesson: set_handup(lesson, uid, up, time) })),
  microphone: relayed(teacher, read.microphone, (lesson, { is_open }) => change(lesson, { is_microphone: is_open })),
  forbid_talk: relayed(teacher, read.mute, serverOnly),
  forbiduid: relayed(teacher, read.removal, serverOnly),
  addsysmsg: relayed(teacher, read.text, serverOnly),
};

export type OperationKey = keyof typeof operations;
export type ValueOf<Key extends OperationKey> = NonNullable<ReturnType<(typeof operations)[Key]['read']>>;

const rows = new Map<string, Row<unknown>>(Object.entries(operations));

export const rowOf = (key: string) => rows.get(key);

/** The keys that their sender too applies only when the server relays them. */
export const exclude_local_list: ReadonlySet<string> = new Set([
  ...[...rows].flatMap(([key, { echoes }]) => (echoes ? [] : key)),
  'rest',
]);

/** Applies an operation as it comes, whoever sent it; nothing when its key is unknown or its value cannot be read. */
export function applyOperation(lesson: Lesson, operation: Operation): Outcome | undefined {
  const found = rowOf(operation.key);
  const value = found?.read(operation.value);
  return value === undefined ? undefined : found?.apply(lesson, value, operation);
}
