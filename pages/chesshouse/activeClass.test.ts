import { expect, onTestFinished, test, vi } from 'vitest';
import { getClsInfo } from '@/api/cls';
import { awaitChange } from '@/modals/chesshouse/notices';
import { subscribeHandlers } from '@/models/handlers';
import { learner } from '@/models/learner.fixture';
import { getState } from '@/models/state';
import { PacketType, ServerNotify } from '@/protocol';
import type { ClassDesk, ClassInfo } from '@/school';
import eventBus from '@/utils/event';
import type { ClassEvent, ClassNotice } from '@/wire';
import { followActiveClass } from './activeClass';
import { deskClock, deskLabel } from './deskTexts';

vi.mock('@/api/cls');

const member = (id: number) => ({ id, cnick: `学员${id}`, photo: '', male: true });
const desk: ClassDesk = { _id: '1', uid: [member(8), null], ready: [1, 0], status: 0, dytime: 0, cfg: 'boardsize=9' };
const notice = (type: ClassEvent, jv: object, clsid = 3) =>
  void eventBus.emit(type, { type, clsid, jv } as ClassNotice);

/** Follows class 3; the test answers each load, by its number. */
function follow() {
  learner();
  const loads: ((reply: never) => void)[] = [];
  vi.mocked(getClsInfo).mockImplementation(() => new Promise((resolve) => loads.push(resolve)));
  const enter = vi.fn();
  onTestFinished(followActiveClass(3, enter));
  async function answer(load: number, info: Partial<ClassInfo>) {
    loads[load]({ errcode: 0, data: { teachers: [], students: [], deskList: [], ...info } } as never);
    await vi.advanceTimersByTimeAsync(0);
  }
  return { enter, answer };
}

test('what is heard during a load outlasts its reply, and an older reply is dropped', async () => {
  const { answer } = follow();
  void eventBus.emit('user.login');
  notice('cls/user/add', { id: 9, cnick: '小红' });
  notice('cls/user/add', { id: 10 }, 4);
  notice('cls/create/desk', desk);
  await answer(1, { name: '新', deskList: [desk] });
  await answer(0, { name: '旧' });
  expect(getState().chessHouse).toMatchObject({
    name: '新',
    students: [9],
    deskList: [desk],
    noticeMsg: '欢迎学员小红加入班级',
  });
});

test('an own change shows with its answer; one that comes after newer pushes brings nothing old back', async () => {
  const { answer } = follow();
  await answer(0, {});
  onTestFinished(subscribeHandlers());
  const change = (words: string) => JSON.stringify({ type: 'cls/modify', clsid: 3, jv: { notice: words } });
  const push = (jv: string) => void eventBus.emit(PacketType.server_notify, new ServerNotify(false, { jv }));
  const save = (words: string, until?: Promise<void>) =>
    awaitChange(Promise.resolve(until).then(() => ({ errcode: 0, data: change(words) })));
  await save('周五');
  expect(getState().chessHouse.notice).toBe('周五');

  let arrive = () => {};
  const late = save('周六', new Promise((resolve) => (arrive = resolve)));
  push(change('周六'));
  push(change('周日'));
  arrive();
  expect([await late, getState().chessHouse.notice]).toEqual([true, '周日']);
});

test('the own game is entered once, though reply and push both name it, and nobody else’s', async () => {
  const { enter, answer } = follow();
  await answer(0, { deskList: [desk, { ...desk, _id: '2' }] });
  const begin = (_id: string, id: number) =>
    notice('cls/desk/enter', { _id, index: 1, user: member(id), ready: 1, status: 2, refid: `room ${_id}` });
  begin('2', 9);
  begin('1', 7);
  begin('1', 7);
  expect(enter.mock.calls).toEqual([['room 1']]);
});

test.each<[Partial<ClassDesk>, string, string]>([
  [{}, '空闲', '9路'],
  [{ uid: [member(8), member(9)], dytime: 5 }, '等待开局', '9路'],
  [{ dytime: 1e6 + 3725 }, '距开始01:02:05', '9路'],
  [{ status: 2, detail: 2, dytime: 1e6 - 360_000 }, '100:00:00', '9路-官子'],
])('a desk %j reads %s over %s', (state, clock, label) => {
  expect([deskClock({ ...desk, ...state }, 1e6), deskLabel({ ...desk, ...state })]).toEqual([clock, label]);
});
