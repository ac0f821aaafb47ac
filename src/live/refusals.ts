/** What the server tests before it applies and relays an operation of a member. */
import { canVote, currentRecord, isLegal } from './board';
import { joinsLoadList } from './effects';
import { isCreator, live_right, live_status, userOf } from './lesson';
import type { Lesson } from './lesson';
import { extentOf, LARGEST_ITEM, readMaterial } from './material';
import { rowOf } from './operations';
import type { Operation, OperationKey, ValueOf } from './operations';
import { rightOrder } from './values';

/** In seconds; 0 lifts a mute. */
export const MUTE_DURATIONS: readonly number[] = [300, 600, 1200, 1800, 3600, 0];
export const GIVEN_RIGHTS: readonly number[] = [5, 6, 1, 2, 4];

const most = {
  steps: 2000,
  /** side lines too: real teaching records have them */
  parts: 10_000,
  penPoints: 2000,
  votes: 10_000,
  items: 100,
  lines: 200,
  letters: 1000,
  label: 8,
  value: 10_000,
};

const INVALID = '无效的数据!';
const TOO_MUCH = '内容太大';
const NO_STUDENT = '该学生不在课堂';

const unless = (holds: unknown, refusal: string) => (holds ? undefined : refusal);
const notTeacher = (lesson: Lesson, uid: number) => unless(!isCreator(lesson, uid), NO_STUDENT);
const shortText = (text: string) => unless(text, INVALID) ?? unless(text.length <= most.letters, TOO_MUCH);

const rules: { [Key in OperationKey]?: (lesson: Lesson, value: ValueOf<Key>) => string | undefined } = {
  move({ board }, move) {
    if (currentRecord(board).at >= most.steps) return '棋谱已满';
    if (move.v === 0 || move.x < 0 || move.y < 0) return undefined;
    // Somebody else's stone came first: the next has another colour now, or lies there already.
    if (move.v !== board.color || move.v === board.stones[move.x]?.[move.y]) return '';
    return unless(isLegal(board, move), '这里不能落子');
  },
  vote: ({ board }, point) =>
    unless(board.is_vote && board.is_try, '现在不能投票') ??
    unless(canVote(board, point), '这里不能投票') ??
    unless(board.votes.length < most.votes, '票数已满'),
  mark: ({ board }, { x, y, label }) => unless(Math.max(x, y) < board.size && label.length <= most.label, INVALID),
  canvas_data: ({ board }) => unless(board.pen.length < most.penPoints, '画得太满了，请先清除'),
  xingshi_data: ({ board: { size } }, text) =>
    unless(!text || (text.startsWith(`${size}#`) && text.split(',').length === size * size), INVALID),
  addloaditem({ loadList = [] }, order) {
    const { parts, steps, values } = extentOf(order);
    if (parts > most.parts || Math.max(steps, values) > most.steps) return TOO_MUCH;
    const content = readMaterial(order);
    if (!content) return INVALID;
    const { record, marks = [] } = content;
    if (Math.max(record.length, marks.length) > most.steps || order.title.length > most.letters) return TOO_MUCH;
    return unless(!joinsLoadList(order) || loadList.length < most.items, '加载列表已满');
  },
  delloaditem: ({ loadList = [] }, at) => unless(at in loadList, INVALID),
  addboardmsg: ({ board_msgs }, line) => shortText(line) ?? unless(board_msgs.length < most.lines, '黑板已写满'),
  delboardmsg: ({ board_msgs }, at) => unless(at in board_msgs, INVALID),
  addsysmsg: (_, line) => shortText(line),
  rightset(lesson, { _uid, _right = 0, _param = 0 }) {
    if (lesson.info._status === live_status.none) return '课堂还没有开始';
    if (!_uid) return undefined;
    return (
      notTeacher(lesson, _uid) ??
      unless(userOf(lesson, _uid) || lesson.right?._uid === _uid, NO_STUDENT) ??
      unless(GIVEN_RIGHTS.includes(_right) && Math.abs(_param) === 1, INVALID)
    );
  },
  forbid_talk: (lesson, { uid, duration }) =>
    notTeacher(lesson, uid) ?? unless(MUTE_DURATIONS.includes(duration), INVALID),
  forbiduid: (lesson, { uid }) => notTeacher(lesson, uid),
};

/** Why the operation is refused, in words unless it is nobody's mistake; undefined when it may pass. */
export function refusalOf(lesson: Lesson, { key, value, uid }: Omit<Operation, 'time'>): string | undefined {
  // Every app closes the estimate after a scroll; a slow student's would wipe the next one.
  if (key === 'xingshi_data' && !value && !isCreator(lesson, uid)) return '';
  if (lesson.info._status === live_status.over) return '课堂已结束';
  if (value.length > (key === 'addloaditem' ? LARGEST_ITEM : most.value)) return TOO_MUCH;
  const row = rowOf(key);
  const read = row?.read(value);
  if (!row || read === undefined) return INVALID;
  if (!row.maySend(lesson, uid)) return '没有权限';
  return rules[key as OperationKey]?.(lesson, read as never);
}

/** The value with which an operation is relayed: a right gets the colours that the boards then play in. */
export function relayedValue({ board }: Lesson, { key, value }: Pick<Operation, 'key' | 'value'>): string {
  if (key !== 'rightset') return value;
  const order = rightOrder(value);
  const { _uid = 0, _right = 0, _param = 0 } = order?._uid ? order : {};
  const plays = _right & (live_right.alternate | live_right.free);
  const _is_alternate = plays ? plays === live_right.alternate : board.is_alternate;
  return JSON.stringify({ _uid, _right, _param, _is_alternate, _color: plays ? _param : board.color });
}
