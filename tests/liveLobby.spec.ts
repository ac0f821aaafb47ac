/*
 * Tests the lobby of live lessons: creating public and class lessons, the list of cards, and the
 * reasons shown when something is refused. Lessons of other people are put straight into the
 * server, while the visitor's own are made through the form. The page's messages are then compared
 * with the server's coins, rooms and members. Buttons ignore a tap that comes too soon after
 * another, so some steps tap again until the expected words appear, and one waits instead.
 */
import type { Page } from '@playwright/test';
import { role_type } from '../src/protocol';
import { attend, scheduleLesson } from '../server/live/testing';
import { TestDevice } from '../server/testing';
import { choose, press, row, tick, write } from './liveRoom';
import { button, text } from './page';
import { expect, test, type Visitors } from './school';

// The public list must hold no lessons of other files.
test.use({ apart: 'liveLobby' });

const ROOM = /\/pages\/live\/newLiveRoom/;

const cards = (page: Page) => button(page, /讲课老师/);

async function inLobby(school: Visitors) {
  const visitor = await school.atHome();
  await press(visitor.page, /直播/);
  return visitor;
}

test('a public lesson is checked, created, listed first, and entered with its password', async ({ school }) => {
  const other = scheduleLesson(school, school.accounts.create({ nickname: '王老师' }).uid, { password: 'abc123' });
  const { page, uid } = await inLobby(school);
  // An array of patterns also fixes the number of cards, so exactly one lesson may be listed here.
  await expect(cards(page)).toHaveText([/倒计时\d\d分\d\d秒.*王老师.*吃子技巧.*适合人群:入门\d+30分钟/]);
  // Taps until the words appear. It serves for the success message as well; the list of exactly
  // two cards then shows that a single lesson was made.
  const refusedWith = (words: string) =>
    // The button is deaf for a moment after each tap.
    expect(async () => {
      await press(page, '创建课堂');
      await expect(text(page, words)).toBeVisible({ timeout: 2000 });
    }).toPass();

  await press(page, '创建公开课堂');
  await expect(text(page, '密码课堂:剩余3次')).toBeVisible();
  await refusedWith('请选择适合人群！');
  for (const group of ['入门', '中级']) await tick(page, group);
  const password = row(page, '设置密码').getByRole('textbox');
  // Typed key by key, so the blank is dropped on the way. The four characters left are too few for
  // a password.
  await password.pressSequentially('go 12');
  await expect(password).toHaveValue('go12');
  await refusedWith('请正确设置密码！');

  await page.goBack();
  await press(page, '创建公开课堂');
  // 入门 and 中级 were ticked, yet 初级 between them is chosen too, and the choice outlasts closing the
  // form.
  await expect(page.getByRole('checkbox', { checked: true })).toHaveText(['入门', '初级', '中级']);
  await password.fill('go1234');
  await choose(page, '开课时间', 0, 2);
  await row(page, '讲课内容').getByRole('textbox').fill(' 征子 ');
  school.school.faults.plan('live/create', { code: 15, text: '稍后再试' });
  await refusedWith('稍后再试');
  await refusedWith('创建成功！');
  // The visitor's own lesson comes first, although the other one starts within the hour. The
  // blanks around its description are gone.
  await expect(cards(page)).toHaveText([/小时.* 20:00开始.*讲课内容:征子适合人群:入门、初级、中级\d+30分钟/, /王老师/]);

  await press(page, '创建公开课堂');
  // Three were left before. The refused attempts have cost nothing, the created lesson one.
  await expect(text(page, '密码课堂:剩余2次')).toBeVisible();
  await expect(password).toHaveValue('');
  await press(page, '关闭', /王老师/);
  await page.getByRole('textbox').fill('abc124');
  await page.keyboard.press('Enter');
  await expect(text(page, '密码错误')).toBeVisible();
  await write(page, 'abc123');
  await expect(page).toHaveURL(ROOM);
  expect(school.live.attendedBy(uid)?.info._roomid).toBe(other);
});

