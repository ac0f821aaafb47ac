import type { Page } from '@playwright/test';
import { newExtraData, type NoviceWar } from '../src/school';
import { isValidGame, seatToMove } from '../server/rooms/gameCourse';
import { legalPoints } from '../server/rooms/referee';
import { move, resign, ROOM, status } from './game';
import { button, moveDate, open, text } from './page';
import { expect, type Visitors } from './school';
import { restartServer, test } from './schoolOnFile';

type Child = Awaited<ReturnType<Visitors['atHome']>>;

async function inHub(school: Visitors, play: string, state: Partial<NoviceWar> = {}): Promise<Child> {
  const child = await school.atHome({ play, extra: { novicewar: { ...newExtraData().novicewar, ...state } } });
  await button(child.page, '新手大战').tap({ force: true });
  await button(child.page, '快速开始').tap();
  return child;
}

const join = (...pages: Page[]) => Promise.all(pages.map((page) => button(page, '开始匹配').tap()));

/** Black and White begin far apart, so that nothing is captured. */
async function playUntilValid({ games }: Visitors, children: Child[]) {
  await expect.poll(() => games.playedBy(children[0].uid)?.began, { timeout: 30_000 }).toBeTruthy();
  const table = games.tableOf(children[0].uid)!;
  for (let stones = 0; !isValidGame(9, stones); stones++) {
    const seat = seatToMove(table.terms, table.course);
    const { x, y } = legalPoints(table.course.record).at(-seat)!;
    await move(children.find(({ uid }) => table.seatOf(uid) === seat)!.page, 9, [x, y]);
    await expect.poll(() => table.game.stones).toBe(stones + 1);
  }
}

test('the eighth win opens the second room for good and stands in the rank list', async ({ school, opened }) => {
  const record = [1, 1, 0, 1, 1, 1, 1, 1];
  const [winner, loser] = await Promise.all([inHub(school, 'phone', { level: 21, record }), inHub(school, 'tablet')]);
  const { page } = winner;
  await expect(button(page, '2局1胜升级')).toBeVisible();
  await join(page, loser.page);
  await expect(text(loser.page, '21级')).toBeVisible();
  await playUntilValid(school, [winner, loser]);
  await resign(loser.page);

  await expect(text(page, '我方中盘获胜')).toBeVisible();
  await expect(text(page, '需要复盘吗')).toBeHidden();
  await button(page, '再来一局').tap();
  await expect(text(page, '- 9路吃子 -')).toBeVisible();
  await button(page, '关闭').tap();
  await button(page, '13路围空 未解锁').tap();
  await expect(text(page, '等级到达15解锁')).toBeVisible();

  await button(page, '排行榜').tap();
  const ownRow = page.getByRole('listitem').last();
  await expect(ownRow).toContainText('1分');
  school.school.faults.plan('novice/rank', { code: 1 });
  await page.getByRole('tab', { name: '本周' }).tap();
  await expect(text(page, /错误/)).toBeVisible();
  await expect(ownRow).toBeHidden();
  await text(page, /错误/).tap();
  await expect(ownRow).toContainText('1分');
  await page.getByRole('tab', { name: '上周' }).tap();
  await expect(ownRow).toContainText('未上榜');
  await button(page, '关闭').tap();

  await expect(button(page, '13路吃子')).toBeVisible();

  await restartServer(opened);
  await page.goto(`${opened.url}?play=phone`);
  await button(page, '新手大战').tap({ force: true });
  await button(page, '13路吃子').tap();
  await expect(button(page, '10局8胜升级')).toBeVisible();
});

test('who leaves a found match has to wait; the older page leads into a game too', async ({ school }) => {
  const [{ page: dodger }, { page }] = await Promise.all([inHub(school, 'phone'), inHub(school, 'tablet')]);
  await join(dodger, page);
  await expect(button(dodger, '匹配成功,倒计时')).toBeVisible();
  await dodger.keyboard.press('Escape');
  await expect(text(page, '对方取消')).toBeVisible();
  await button(dodger, '快速开始').tap();
  await join(dodger);
  await expect(text(dodger, /请\d+秒后再匹配$/)).toBeVisible();
  await button(page, '关闭').tap();

  await open(page, '/pages/practise/startMatch', { matchLevel: 14 });
  await expect(text(page, '- 13路围空 -')).toBeVisible();
  await join(page);
  await expect(button(page, '正在匹配')).toBeDisabled();
  school.school.clock.advance(15_000);
  await button(page, '匹配成功等待确认').tap();
  await expect(page).toHaveURL(ROOM);
  await expect(status(page)).toHaveText('我方行棋');
  await resign(page);
  await button(page, '离开对局').tap();
  await expect(button(page, '新手大战')).toBeVisible();
  await expect(page.getByText('- 13路围空 -')).toHaveCount(0);
});

test('where Dr. Owl never comes, both waits end with their texts', async ({ school }) => {
  const { page, uid } = await inHub(school, 'phone');
  const { settings, clock, received } = school.school;
  const { owlWait } = settings;
  settings.owlWait = 0;
  await join(page);
  await expect(button(page, '匹配中')).toBeDisabled();
  clock.advance(60_000);
  await moveDate(page, 60_000);
  await expect(text(page, '没有匹配到对手')).toBeVisible();
  await expect.poll(() => received.some((call) => call.uid === uid && call.kind === 'novice/cancel')).toBe(true);
  await button(page, '关闭').tap();

  await open(page, '/pages/practise/onlineList');
  await button(page, '我要下棋').tap();
  await button(page, /^9路/).tap();
  await expect(text(page, /^匹配中/)).toBeVisible();
  clock.advance(61_000);
  await expect(text(page, '匹配超时')).toBeVisible();
  await expect(text(page, /^匹配中/)).toBeHidden();
  await expect(text(page, '下棋选择')).toBeVisible();
  settings.owlWait = owlWait;
});
