/*
 * Plays whole lessons against a test school and checks both the packets that devices get and what
 * the store keeps. Each test has its own school, which starts at ten in the morning and whose
 * clock is moved by hand, so deadlines hours away fall due at once. Devices act over a connection,
 * so tests wait for a packet or drain a device before they look at the effect of an earlier
 * request. The restart tests swap the school for one that is stored in a file.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, describe, expect, onTestFinished, test } from 'vitest';
import { encodeBase64 } from '@/cipher';
import { applyOperation, readEnterReply } from '@/live';
import { CommonAck, DissolveReq, ErrorNotify, LeaveRoomReq, LiveChatMsgAck, LiveChatMsgReq } from '@/protocol';
import { LiveEnterRoomNotify, LiveLeaveRoomNotify, LiveLoadListAck, LiveLoadListReq } from '@/protocol';
import { LiveOperateNotify, LiveRoomEndNotify, LiveRoomStartNotify } from '@/protocol';
import { comeIn, sitDown } from '../rooms/testing';
import { type LoggedIn, openTestSchool, TestDevice, type TestSchool } from '../testing';
import { classroom, drained, HOUR, kindsAt, MINUTE, MORNING, nextError, nextLine, say } from './classroom.fixture';
import { attend, lessonRequest, operate, scheduleLesson, startLesson, TestVoice } from './testing';

let open: TestSchool;
beforeEach(async () => void (open = await openTestSchool({ startTime: MORNING })));
afterEach(() => open.stop());

const objection = async (device: TestDevice, id: number, password?: string) =>
  (await device.refusal(lessonRequest(id, password))).text;
const dissolve = (teacher: TestDevice) => teacher.ask(new DissolveReq(true), CommonAck);
/**
 * Fails once the lesson is swept, as `get` then gives nothing. With nobody present the lesson is
 * read from the file, and the list is empty.
 */
const presentIn = (id: number) => open.live.get(id)!.users.map(({ _user }) => _user._id);

