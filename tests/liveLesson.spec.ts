/*
 * Runs whole live lessons, with the teacher and children in browsers of their own and, where
 * somebody just has to be present, a device without a browser. Each test schedules a lesson, lets
 * the members in from the lobby, and compares what their pages show with each other and with the
 * server's state. Delays, refusals and lost connections are brought about on the server by planned
 * faults, held requests and dropped sessions, and time passes by advancing its clock. Held
 * requests must be released, and devices closed, by the test itself.
 */
import { attend, operate, scheduleLesson, startLesson } from '../server/live/testing';
import { conclude } from '../server/rooms/testing';
import { TestDevice } from '../server/testing';
import { ErrorCode, TalkReq } from '../src/protocol';
import {
  chooseLesson,
  enrol,
  everyone,
  expectInLobby,
  expectInRoom,
  inLobby,
  rowOf,
  threeInLobby,
} from './liveMembers';
import type { Member } from './liveMembers';
import { choose, expectStones, labels, placeOf, press, shown, stroke, tab, tick, touch, write } from './liveRoom';
import { button, text } from './page';
import { expect, test, type Visitors } from './school';

test.use({ apart: 'lessons' });

const MINUTE = 60_000;

const chatOf = ({ page }: Member) => page.getByTestId('chat');
const clockOf = ({ page }: Member) => page.getByTestId('lessonClock');
const blackboardOf = ({ page }: Member) => page.getByTestId('blackboard');
const sees = ({ page }: Member, words: string | RegExp) => expect(text(page, words)).toBeVisible();

async function say({ page }: Member, words: string) {
  await press(page, '点击输入');
  await write(page, words);
}

/** The pen's points as shares of the board's side, which differs from window to window. */
const penOf = ({ page }: Member) =>
  page.getByTestId('pen').evaluate((path: SVGPathElement) => {
    // A point at 120 on a board 480 wide becomes 0.2500, and so does one at 90 on a board of 360.
    // Four decimals hide rounding differences between the windows.
    const side = path.ownerSVGElement!.width.baseVal.value;
    return (path.getAttribute('d')!.match(/[\d.]+/g) ?? []).map((place) => (Number(place) / side).toFixed(4));
  });

/** All that lies on a member's board. */
const boardOf = async (member: Member) => ({
  things: await shown(member.page, /^(black|white|last|mark.|votes|owner) /),
  labels: await labels(member.page).textContent(),
  pen: await penOf(member),
  blackboard: await blackboardOf(member).textContent(),
});

/**
 * Logs a new child or teacher in without a page. The caller closes the device at the end.
 */
async function withoutBrowser(school: Visitors, nickname: string) {
  return TestDevice.loggedIn(school.url, school.accounts.issueTicket(enrol(school, nickname)));
}

function childWithGame(school: Visitors) {
  const uid = enrol(school, '乐乐');
  school.games.start(uid, enrol(school, '对手'), 'postype=0|boardsize=9');
  const table = school.games.tableOf(uid)!;
  conclude(school, uid);
  // The outer index is the column, the inner one the row; positive is black, negative white, zero
  // empty. A 1 at column 2, row 6 becomes "black 2,6", the form in which the board's test ids name
  // stones.
  const stones = table.course.record.stones.flatMap((column, x) =>
    column.flatMap((v, y) => (v ? `${v > 0 ? 'black' : 'white'} ${x},${y}` : [])),
  );
  return { uid, stones };
}

