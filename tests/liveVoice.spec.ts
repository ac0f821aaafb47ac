/*
 * Checks who hears whom in a live lesson, with a microphone that beeps and pages that count the
 * voices arriving. One long test keeps the same three members throughout, and its steps build on
 * each other: the stones, the chat and the right to speak carry over from one to the next. Along
 * the way it puts a loudspeaker to sleep, drops a connection, restarts the server and refuses a
 * microphone. Nobody hears their own voice, so the counts differ between members.
 */
import config from '../playwright.config';
import { scheduleLesson } from '../server/live/testing';
import { callOn, chooseLesson, everyone, expectInLobby, rowOf, threeInLobby, type Member } from './liveMembers';
import { expectStones, press, tab, touch, write } from './liveRoom';
import { button, text } from './page';
import { expect } from './school';
import { restartServer, test } from './schoolOnFile';
import { beepingMicrophone, holdsMicrophone, voicesHeard, watchSound, type Watched } from './sound';

/**
 * Setting launch options here replaces those of the configuration, so its options and arguments
 * are carried over and the microphone's are added.
 */
const { args = [], ...launchOptions } = config.use?.launchOptions ?? {};
test.use({ launchOptions: { ...launchOptions, args: [...args, ...beepingMicrophone()] } });

/**
 * Compares the exact number, so a voice too many fails as well. The count is polled every 100 ms
 * until it fits.
 */
const expectVoices = ({ page }: Member, count: number) =>
  expect.poll(() => voicesHeard(page), { intervals: [100] }).toBe(count);

const expectMicrophone = ({ page }: Member, isHeld: boolean) => expect.poll(() => holdsMicrophone(page)).toBe(isHeld);

test('the teacher and the child who is called on are heard, also after a restart', async ({ school, opened }) => {
  test.slow();
  const all = await threeInLobby(school);
  const [teacher, doudou, lele] = all;
  const children = [doudou, lele];
  const id = scheduleLesson(opened, teacher.uid, { about: '听老师讲', password: 'abc123' });
  await everyone(all, async (member) => {
    // Must come before entering the room, so that no connection is made unwatched.
    await watchSound(member.page);
    await chooseLesson(member, '听老师讲');
    if (member !== teacher) await write(member.page, 'abc123');
  });

  await test.step('the children hear the teacher while the microphone is open', async () => {
    await press(teacher.page, '开始课堂');
    await everyone(children, (child) => expectVoices(child, 1));
    await expectVoices(teacher, 0);
    await expectMicrophone(doudou, false);
    await press(teacher.page, '关闭麦克风');
    await everyone(children, (child) => expectVoices(child, 0));
    await expectMicrophone(teacher, false);
    await press(teacher.page, '打开麦克风');
  });

  await test.step('a loudspeaker that the browser has put to sleep wakes at the next tap', async () => {
    await lele.page.evaluate(() => ((window as Watched).ear.output!.context as AudioContext).suspend());
    // This child has no right to play, so the tap wakes the sound without leaving a stone.
    await touch(lele.page, '0,0');
    await expectVoices(lele, 1);
  });

  await test.step('a child gets the right, plays in a variation and is heard beside the teacher', async () => {
    await touch(teacher.page, '3,3');
    await callOn(teacher, doudou);
    // The right alone is not enough: until the teacher opens a variation, the move is refused with
    // a message.
    await touch(doudou.page, '9,9');
    await expect(text(doudou.page, '请等老师开始研讨')).toBeVisible();
    await press(teacher.page, '研讨');
    await expect(text(doudou.page, '轮到你落子了')).toBeVisible();
    await touch(doudou.page, '9,9');
    await everyone(all, ({ page }) => expectStones(page, ['black 3,3', 'black 9,9']));
    // The teacher hears the child; the other child hears both of them.
    await Promise.all([expectVoices(teacher, 1), expectVoices(lele, 2)]);
  });

  await test.step('a child whose socket drops finds what it has missed', async () => {
    await everyone(children, ({ page }) => tab(page, '聊天窗口').click());
    await press(doudou.page, '点击输入');
    await write(doudou.page, '我下天元');
    await expect(lele.page.getByTestId('chat')).toContainText('我下天元');
    // The text sheet is opened beforehand, so the line can be sent as soon as the other child is
    // cut off.
    await press(doudou.page, '点击输入');
    const logIn = opened.school.faults.hold('LoginReq');
    opened.school.sessionOf(lele.uid)!.drop();
    await write(doudou.page, '该白棋了');
    await touch(doudou.page, '9,10');
    // The stone must be on the board before the login goes on, so that the other child really has
    // missed it.
    await expectStones(doudou.page, ['black 3,3', 'black 9,9', 'white 9,10']);
    logIn();
    await expectStones(lele.page, ['black 3,3', 'black 9,9', 'white 9,10']);
    await expect(lele.page.getByTestId('chat')).toContainText(/我下天元.*该白棋了/);
    await expectVoices(lele, 2);
  });

  await test.step('after a restart all are back by themselves', async () => {
    // The server comes back with its clock ten minutes further on, hence a lesson clock between 10
    // and 19 minutes.
    await restartServer(opened, opened.school.clock.now() + 10 * 60_000);
    await expect.poll(() => opened.live.get(id)!.users.length).toBe(3);
    await everyone(all, ({ page }) => expect(page.getByTestId('lessonClock')).toHaveText(/：1\d:\d\d\/30:00$/));
    await touch(doudou.page, '10,10');
    await everyone(all, ({ page }) => expectStones(page, ['black 3,3', 'black 9,9', 'white 9,10', 'black 10,10']));
    await expect(lele.page.getByTestId('chat')).toContainText(/我下天元.*该白棋了/);
    await expect(rowOf(teacher, doudou).getByLabel('可以发言')).toBeVisible();
    await Promise.all([expectVoices(teacher, 1), expectVoices(lele, 2)]);
  });

  await test.step('without the right the child is silent, and its microphone free', async () => {
    await press(teacher.page, '学生权限', '清除权限');
    await expectVoices(teacher, 0);
    await expectMicrophone(doudou, false);
    await expect(button(doudou.page, '后退一手')).toBeDisabled();
  });

  await test.step('a child who may not use a microphone is told so, and listens on', async () => {
    // Being called on is confirmed in the child's own list, but this page has shown the chat since
    // the step with the lost connection.
    await tab(lele.page, /^列表/).click();
    await lele.page.evaluate(() => {
      MediaDevices.prototype.getUserMedia = () => Promise.reject(new DOMException('', 'NotAllowedError'));
    });
    // The message is awaited alongside the call, since it may come and go before the call has been
    // checked.
    await Promise.all([callOn(teacher, lele), text(lele.page, /^轮到你落子了\s无法使用麦克风$/).waitFor()]);
    // The other child has lost the right, so the teacher's is the one voice left.
    await expectVoices(lele, 1);
  });

  await press(teacher.page, '返回');
  await expectInLobby(teacher);
  await expectMicrophone(teacher, false);
  await expectVoices(lele, 0);
});
