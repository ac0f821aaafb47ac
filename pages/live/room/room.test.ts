import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { conn } from '@/api/conn';
import { fakeHttp, fakeScreen } from '@/api/wire.fixture';
import { applyOperation, markStrings, refusalOf, relayedValue, writeEnterReply } from '@/live';
import type { MarkTool } from '@/live';
import { after, ANNA, BEN, loading, moves, operationOf, rightFor, running, TEACHER, TRY } from '@/live/lesson.fixture';
import type { Order } from '@/live/lesson.fixture';
import { ErrorCode, ErrorNotify, LiveOperateNotify, PacketType } from '@/protocol';
import type { LiveOperateReq } from '@/protocol';
import '@/store/store';
import eventBus from '@/utils/event';
import { onTouch } from '../board/touches';
import * as op from '../operate';
import { clockText, countdownText } from './clockTexts';
import { on_LiveOperateNotify, onError } from './dispatch';
import { onXingShiClick } from './influence';
import { makeRoom, stateFrom } from './room';
import { tellNoMicrophone, tellTurn } from './turn';

afterEach(() => void vi.restoreAllMocks());

/** A member's room with a server that answers only when told to. */
function roomOf(uid: number, before: Order[] = []) {
  let lesson = after(before);
  const room = makeRoom(uid, writeEnterReply(lesson));
  const sent: Order[] = [];
  const connection = vi.spyOn(conn, 'isConnected').mockReturnValue(true);
  vi.spyOn(conn, 'notify').mockImplementation((packet) => {
    sent.push([(packet as LiveOperateReq)._op_key, (packet as LiveOperateReq)._op_value, uid]);
  });
  onTestFinished(eventBus.on(PacketType.live_operate_notify, (notify) => on_LiveOperateNotify(room, notify)));
  function relay(order: Order, _roomid = running.info._roomid) {
    const { key, value, uid: _uid } = operationOf(order);
    on_LiveOperateNotify(room, new LiveOperateNotify(false, { _op_key: key, _op_value: value, _uid, _roomid }));
  }
  function refuse(_errmsg: string) {
    const _reqtype = PacketType[_errmsg ? 'live_operate_req' : 'live_operate_notify'];
    onError(room, new ErrorNotify(false, { _reqtype, _error: ErrorCode.error_fail, _errmsg }));
  }
  /** The server deals with all that was sent, behind what others have sent before. */
  function answer(...others: Order[]) {
    for (const order of [...others, ...sent.splice(0)]) {
      const operation = operationOf(order);
      const refusal = refusalOf(lesson, operation);
      if (refusal !== undefined) {
        refuse(refusal);
        continue;
      }
      operation.value = relayedValue(lesson, operation);
      lesson = applyOperation(lesson, operation)!.lesson;
      relay([operation.key, operation.value, operation.uid]);
    }
    return lesson;
  }
  /** on a board whose lines lie 60 apart */
  const tap = (x: number, y: number) => onTouch(room, { x: 60 * (x + 1), y: 1200 - 60 * (y + 1) }, 1200);
  const tool = (selectMark: MarkTool) => room.update({ selectMark });
  const board = () => room.lesson().board;
  return { room, sent, relay, refuse, answer, tap, tool, connection, board, shown: fakeScreen() };
}

const WHITE = { is_alternate: false, color: -1 };

type Member = ReturnType<typeof roomOf>;

test.each<[what: string, before: Order[], taps: (member: Member) => unknown, seen: string]>([
  ['a colour and a stone', [], ({ tap }) => [op.operate_setmovecolor(WHITE), tap(3, 3)], 'white 3,3'],
  ['two stones', [], ({ tap }) => [tap(3, 3), tap(3, 4)], 'black 3,3 white 3,4'],
  ['a stone twice', [], ({ tap }) => [tap(3, 3), tap(3, 3)], 'black 3,3'],
  ['a stone twice in one colour', [['setmovecolor', WHITE]], ({ tap }) => [tap(3, 3), tap(3, 3)], 'white 3,3'],
  ['a step back and a stone', moves('33 34'), ({ tap }) => [op.operate_scroll(-1), tap(4, 4)], 'black 3,3 white 4,4'],
  ['a right and a stone', [TRY], ({ tap }) => [op.operate_give_right(ANNA, 1, -1), tap(3, 3)], 'white 3,3'],
  ['a stone and the end of its variation', [TRY], ({ tap }) => [tap(3, 3), op.operate_stopTry()], ''],
  ['a new variation and a mark', [TRY], ({ tap, tool }) => [op.operate_stopTry(true), tool('A'), tap(3, 3)], 'ADD'],
  ['a stone and a mark', [TRY], ({ tap, tool }) => [tap(3, 3), tool('A'), tap(4, 4)], 'black 3,3 AEE'],
])('on a slow line the teacher taps %s, and sees what the class sees', (_, before, taps, seen) => {
  const member = roomOf(TEACHER, before);
  taps(member);
  const { board } = member.answer();
  expect(member.board()).toEqual(board);
  const stones = board.stones.flatMap((column, x) =>
    column.flatMap((v, y) => (v ? `${v > 0 ? 'black' : 'white'} ${x},${y}` : [])),
  );
  expect([...stones, ...markStrings(board.marks)].join(' ')).toBe(seen);
  expect([member.room.state.get().forbidden, member.shown]).toEqual([undefined, []]);
});

