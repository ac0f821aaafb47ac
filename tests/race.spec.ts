import type { Page } from '@playwright/test';
import { aiUid } from '../src/school';
import { fillField, raceTime } from '../server/race/testing';
import { conclude } from '../server/rooms/testing';
import type { OpenSchool } from '../server/school';
import { answer, resign, ROOM, shown, status } from './game';
import { button, goHome, text } from './page';
import { expect, type Visitors } from './school';
import { restartServer, test } from './schoolOnFile';

/** It stays the same record through a restart. */
let running: OpenSchool;
test.beforeEach(({ opened }) => void (running = opened));
test.use({ apart: 'race' });

interface Child {
  page: Page;
  uid: number;
}

const coinsOf = ({ uid }: Child) => running.accounts.get(uid)!.coin;
const moveTo = (...time: Parameters<typeof raceTime>) => running.school.clock.moveTo(raceTime(...time));

/** The apps take the server's time when they log in again; `reconnect` makes them. */
async function comeBack(children: Child[], reconnect: () => unknown) {
  const before = children.map(({ uid }) => running.school.sessionOf(uid));
  await reconnect();
  const isBack = ({ uid }: Child, at: number) => {
    const hasEntered = running.school.received.findLast((one) => one.uid === uid && one.kind === 'EnterRoomReq');
    return ![undefined, before[at]].includes(running.school.sessionOf(uid)) && hasEntered !== undefined;
  };
  await expect.poll(() => children.every(isBack)).toBe(true);
}

function travel(children: Child[], ...time: Parameters<typeof raceTime>) {
  return comeBack(children, () => {
    moveTo(...time);
    running.school.received.length = 0;
    for (const { uid } of children) running.school.sessionOf(uid)!.drop();
  });
}

function restart(children: Child[], ...time: Parameters<typeof raceTime>) {
  return comeBack(children, () => restartServer(running, raceTime(...time)));
}

async function inLobby(school: Visitors, nickname: string, play: string): Promise<Child> {
  const child = await school.atHome({ play, coin: 60 });
  school.accounts.update(child.uid, { nickname });
  await button(child.page, '吃子大赛').tap();
  return child;
}

async function enrol({ page }: Child) {
  await button(page, '比赛报名(50)币').tap();
  await answer(page, '报名成功后，将无法取消，是否确认报名');
}

const pairWith = (page: Page, name: string) => shown(page, 'pair').filter({ hasText: name }).first();