test('a lesson with a password is taught, and whoever comes late sees the same', async ({ school }) => {
  test.slow();
  const past = childWithGame(school);
  const all = await threeInLobby(school, past.uid);
  const [teacher, doudou, lele] = all;
  const { page } = teacher;

  await test.step('it is scheduled, and a child waits behind the countdown', async () => {
    await press(page, '创建公开课堂');
    await tick(page, '入门');
    await page.getByPlaceholder('请输入6位数字或字母').fill('abc123');
    await page.getByPlaceholder('请输入讲课内容描述...').fill('征子和枷吃');
    // The proposed start, 20:00 today, may be over.
    await choose(page, '开课时间', 0, 1);
    await press(page, '创建课堂', /征子和枷吃/);
    await chooseLesson(doudou, '征子和枷吃');
    // The helper that writes into the text sheet expects it to close, but a wrong password keeps
    // it open, so this one is typed by hand. Waiting for the emptied field keeps the refusal from
    // wiping out the right password.
    await doudou.page.getByRole('textbox').fill('abc124');
    await doudou.page.keyboard.press('Enter');
    await expect(doudou.page.getByRole('textbox')).toHaveValue('');
    await write(doudou.page, 'abc123');
    await sees(doudou, /^倒计时：(\d天)?\d+时\d+分\d+秒$/);
    await sees(doudou, '讲师：王老师');
    // The teacher is in the room too, but the tab counts the children alone.
    await expect(tab(page, '列表(1)人')).toBeVisible();
    expect(doudou.page.url()).toMatch(/newLiveRoom\?json=kept\d+$/);
  });

  await test.step('stones, a variation, marks, pen, a vote, an estimate and a line on the blackboard', async () => {
    await press(page, '开始课堂');
    await expect(clockOf(doudou)).toHaveText(/^开课时间：00:\d\d\/\d\d:00$/);
    await expect(text(doudou.page, /^倒计时/)).toBeHidden();
    // Each stone must have arrived before the next tap, so that 3,3 is black and 15,15 white.
    for (const point of ['3,3', '15,15']) {
      await touch(page, point);
      await page.getByTestId(`last ${point}`).waitFor();
    }
    await press(page, '研讨');
    await expect(button(page, '结束研讨')).toBeVisible();
    await touch(page, '15,3');
    await page.getByTestId('black 15,3').waitFor();
    await press(page, '字母');
    await touch(page, '3,15 9,15');
    await press(page, '三角');
    await touch(page, '3,3');
    await press(page, '画笔');
    // The stroke wants places in the window, so the board's points are converted first.
    await stroke(page, [await placeOf(page, '2,8', 19), await placeOf(page, '8,12', 19)]);
    await press(page, '投票');
    await expect(button(page, '结束投票')).toBeVisible();
    await tab(page, '聊天窗口').click();
    await say(teacher, '金角银边');
    await expect(blackboardOf(doudou)).toHaveText('1.金角银边');
    await touch(doudou.page, '3,9');
    await expect(chatOf(teacher)).toContainText(/\[豆豆\(.+\)\]投票:D10/);
    await press(page, '形势计算');
    await expect(blackboardOf(doudou)).toHaveText(/^形势计算结果/);
  });

  await test.step('the third comes in now', async () => {
    await chooseLesson(lele, '征子和枷吃');
    await write(lele.page, 'abc123');
    // Taken while the estimate is on the board, so whoever came late must get that as well. The
    // children are polled because their boards may still be filling.
    const estimated = await boardOf(teacher);
    await everyone([doudou, lele], (child) => expect.poll(() => boardOf(child)).toEqual(estimated));
    await press(page, '关闭形势');
    await expect(blackboardOf(teacher)).toHaveText('1.金角银边');
    const taught = await boardOf(teacher);
    // Without these, boards that were all empty would also count as equal. More than four numbers
    // in the pen's path means more than two points, so the moves between start and end have come
    // through.
    expect(taught.things).toEqual(expect.arrayContaining(['white 15,15', 'black 15,3', 'mark! 3,3', 'votes 1 3,9']));
    expect(taught.pen.length).toBeGreaterThan(4);
    await everyone([doudou, lele], (child) => expect.poll(() => boardOf(child)).toEqual(taught));
  });

  await test.step('on a slow line, quick taps come to the same board for the teacher and the class', async () => {
    await press(page, '结束投票', '画笔');
    await expect(doudou.page.getByTestId('pen')).toBeHidden();
    // Six taps follow before the release: a stone, three buttons and two more stones. The
    // teacher's page must go on without the server's answers and still end up with what the class
    // gets.
    const release = school.school.faults.hold('LiveOperateReq', 6);
    await touch(page, '9,9');
    await press(page, '结束研讨', '手数', '白子');
    await touch(page, '9,3 9,15');
    release();
    // Ending the variation takes away 15,3 and 9,9, which were played in it. The two stones after
    // that are both white because the teacher has chosen white.
    const stones = ['black 3,3', 'white 15,15', 'white 9,3', 'white 9,15'];
    await everyone(all, (member) => expectStones(member.page, stones));
    // Read column by column: move 1 in column 3, moves 3 and 4 in column 9, move 2 in column 15.
    await everyone(all, (member) => expect(labels(member.page)).toHaveText('1342'));
  });

  await test.step('a child’s game is sent as a link, and the teacher loads it', async () => {
    await tab(lele.page, '聊天窗口').click();
    await press(lele.page, '发送战绩/sgf/题目', '历史战绩', /^对手/, '选择', '确定');
    await text(page, '战绩链接').click();
    await press(page, '确定');
    await everyone(all, (member) => expectStones(member.page, past.stones));
    await expect(blackboardOf(doudou)).toContainText('[乐乐');
  });
});