test('a colour shows at once, a stone and a toast when they come back, and that once', () => {
  const { answer, tap, board, shown } = roomOf(TEACHER);
  op.operate_setmovecolor(WHITE);
  tap(3, 3);
  op.operate_scroll(1);
  expect([board().color, board().record, shown]).toEqual([-1, [], []]);
  answer();
  expect([board().record.length, shown]).toEqual([1, ['toast 已到最后']]);
});

test('a child’s stone that the teacher’s overtook can be put again', () => {
  const { room, sent, answer, tap, shown } = roomOf(ANNA, [TRY, rightFor(ANNA, 1)]);
  const { color } = room.lesson().board;
  tap(3, 3);
  answer(['move', { x: 15, y: 15, v: color }]);
  answer(['move', { x: 9, y: 9, v: -color }]);
  tap(3, 3);
  expect([sent, shown]).toEqual([[['move', JSON.stringify({ x: 3, y: 3, v: color }), ANNA]], []]);
});

test('an estimate that crosses a child’s stone is closed again', () => {
  const { answer, board, sent } = roomOf(TEACHER, [TRY, rightFor(ANNA, 1)]);
  op.operate_loadxingshi(`19#${Array(361).fill(1)}`);
  answer(['move', { x: 3, y: 3, v: 1 }, ANNA]);
  expect(sent).toEqual([['xingshi_data', '', TEACHER]]);
  answer();
  expect(board().xs_data).toBe('');
});

test('a refused operation goes from the teacher’s board, and its colour from the buttons', () => {
  const { room, refuse, board, shown } = roomOf(TEACHER);
  op.operate_setmovecolor(WHITE);
  room.update({ selectMark: -1 });
  op.operate_addMark({ x: 1, y: 1, label: 'A' });
  refuse('操作太频繁');
  expect([board().color, room.state.get().selectMark, markStrings(board().marks)]).toEqual([1, 2, ['ABB']]);
  refuse('操作太频繁');
  expect([markStrings(board().marks), shown]).toEqual([[], Array(2).fill('toast 操作太频繁')]);
});

test('after a lost connection each answer still finds its operation', () => {
  const { room, sent, tap, relay, refuse } = roomOf(TEACHER);
  const { state } = room;
  const awaited = () => state.get().underWay.map(({ value }) => JSON.parse(value).x);
  tap(1, 1);
  room.forgetUnderWay();
  // The first comes before the server counts the user in again, the second behind the request for that.
  tap(2, 2);
  tap(3, 3);
  refuse('你不在课堂里');
  room.update(stateFrom(writeEnterReply(running), state.get().underWay));
  expect(awaited()).toEqual([3]);
  tap(4, 4);
  relay(sent[2]);
  expect(awaited()).toEqual([4]);
});

test('a tap on one’s own stone is a forbidden move, but not while it is new or still to come', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { room, sent, relay, tap } = roomOf(TEACHER);
  tap(3, 3);
  relay(sent[0]);
  tap(3, 3);
  expect([sent.length, room.state.get().forbidden]).toEqual([1, undefined]);
  vi.advanceTimersByTime(500);
  tap(3, 3);
  expect(room.state.get().forbidden).toEqual({ x: 3, y: 3 });
  tap(3, 4);
  vi.advanceTimersByTime(5000);
  tap(3, 4);
  expect([sent.length, room.state.get().forbidden]).toEqual([2, undefined]);
});