test('three children go through a week', async ({ school }) => {
  test.setTimeout(300_000);
  moveTo('Mon', '12:00');
  const children = await Promise.all([
    inLobby(school, '小明', 'phone'),
    inLobby(school, '小红', 'tablet'),
    inLobby(school, '小刚', 'phone'),
  ]);
  const [ming, hong, gang] = children;

  await test.step('they enrol; at noon nobody is matched', async () => {
    school.accounts.update(gang.uid, { coin: 10 });
    await enrol(gang);
    await expect(text(gang.page, '围棋币不足')).toBeVisible();
    school.accounts.update(gang.uid, { coin: 60 });
    for (const child of [gang, ming, hong]) await enrol(child);
    await expect(text(ming.page, '报名人数:3')).toBeVisible();
    await button(ming.page, /^距积分赛开始还剩:06:5/).tap();
    await expect(text(ming.page, /^积分赛在/)).toBeVisible();
    expect(children.map(coinsOf)).toEqual([10, 10, 10]);
    fillField(running, 47);
  });

  await test.step('in the evening two are paired and one waits in vain', async () => {
    await travel(children, 'Wed', '19:00');
    for (const { page } of [ming, hong]) await button(page, '开始匹配').tap();
    await expect(text(ming.page, '周积分赛\n吃5子')).toBeVisible();
    await expect(status(hong.page)).toBeVisible();
    // The race lies under its game, also after a reload.
    await ming.page.reload();
    await goHome(ming.page);
    await expect(status(ming.page)).toBeVisible();
    await button(gang.page, '开始匹配').tap();
    await expect(text(gang.page, /^匹配中/)).toBeVisible();
    running.school.clock.advance(60_000);
    await expect(text(gang.page, '匹配超时')).toBeVisible();

    await resign(hong.page);
    await button(hong.page, '再来一局').tap();
    await expect(text(hong.page, /^先休息一下/)).toBeVisible();
    await button(ming.page, '再来一局').tap();
    await expect(text(ming.page, /^匹配中/)).toBeVisible();
    await button(ming.page, '关闭').tap();
    await expect(text(ming.page, '取消匹配成功!')).toBeVisible();

    await button(gang.page, '返回').tap();
    await button(gang.page, '吃子大赛').tap();
    await expect(button(gang.page, /^2 ?小刚 ?在线 ?0$/)).toBeVisible();
    await button(gang.page, /^1 ?小明 ?在线 ?2$/).tap();
    await expect(text(gang.page, /积分赛:第1名/)).toBeVisible();
    await button(gang.page, '关闭').tap();
  });

  await test.step('on Sunday the bracket comes and the alarm calls; a game outlives a restart', async () => {
    await travel(children, 'Sun', '18:57');
    await expect(button(ming.page, /^距淘汰赛开始还剩:00:0[23]/)).toBeVisible();
    school.games.sendIn(school.games.start(ming.uid, aiUid, 'boardsize=9'));
    await expect(status(ming.page)).toHaveText(/方行棋/);
    moveTo('Sun', '18:58');
    await expect(button(hong.page, '准备比赛')).toBeVisible();
    await expect(button(ming.page, '准备比赛')).toBeHidden();
    conclude(running, ming.uid);
    await button(ming.page, '离开对局').tap();
    await button(ming.page, '准备比赛').tap();
    await button(ming.page, '比赛规则').tap();
    await expect(text(ming.page, '周奖金赛规则')).toBeVisible();
    await button(hong.page, '准备比赛').tap();
    await expect(text(ming.page, '周奖金赛规则')).toBeHidden();
    for (const { page } of [ming, hong]) await expect(text(page, '周奖金赛\n吃5子-第1轮')).toBeVisible();
    await button(gang.page, '准备比赛').tap();
    await expect(button(gang.page, '取消准备')).toBeVisible();
    await button(gang.page, '返回').tap();
    await answer(gang.page, '退出该界面将取消准备状态，是否退出', '取消');

    await restart(children, 'Sun', '19:01');
    await expect(text(gang.page, /^准备时间:02:/)).toBeVisible();
    await button(gang.page, '准备比赛').tap();
    await expect(button(gang.page, '取消准备')).toBeVisible();
    await pairWith(gang.page, '小明').getByText('正在对局').tap();
    await expect(status(gang.page)).toHaveText(/方行棋/);
    moveTo('Sun', '19:04:10');
    conclude(running, hong.uid);
    await button(ming.page, '离开对局').tap();
    await button(hong.page, '离开对局').tap();
    await button(gang.page, '返回').tap();
    await expect(pairWith(hong.page, '小红')).toContainText('对局结束');
    await expect(pairWith(gang.page, '小刚')).toContainText('准备超时');
  });

  await test.step('the best has a bye, and all are paid once', async () => {
    await travel(children, 'Sun', '19:18');
    await expect(pairWith(ming.page, '小明')).toContainText('运气爆棚');
    await expect(button(hong.page, '准备')).toHaveCount(0);
    await expect(button(gang.page, '准备比赛')).toBeVisible();
    moveTo('Sun', '19:23');
    await expect(pairWith(gang.page, '小刚')).toContainText('准备超时');
    // The alarm counts to its end by the app's own clock.
    await button(gang.page, '关闭').tap();
    moveTo('Sun', '21:00');
    await expect(text(ming.page, '收到比赛奖励围棋币150个')).toBeVisible();
    await expect(text(hong.page, '本周已结束')).toBeVisible();
    await expect(text(hong.page, '???')).toHaveCount(0);
    await restart(children, 'Mon', '08:00', 1);
    expect(children.map(coinsOf)).toEqual([160, 120, 160]);
  });

  await test.step("on Monday the lobby is empty, and last week's games replay", async () => {
    const { page } = hong;
    await button(page, '继续').tap();
    await expect(text(page, '报名人数:0')).toBeVisible();
    await button(page, '比赛菜单').tap();
    await button(page, '上周数据').tap();
    await expect(text(page, '上周比赛数据')).toBeVisible();
    await expect(shown(page, 'pair')).toHaveCount(53);
    await pairWith(page, '小红').getByText('对局结束').tap();
    await expect(page).toHaveURL(ROOM);
    await expect(status(page)).toHaveText(/认输/);
  });
});
