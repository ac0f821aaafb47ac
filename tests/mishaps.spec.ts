import type { Locator, Page } from '@playwright/test';
import sharp from 'sharp';
import { aiUid, courseOf } from '../src/school';
import { boardBox, placeOf, problemSet, wrongPoint } from './board';
import { atGallery } from './gallery';
import { move, resign, ROOM } from './game';
import { button, goHome, open, text } from './page';
import { expect, test, type Visitors } from './school';

const HOME = /\/pages\/home\/home$/;

test('a screen whose arguments went with a reload leads home', async ({ school }) => {
  const { page } = await school.atHome({ place: { index: 12, subIdx: 1, progress: 0 } });
  await button(page, '12.练习').click();
  await boardBox(page);
  const practice = page.url();
  await page.reload();
  await expect(page).toHaveURL(HOME);
  await open(page, practice);
  await expect(page).toHaveURL(HOME);
  await expect(button(page, '12.练习')).toBeVisible();
});

test('the bare address of a screen that needs arguments leads home', async ({ school }) => {
  const { page } = await school.atHome();
  for (const screen of [
    'breakThrough/breakThrough',
    'breakThrough/pointInnerList',
    'common/videoPlay',
    'exercises/exercisesList',
    'exercises/khlx',
    'exercises/newResult',
    'live/newLiveRoom',
    'newQuestionLib/exerciseList',
    'newQuestionLib/tkdqExercise',
    'practise/goRoom/watchRoom',
    'practise/newGoRoom/1',
    'skill/playBack',
    'study/studyVideo',
  ]) {
    await open(page, `/pages/${screen}`);
    await expect(page, screen).toHaveURL(HOME);
    await expect(button(page, '课程目录'), screen).toBeVisible();
  }
});

for (const way of ['返回', 'Escape']) {
  test(`after a reload and the browser's own back, ${way} leads home`, async ({ school }) => {
    const { page } = await school.atHome();
    await button(page, '设置').click();
    await page.getByRole('tab', { name: '学习设置' }).click();
    await button(page, '兑换礼品').click();
    await expect(page).toHaveURL(/exchangeGift$/);
    await page.reload();
    await expect(page).toHaveURL(HOME);
    await page.goBack();
    await expect(page).toHaveURL(/setting$/);
    if (way === 'Escape') await page.keyboard.press(way);
    else await button(page, way).click();
    await expect(page).toHaveURL(HOME);
    await expect(button(page, '课程目录')).toBeVisible();
  });
}

test("after a game, the browser's forward button leads home and not to its board", async ({ school }) => {
  const { page, uid } = await school.atHome();
  school.games.sendIn(school.games.start(uid, aiUid, 'postype=0|boardsize=9'));
  await resign(page);
  await button(page, '离开对局').click();
  await expect(page).toHaveURL(HOME);
  await page.goForward();
  await expect(page).toHaveURL(HOME);
  await expect(button(page, '课程目录')).toBeVisible();
});

const LOBBY = '/pages/practise/onlineList';
/** A piece of the lobby's ground. */
const ground = (page: Page) => page.screenshot({ clip: { x: 400, y: 660, width: 90, height: 50 } });

async function paintedGround(school: Visitors) {
  const { page } = await school.atHome();
  await open(page, LOBBY);
  await expect(page.getByText('空空如也~').first()).toBeVisible();
  // One colour has no entropy.
  await expect.poll(async () => (await sharp(await ground(page)).stats()).entropy).toBeGreaterThan(1);
  return ground(page);
}

const statsOf = async (element: Locator) => sharp(await element.screenshot()).stats();

test('pictures that the network kept back come with it, and buttons can be told apart until then', async ({
  school,
}) => {
  const painted = await paintedGround(school);
  const { page } = await school.atHome();
  await page.route(/\.(png|webp)$/, (route) => route.abort());
  await open(page, LOBBY);
  for (const name of ['返回', '鸮博士', '刷新', '搜索棋手']) {
    await expect.poll(async () => (await statsOf(button(page, name))).entropy, name).toBeGreaterThan(1);
  }
  expect(await ground(page)).not.toEqual(painted);
  await page.unroute(/\.(png|webp)$/);
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await expect.poll(async () => (await ground(page)).equals(painted)).toBe(true);
});

test('pictures that failed for a moment come by themselves', async ({ school }) => {
  const painted = await paintedGround(school);
  const { page } = await school.atHome();
  let end = 0;
  await page.route(/\.(png|webp)$/, (route) => {
    end ||= Date.now() + 300;
    return Date.now() < end ? route.fulfill({ status: 502 }) : route.continue();
  });
  await open(page, LOBBY);
  await expect.poll(async () => (await ground(page)).equals(painted)).toBe(true);
});