test('a failed call says why and leaves the lobby as it was', async ({ school }) => {
  const id = scheduleLesson(school, school.accounts.create().uid, { about: '倒扑' });
  const { page } = await inLobby(school);
  await expect(button(page, /倒扑/)).toBeVisible();
  // The lesson ends on the server while its card stays in the lobby. Choosing the card must then
  // give the reason, and refreshing must remove it.
  school.school.atOnce(() => school.live.end(school.live.get(id)!, ''));

  const calls = { 刷新: 'live/list', 创建公开课堂: 'live/leftcount', 回放: 'skill/liveplayback/video' };
  for (const [name, api] of Object.entries(calls)) {
    // Each message carries its button's name, so one left over from the call before cannot be
    // mistaken for it.
    school.school.faults.plan(api, { code: 15, text: `${name}不了` });
    await press(page, name);
    await expect(text(page, `${name}不了`)).toBeVisible();
  }
  await press(page, /倒扑/);
  await expect(text(page, '课堂已结束')).toBeVisible();
  await press(page, '刷新');
  await expect(text(page, '刷新成功!')).toBeVisible();
  await expect(button(page, /倒扑/)).toBeHidden();
  await expect(async () => {
    await press(page, '回放');
    await expect(text(page, '直播回放')).toBeVisible({ timeout: 3000 });
  }).toPass();
});

test('a class lesson is charged once, stays in its class, and turns away one student too many', async ({ school }) => {
  const [teacher, early, late] = [1000, 0, 0].map((coin) => school.accounts.create({ coin }).uid);
  const { cid } = school.classes.create(teacher, { name: '星星班' });
  for (const uid of [early, late]) school.classes.join(cid, uid);
  async function inClassLobby(uid: number) {
    const page = await school.visit('?play=phone', school.accounts.issueTicket(uid), { translates: true });
    await press(page, '班级', '班级课堂');
    return page;
  }

  const page = await inClassLobby(teacher);
  await press(page, '创建班级课堂');
  await choose(page, '开课时间', 1, '00');
  await press(page, '创建课堂(90币)');
  const tooEarly = text(page, '开课时间不能小于等于当前时间！');
  await expect(tooEarly).toBeVisible();
  await choose(page, '开课时间', 0, 2);
  await choose(page, '学生上限', 0, '5人');
  await expect(button(page, '创建课堂(270币)')).toBeVisible();
  // A single place for a student, which is why the second child is turned away further down.
  await choose(page, '学生上限', 0, '1人(1v1辅导)');
  await choose(page, '讲课时长', 0, '50分钟');
  await expect(tooEarly).toBeHidden();
  // A fast machine is here while the button is still deaf from the tap before.
  await page.waitForTimeout(700);
  // With the answer held back, both taps of the double click fall before the lesson exists. One
  // card and 1000 - 100 = 900 coins show that it was created and charged once.
  const release = school.school.faults.hold('live/create');
  await button(page, '创建课堂(100币)').dblclick();
  release();
  await expect(cards(page)).toHaveText([/讲课内容:无\d+50分钟/]);
  await expect(button(page, '多媒体教室')).toBeHidden();
  expect(school.accounts.get(teacher)!.coin).toBe(900);
  await page.close();

  // An appointed teacher pays nothing. The lobby is opened anew, so that the page starts with the
  // changed role.
  school.accounts.update(teacher, { role: role_type.teacher });
  const appointed = await inClassLobby(teacher);
  await press(appointed, '创建班级课堂');
  await expect(button(appointed, '创建课堂(0币)')).toBeVisible();
  await appointed.close();

  // A class lesson carries the number of its class as its type, and by that its room is found.
  const { _roomid } = school.live.coming().find(({ info }) => info._type === cid)!.info;
  const first = await TestDevice.loggedIn(school.url, school.accounts.issueTicket(early));
  await attend(first, _roomid);
  const child = await inClassLobby(late);
  await cards(child).click();
  await expect(text(child, '课堂已满')).toBeVisible();
  await expect(button(child, '创建班级课堂')).toBeHidden();
  first.close();

  // Leaving takes place on the server, so the open page learns of it with the next refresh.
  school.classes.leave(cid, late);
  await press(child, '刷新');
  await expect(text(child, '你不是这个班级的成员')).toBeVisible();
});
