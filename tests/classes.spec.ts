import type { Page } from '@playwright/test';
import { user_mask } from '../src/protocol';
import { courseOf } from '../src/school';
import { hurrySounds, problemSet, solve } from './board';
import { answer, resign, ROOM, shown, status, stonesOf, takeTurns } from './game';
import { button, text } from './page';
import { expect, test, type Visitors } from './school';

const close = (page: Page) => button(page, '关闭').last().tap();

async function fromMenu(page: Page, entry: string) {
  await button(page, '菜单').tap();
  await button(page, entry).tap();
}

async function choose(page: Page, present: string, wanted: string) {
  await page.getByRole('combobox', { name: present }).tap();
  await page.getByRole('menuitem', { name: wanted, exact: true }).tap();
}

/** Somebody on the class screen, a member of the class if one is given. */
async function inClassroom(school: Visitors, cid?: number, coin = 0) {
  const { uid } = school.accounts.create({ coin });
  if (cid) school.classes.join(cid, uid);
  const page = await school.visit('?play=phone', school.accounts.issueTicket(uid), { translates: true });
  await button(page, '班级').tap();
  return { page, uid, name: school.accounts.get(uid)!.nickname };
}

const newClass = (school: Visitors, name: string) => school.classes.create(school.accounts.create().uid, { name }).cid;

test('a teacher founds a class, takes a child in and disbands it; the child’s screen follows', async ({ school }) => {
  const [{ page, uid }, child] = await Promise.all([inClassroom(school, 0, 99), inClassroom(school)]);
  await expect(text(child.page, '你还未加入任何班级哦~')).toBeVisible();
  await button(page, '创建班级').tap();
  await page.getByRole('textbox', { name: '班级名称' }).fill('星星班');
  await button(page, '创建(100)币').tap();
  await expect(text(page, '围棋币不足')).toBeVisible();
  school.accounts.pay(uid, 151);
  await button(page, '创建(100)币').dblclick();
  await expect(text(page, '星星班')).toBeVisible();
  expect(school.accounts.get(uid)!.coin).toBe(150);

  await fromMenu(page, '班级成员');
  await button(page, '添加学生').tap();
  await page.getByPlaceholder('请输入棋手ID').fill(String(child.uid));
  await page.keyboard.press('Enter');
  school.accounts.setFlag(child.uid, user_mask.forbid_join_cls);
  await button(page, '添加').tap();
  await expect(text(page, '对方拒绝加入班级')).toBeVisible();
  school.accounts.setFlag(child.uid, user_mask.forbid_join_cls, false);
  await button(page, '添加').tap();
  await expect(button(page, '已添加')).toBeVisible();
  await expect(text(child.page, '星星班')).toBeVisible();
  await close(page);
  const search = (await page.getByPlaceholder('ID/昵称').boundingBox())!;
  expect(search.y + search.height).toBeLessThan((await button(page, child.name).boundingBox())!.y);

  await fromMenu(child.page, '班级成员');
  await button(page, child.name).tap();
  await button(page, '班级昵称').tap();
  await page.getByRole('textbox', { name: '班级昵称修改' }).fill('小明');
  await page.keyboard.press('Enter');
  await expect(button(child.page, '小明')).toBeVisible();
  await expect(button(page, '班级昵称')).toContainText('小明');
  await close(page);
  await close(page);
  await close(child.page);

  await fromMenu(page, '班级设置');
  await expect(page.getByRole('textbox', { name: '班级名称' })).toHaveValue('星星班');
  await page.getByRole('textbox', { name: '班级名称' }).fill('月亮班');
  await button(page, '保存修改').tap();
  await expect(text(child.page, '月亮班')).toBeVisible();
  await fromMenu(child.page, '班级动态');
  await expect(child.page.getByRole('listitem')).toContainText([
    '班级名称改为:月亮班',
    '修改为小明',
    '欢迎学员',
    '创建班级',
  ]);
  await close(child.page);

  await fromMenu(child.page, '班级成员');
  await expect(text(child.page, '班主任')).toBeVisible();
  await fromMenu(page, '班级设置');
  await button(page, '解散班级').tap();
  await answer(page, '一旦解散,无法恢复,确认解散班级?');
  await expect(text(child.page, '班主任')).toBeHidden();
  for (const screen of [page, child.page]) await expect(text(screen, '棋院')).toBeVisible();
});