test('chat, a mute, a reward, a removal, and the rating at the end', async ({ school }) => {
  test.slow();
  const [teacher, doudou, lele] = await threeInLobby(school);
  const id = scheduleLesson(school, teacher.uid, { about: '课堂纪律' });
  const talker = await withoutBrowser(school, '话多');
  await attend(talker, id);
  // Sent before the browsers come in, so that the children find more lines than the chat shows at
  // first.
  for (let line = 1; line <= 12; line++) talker.send(new TalkReq(false, { _type: 0, _text: `第${line}句` }));
  await everyone([teacher, doudou, lele], (member) => chooseLesson(member, '课堂纪律'));
  await press(teacher.page, '开始课堂');
  await everyone([doudou, lele], ({ page }) => tab(page, '聊天窗口').click());

  // The order hangs on a line of the chat, so the child must have spoken and the teacher's chat
  // must be open. The last match is the child's newest line.
  async function orderFor(nickname: string, order?: string) {
    const line = chatOf(teacher).getByText(new RegExp(`禁言.+${nickname}`));
    await line.getByText('禁言', { exact: true }).last().click();
    if (order) await tick(teacher.page, order);
    await press(teacher.page, '确定');
  }

  await test.step('the chat pages back to its first line', async () => {
    await press(lele.page, '点击加载更早的消息~');
    await expect(chatOf(lele)).toContainText(/^点击加载更早的消息~[^第]+第3句/);
    await press(lele.page, '点击加载更早的消息~');
    await expect(chatOf(lele)).toContainText(/^\[话多[^第]+第1句/);
  });

  await test.step('a mute holds and runs out', async () => {
    // One character more than the thirty allowed.
    await say(doudou, '长'.repeat(31));
    await sees(doudou, '不能超过30个字!');
    await say(doudou, '老师好');
    await expect(teacher.page.getByTestId('unread')).toBeVisible();
    await tab(teacher.page, '聊天窗口').click();
    await expect(teacher.page.getByTestId('unread')).toBeHidden();
    await orderFor('豆豆', '5分钟');
    await expect(chatOf(doudou)).toContainText(/系统消息:.*豆豆.*禁言/);
    await say(doudou, '还想说');
    await sees(doudou, /^请先安静听课/);
    school.school.clock.advance(5 * MINUTE);
    await say(doudou, '可以说了');
    await expect(chatOf(teacher)).toContainText('可以说了');
    // Checked after the later line has arrived; by then a muted line that got through would be
    // there too.
    await expect(chatOf(teacher)).not.toContainText('还想说');
  });

  await test.step('a removed child stays out', async () => {
    await say(lele, '捣乱');
    await orderFor('乐乐', '踢出课堂');
    await sees(lele, '你被踢出教室!');
    await press(lele.page, '确定');
    await chooseLesson(lele, '课堂纪律');
    await sees(lele, /^老师请你离开了课堂/);
    await expectInLobby(lele);
    // The child without a browser and 豆豆 are left. The tap also opens the list, in which the next
    // step looks for the reward button.
    await tab(teacher.page, '列表(2)人').click();
  });

  await test.step('a refused reward says why; one that is paid comes with its popup and a line for all', async () => {
    school.school.faults.plan('addUserCoin', { code: ErrorCode.error_fail, text: '今天已经奖励过了' });
    await rowOf(teacher, doudou).getByRole('button', { name: '奖励' }).click();
    await press(teacher.page, '确定');
    await sees(teacher, '今天已经奖励过了');
    await press(teacher.page, '确定');
    await rowOf(teacher, doudou).getByRole('button', { name: '奖励' }).click();
    await tick(teacher.page, '5个');
    await press(teacher.page, '确定');
    // Both popups are awaited together, so that neither can pass unnoticed while the other is
    // being looked for.
    await Promise.all([sees(teacher, '成功奖励豆豆同学5围棋币!'), sees(doudou, '收到老师奖励围棋币5个')]);
    await press(doudou.page, '继续');
    await expect(chatOf(doudou)).toContainText('系统消息:奖励[豆豆]5个围棋币!');
    // Children are enrolled with no coins, so 5 also proves that the refused attempt paid nothing.
    expect(school.accounts.get(doudou.uid)!.coin).toBe(5);
  });

  await test.step('the lesson ends; a rating that fails can be sent again', async () => {
    await press(teacher.page, '结束课堂', '确定');
    await sees(teacher, '课堂已结束!');
    await press(teacher.page, '确定');
    await sees(doudou, '课堂已结束、给王老师一些建议吧');
    await press(doudou.page, '4星');
    await doudou.page.getByPlaceholder('输入你的建议...').fill('再讲一题');
    school.school.faults.plan('live/appraise', { code: ErrorCode.error_fail, text: '请再试一次' });
    await press(doudou.page, '提交');
    await sees(doudou, '请再试一次');
    // The old message has to go first, or it could be taken for the outcome of the second attempt.
    await expect(text(doudou.page, '请再试一次')).toBeHidden();
    await press(doudou.page, '提交');
    await everyone([teacher, doudou], expectInLobby);
    // The list must hold exactly one rating, so the failed attempt has left none behind.
    expect(school.live.tables.ratings(id)).toMatchObject([{ uid: doudou.uid, star: 4, remark: '再讲一题' }]);
  });
  talker.close();
});

test('a teacher who overruns is warned, and the lesson ends by itself', async ({ school }) => {
  const teacher = await inLobby(school, enrol(school, '李老师'), 'phone');
  const id = scheduleLesson(school, teacher.uid, { about: '拖堂' });
  await chooseLesson(teacher, '拖堂');
  await press(teacher.page, '开始课堂');
  await expect(button(teacher.page, '结束课堂')).toBeVisible();
  school.school.clock.advance(31 * MINUTE);
  // An app takes the server's time when it logs in.
  school.school.sessionOf(teacher.uid)!.drop();
  await sees(teacher, '下课时间已到，超时5分钟之后课堂将自动结束!');
  await press(teacher.page, '确定');
  await expect(clockOf(teacher)).toHaveText(/31:\d\d\/30:00$/);
  // The teacher must be back in the room before the clock moves again.
  await expect.poll(() => school.live.get(id)!.users).toHaveLength(1);

  // 31 + 4 = 35 minutes, which is the lesson's 30 and the 5 of grace.
  school.school.clock.advance(4 * MINUTE);
  await sees(teacher, '下课时间已到');
  await expect(clockOf(teacher)).toHaveText('开课时间：课堂已结束');
  await expect(clockOf(teacher)).toHaveCSS('opacity', '1');
  await press(teacher.page, '确定');
  await expectInLobby(teacher);
});

test('a room that cannot open is left again, and one that began meanwhile shows its clock', async ({ school }) => {
  const [child, teacher] = await Promise.all([
    inLobby(school, enrol(school, '果果'), 'phone'),
    withoutBrowser(school, '张老师'),
  ]);
  const id = scheduleLesson(school, teacher.uid, { about: '断线' });
  await attend(teacher, id);
  school.school.faults.plan('user/userinfo', { code: ErrorCode.error_fail, text: '找不到老师' });
  await chooseLesson(child, '断线');
  await sees(child, '找不到老师');
  // The one who remains is the teacher, so the child whose room failed to open no longer counts as
  // present.
  await expect.poll(() => school.live.get(id)!.users).toHaveLength(1);

  await expect(text(child.page, '找不到老师')).toBeHidden();
  await chooseLesson(child, '断线');
  await expectInRoom(child);
  // The lesson starts while the child is cut off, so the clock must come from entering again and
  // not from news of the start.
  school.school.sessionOf(child.uid)!.drop();
  await startLesson(teacher);
  await expect(clockOf(child)).toHaveText(/00:\d\d\/30:00$/);
  await child.page.goBack();
  await expectInLobby(child);
  await expect.poll(() => school.live.get(id)!.users).toHaveLength(1);
  teacher.close();
});

test('after a lost connection, who has left stays outside, and who is refused leaves with the reason', async ({
  school,
}) => {
  const [child, teacher] = await Promise.all([
    inLobby(school, enrol(school, '果果'), 'phone'),
    withoutBrowser(school, '张老师'),
  ]);
  const id = scheduleLesson(school, teacher.uid, { about: '回来' });
  await attend(teacher, id);
  const sent = (name: string) => school.school.received.filter(({ kind, uid }) => kind === name && uid === child.uid);
  const isAlone = () => expect.poll(() => school.live.get(id)!.users).toHaveLength(1);

  await chooseLesson(child, '回来');
  await expectInRoom(child);
  const letIn = school.school.faults.hold('EnterRoomReq');
  school.school.sessionOf(child.uid)!.drop();
  // One request from choosing the lesson and one from coming back. The second has been received
  // but waits for its answer, and in that gap the child leaves.
  await expect.poll(() => sent('EnterRoomReq')).toHaveLength(2);
  await press(child.page, '返回');
  letIn();
  // One when the room closed, and one in answer to the late yes.
  await expect.poll(() => sent('LeaveRoomReq')).toHaveLength(2);
  await isAlone();
  await expectInLobby(child);

  await chooseLesson(child, '回来');
  await expectInRoom(child);
  const logIn = school.school.faults.hold('LoginReq');
  school.school.sessionOf(child.uid)!.drop();
  // The server must have let go of the child before the teacher's order is sent, so that it
  // concerns somebody who is away.
  await isAlone();
  operate(teacher, 'forbiduid', { uid: child.uid, nick: '果果' });
  // The order has to reach the server before the login is released; otherwise the child could be
  // back inside before being refused.
  await expect.poll(() => JSON.stringify(school.school.received)).toContain('forbiduid');
  logIn();
  await sees(child, '老师请你离开了课堂，不能再进来了');
  await press(child.page, '确定');
  await expectInLobby(child);
  teacher.close();
});
