import type { Page } from '@playwright/test';
import { ChallengeAgreeNotify, ChallengeReq, CommonAck } from '../src/protocol';
import { aiUid } from '../src/school';
import { TestDevice } from '../server/testing';
import { resign, ROOM, status } from './game';
import { button, goHome, text } from './page';
import { expect, test, type Visitors } from './school';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const row = (page: Page, name: string | RegExp) => page.getByRole('listitem', { name });
const choice = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });

async function pick(page: Page, list: string, entry: string) {
  await page.getByRole('combobox', { name: list }).tap();
  await page.getByRole('menuitem', { name: entry }).click();
}

/** A child who is far enough for challenges, in the lobby. */
async function inLobby(school: Visitors, nickname: string, play = 'phone', index = 8) {
  const child = await school.atHome({ play, place: { index } });
  school.accounts.update(child.uid, { nickname });
  await button(child.page, '我要下棋').tap({ force: true });
  await expect(tab(child.page, '对弈大厅')).toBeVisible();
  return child;
}

async function challengerOf({ accounts, url }: Visitors, uid: number) {
  const device = await TestDevice.loggedIn(url, accounts.issueTicket(accounts.create({}).uid));
  const request = (lines: number) => {
    const _cfg = `freetime=60|postype=0|sec=30|boardsize=${lines}|wintype=1|handicap=0|chicount=0`;
    return new ChallengeReq(true, { _to_uid: uid, _reason: '来一盘', _cfg });
  };
  return Object.assign(device, { challenge: (lines = 9) => device.ask(request(lines), CommonAck) });
}

const timesAsked = ({ school }: Visitors, uid: number, kind: string) =>
  school.received.filter((call) => call.uid === uid && call.kind === kind).length;

test('a child alone gets Dr. Owl by quick match, and by challenge at a chosen strength', async ({ school }) => {
  const { page, uid } = await inLobby(school, '小独');
  await tab(page, '好友列表').tap();
  await expect(text(page, '空空如也~')).toBeInViewport();

  await button(page, '我要下棋').tap();
  await button(page, '9路 1分钟场 30秒3次').tap();
  await expect(text(page, /^匹配中\(\d+\)$/)).toBeVisible();
  school.school.clock.advance(15_000);
  await expect(status(page)).toHaveText('我方行棋');
  expect(school.games.playedBy(uid)).toMatchObject({ players: [uid, aiUid], keys: { pipei: 1 } });
  await resign(page);
  await expect(text(page, '对方中盘获胜')).toBeVisible();
  await button(page, '再来一局').tap();
  await expect(text(page, '下棋选择')).toBeVisible();
  await expect(page).toHaveURL(/onlineList$/);
  await button(page, '关闭').tap();

  await button(page, '鸮博士').tap();
  await choice(page, '6段[50币]').tap();
  await pick(page, '分先', '让9子');
  await button(page, '立即挑战').tap();
  await expect(status(page)).toHaveText('我方行棋');
  expect(school.games.playedBy(uid)!.cfg).toMatch(/handicap=9.*strong=-6/);
  await resign(page);
  await button(page, '再来一局').tap();
  await expect(choice(page, '6段[50币]')).toBeChecked();
});