test('a practice shows its board without any picture, and as painted when they come', async ({ school }) => {
  const options = { place: { index: 12, subIdx: 1, progress: 0 } };
  const boardOf = async (page: Page) => page.screenshot({ clip: await boardBox(page) });
  const { page: other } = await school.atHome(options);
  await button(other, '12.练习').click();
  await expect(other.getByTestId(/^black /).first()).toBeVisible();

  const { page } = await school.atHome(options);
  await page.route(/\.(png|webp)$/, (route) => route.abort());
  await page.reload();
  await goHome(page);
  await button(page, '12.练习').click();
  // The board's wood has half of it.
  const blueOf = async (stone: RegExp) => (await statsOf(page.getByTestId(stone).first())).channels[2].mean;
  await expect.poll(() => blueOf(/^black /)).toBeLessThan(85);
  expect(await blueOf(/^white /)).toBeGreaterThan(150);
  await page.unroute(/\.(png|webp)$/);
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await expect.poll(async () => (await boardOf(page)).equals(await boardOf(other))).toBe(true);
});

test('a panel opens beside its button also while that has no picture', async ({ school }) => {
  const { page } = await school.atHome();
  await page.route(/\.(png|webp)$/, (route) => route.abort());
  await page.reload();
  await goHome(page);
  await button(page, /^更多/).click();
  await expect(button(page, '宠物')).toBeVisible();
});

test('a screen that fails says so, and has a way home', async ({ school }) => {
  const { page } = await school.atHome();
  await open(page, '/pages/study/studyVideo?json=%7Bbroken');
  await button(page, '返回首页').click();
  await expect(button(page, '课程目录')).toBeVisible();
});

test('keys do not reach the button beneath a box', async ({ school }) => {
  const page = await atGallery(school);
  await button(page, '询问').click();
  for (const key of ['Enter', 'Space']) await page.keyboard.press(key);
  await expect(page.getByText('要再下一盘吗？')).toHaveCount(1);
});

test('the second half of a double tap on a box is no answer', async ({ school }) => {
  const { page } = await school.atHome({ place: { index: 12, subIdx: 1, progress: 0 } });
  await button(page, '12.练习').click();
  await button(page, '收藏').click();
  // Until then it would be the first tap's second half.
  await page.waitForTimeout(800);
  await button(page, '已收藏').click();
  await button(page, '取消').waitFor();
  // The rest is counted in the page, and on a busy machine two taps from here may lie further apart: so its time stands.
  const { problems } = problemSet(courseOf(12).kehou)!;
  const wrong = await placeOf(page, problems[0], wrongPoint(problems[0]));
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 5000);
  await button(page, '取消').dispatchEvent('click');
  await page.clock.runFor(200);
  await expect(button(page, '取消')).toBeHidden();
  await page.touchscreen.tap(...wrong);
  await page.clock.runFor(600);
  await expect(page.getByLabel('回答错误')).toBeHidden();

  await page.touchscreen.tap(...wrong);
  await page.clock.runFor(600);
  await expect(page.getByLabel('回答错误')).toBeVisible();
});

test('a practice that comes late leaves the own game alone, and opens when it is asked for again', async ({
  school,
}) => {
  const { page, uid } = await school.atHome({ place: { index: 12, subIdx: 1, progress: 0 } });
  const call = 'question/explain_video';
  const release = school.school.faults.hold(call);
  const answer = page.waitForResponse((response) => response.url().includes(call));
  await button(page, '12.练习').click();
  await expect(text(page, '请稍等')).toBeVisible();
  school.games.sendIn(school.games.start(uid, aiUid, 'postype=0|boardsize=9'));
  await expect(page).toHaveURL(ROOM);
  release();
  await (await answer).finished();
  await move(page, 9, [4, 4]);
  await expect(page).toHaveURL(ROOM);

  await resign(page);
  await button(page, '离开对局').click();
  await button(page, '12.练习').click();
  await expect(text(page, '1/5')).toBeVisible();
});

test('"匿名登陆" with an expired ticket gives a new account', async ({ school }) => {
  const { page, uid } = await school.atHome();
  const ticket = async () => JSON.parse((await page.evaluate(() => localStorage.getItem('sid')))!);
  school.accounts.expireTicket(await ticket());
  await open(page, '/pages/account/Login');
  await page.getByText('匿名登陆').click();
  await expect(page).toHaveURL(HOME);
  const owner = school.accounts.ownerOf(await ticket());
  expect(owner).not.toBe(uid);
  expect(school.school.online()).toContain(owner);
});
