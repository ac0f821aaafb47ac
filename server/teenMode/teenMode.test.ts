import { afterEach, beforeEach, expect, test } from 'vitest';
import { ChallengeReq, GetSubjectTmReq, LiveOperateNotify, StudyInfoAck, StudyInfoReq } from '@/protocol';
import { courseOf, TEEN_MODE_IS_ON } from '@/school';
import { openClass } from '../classes/testing';
import { attend, lessonRequest, operate, scheduleLesson, startLesson } from '../live/testing';
import { enterRace, fillField, operateRace, raceTime } from '../race/testing';
import { comeIn, enterRequest, play, sitDown } from '../rooms/testing';
import { openTestSchool, TestDevice, type TestSchool } from '../testing';

const MINUTE = 60_000;
const at = (day: number, hour: number, minute = 0) => new Date(2026, 4, day, hour, minute).getTime();

let open: TestSchool;
beforeEach(async () => void (open = await openTestSchool({ startTime: at(12, 10) })));
afterEach(() => open.stop());

const turnOn = (child: TestDevice, pwd = '1234') => child.call('teenager/mode/open', { pwd });
const turnOff = (child: TestDevice, pwd = '1234') => child.call('teenager/mode/close', { pwd });
/** Why a practice is refused; nothing when it isn't. */
const objection = async (child: TestDevice) => (await child.call('get_courses2', { course: '5_1' })).errmsg;

/** Answers a problem, or hears a film to its end, after so many minutes each. */
async function study(child: TestDevice, ...pauses: number[]) {
  for (const pause of pauses) {
    open.school.clock.advance(pause * MINUTE);
    await child.call('log', { type: 'test', data: '' });
  }
}

test('forty minutes of a day; those with the mode off are not counted', async () => {
  const first = await open.deviceOf();
  await study(first, 10, 10, 10, 10);
  expect((await turnOn(first)).data).toBe(0);
  await study(first, 10, 14, 1.5);
  first.close();
  await expect.poll(() => open.school.online()).toEqual([]);
  open.school.clock.advance(10 * MINUTE);

  const child = await TestDevice.loggedIn(open.url, first.sid);
  expect(child.login.mask).toBe(1 << 8);
  expect(child.login.day_usesec / 60).toBeCloseTo(25.5, 0);
  await study(child, 14);
  expect(await objection(child)).toBeUndefined();
  open.school.clock.advance(MINUTE);
  expect(await objection(child)).toContain('40分钟');
  open.school.clock.advance(60 * MINUTE);
  expect(await objection(child)).toContain('40分钟');

  await turnOff(child);
  expect(await objection(child)).toBeUndefined();
  expect((await turnOn(child)).data / 60).toBeCloseTo(40.5, 0);
  open.school.clock.moveTo(at(13, 10));
  expect(await objection(child)).toBeUndefined();
});

test('a page that stays open after its child has left uses up no time, whatever its line does', async () => {
  const { clock } = open.school;
  let page = await open.deviceOf();
  await turnOn(page);
  await study(page, 10, 10);
  for (let time = 0; time < 24 * 60; time += 10) {
    clock.advance(10 * MINUTE);
    if (time % 20) page.close();
    page = await TestDevice.loggedIn(open.url, page.sid);
    await page.ask(new StudyInfoReq(true), StudyInfoAck);
    if (time === 60) expect(page.login.day_usesec / 60).toBeCloseTo(20, 0);
  }
  expect(page.login.day_usesec).toBeLessThan(MINUTE / 1000);
  expect(await objection(page)).toBeUndefined();
});

test.each([
  [at(12, 21, 59), false],
  [at(12, 22), true],
  [at(13, 5, 59), true],
  [at(13, 6), false],
])('the night lock at %d: %s', async (time, isLocked) => {
  open.school.clock.moveTo(time);
  const child = await open.deviceOf();
  await turnOn(child);
  expect(await objection(child)).toEqual(isLocked ? expect.stringContaining('晚上10点') : undefined);
});

test('nothing begins at night, but a running game goes on', async () => {
  open.school.clock.moveTo(at(12, 22));
  const { black, game } = await sitDown(open);
  const [child, friend] = [await open.deviceOf(), await open.deviceOf()];
  await Promise.all([black, child].map((device) => turnOn(device)));

  for (const request of [
    new GetSubjectTmReq(true, { _subject_id: courseOf(5).kehou }),
    new ChallengeReq(true, { _to_uid: friend.uid, _cfg: 'boardsize=9' }),
    enterRequest(game.serverid),
  ]) {
    expect((await child.refusal(request)).text).toContain('青少年模式');
  }
  expect((await child.call('novice/enter', { roomid: 0 })).errmsg).toContain('青少年模式');
  await comeIn(black, game.serverid);
  await play(open, black, [4, 4]);
  expect(open.games.playedBy(black.uid)!.stones).toBe(1);
});