test('a friend is found and challenged, offers other settings, and a third child watches', async ({ school }) => {
  test.slow();
  const [host, guest] = await Promise.all([inLobby(school, '小东'), inLobby(school, '小西', 'tablet')]);
  const { page } = host;
  await button(page, '搜索棋手').tap();
  const field = page.getByPlaceholder('请输入棋手ID');
  await field.fill('007');
  await field.pressSequentially('a');
  await expect(text(page, '只支持用户 ID 搜索')).toBeVisible();
  await field.press('Enter');
  await expect(text(page, '用户 007 不存在')).toBeVisible();
  await field.fill(` ${guest.uid} `);
  await field.press('Enter');
  await button(page, '添加').dblclick({ delay: 60 });
  await expect(button(page, '删除')).toBeVisible();
  await button(page, '关闭').tap();

  await tab(page, '好友列表').tap();
  await button(page, '刷新').tap();
  await expect(text(page, '刷新成功')).toBeVisible();
  await expect(row(page, '小西')).toContainText('空闲');
  school.accounts.update(guest.uid, { win: 7 });
  await row(page, '小西').tap();
  await button(page, '历史战绩').tap();
  await expect(text(page, '胜利:7')).toBeVisible();
  await button(page, '返回').tap();
  school.classes.create(guest.uid, { name: '星星班' });
  // So soon after the last one, the row would take the tap for a double.
  await page.waitForTimeout(700);
  await row(page, '小西').tap();
  await text(page, /^班级名称:星星班/).dispatchEvent('click');
  await expect(text(page, '成员')).toBeVisible();
  await button(page, '关闭').last().tap();
  await expect(button(page, '删除好友')).toBeVisible();
  await button(page, '挑战').tap();
  await choice(page, '13').tap();
  await button(page, '立即挑战').tap();

  await expect(choice(guest.page, '执白')).toBeChecked();
  await choice(guest.page, '执黑').tap();
  await pick(guest.page, '围 空', '吃9子');
  await button(guest.page, '接受挑战').tap();
  await expect(text(page, /修改了配置!$/)).toBeVisible();
  await expect(choice(page, '执白')).toBeChecked();
  await button(guest.page, '条件设置').tap();
  await button(page, '接受挑战').tap();
  await expect(status(guest.page)).toHaveText('我方行棋');
  await expect(text(guest.page, '条件设置')).toBeHidden();
  await expect(status(page)).toHaveText('对方行棋');

  const { page: third } = await inLobby(school, '小北');
  const game = row(third, '小东 对 小西');
  for (const games of [1, 0]) {
    await expect(game).toHaveCount(games);
    await button(third, '条件设置').tap();
    await third.getByRole('checkbox', { name: '13 路' }).tap();
    await button(third, '确认').tap();
  }
  await expect(game).toContainText('13 路 吃子');
  await game.tap();
  await expect(third).toHaveURL(ROOM);
});

test('the first sound is heard, however long after a tap it comes', async ({ school }) => {
  const { page, uid } = await school.atHome({ place: { index: 8 } });
  // As in Safari: a player sounds within a tap, and whenever it likes once it has done so.
  await page.addInitScript(() => {
    const heard: string[] = [];
    Object.assign(window, { heard });
    const [allowed, { play }] = [new WeakSet(), HTMLMediaElement.prototype];
    HTMLMediaElement.prototype.play = function () {
      if (window.event?.type === 'click') allowed.add(this);
      if (!allowed.has(this)) return Promise.reject(new DOMException('no tap', 'NotAllowedError'));
      heard.push(this.src);
      return play.call(this);
    };
  });
  await page.reload();
  await goHome(page);
  await button(page, '我要下棋').tap({ force: true });
  await expect(tab(page, '对弈大厅')).toBeVisible();
  await (await challengerOf(school, uid)).challenge();
  const last = () => page.evaluate(() => (window as never as { heard: string[] }).heard.at(-1));
  await expect.poll(last).toContain('x_duiyi_yrxnfqtz');
});

test('every way of not wanting a challenge answers it', async ({ school }) => {
  const { page, uid } = await inLobby(school, '小南');
  const other = await challengerOf(school, uid);
  const refusal = async () => (await other.push(ChallengeAgreeNotify))._reason;

  await other.challenge();
  await expect(text(page, '有人向你发起挑战')).toBeVisible();
  await page.keyboard.press('Escape');
  expect(await refusal()).toContain('拒绝了你');

  await button(page, '我要下棋').tap();
  await button(page, /^19路/).tap();
  await expect(text(page, /^匹配中/)).toBeVisible();
  await other.challenge();
  expect(await refusal()).toContain('拒绝了你');
  await page.keyboard.press('Escape');
  await expect.poll(() => timesAsked(school, uid, 'new/playchess/cancel')).toBe(1);
  await button(page, '关闭').tap();

  await other.challenge();
  await page.getByRole('checkbox', { name: '拒绝挑战' }).tap();
  await expect(page.getByRole('checkbox', { name: '拒绝挑战' })).toBeChecked();
  await button(page, '拒绝挑战').tap();
  expect(await refusal()).toContain('拒绝了你');
  expect((await other.challenge())._errmsg).toBe('对方拒绝接受挑战');
  await tab(page, '棋手列表').tap();
  await expect(row(page, '小南')).toContainText('拒战');
  other.close();
});

