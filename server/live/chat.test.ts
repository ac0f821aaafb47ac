import { afterAll, beforeAll, expect, test } from 'vitest';
import { encodeBase64 } from '@/cipher';
import { CommonAck, DissolveReq, ErrorNotify, LeaveRoomReq, LiveChatMsgAck, LiveChatMsgReq } from '@/protocol';
import { openTestSchool, type TestSchool } from '../testing';
import { classroom, drained, HOUR, kindsAt, MINUTE, MORNING, nextError, nextLine, say } from './classroom.fixture';
import { attend, operate, scheduleLesson } from './testing';

let open: TestSchool;
beforeAll(async () => void (open = await openTestSchool({ startTime: MORNING })));
afterAll(() => open.stop());

test.each<[kind: number, text: string, passes: boolean]>([
  [0, '棋'.repeat(30), true],
  [0, '棋'.repeat(31), false],
  [0, '', false],
  [252, `我的棋(#)${'(;B[aa])'.repeat(9)}`, true],
  [254, '我的棋(#)1', true],
  [254, `我的棋(#)${'1'.repeat(101)}`, false],
  [253, '黑先(#)(;B[aa])', false],
  [253, '没有标记', false],
  [1, '你好', false],
  [251, '3_3', false],
  [255, '下课了(#)', false],
])('a line of kind %d, "%s", passes: %s', async (_type, _text, passes) => {
  const { anna, ben } = await classroom(open);
  say(anna, _text, _type);
  if (passes) expect(await nextLine(ben)).toMatchObject({ _id: 0, _type, _text, _user: { _nickname: '安安' } });
  else expect([(await anna.push(ErrorNotify))._reqtype, await kindsAt(ben)]).toEqual([30060, []]);
});

test('the chat is read in pages of 50 lines at most', async () => {
  const { anna } = await classroom(open);
  async function span(_startID: number, _endID: number) {
    const { _chatMsgs } = await anna.ask(new LiveChatMsgReq(true, { _startID, _endID }), LiveChatMsgAck);
    return [_chatMsgs.at(0)?._id, _chatMsgs.length];
  }
  expect(await span(-10, 0)).toEqual([undefined, 0]);
  for (let line = 0; line < 70; line++) say(anna, '好');
  expect(await span(-10, 0)).toEqual([60, 10]);
  expect(await span(0, 3)).toEqual([0, 3]);
  expect(await span(0, 70)).toEqual([20, 50]);
});

test('a lesson holds only so much, and games in its chat come in small pages', async () => {
  const { teacher, anna, id } = await classroom(open);
  const sgf = `(;C[${'x'.repeat(140_000)}])`;
  const game = { type: 252, uid: anna.uid, time: 0, text: `我的棋(#)${sgf}` };
  for (let line = 0; line < 12; line++) open.live.tables.addLine(id, { ...game, id: line });
  say(anna, game.text, game.type);
  expect(await nextError(anna)).toBe('课堂资料已满');
  const { _chatMsgs } = await anna.ask(new LiveChatMsgReq(true, { _startID: -10 }), LiveChatMsgAck);
  expect(_chatMsgs.map((line) => line._id)).toEqual([11]);

  // Students may fill one half, the teacher also the other.
  for (let item = 0; item < 2; item++)
    operate(teacher, 'addloaditem', { type: 'sgf', title: '', data: encodeBase64(sgf) });
  expect(await nextError(teacher)).toBe('课堂资料已满');
  expect(open.live.get(id)!.loadList).toHaveLength(1);
});

test("a vote and the teacher's announcement become lines", async () => {
  const { teacher, anna, ben } = await classroom(open);
  for (const key of ['shixia_switch', 'isvote']) operate(teacher, key, 1);
  operate(teacher, 'addsysmsg', '请投票');
  expect(await nextLine(ben)).toMatchObject({ _id: 0, _type: 255, _text: '请投票' });
  operate(anna, 'vote', [3, 15]);
  expect(await nextLine(ben)).toMatchObject({ _id: 1, _type: 251, _text: '3_15', _user: { _id: anna.uid } });
});

test('a mute is announced, outlasts a leave, runs out, and can be lifted', async () => {
  const { id, teacher, anna } = await classroom(open);
  const mute = (duration: number) => operate(teacher, 'forbid_talk', { uid: anna.uid, nick: '别人', duration });
  mute(300);
  expect(await nextLine(anna)).toMatchObject({ _type: 255, _text: '[安安]被禁言5分钟' });
  anna.send(new LeaveRoomReq());
  await attend(anna, id);
  open.school.clock.advance(4.5 * MINUTE);
  say(anna, '一');
  expect(await nextError(anna)).toBe('请先安静听课，1分钟后可以发言');
  open.school.clock.advance(0.5 * MINUTE);
  say(anna, '二');
  expect((await nextLine(anna))._text).toBe('二');

  [3600, 0].forEach(mute);
  await drained(teacher);
  await drained(anna);
  say(anna, '三');
  expect((await nextLine(anna))._text).toBe('三');
});

test('the school pays a reward, 30 coins a child and day at most', async () => {
  const { teacher, anna, ben } = await classroom(open);
  const reward = async (uid: number, idx: number) => !(await teacher.call('addUserCoin', { uid, idx })).errcode;
  expect(await reward(anna.uid, 1)).toBe(true);
  const [{ info }] = (await drained(anna)) as unknown as { info: string }[];
  expect(JSON.parse(info)).toEqual({ coin: 5, addCoin: 5, addCoinType: 'live' });

  const given: boolean[] = [];
  for (const idx of [3, -1, 2, 2, 2, 1, 0]) given.push(await reward(anna.uid, idx));
  expect(given).toEqual([false, false, true, true, false, true, false]);
  ben.send(new LeaveRoomReq());
  await drained(ben);
  expect([await reward(ben.uid, 0), await reward(teacher.uid, 0)]).toEqual([false, false]);

  open.school.clock.advance(24 * HOUR);
  await attend(anna, scheduleLesson(open, teacher.uid));
  await reward(anna.uid, 2);
  expect([anna, teacher].map(({ uid }) => open.accounts.get(uid)!.coin)).toEqual([40, 0]);
});

test('a student rates an ended lesson; a second rating replaces the first', async () => {
  const { id, teacher, anna } = await classroom(open);
  const rates = async (device: typeof anna, star: number, remark = '') =>
    !(await device.call('live/appraise', { roomid: id, star, remark, appraise_id: anna.uid })).errcode;
  expect(await rates(anna, 5)).toBe(false);
  await teacher.ask(new DissolveReq(true), CommonAck);
  const refused = [rates(teacher, 5), rates(await open.deviceOf(), 1), rates(anna, 0), rates(anna, 6)];
  expect(await Promise.all([...refused, rates(anna, 3, '好'.repeat(101))])).not.toContain(true);
  await rates(anna, 2);
  await rates(anna, 4, '很好');
  expect(open.live.tables.ratings(id)).toEqual([{ uid: anna.uid, star: 4, remark: '很好' }]);
});
