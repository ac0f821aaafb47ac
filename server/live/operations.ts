import { chat_type, isCreator, joinsLoadList, operations, refusalOf, relayedValue, userOf } from '@/live';
import type { Lesson, Operation, OperationKey, ValueOf } from '@/live';
import { ErrorCode, ErrorNotify, LiveOperateNotify, LiveOperateReq, PacketType } from '@/protocol';
import { LiveLoadItem, LiveLoadListAck, LiveLoadListReq } from '@/protocol';
import { refused } from '../core/refusal';
import { addLine } from './chat';
import { idOf } from './lessons';
import type { Live } from './types';

/** An app shows a text of this type only when it is the removal's. */
const notice = (_errmsg = '') =>
  new ErrorNotify(false, { _reqtype: PacketType.live_operate_notify, _error: ErrorCode.error_fail, _errmsg });

/**
 * Each operation is checked, applied, stored and relayed in one step, so all members get one order. Its sender hears of
 * each in turn, relayed or refused.
 */
export function lessonOperations(live: Live) {
  const { school, lessons } = live;

  school.on(LiveOperateReq, (request, { uid }) => operate(request, uid), { cost: 'lessonStep' });

  function operate({ _op_key: key, _op_value: value }: LiveOperateReq, uid: number) {
    const lesson = lessons.of(uid);
    if (key === 'addloaditem') school.budget.spend('material', school.sessionOf(uid)!);
    const refusal = refusalOf(lesson, { key, value, uid });
    if (refusal) throw refused(refusal);
    if (refusal === '') return void school.push(uid, notice());
    const after = relay(live, lesson, { key, value, uid });
    const known = key as OperationKey;
    sequels[known]?.(live, after, operations[known].read(value) as never, uid);
  }

  school.onQuery(LiveLoadListReq, (_, { uid }) => {
    const lesson = lessons.of(uid);
    if (!isCreator(lesson, uid)) throw refused('没有权限');
    const items = lesson.loadList?.map(({ type, title, data }) => ({ _type: type, _title: title, _data: data }));
    return new LiveLoadListAck(0, { _loadlist: items?.map((item) => new LiveLoadItem(item)) });
  });
}

function relay({ school, lessons }: Live, lesson: Lesson, asked: Omit<Operation, 'time'>): Lesson {
  const { key, uid } = asked;
  const value = relayedValue(lesson, asked);
  lessons.tell(
    lesson,
    new LiveOperateNotify(false, { _uid: uid, _roomid: idOf(lesson), _op_key: key, _op_value: value }),
  );
  return lessons.apply(lesson, { key, value, uid, time: school.clock.seconds() });
}

/** A student loses the right to play, and leaves when present. Who may come back is for `admit`. */
export function takeOut(live: Live, lesson: Lesson, uid: number) {
  if (lesson.right?._uid === uid) relay(live, lesson, { key: 'rightset', value: '', uid: lesson.info._creator });
  if (!userOf(lesson, uid)) return;
  live.school.push(uid, notice('踢出'));
  live.rooms.leave(uid);
}

/** The name of somebody who has been let into the lesson. */
function studentName({ accounts, lessons }: Live, lesson: Lesson, uid: number): string {
  if (!lessons.tables.member(idOf(lesson), uid)) throw refused('该学生不在课堂');
  return accounts.get(uid)!.nickname;
}

type Sequel<Key extends OperationKey> = (live: Live, lesson: Lesson, value: ValueOf<Key>, sender: number) => void;

/** What only the server carries out. A refusal here takes the relay back with the step. */
const sequels: { [Key in OperationKey]?: Sequel<Key> } = {
  addloaditem({ lessons }, lesson, order, sender) {
    if (joinsLoadList(order)) lessons.checkSize(lesson, sender);
  },

  vote: (live, lesson, { x, y }, sender) => addLine(live, lesson, sender, chat_type.vote, `${x}_${y}`),

  addsysmsg: (live, lesson, text, sender) => addLine(live, lesson, sender, chat_type.system, text),

  forbid_talk(live, lesson, { uid, duration }, sender) {
    const name = studentName(live, lesson, uid);
    const mutedUntil = live.school.clock.seconds() + duration;
    // What lifts a mute lets back in, too, who was removed.
    live.lessons.tables.keepMember(idOf(lesson), uid, duration ? { mutedUntil } : { mutedUntil, removed: 0 });
    addLine(
      live,
      lesson,
      sender,
      chat_type.system,
      `[${name}]${duration ? `被禁言${duration / 60}分钟` : '已解除禁言'}`,
    );
  },

  forbiduid(live, lesson, { uid }) {
    studentName(live, lesson, uid);
    live.lessons.tables.keepMember(idOf(lesson), uid, { removed: 1 });
    takeOut(live, lesson, uid);
  },
};