test('a second teacher is added; a notice and a finished stage reach the other screens', async ({ school }) => {
  const { accounts, classes, learners } = school;
  const [head, pupil] = [accounts.create(), accounts.create()];
  classes.join(classes.create(head.uid, { name: '星星班' }).cid, pupil.uid);
  learners.move(pupil.uid, {
    ...learners.get(pupil.uid),
    unlockTime: school.school.clock.now(),
    index: 12,
    subIdx: 1,
    progress: 0,
  });
  const deviceOf = (uid: number) => school.visit('?play=phone', accounts.issueTicket(uid));
  const [page, child, teacher] = await Promise.all([deviceOf(head.uid), deviceOf(pupil.uid), inClassroom(school)]);
  await button(page, '班级').tap();
  await fromMenu(page, '班级成员');
  await button(page, '添加老师').tap();
  await page.getByPlaceholder('请输入棋手ID').fill(String(teacher.uid));
  await page.keyboard.press('Enter');
  await button(page, '添加').tap();
  await expect(text(page, `欢迎老师${teacher.name}加入班级`)).toBeVisible();
  await expect(text(teacher.page, '星星班')).toBeVisible();
  await close(page);
  await close(page);

  await fromMenu(page, '班级设置');
  await expect(page.getByRole('textbox', { name: '班级名称' })).toHaveValue('星星班');
  await page.getByRole('textbox', { name: '班级公告' }).fill('周六上课');
  await button(page, '保存修改').tap();
  await expect(text(teacher.page, '周六上课')).toBeVisible();

  await hurrySounds(child);
  await button(child, '12.练习').click();
  for (const [place, problem] of problemSet(courseOf(12).kehou)!.problems.entries()) {
    if (place === 5) await button(child, '继续答题').click();
    await expect(text(child, `${(place % 5) + 1}/5`)).toBeVisible();
    if (problem._status & 4) await button(child, '开始答题').click();
    await solve(child, problem);
  }
  await expect(text(teacher.page, `【${pupil.nickname}】完成了12.1关的学习内容!`)).toBeVisible();
  await fromMenu(teacher.page, '班级动态');
  await expect(teacher.page.getByRole('listitem')).toContainText(['完成了12.1关', '班级公告改为:周六上课', '欢迎老师']);
});

test('two play at a free desk while a third watches, and the game replays from the records', async ({ school }) => {
  const cid = newClass(school, '星星班');
  const [first, second, { page: watcher }] = await Promise.all([0, 1, 2].map(() => inClassroom(school, cid)));
  await button(first.page, '创建棋局').tap();
  await choose(first.page, '13路', '9路');
  await button(first.page, '创建').tap();
  await expect(text(first.page, '自由加入')).toBeHidden();
  for (const page of [first.page, second.page, watcher]) await shown(page, 'desk').tap();
  await button(first.page, '坐下').first().tap();
  await expect(button(first.page, '取消准备')).toBeEnabled();
  // A lost connection costs the seat; the open card shows that once the child is back.
  school.school.sessionOf(first.uid)!.drop();
  for (const page of [first.page, second.page]) await expect(button(page, '坐下')).toHaveCount(2);
  // The seat itself does the same.
  await text(first.page, '点击坐下').first().dblclick();
  await expect(button(second.page, '坐下')).toHaveCount(1);
  await button(second.page, '坐下').tap();
  for (const { page } of [first, second]) await expect(page).toHaveURL(ROOM);

  await expect(shown(watcher, 'desk')).toContainText('9路-布局');
  await shown(watcher, 'desk').tap();
  await button(watcher, '观战').first().tap();
  const { blackSeat } = school.games.playedBy(first.uid)!;
  const players = blackSeat === 0 ? [first.page, second.page] : [second.page, first.page];
  await takeTurns(
    players,
    9,
    Array.from({ length: 9 }, (_, move) => [2 + (move >> 1), move % 2 ? 6 : 2]),
  );
  await expect.poll(() => stonesOf(watcher)).toHaveLength(9);
  await resign(second.page);
  await expect.poll(() => school.games.playedBy(first.uid)).toBeUndefined();

  await watcher.goto(`${school.url}?play=phone`);
  await button(watcher, '班级').tap();
  await button(watcher, '班级榜').tap();
  await expect(watcher.getByRole('listitem').last()).toContainText('星星班2分');
  await close(watcher);
  await expect(shown(watcher, 'desk')).toHaveCount(0);
  await fromMenu(watcher, '对局记录');
  await watcher.getByRole('listitem').tap();
  await expect(watcher).toHaveURL(ROOM);
});