describe('coming and going', () => {
  test('a password is asked once, and never of the teacher; nobody gets a seat', async () => {
    const [teacher, child] = [await open.deviceOf(), await open.deviceOf({ nickname: '安安' })];
    const id = scheduleLesson(open, teacher.uid, { password: 'abc123' });
    await attend(teacher, id);
    expect([await objection(child, id), await objection(child, id, 'abc124')]).toEqual(['需要密码', '密码错误']);

    // Sent without waiting for one particular answer, so that draining shows both packets and
    // their order: the acknowledgement, then the state of the lesson.
    child.send(lessonRequest(id, 'abc123'));
    expect(await drained(child)).toMatchObject([
      { _error: 0 },
      { _boardsize: 19, _color: 1, _is_alternate: true, _is_show_ruler: true, _is_microphone: false, _is_rest: false },
    ]);
    const { _user } = await teacher.push(LiveEnterRoomNotify);
    expect(_user).toMatchObject({ _is_handup: false, _user: { _nickname: '安安', _serverid: '' } });

    // The child is still inside, so `wasHere` holds and the teacher hears nothing. Only after the
    // leave request below does coming in count as an entry again.
    await attend(child, id);
    expect(await kindsAt(teacher)).toEqual([]);
    child.send(new LeaveRoomReq());
    await attend(child, id);
    expect(await kindsAt(teacher)).toEqual(['LiveLeaveRoomNotify', 'LiveEnterRoomNotify']);
  });

  test('a password cannot be tried out', async () => {
    const [teacher, child] = [await open.deviceOf(), await open.deviceOf()];
    const id = scheduleLesson(open, teacher.uid, { password: 'abc123' });
    // Twenty wrong guesses are each answered as wrong. The next attempt is refused for its
    // frequency although its password is right, so guessing on can't reveal a hit.
    for (let wrong = 0; wrong < 20; wrong++) expect(await objection(child, id, `${wrong}`)).toBe('密码错误');
    expect(await objection(child, id, 'abc123')).toBe('操作太频繁，请稍后再试');
  });

  test('a class lesson takes members up to its limit, and on top its teacher and who comes back', async () => {
    const [teacher, first, second] = [await open.deviceOf(), await open.deviceOf(), await open.deviceOf()];
    const { cid } = open.classes.create(teacher.uid, { name: '星星班' });
    const id = scheduleLesson(open, teacher.uid, { cid, seats: 1 });
    expect(await objection(first, id)).toBe('你不是这个班级的成员');
    for (const { uid } of [first, second]) open.classes.join(cid, uid);
    // The first child's second entry uses no further seat, and the teacher is let in although the
    // single seat is taken.
    for (const device of [first, first, teacher]) await attend(device, id);
    expect(await objection(second, id)).toBe('课堂已满');
    first.close();
    // Waits until the server has dealt with the closed connection; before that, the seat would
    // still count as taken.
    await teacher.push(LiveLeaveRoomNotify);
    await attend(second, id);
    // The second child now has the only seat, yet the first gets in as one who had been admitted
    // before. Two children are then in a lesson with one seat.
    await attend(await TestDevice.loggedIn(open.url, first.sid), id);
  });

  test('a player stays outside, and a leave request takes nobody out of a game', async () => {
    const { id } = await classroom(open);
    const { black } = await sitDown(open);
    expect(await objection(black, id)).toContain('正在对弈');
    // The handler for leaving acts only on somebody who is in a lesson, so the game's player keeps
    // the place and no error is sent.
    black.send(new LeaveRoomReq());
    expect(await kindsAt(black)).not.toContain('ErrorNotify');
    expect(open.rooms.placeOf(black.uid)).toBeDefined();
  });

  // Ways out that differ in who acts: the child, the connection, or another room that takes the
  // child in. All must end in the same notice, closed voice and lowered hand.
  test.each<[string, (child: LoggedIn) => unknown]>([
    ['a leave request', (child) => child.send(new LeaveRoomReq())],
    ['a lost connection', (child) => child.close()],
    ['a new login', (child) => TestDevice.loggedIn(open.url, child.sid)],
    ['watching a game', async (child) => comeIn(child, (await sitDown(open)).game.serverid)],
    ['a seat in a game', async (child) => open.games.start(child.uid, (await open.deviceOf()).uid, 'boardsize=9')],
    ['another lesson', (child) => attend(child, scheduleLesson(open, child.uid))],
  ])('%s takes a child out; the right stays, the hand and the voice do not', async (_, go) => {
    const { id, teacher, anna, ben, tokens } = await classroom(open);
    const voice = await TestVoice.join(open.url, tokens.get(anna)!);
    operate(teacher, 'rightset', { _uid: anna.uid, _right: 5, _param: -1 });
    await anna.push(LiveOperateNotify);
    operate(anna, 'handup', 1);
    await anna.push(LiveOperateNotify);
    await go(anna);
    expect((await ben.push(LiveLeaveRoomNotify))._uid).toBe(anna.uid);
    await voice.closed;
    // The token from the first entry is worthless after leaving, so a voice connection can't be
    // taken up again without coming back into the lesson.
    await expect(TestVoice.join(open.url, tokens.get(anna)!)).rejects.toThrow();
    // Ben is present already, so his request merely fetches the current state. The two users left
    // are the teacher and Ben; Anna's hand went with her entry, while the right is kept apart from
    // the users.
    expect(await attend(ben, id)).toMatchObject({
      _right: [{ _uid: anna.uid, _right: 5, _param: -1 }],
      _users: [{ _is_handup: false }, { _is_handup: false }],
    });
  });

  test('a removed child is told, loses the right and stays out until the teacher lifts that', async () => {
    const { id, teacher, anna, ben, tokens } = await classroom(open);
    const voice = await TestVoice.join(open.url, tokens.get(anna)!);
    operate(teacher, 'rightset', { _uid: anna.uid, _right: 4, _param: 1 });
    operate(teacher, 'forbiduid', { uid: anna.uid, nick: '安安' });
    expect(await anna.push(ErrorNotify)).toMatchObject({ _reqtype: 145, _errmsg: '踢出' });
    await voice.closed;
    // The order matters: the right is withdrawn while Anna still counts as present, and only then
    // is her leaving announced.
    expect((await drained(ben)).slice(-2)).toMatchObject([
      { _op_key: 'rightset', _op_value: expect.stringContaining('"_uid":0') },
      { _uid: anna.uid },
    ]);
    // Each round first finds Anna still shut out. A mute of 300 seconds leaves the removal as it
    // is; the duration 0 lifts the mute and the removal together, so she gets in after the loop.
    for (const duration of [300, 0]) {
      expect(await objection(anna, id)).toBe('老师请你离开了课堂，不能再进来了');
      operate(teacher, 'forbid_talk', { uid: anna.uid, duration });
      await nextLine(teacher);
    }
    await attend(anna, id);
  });

  test('who is removed from the class, present or not, loses the right and comes back with the class alone', async () => {
    const [teacher, child] = [await open.deviceOf(), await open.deviceOf()];
    const { cid } = open.classes.create(teacher.uid, { name: '星星班' });
    const id = scheduleLesson(open, teacher.uid, { cid, seats: 1 });
    const member = { clsid: cid, uid: child.uid };
    await attend(teacher, id);
    await startLesson(teacher);
    // In the second round both have left, so the lesson is no longer in memory. The right must
    // then be withdrawn from a lesson that is read from the file.
    for (const isThere of [true, false]) {
      await teacher.call('cls/user/add', member);
      for (const device of [teacher, child]) await attend(device, id);
      operate(teacher, 'rightset', { _uid: child.uid, _right: 4, _param: 1 });
      await child.push(LiveOperateNotify);
      if (!isThere) for (const device of [teacher, child]) device.send(new LeaveRoomReq());
      await drained(child);
      await teacher.call('cls/user/del', member);
      if (isThere) expect(await child.push(ErrorNotify)).toMatchObject({ _reqtype: 145, _errmsg: '踢出' });
      // The teacher stays in the first round; nobody is there in the second. The right is gone in
      // both.
      expect([presentIn(id), open.live.get(id)!.right]).toEqual([isThere ? [teacher.uid] : [], undefined]);
      expect(await objection(child, id)).toBe('你不是这个班级的成员');
    }
  });

  test('teen mode begins no lesson at night, but one that has admitted the child goes on', async () => {
    // From 10:00 this leads to 21:45, when the lesson may still be entered. The 20 minutes below
    // make it 22:05, within the hours of rest.
    open.school.clock.advance(11.75 * HOUR);
    const { id, teacher, anna } = await classroom(open);
    await anna.call('teenager/mode/open', { pwd: '1234' });
    open.school.clock.advance(20 * MINUTE);
    anna.send(new LeaveRoomReq());
    await attend(anna, id);
    expect(await objection(anna, scheduleLesson(open, teacher.uid))).toContain('休息时间');
    // The refused entry into the other lesson must not have cost her the place in this one.
    expect(presentIn(id)).toContain(anna.uid);
  });

  test('who comes in amid a flood of operations misses none and gets none twice', async () => {
    const { id, teacher, ben } = await classroom(open);
    const late = await open.deviceOf();
    for (let line = 0; line < 150; line++) operate(teacher, 'addboardmsg', `第${line}行`);
    // One relayed line shows that the server is at work on the 150, so the newcomer asks to enter
    // while others may still be under way.
    await ben.push(LiveOperateNotify);
    let lesson = readEnterReply(await attend(late, id));
    await drained(teacher);
    // The reply gives the state at the moment of entry, and the packets after it are applied on
    // top. A line missed between the two would leave a gap, and one contained in both would appear
    // twice; either breaks the comparison with all 150 lines.
    for (const { _op_key: key, _op_value: value, _uid: uid } of (await drained(late)) as LiveOperateNotify[]) {
      lesson = applyOperation(lesson, { key, value, uid, time: 0 })!.lesson;
    }
    expect(lesson.board_msgs).toEqual(Array.from({ length: 150 }, (_, line) => `第${line}行`));
  });
});

