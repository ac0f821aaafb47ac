/*
 * Plays a child who looks through its lost games in the browser, opens replays, shares one, and
 * pays for reviews by 鸮博士 and by a teacher. The games are started and ended directly on the
 * school's side, so a long list needs no play on the board. What the pages do is then checked
 * against the coins that the school has stored. The order of the payments counts, because each sum
 * builds on those before it.
 */
import { copyFileSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { conclude } from '../server/rooms/testing';
import { aiUid } from '../src/school';
import { answer, expectSameBoards, fromMenu, move, resign, ROOM, shown, status, stonesOf } from './game';
import { button, open, text } from './page';
import { expect, test, type Visitors } from './school';

test.use({ apart: 'gameRecords' });

const FILM = join(__dirname, '../server/videos/films/atari.mp4');

let visits = 0;
/** The own list, under an address of its own each time: a known one would lead back to the list that is still open. */
const openRecords = (page: Page) => open(page, `/pages/setting/battleHistory/${++visits}`);

/** A game on nine lines that the child, as Black, has lost against a new opponent of this name. */
function lostTo(school: Visitors, uid: number, nickname: string, stones?: number) {
  // Both sides need accounts, so the opponent is created on the spot. The optional `stones` goes
  // to `conclude`: with 3, the record list later says that there were too few stones to keep the
  // game.
  school.games.start(uid, school.accounts.create({ nickname }).uid, 'postype=0|boardsize=9');
  const game = conclude(school, uid, stones);
  school.school.clock.advance(1000);
  return game;
}

test('the list pages on, tries again after a failure, and opens a replay that can be shared', async ({ school }) => {
  const { page, uid } = await school.atHome();
  for (let game = 1; game <= 24; game++) lostTo(school, uid, `对手${game}`);
  // Listed with the others, but too short to be replayed. It is also left out of the count below:
  // 25 games are lost, and the page says 24.
  lostTo(school, uid, '急性子', 3);
  school.school.faults.plan('WQZhanjiListReq', { code: 15 });
  await openRecords(page);
  await button(page, '加载出错,点击重试!').tap();
  await expect(text(page, '失败:24')).toBeVisible();

  await button(page, '急性子 9路 负').tap();
  await expect(text(page, '棋子太少,对局没有被记录')).toBeVisible();
  await page.mouse.move(640, 400);
  // The list grows while it is scrolled, so one turn of the wheel may not reach the end. The short
  // timeout lets a failed look give way quickly to the next turn.
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    await expect(text(page, '没有更多数据了！')).toBeInViewport({ timeout: 500 });
  }).toPass();

  // The space after the 1 matters: 对手10 to 对手19 are in the list as well.
  await button(page, '对手1 9路 负').tap();
  await expect(page).toHaveURL(ROOM);
  await expect(status(page)).toHaveText('黑认输');
  expect((await stonesOf(page)).length).toBeGreaterThan(30);

  const { page: friend } = await school.atHome({ play: 'tablet' });
  for (const device of [page, friend]) await device.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await fromMenu(page, '分享棋局');
  await expect(text(page, '内容已经复制的剪切板，粘贴即可分享')).toBeVisible();
  const shared = await page.evaluate(() => navigator.clipboard.readText());
  // The words are carried over as a chat would carry them. The reload makes the friend's page find
  // them and enter the room.
  await friend.evaluate((words) => navigator.clipboard.writeText(words), shared);
  await friend.reload();
  await friend.waitForURL(ROOM);
  await expectSameBoards(page, friend);

  // A phone's slider is taken by the half of its knob that lies beyond the track, 900 units long.
  const { x, y, width, height } = (await page.getByRole('slider', { name: '手数进度' }).boundingBox())!;
  // One unit is 720 / 1600 = 0.45 pixels. Half the track is 450 units or 202.5 pixels; the mouse
  // goes down 480 units or 216 pixels above the middle, 13.5 pixels beyond the end. Dragged as far
  // below the middle, the knob leads back to the empty board.
  const [column, middle, unit] = [x + width / 2, y + height / 2, 720 / 1600];
  await page.mouse.move(column, middle - 480 * unit);
  await page.mouse.down();
  await page.mouse.move(column, middle + 480 * unit, { steps: 5 });
  await page.mouse.up();
  await expect.poll(() => stonesOf(page)).toEqual([]);
});

