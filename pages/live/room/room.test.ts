import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { conn } from '@/api/conn';
import { fakeHttp, fakeScreen } from '@/api/wire.fixture';
import { writeEnterReply } from '@/lesson';
import { after, ANNA, BEN, loading, operationOf, rightFor, running, TEACHER, TRY } from '@/lesson/lesson.fixture';
import type { Order } from '@/lesson/lesson.fixture';
import { LiveOperateNotify, PacketType } from '@/protocol';
import type { LiveOperateReq } from '@/protocol';
import '@/store/store';
import eventBus from '@/utils/event';
import { onTouch } from '../board/touches';
import { operate_canvas, operate_setmovecolor, operate_stopTry } from '../operate';
import { clockText, countdownText } from './clockTexts';
import { on_LiveOperateNotify } from './dispatch';
import { onXingShiClick } from './influence';
import { makeRoom } from './room';

afterEach(() => void vi.restoreAllMocks());

/** A member's room with a server that relays only when told to. */
function roomOf(uid: number, before: Order[] = []) {
  const room = makeRoom(uid, writeEnterReply(after(before)));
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
  /** on a board whose lines lie 60 apart */
  const tap = (x: number, y: number) => onTouch(room, { x: 60 * (x + 1), y: 1200 - 60 * (y + 1) }, 1200);
  return { room, sent, relay, tap, connection, board: () => room.lesson().board, shown: fakeScreen() };
}

test('the end of a variation waits for the relay, behind the stone that was played before it', () => {
  const { sent, relay, tap, board } = roomOf(TEACHER, [TRY]);
  tap(3, 15);
  operate_stopTry();
  expect(sent.map(([, value]) => value)).toEqual(['{"x":3,"y":15,"v":1}', '0,0']);
  expect(board()).toMatchObject({ is_try: true, try_cursor: 0 });
  sent.forEach((order) => relay(order));
  expect(board()).toMatchObject({ is_try: false, record: [] });
});

test('so does a new colour mode', () => {
  const { sent, relay, tap, board } = roomOf(TEACHER, [['setmovecolor', { is_alternate: false, color: 1 }]]);
  tap(3, 15);
  operate_setmovecolor({ is_alternate: true, color: 1 });
  sent.forEach((order) => relay(order));
  expect(board()).toMatchObject({ is_alternate: true, color: 1 });
});

test('a double tap is no forbidden move, a later tap on the stone is', () => {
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
});

test('a child who may play is told, and told to wait for the variation', () => {
  const { relay, tap, shown } = roomOf(ANNA);
  relay(rightFor(BEN, 1));
  relay(rightFor(ANNA, 4));
  tap(3, 3);
  expect(shown).toEqual([]);
  relay(rightFor(ANNA, 1));
  tap(3, 3);
  expect(shown).toEqual(['toast 轮到你落子了', 'toast 请等老师开始研讨']);
});

test('the pen draws at once, and its relay draws nothing more; another room’s operations are dropped', () => {
  const { sent, relay, tap, board } = roomOf(TEACHER);
  operate_canvas(true);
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
  room.update({ lesson: { ...room.lesson(), loadList: [item, item, item] }, active_loadlist_idx: 1 });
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