describe('time', () => {
  test('an early start opens the microphone, and the overtime counts from it', async () => {
    const [teacher, child] = [await open.deviceOf(), await open.deviceOf()];
    const id = scheduleLesson(open, teacher.uid);
    for (const device of [teacher, child]) await attend(device, id);
    await startLesson(teacher);
    expect((await child.push(LiveRoomStartNotify))._roomid).toBe(id);
    const { _roominfo, _is_microphone } = await attend(child, id);
    expect([_roominfo._status, _is_microphone]).toEqual([1, true]);
    // A precision of -1 lets the two differ by less than 5 seconds.
    expect(_roominfo._real_start_time).toBeCloseTo(open.school.clock.seconds(), -1);

    // The teacher's absence doesn't end the lesson; its deadline does. That falls between 34.5 and
    // 35.5 minutes after the actual start, not after the planned one.
    teacher.close();
    open.school.clock.advance(34.5 * MINUTE);
    expect(await kindsAt(child)).not.toContain('LiveRoomEndNotify');
    open.school.clock.advance(MINUTE);
    expect(await child.push(LiveRoomEndNotify)).toMatchObject({ _roomid: id, _reason: '下课时间已到' });
  });

  // A price comes back when the lesson was never started or ended within 5 minutes of its start.
  // The last row dissolves it after 6 minutes, so it counts as held and gives nothing back.
  test.each<[reason: string, coins: number, (teacher: LoggedIn, cid: number) => unknown]>([
    ['老师没有开课', 90, () => open.school.clock.advance(45 * MINUTE)],
    ['课堂已解散', 90, dissolve],
    ['班级已解散', 90, (teacher, clsid) => teacher.call('cls/del', { clsid })],
    // As a teacher who is removed from the class.
    ['课堂已解散', 90, ({ uid }, cid) => open.school.atOnce(() => open.classes.leave(cid, uid))],
    ['', 90, (teacher) => startLesson(teacher).then(() => dissolve(teacher))],
    [
      '',
      0,
      async (teacher) => {
        await startLesson(teacher);
        open.school.clock.advance(6 * MINUTE);
        await dissolve(teacher);
      },
    ],
  ])('a paid lesson that ends with "%s" gives %d coins back, once', async (reason, coins, end) => {
    const teacher = await open.deviceOf({ coin: 90 });
    const { cid } = open.classes.create(teacher.uid, { name: '星星班' });
    await attend(teacher, scheduleLesson(open, teacher.uid, { cid, price: 90 }));
    // The 90 coins are taken when the lesson is scheduled, so the balance is 0 before anything has
    // been held.
    expect(await teacher.news('coin')).toBe(0);
    await end(teacher, cid);
    expect((await teacher.push(LiveRoomEndNotify))._reason).toBe(reason);
    if (coins) expect(await teacher.news('coin')).toBe(coins);
    // Neither a second request to dissolve nor the time at which the lesson would have ended by
    // itself may pay again. Ending it has replaced that deadline with the one for sweeping.
    await dissolve(teacher);
    open.school.clock.advance(2 * HOUR);
    expect(open.accounts.get(teacher.uid)!.coin).toBe(coins);
  });

  test('an ended lesson shows itself to those who were in it for a day; then its ratings alone remain', async () => {
    const { id, teacher, anna } = await classroom(open);
    say(anna, '再见');
    await nextLine(teacher);
    await dissolve(teacher);
    await anna.call('live/appraise', { roomid: id, star: 5 });
    // An ended lesson is kept for 24 hours. At 23.9 hours former members can still look at it,
    // without a token to speak; the 0.2 hours further down make it 24.1, and it is swept.
    open.school.clock.advance(23.9 * HOUR);
    for (const device of [teacher, anna]) {
      expect(await attend(device, id)).toMatchObject({ _roominfo: { _status: 2 }, _publisher_token: '' });
    }
    expect(await objection(await open.deviceOf(), id)).toBe('课堂已结束');

    open.school.clock.advance(0.2 * HOUR);
    expect(await objection(anna, id)).toBe('课堂已结束');
    const { tables } = open.live;
    expect([[...tables.operations(id)], tables.lineCount(id), tables.member(id, anna.uid)]).toEqual([[], 0, undefined]);
    expect(tables.ratings(id)).toHaveLength(1);
  });

  test('a deleted account takes its lessons and its words along', async () => {
    const { id, teacher, anna, ben } = await classroom(open);
    say(anna, '我住在五楼');
    await nextLine(ben);
    await anna.call('user/unreg');
    const { _chatMsgs } = await ben.ask(new LiveChatMsgReq(true, { _startID: -10 }), LiveChatMsgAck);
    // The line keeps its id, so the numbering of the chat has no hole, but neither its text nor
    // the name of its writer is left.
    expect(_chatMsgs).toMatchObject([{ _id: 0, _text: '', _user: { _nickname: '' } }]);
    await teacher.call('user/unreg');
    expect((await ben.push(LiveRoomEndNotify))._roomid).toBe(id);
  });
});

