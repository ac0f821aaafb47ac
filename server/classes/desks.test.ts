/*
 * Plays through the life of desks with logged-in test devices: sitting down, the game, standing
 * up, leaving the class, refusals and a restart. `openClass` supplies a fresh class with its
 * people, and devices act through the same calls as the app. Results are read from the answers,
 * from the notices that the head hears and from the class info, so both the asker's and the
 * onlooker's side are covered.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { WQEnterRoomAck, WQRoundBeginNotify } from '@/protocol';
import { comeIn, conclude, playAll, sitDown } from '../rooms/testing';
import { type LoggedIn, openTestSchool } from '../testing';
import { CFG, heard, infoOf, noticeIn, openClass } from './testing';

const enter = (device: LoggedIn, deskid: string, index: number) => device.call('cls/desk/enter', { deskid, index });
const ready = (device: LoggedIn, deskid: string) => device.call('cls/desk/ready', { deskid, ready: true });

test('a free desk from the first seat to the records of the class', async () => {
  const { open, clsid, head, student, other, newDesk } = await openClass();
  const _id = await newDesk();
  expect(noticeIn(await enter(student, _id, 1)).jv).toMatchObject({
    _id,
    index: 1,
    ready: 1,
    user: { id: student.uid },
  });
  // Three cases at one desk: a seat taken by somebody else is refused, a second seat for the same
  // player is refused, and asking again for the own seat succeeds.
  expect((await enter(other, _id, 1)).errmsg).toBe('这个座位已经有人了');
  expect((await enter(student, _id, 0)).errmsg).toBe('已经坐下!');
  expect(noticeIn(await enter(student, _id, 1)).jv).toMatchObject({ index: 1, ready: 1 });

  const { jv } = noticeIn(await enter(other, _id, 0));
  const game = open.games.playedBy(student.uid)!;
  // A precision of -1 allows a difference of less than 5 seconds.
  expect(jv).toMatchObject({
    refid: game.serverid,
    status: 2,
    dytime: expect.closeTo(open.school.clock.seconds(), -1),
  });
  // `other` sat down last but has seat 0, so the players are ordered by seat and not by arrival.
  expect(game).toMatchObject({ players: [other.uid, student.uid], blackSeat: 0, keys: { src: 'qy' } });
  expect((await head.call('cls/destory/desk', { deskid: _id })).errmsg).toBe('棋局已经开始');
  expect((await enter(student, await newDesk(), 0)).errmsg).toBe('你正在对弈中');

  // `other` enters without help. The student does not, so moving the clock by the full 5000 ms has
  // to bring the student into the room.
  await comeIn(other, game.serverid);
  open.school.clock.advance(5000);
  await student.push(WQEnterRoomAck);
  await student.push(WQRoundBeginNotify);
  // The stones form two rows: even moves go to row 2, odd ones to row 6, and the column grows
  // every second move. Move 5, for example, is [2, 6], and the last one, move 16, is [8, 2].
  await playAll(
    open,
    [other, student],
    Array.from({ length: 17 }, (_, move) => [move >> 1, move % 2 ? 6 : 2]),
  );
  // `toEqual` admits no further fields, so the notice during play carries just these three.
  expect((await heard(head, 'cls/desk/update')).jv).toEqual({ _id, status: 2, detail: 1 });
  conclude(open, other.uid, 0);
  expect((await heard(head, 'cls/desk/update')).jv).toMatchObject({ _id, status: 3 });

  // A game started away from the desks belongs in the records as well. It is the later one and
  // must be listed first, with an empty `globalid`.
  open.games.start(head.uid, student.uid, 'postype=1');
  conclude(open, head.uid, 2);
  const { data } = await student.call('cls/zhanji', { clsid, count: 15, skip: 0 });
  expect(data.zhanji_result).toMatchObject([
    { globalid: '', user: [head.uid, student.uid], mainpos: 1, result: { type: 6 } },
    { globalid: game.globalid, user: [other.uid, student.uid], mainpos: 0, result: { type: 5 } },
  ]);
  // Three different people played the two games; the student took part in both and is listed once.
  expect(data.user_list).toHaveLength(3);
});

type Class = Awaited<ReturnType<typeof openClass>>;

// Each way of going away runs against a free desk and then an assigned one, each in a new class,
// because the two kinds behave differently.
test.each<[string, (it: Class) => unknown]>([
  ['goes offline', ({ student }) => student.close()],
  ['takes a seat in a game', ({ open, student, stranger }) => open.games.start(student.uid, stranger.uid, '')],
  ['watches a game', async ({ open, student }) => comeIn(student, (await sitDown(open)).game.serverid)],
  ['sits down at another desk', async ({ student, newDesk }) => enter(student, await newDesk(), 0)],
])('who %s stands up', async (_, goAway) => {
  const free = await openClass();
  const _id = await free.newDesk();
  await enter(free.student, _id, 1);
  await goAway(free);
  expect((await heard(free.head, 'cls/desk/leave')).jv).toEqual({ _id, index: 1 });

  const assigned = await openClass();
  await ready(assigned.student, await assigned.newDesk(assigned.student.uid, assigned.other.uid));
  // Takes the notice of getting ready off the queue, so that the next one heard is about standing
  // up.
  await heard(assigned.head, 'cls/desk/ready');
  await goAway(assigned);
  expect((await heard(assigned.head, 'cls/desk/ready')).jv).toMatchObject({ index: 0, ready: 0 });
  // The readiness is gone, but the assigned seat still names the student.
  expect((await infoOf(assigned.head, assigned.clsid)).deskList[0].uid[0]?.id).toBe(assigned.student.uid);
});

test('who leaves the class loses the seat, and the desk assigned to that member goes', async () => {
  const { clsid, head, student, other, newDesk } = await openClass();
  const free = await newDesk();
  await newDesk(other.uid, student.uid);
  await enter(student, free, 0);
  await head.call('cls/user/del', { clsid, uid: student.uid });
  // `toMatchObject` compares the length of arrays too, so this also proves that the assigned desk
  // is gone.
  expect((await infoOf(head, clsid)).deskList).toMatchObject([{ _id: free, uid: [null, null], cfg: CFG }]);
});

test('a desk that could not be played is refused, and so is the thirty-first', async () => {
  const { clsid, head, student, stranger, newDesk } = await openClass();
  // The fields under test override a desk that is otherwise valid, so each refusal has one cause.
  const refusal = async (desk: object) =>
    (await head.call('cls/create/desk', { clsid, type: 0, cfg: CFG, ...desk })).errmsg;
  expect(await refusal({ cfg: 'wintype=2|chicount=0' })).toBe('参数错误');
  expect(await refusal({ cfg: 'boardsize=10' })).toBe('对局设置错误');
  expect(await refusal({ type: 1, uid: [student.uid, student.uid] })).toBe('双方不能是同一人');
  expect(await refusal({ type: 1, uid: [student.uid, stranger.uid] })).toBe('对方不是班级成员');
  // The refused desks above left nothing behind, or one of these thirty would already be too many.
  for (let desks = 0; desks < 30; desks++) await newDesk();
  expect(await refusal({})).toBe('一个班级最多有30个棋局');
});

test('after a restart a running desk goes on; at the others nobody is ready', async () => {
  // The data must lie in a real file, so that the second school can open what the first one
  // stored.
  const folder = mkdtempSync(join(tmpdir(), 'classes-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const data = join(folder, 'school.sqlite');
  const { open, clsid, head, teacher, student, other, newDesk } = await openClass({ data });
  const running = await newDesk(student.uid, other.uid);
  // The second of the two calls starts the game; the other two desks made below stay waiting.
  for (const player of [student, other]) await ready(player, running);
  await enter(head, await newDesk(), 0);
  await ready(teacher, await newDesk(teacher.uid, head.uid));
  await open.stop();

  const again = await openTestSchool({ data });
  onTestFinished(() => again.stop());
  const visitor = await again.deviceOf();
  // Desks come in the order of their making: the running one with its room, the free one emptied,
  // and the assigned one with both names but without the teacher's readiness.
  expect((await infoOf(visitor, clsid)).deskList).toMatchObject([
    { status: 2, refid: again.games.playedBy(student.uid)!.serverid },
    { uid: [null, null], ready: [0, 0] },
    { uid: [{ id: teacher.uid }, { id: head.uid }], ready: [0, 0] },
  ]);
  conclude(again, student.uid);
  expect((await infoOf(visitor, clsid)).deskList).toHaveLength(2);
});