test('each waiting challenge keeps its terms, and the game that begins refuses the others', async ({ school }) => {
  const { page, uid } = await inLobby(school, '小中');
  const challengers = await Promise.all([1, 2, 3].map(() => challengerOf(school, uid)));
  await button(page, '鸮博士').tap();
  for (const [at, lines] of [9, 13, 19].entries()) {
    await challengers[at].challenge(lines);
    await expect(choice(page, String(lines)).last()).toBeChecked();
  }
  const answerTo = async (at: number) => (await challengers[at].push(ChallengeAgreeNotify))._is_agree;
  await button(page, '拒绝挑战').last().tap();
  expect(await answerTo(2)).toBe(false);
  await button(page, '接受挑战').last().tap();
  expect(await answerTo(1)).toBe(true);
  await expect(status(page)).toBeVisible();
  expect(await answerTo(0)).toBe(false);
  await expect(text(page, /挑战条件$|发起挑战$/)).toHaveCount(0);
  expect(school.games.playedBy(uid)!.cfg).toContain('boardsize=13');
  challengers.forEach((device) => device.close());
});

test('who has given a quick match up is in no queue, however late or lost the answer', async ({ school }) => {
  const { page, uid } = await inLobby(school, '小晚');
  const answers: ((isLost: boolean) => void)[] = [];
  await page.route('**/new/playchess/enter', async (route) => {
    const response = await route.fetch();
    const isLost = await new Promise<boolean>((resolve) => answers.push(resolve));
    await (isLost ? route.abort() : route.fulfill({ response }));
  });
  const enter = async () => {
    await button(page, '我要下棋').tap();
    await button(page, /^9路/).tap();
    await expect.poll(() => answers.length).toBe(1);
    return answers.pop()!;
  };
  const expectCancels = (times: number) =>
    expect.poll(() => timesAsked(school, uid, 'new/playchess/cancel')).toBe(times);

  const lose = await enter();
  lose(true);
  await expect(text(page, '网络错误!')).toBeVisible();
  await expectCancels(1);
  await button(page, '关闭').tap();

  const comeLate = await enter();
  await button(page, '关闭').tap();
  await expectCancels(2);
  comeLate(false);
  await expectCancels(3);
  school.school.clock.advance(20_000);
  expect(school.games.playedBy(uid)).toBeUndefined();
  await expect(text(page, /^匹配中/)).toHaveCount(0);
});

test('a beginner may not challenge; a failed load can be repeated and keeps the rows; a loss ends the wait', async ({
  school,
}) => {
  for (const first of ['vs/list', 'FriendReq']) school.school.faults.plan(first, { code: 1 });
  const { page, uid } = await inLobby(school, '小新', 'phone', 4);
  for (const list of ['对弈大厅', '好友列表']) {
    await tab(page, list).tap();
    await button(page, '加载出错,点击重试!').tap();
    await expect(button(page, '加载出错,点击重试!')).toBeHidden();
  }
  await button(page, '鸮博士').tap();
  await button(page, '立即挑战').tap();
  await expect(text(page, '5关开启对弈!')).toBeVisible();
  expect(timesAsked(school, uid, 'ChallengeReq')).toBe(0);

  // More than are built at once.
  for (let others = 0; others < 30; others++) await challengerOf(school, uid);
  await tab(page, '棋手列表').tap();
  await expect(row(page, /./)).toHaveCount(31);
  await expect(row(page, '小新')).toBeVisible();
  school.school.faults.plan('OnlineListReq', { code: 1 });
  await button(page, '刷新').tap();
  await expect(text(page, / 获取在线用户失败$/)).toBeVisible();
  expect(await text(page, '刷新成功').count()).toBe(0);
  await expect(row(page, '小新')).toBeVisible();

  await button(page, '我要下棋').tap();
  await button(page, /^13路/).tap();
  await expect(text(page, /^匹配中/)).toBeVisible();
  school.school.sessionOf(uid)!.drop();
  await expect(text(page, '网络不可用')).toBeVisible();
  await expect(text(page, /^匹配中/)).toBeHidden();
});