describe('a restart', () => {
  let data: string;
  // The new school goes on from the old one's time plus `later`, which stands for the time the
  // server was down. The old one is stopped first, as both use the same file.
  const reopen = async (later = 0) => {
    const startTime = open.school.clock.now() + later;
    await open.stop();
    open = await openTestSchool({ data, startTime });
  };
  // The outer hook has already opened a school without a file; this replaces it, so that
  // everything a test does is stored where the next `reopen` finds it.
  beforeEach(() => {
    const folder = mkdtempSync(join(tmpdir(), 'live-'));
    onTestFinished(() => rmSync(folder, { recursive: true }));
    data = join(folder, 'school.sqlite');
    return reopen();
  });

  // With 0 more, the lesson is restored from its operations alone. With 250, the 12 orders make
  // 262 operations, enough for the state to be written down in between, so the restart has to join
  // that state with those that came later.
  test.each([0, 250])('loses nothing of a lesson with %d more operations', async (more) => {
    const { id, teacher, anna, ben } = await classroom(open, { password: 'abc123' });
    const item = { type: 'sgf', title: '例题', data: encodeBase64('(;SZ[9];B[ba];W[aa];B[ab])') };
    const orders = Object.entries({
      addloaditem: { ...item, immediatelyLoad: true, addToLoadList: true },
      shixia_switch: 1,
      rightset: { _uid: anna.uid, _right: 6, _param: -1 },
      move: { x: 4, y: 4, v: -1 },
      isvote: 1,
      vote: [2, 2],
      mark: '1EE',
      canvas_switch: 1,
      canvas_data: 'M10 10 1400',
      addboardmsg: '白先',
      forbid_talk: { uid: anna.uid, duration: 600 },
      forbiduid: { uid: ben.uid },
    });
    for (const [key, value] of orders) operate(teacher, key, value);
    for (let time = 0; time < more; time++) operate(teacher, 'show_lots', String(time % 2));
    expect(await kindsAt(teacher)).not.toContain('ErrorNotify');
    // Holds for 262 operations only because the waiting ones are gathered into a state from time
    // to time.
    expect([...open.live.tables.operations(id)].length).toBeLessThan(200);
    const before = readEnterReply(await attend(anna, id));

    await reopen(5 * MINUTE);
    expect(presentIn(id)).toEqual([]);
    const back = await Promise.all([teacher, anna, ben].map(({ sid }) => TestDevice.loggedIn(open.url, sid)));
    // The teacher has to be back before Anna, because the reply kept from before the restart shows
    // both as present. Ben had been removed by then.
    await attend(back[0], id);
    expect(readEnterReply(await attend(back[1], id))).toEqual(before);
    expect(await objection(back[2], id, 'abc123')).toBe('老师请你离开了课堂，不能再进来了');
    expect((await back[0].ask(new LiveLoadListReq(true), LiveLoadListAck))._loadlist).toMatchObject([
      { _title: '例题', _type: 'sgf', _data: item.data },
    ]);
    say(back[1], '我回来了');
    // The mute lasts 600 seconds and the restart took 300 of them, so it still holds. It is stored
    // as a point in time and not as a remaining span.
    expect(await nextError(back[1])).toContain('请先安静听课');
    operate(back[0], 'addsysmsg', '继续上课');
    expect((await nextLine(back[1]))._id).toBe(2);
    // Five minutes of restart and these 30 make 35 since the start, so the deadline was set again
    // from the stored start and not from the reopening.
    open.school.clock.advance(30 * MINUTE);
    expect((await back[1].push(LiveRoomEndNotify))._reason).toBe('下课时间已到');
  });

  test("makes a short state of an older file's long history", async () => {
    const { uid } = open.accounts.create();
    const id = scheduleLesson(open, uid);
    // Written straight into the table, past `apply`, which would have gathered the operations
    // along the way. So the 300 rows are still waiting when the school reopens.
    const operation = open.school.db.prepare("INSERT INTO lesson_operations VALUES (?, 'addboardmsg', ?, ?, 0)");
    for (let line = 0; line < 300; line++) operation.run(id, `第${line}行`, uid);
    await reopen();
    // The 300 lines are all on the board, and the spread adds nothing to the array because no
    // operation is left waiting.
    expect([open.live.get(id)!.board_msgs.length, ...open.live.tables.operations(id)]).toEqual([300]);
  });

  test('ends what fell due meanwhile, and pays it back once', async () => {
    const { uid } = open.accounts.create({ coin: 90 });
    const id = scheduleLesson(open, uid, { price: 90 });
    // The first round ends the overdue lesson and lifts the balance from 0 to 90. In the second
    // the lesson is reopened as ended, with only its sweeping ahead, so the balance stays at 90.
    for (const later of [HOUR, HOUR]) {
      await reopen(later);
      // One millisecond is enough for a step that was already due at the reopening to be carried
      // out.
      open.school.clock.advance(1);
      expect([open.live.get(id)!.info._status, open.accounts.get(uid)!.coin]).toEqual([2, 90]);
    }
  });
});