test('an assigned desk fetches the player who has gone home, and leaves no dialog over the board', async ({
  school,
}) => {
  const cid = newClass(school, '星星班');
  const [upper, lower] = await Promise.all([0, 1].map(() => inClassroom(school, cid)));
  await button(upper.page, '创建棋局').tap();
  await upper.page.getByRole('tab', { name: '指定学员' }).tap();
  for (const { name } of [upper, lower]) {
    await button(upper.page, '点击指定').first().tap();
    await button(upper.page, name).tap();
  }
  await choose(upper.page, '下方', '上方');
  await choose(upper.page, '黑贴6.5目', '让2子');
  await button(upper.page, '创建').tap();

  await shown(lower.page, 'desk').tap();
  await button(lower.page, '准备').last().tap();
  await expect(button(lower.page, '取消准备')).toBeVisible();
  await close(lower.page);
  await button(lower.page, '返回').tap();
  await shown(upper.page, 'desk').tap();
  await button(upper.page, '准备').tap();
  await expect(status(lower.page)).toHaveText('我方行棋');
  await expect.poll(() => stonesOf(upper.page)).toHaveLength(2);
  await expect(text(upper.page, '棋局信息')).toBeHidden();
});

test('a child in two classes switches, and leaves one', async ({ school }) => {
  const { uid } = school.accounts.create();
  for (const name of ['星星班', '月亮班']) school.classes.join(newClass(school, name), uid);
  const page = await school.visit('?play=tablet', school.accounts.issueTicket(uid));
  await button(page, '班级').tap();
  await fromMenu(page, '切换班级');
  await page.getByRole('radio', { name: '月亮班 (2人)' }).tap();
  await expect(text(page, '月亮班')).toBeVisible();
  await fromMenu(page, '退出班级');
  await answer(page, '确认离开班级吗');
  await expect(text(page, '星星班')).toBeVisible();
});

test('a child who waits at a desk learns that it is gone, but not by another class’s list', async ({ school }) => {
  const cid = newClass(school, '星星班');
  const { page, uid } = await inClassroom(school, cid);
  school.classes.join(newClass(school, '月亮班'), uid);
  await button(page, '创建棋局').tap();
  await button(page, '创建').tap();
  await fromMenu(page, '切换班级');
  const release = school.school.faults.hold('user/cls/exchange');
  await page.getByRole('radio', { name: '月亮班 (2人)' }).tap();
  await close(page);
  await shown(page, 'desk').tap();
  await button(page, '坐下').first().tap();
  await expect(button(page, '取消准备')).toBeEnabled();
  release();
  await expect(text(page, '月亮班')).toBeAttached();
  await expect(shown(page, 'desk')).toHaveCount(0);
  await expect(button(page, '取消准备')).toBeEnabled();

  school.school.atOnce(() => school.classes.disband(cid));
  school.school.sessionOf(uid)!.drop();
  await expect(text(page, '棋局信息(已结束)')).toBeVisible();
  await expect(button(page, '取消准备')).toBeDisabled();
});