test('at night no seat at a desk is taken and nobody gets ready there, but readiness may be taken back', async () => {
  const { open: house, student, other, newDesk } = await openClass({ startTime: at(12, 21, 59) });
  const [free, assigned] = [await newDesk(), await newDesk(student.uid, other.uid)];
  const getReady = (ready: boolean) => student.call('cls/desk/ready', { deskid: assigned, ready });
  await turnOn(student);
  expect((await getReady(true)).errcode).toBe(0);
  house.school.clock.advance(MINUTE);
  expect((await getReady(false)).errcode).toBe(0);
  expect((await getReady(true)).errmsg).toContain('晚上10点');
  expect((await student.call('cls/desk/enter', { deskid: free, index: 0 })).errmsg).toContain('晚上10点');
});

test.each([
  ['startmatch', 'Mon'],
  ['readymatch', 'Sun'],
] as const)("the race refuses %s once the day's time is used up", async (word, day) => {
  const { clock } = open.school;
  clock.moveTo(raceTime('Mon', '12:00'));
  const child = await open.deviceOf({ coin: 50 });
  await enterRace(child);
  await operateRace(child, 'enrollin');
  fillField(open, 49);
  clock.moveTo(raceTime(day, '18:20'));
  await turnOn(child);
  await study(child, 10, 10, 10, 11);
  expect(await operateRace(child, word)).toContain('40分钟');
  await turnOff(child);
  expect(await operateRace(child, word)).toBe('');
});

test('a live lesson takes back the child whom it has admitted, and no other', async () => {
  open.school.clock.moveTo(at(12, 21, 59));
  const [teacher, early, late] = [await open.deviceOf(), await open.deviceOf(), await open.deviceOf()];
  const lesson = scheduleLesson(open, teacher.uid);
  await Promise.all([early, late].map((child) => turnOn(child)));
  await attend(early, lesson);
  open.school.clock.advance(MINUTE);
  await attend(early, lesson);
  expect((await late.refusal(lessonRequest(lesson))).text).toContain('青少年模式');
});

test('a child who listens to a lesson is here for as long as the teacher goes on', async () => {
  const [teacher, child] = [await open.deviceOf(), await open.deviceOf()];
  const lesson = scheduleLesson(open, teacher.uid, { duration: 3600 });
  for (const device of [teacher, child]) await attend(device, lesson);
  await turnOn(child);
  const teach = async (...pauses: number[]) => {
    for (const pause of pauses) {
      open.school.clock.advance(pause * MINUTE);
      operate(teacher, 'addboardmsg', '吃子');
      await teacher.push(LiveOperateNotify);
    }
    return Math.round(open.accounts.get(child.uid)!.teenSeconds / 60);
  };
  expect(await teach(5)).toBe(0);
  await startLesson(teacher);
  expect(await teach(5, 0.1, 10, 10)).toBe(30);
});

test('the password has four characters, is set once, and five wrong ones lock it for five minutes', async () => {
  const child = await open.deviceOf();
  for (const pwd of ['123', '12345']) expect((await turnOn(child, pwd)).errcode).not.toBe(0);
  const replies = await Promise.all([turnOn(child), turnOn(child)]);
  expect(replies.map(({ errcode }) => errcode).sort()).toEqual([0, TEEN_MODE_IS_ON]);

  const guesses = await Promise.all([...'0000000'].map(() => turnOff(child, '0000')));
  expect(guesses.filter(({ errmsg }) => errmsg === '密码错误')).toHaveLength(5);
  open.school.clock.advance(4.5 * MINUTE);
  expect((await turnOff(child)).errmsg).toContain('5分钟');
  open.school.clock.advance(MINUTE / 2);
  expect((await turnOff(child)).errcode).toBe(0);
  expect(open.accounts.get(child.uid)!.mask).toBe(0);
});

test('a parent whose answer was lost hears it again, and of another password that the first one counts', async () => {
  const child = await open.deviceOf();
  child.number = 'lost';
  const answer = await turnOn(child);
  expect([answer.errcode, await turnOn(child)]).toEqual([0, answer]);
  child.number = 'new';
  expect(await turnOn(child, '5678')).toEqual({ errcode: TEEN_MODE_IS_ON, errmsg: expect.stringContaining('之前') });
  expect((await turnOff(child)).errcode).toBe(0);
});