test('a child with the right to play is told to wait for the variation, and when it is there', () => {
  const { room, relay, tap, shown } = roomOf(ANNA);
  onTestFinished(tellTurn(room));
  relay(rightFor(BEN, 1));
  relay(rightFor(ANNA, 4));
  tap(3, 3);
  expect(shown).toEqual([]);
  relay(rightFor(ANNA, 1));
  tap(3, 3);
  expect(shown).toEqual(['toast 请等老师开始研讨']);
  relay(TRY);
  relay(['shixia_switch', '0,1']);
  tap(3, 3);
  expect(shown.slice(1)).toEqual(['toast 轮到你落子了']);
});

test.each([
  ['may play', 5, '轮到你落子了\n无法使用麦克风'],
  ['may only speak', 4, '无法使用麦克风'],
])('what a child reads who %s and has no microphone', (_, right, read) => {
  const { room, relay, shown } = roomOf(ANNA, [TRY]);
  relay(rightFor(ANNA, right));
  tellNoMicrophone(room);
  expect(shown).toEqual([`toast ${read}`]);
});

test('the pen draws at once, and its relay draws nothing more; another room’s operations are dropped', () => {
  const { sent, relay, tap, board } = roomOf(TEACHER);
  op.operate_canvas(true);
  tap(0, 0);
  sent.forEach((order) => relay(order));
  relay(['reset_qp_size', 9], 77);
  expect(board()).toMatchObject({ size: 19, pen: [{ kind: 'M', x: 60, y: 1140, width: 1200 }] });
});

test('a student’s tap is a vote or nothing, also while the pen is on', () => {
  const { sent, relay, tap } = roomOf(ANNA, [TRY, ['canvas_switch', 1]]);
  tap(1, 1);
  relay(['isvote', 1]);
  tap(2, 2);
  expect(sent).toEqual([['vote', '[2,2]', ANNA]]);
});

test('a tap that can’t reach the lesson says so', () => {
  const { sent, tap, connection, shown } = roomOf(TEACHER);
  connection.mockReturnValue(false);
  tap(3, 15);
  expect([sent, shown]).toEqual([[], ['toast 网络不可用']]);
});

test('a move drops the mark tool and lights the colour to play', () => {
  const { room, relay } = roomOf(TEACHER, [TRY]);
  room.update({ selectMark: 'A' });
  relay(['move', { x: 1, y: 1, v: 1 }, ANNA]);
  expect(room.state.get().selectMark).toBe(3);
});

test.each([
  [TEACHER, ['toast 无效的数据!']],
  [ANNA, []],
])('an unreadable item: user %i reads %j', (uid, read) => {
  const { relay, shown } = roomOf(uid);
  relay(loading('nothing'));
  expect(shown).toEqual(read);
});

test.each([
  [0, 0],
  [1, -1],
  [2, 1],
  [7, 1],
])('deleting item %i leaves row %i lit in place of row 1', (index, lit) => {
  const { room, relay } = roomOf(TEACHER);
  const item = { type: 'sgf', data: '', title: '' };
  room.changeLesson((lesson) => ({ ...lesson, loadList: [item, item, item] }));
  room.update({ active_loadlist_idx: 1 });
  relay(['delloaditem', index]);
  expect(room.state.get().active_loadlist_idx).toBe(lit);
});

test('a position is estimated once; a refusal is shown and not kept', async () => {
  const { room, board, shown } = roomOf(TEACHER, [['reset_qp_size', 7]]);
  const owners = `7#${Array(49).fill(1)}`;
  const calls = fakeHttp({ errcode: 3, errmsg: '忙' }, owners);
  const seen = [];
  for (let tap = 0; tap < 4; tap++) seen.push(await onXingShiClick(room).then(() => board().xs_data));
  expect(seen).toEqual(['', owners, '', owners]);
  expect(calls.map(({ json }) => json)).toEqual(Array(2).fill(`7#${Array(49).fill(0)}`));
  expect(shown).toContain('toast 忙');
});

test.each([
  [{ _status: 1, _real_start_time: 1000, _duration: 7200 }, 7005, '100:05/120:00'],
  [{ _status: 1, _real_start_time: 0, _duration: 2700 }, 7005, '00:00'],
  [{ _status: 2, _real_start_time: 1000, _duration: 2700 }, 7005, '课堂已结束'],
])('the clock of %j at %i reads %s', (times, now, text) => {
  expect(clockText({ _start_time: 0, ...times }, now)).toBe(text);
});

test('the countdown names days only when there are some, and stops at the start', () => {
  const texts = [183_612, 180, -5].map((left) => countdownText(left, 0));
  expect(texts).toEqual(['2天3时0分12秒', '0时3分0秒', '0时0分0秒']);
});