test('the review by 鸮博士 follows the board, recommends a move and costs its coins', async ({ school }) => {
  const { page, uid } = await school.atHome({ play: 'tablet', coin: 100 });
  // On a busy machine the engine would need longer than its answer is waited for.
  school.engine.winRates = async ({ moves }) => moves.map(() => 0.5);
  school.engine.recommend = async () => ({ line: [{ x: 2, y: 2 }], winRate: 0.6 });
  school.games.sendIn(school.games.start(uid, aiUid, 'postype=0|boardsize=9'));
  await move(page, 9, [4, 4]);
  await expect(shown(page, 'shouCount')).toHaveText('第2手');
  await resign(page);
  await answer(page, '需要复盘吗', '需要');
  await answer(page, /^AI复盘耗费大量计算资源，系统将扣除20个围棋币/, '复盘');

  await page.getByLabel('胜率走势').tap({ position: { x: 10, y: 40 } });
  await expect(shown(page, 'shouCount')).toHaveText('第0手');
  await expect(shown(page, 'cursor')).toBeHidden();
  await button(page, '下一手').tap();
  await expect(shown(page, 'cursor')).toBeVisible();
  // Whoever taps again while 鸮博士 thinks pays no second time.
  let think!: () => void;
  // Holds the request for the analysis until `think` is called, so the second tap surely comes
  // while the first is unanswered.
  const isThought = new Promise<void>((resolve) => (think = resolve));
  await page.route('**/ai/analysis/start', (route) => isThought.then(() => route.continue()));
  await button(page, '鸮博士推荐(5币)').tap();
  await page.waitForTimeout(800);
  await button(page, '鸮博士推荐(5币)').tap();
  think();
  await expect(text(page, /^胜率:实战\(S\)[\d.]+%,鸮博士推荐\(M\)\[\w+][\d.]+%$/)).toBeVisible();
  await expect(shown(page, /^mark /)).toHaveCount(2);
  await button(page, '下一手').tap();
  await expect(shown(page, /^mark /)).toHaveCount(0);
  // 100 - 20 for the review - 5 for one recommendation = 75; a second charge would leave 70.
  expect(school.accounts.get(uid)!.coin).toBe(75);
});

/** From the record list to the list of requests. */
async function askTeacher(page: Page, opponent: string, level?: string) {
  await openRecords(page);
  await button(page, `${opponent} 9路 负`).tap();
  await button(page, '复盘').tap();
  await button(page, '老师复盘').tap();
  await expect(page.getByRole('checkbox', { name: '一般（50币）' })).toBeChecked();
  // Without a level, the preselected one for 50 coins stands.
  if (level) await page.getByRole('checkbox', { name: level }).tap();
  await button(page, '确认').tap();
}

test("a teacher's review is paid, seen by the teacher and played; another is paid back", async ({ school }, info) => {
  const folder = (school.school.settings.reviews = info.outputPath('reviews'));
  // Of the 160 coins, 200 can't be paid, then 100 and 50 are taken, which leaves 10.
  const { uid } = school.accounts.create({ nickname: '小明', coin: 160, phone: 'qtxyi:13800000012' });
  for (const opponent of ['小红', '小刚']) lostTo(school, uid, opponent);
  const coins = () => school.accounts.get(uid)!.coin;
  const page = await school.visit('?play=phone', school.accounts.issueTicket(uid));
  await expect(page).toHaveURL(/home$/);

  await askTeacher(page, '小红', '紧急（200币）');
  await expect(text(page, '围棋币不足')).toBeVisible();
  await page.getByRole('checkbox', { name: '加快（100币）' }).tap();
  await button(page, '确认').tap();
  await expect(text(page, '复盘内容-黑认输-执黑')).toBeVisible();
  await askTeacher(page, '小刚');
  await expect(button(page, '删除')).toHaveCount(2);
  expect(coins()).toBe(10);

  const teacher = await school.atHome({ play: 'tablet' });
  school.accounts.update(teacher.uid, { role: 1 });
  await teacher.page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await open(teacher.page, '/pages/home/reviewList');
  // Held for a second, the request copies a text, which serves below as the name of the film's
  // file in the reviews folder.
  await button(teacher.page, /加快.*复盘学生：小明/).click({ delay: 1000 });
  await expect(text(teacher.page, '已复制到剪切板!')).toBeVisible();
  mkdirSync(folder, { recursive: true });
  copyFileSync(FILM, join(folder, `${await teacher.page.evaluate(() => navigator.clipboard.readText())}.mp4`));

  // A day later the request without a film is paid back: 10 + 50 = 60. The 100 for the reviewed
  // game stay spent.
  school.school.clock.advance(86_400_000);
  expect(coins()).toBe(60);
  await openRecords(page);
  await expect(text(page, '已复盘')).toHaveCount(1);
  await button(page, '小红 9路 负').tap();
  await button(page, '复盘视频').tap();
  await expect
    .poll(() => page.locator('video').evaluate((film: HTMLVideoElement) => film.currentTime))
    .toBeGreaterThan(0);

  await open(page, '/pages/home/reviewList');
  await button(page, '删除').tap();
  await answer(page, '是否确定删除');
  await expect(text(page, '空空如也~')).toBeVisible();
  expect(coins()).toBe(60);
});
