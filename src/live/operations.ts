/** Every change that the members of a lesson share is an operation: a key and a text. This is the table of them all. */
import * as effect from './effects';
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

export const operations = {
  move: relayed(canPutNode, read.move, effect.play),
  scroll: relayed(canScroll, read.whole, effect.walk),
  shixia_switch: echoed(teacher, read.trySwitch, effect.switchTry),
  reset_qp_size: echoed(teacher, read.boardSize, effect.resetQpSize),
  setmovecolor: echoed(teacher, read.moveColor, effect.set_move_color),

  isvote: echoed(teacher, read.flag, effect.setIsVote),
  vote: relayed(members, read.point, effect.set_vote_data),
  mark: echoed(teacher, splitMark, effect.add_mark_data),
  mark_cancel: echoed(teacher, splitMark, effect.del_mark_data),
  clearmark: echoed(teacher, read.text, effect.clear_mark),
  canvas_switch: echoed(teacher, read.flag, effect.set_is_canvas),
  canvas_data: echoed(teacher, readPenPoint, effect.add_canvas_data),
  show_lots: echoed(teacher, read.nonZero, effect.showLots),
  show_ruler: echoed(teacher, read.nonZero, effect.showRuler),
  xingshi_data: echoed(teacher, read.estimate, effect.setXingShiData),

  addloaditem: relayed(teacher, read.loadOrder, effect.load),
  delloaditem: relayed(teacher, read.whole, (lesson, at) =>
    change(lesson, { loadList: lesson.loadList && without(lesson.loadList, at) }),
  ),
  addboardmsg: relayed(teacher, read.text, (lesson, line) =>
    change(lesson, { board_msgs: [...lesson.board_msgs, line] }),
  ),
  delboardmsg: relayed(teacher, read.whole, (lesson, at) =>
    change(lesson, { board_msgs: without(lesson.board_msgs, at) }),
  ),

  rightset: relayed(teacher, read.rightOrder, effect.giveRight),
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
