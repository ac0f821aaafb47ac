/*
 * Walks through the home screen: the path of lessons, its catalogue, the hand that leads back to
 * the current lesson, and the buttons around them. `atHome` can place a learner at a lesson; the
 * tests then read the path through `picturesOf` for a stage's state and `leftOf` for its position
 * in the window. Both are mostly polled, because the path glides and redraws after a tap. The
 * layout tests measure the buttons at several window sizes and compare their boxes in pairs.
 */
import type { Page } from '@playwright/test';
import { myBase64Encode } from '../src/cipher';
import { courseOf, toCfg } from '../src/school';
import { practise } from './board';
import { breathingButtons, button, goHome } from './page';
import { expect, test } from './school';

/** A stage on the path. */
const stage = (page: Page, name: string) => page.getByLabel(name, { exact: true });
const filmOf = (lesson: number) => `${lesson}.${courseOf(lesson).name}`;

/** What a stage of the path shows, by its pictures. */
const picturesOf = (page: Page, name: string) =>
  stage(page, name)
    .locator('*')
    .evaluateAll((all) =>
      all
        .flatMap((element) => [...getComputedStyle(element).backgroundImage.matchAll(/(\w+)\.\w+\.png/g)])
        .map(([, picture]) => picture),
    );

const leftOf = async (page: Page, name: string) => (await stage(page, name).boundingBox())?.x ?? -1;

test("a new learner's first lesson: film, practice, stars, and on to the next", async ({ school }) => {
  const page = await school.visit('?play=phone');
  await goHome(page);
  await expect.poll(() => picturesOf(page, filmOf(1))).toContain('tick');
  await expect.poll(() => picturesOf(page, filmOf(3))).toContain('pointing');
  await expect(stage(page, filmOf(3))).toBeInViewport({ ratio: 1 });
  await stage(page, filmOf(3)).click();

  const film = page.locator('video').last();
  // Above 2 the film has data to play on, and its duration is known. The next line needs that to
  // jump to half a second before the end.
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.readyState)).toBeGreaterThan(2);
  await film.evaluate((video: HTMLVideoElement) => (video.currentTime = video.duration - 0.5));
  await button(page, '课后练习').click();
  await practise(page, 3);
  expect(await breathingButtons(page)).toEqual(['下一关']);
  await button(page, '返回').click();
  await expect.poll(() => leftOf(page, filmOf(4))).toBeLessThan(200);

  // The second round comes after a reload, so the three stars and the next lesson must have been
  // stored and not just drawn.
  for (const _ of ['now', 'and after a reload']) {
    const stars = async () => (await picturesOf(page, '3.练习')).filter((picture) => picture === 'star');
    await expect.poll(stars).toHaveLength(3);
    // What lies beyond the edge is drawn a moment later.
    await expect.poll(() => picturesOf(page, filmOf(4))).toContain('pointing');
    await page.reload();
    await goHome(page);
  }
});

test('where the day is full, later lessons offer the skip, and the path follows it', async ({ school }) => {
  // With subIdx 1 the practice of lesson 20 is still to be done; the game against 鸮博士 comes after
  // it, at subIdx 2, and is refused.
  const { page } = await school.atHome({ place: { index: 20, subIdx: 1 } });
  await stage(page, '20.AI对弈').click();
  await expect(page.getByText('请先学完前面课程!')).toBeVisible();

  // The day counts from lesson 17, and lesson 20 is finished at progress 10000, so lesson 21 is
  // one too many for today. The advice doesn't forbid it: once confirmed, it lets the learner go
  // on.
  const begun = { ctime: 1, startIdx: [17, 0] as [number, number] };
  const { page: other } = await school.atHome({ place: { index: 20, subIdx: 2, progress: 10000 }, extra: begun });
  await stage(other, filmOf(21)).click();
  await expect(other.getByText('今日学时已满,鸮博士建议复习前面功课或明日再来!')).toBeVisible();
  await button(other, '确定').click();
  await expect(other.getByText('操作成功')).toBeVisible();
  await expect.poll(() => picturesOf(other, filmOf(21))).toContain('pointing');
  await expect.poll(() => leftOf(other, filmOf(21))).toBeLessThan(200);
});

test('the catalogue brings the path to a lesson, and its films change no progress', async ({ school }) => {
  const { page, uid } = await school.atHome({ place: { index: 120 } });
  await button(page, '课程目录').click();
  await page.getByText(filmOf(119), { exact: true }).click();
  await expect.poll(() => leftOf(page, filmOf(119))).toBeLessThan(200);

  // It closes in its own time, and stays shut for a moment.
  await expect(button(page, '关闭目录')).toBeHidden();
  await page.waitForTimeout(300);
  await button(page, '课程目录').click();
  // Lesson 123 lies ahead of the learner's 120. Its film may be watched from the catalogue, yet
  // the lock stays and the stored place doesn't move.
  await button(page, `播放${filmOf(123)}`).click();
  await expect(page).toHaveURL(/\/pages\/common\/videoPlay/);
  await button(page, '返回').click();
  await expect.poll(() => leftOf(page, filmOf(123))).toBeLessThan(200);
  await expect.poll(() => picturesOf(page, filmOf(123))).toContain('lock');
  expect(school.learners.get(uid)).toMatchObject({ index: 120, subIdx: 0, progress: 0 });
});

test('a hand at the edge leads back to the current lesson, from either side', async ({ school }) => {
  const { page } = await school.atHome({ place: { index: 40, subIdx: 1, progress: 0 } });
  const hand = button(page, '回到当前课程');
  const tab = (await button(page, '课程目录').boundingBox())!;
  // From lesson 12 the current lesson 40 lies to the right, so the hand stands in the right half;
  // from 60 it stands on the left, but still clear of the catalogue's tab.
  for (const [lesson, isRight] of [
    [12, true],
    [60, false],
  ] as const) {
    await expect(hand).toBeHidden();
    await stage(page, `${lesson}.练习`).evaluate((far) => far.scrollIntoView({ inline: 'center', block: 'nearest' }));
    await hand.waitFor();
    const { x } = (await hand.boundingBox())!;
    expect([x > tab.x + tab.width, x > 640]).toEqual([true, isRight]);
    await hand.click();
    await expect.poll(() => leftOf(page, filmOf(40))).toBeLessThan(200);
  }
});

test('a double tap opens the catalogue and chooses no lesson', async ({ school }) => {
  const { page } = await school.atHome({ place: { index: 120 } });
  const { x, y, width, height } = (await button(page, '课程目录').boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  await page.getByText(filmOf(120), { exact: true }).waitFor({ state: 'attached' });
  // The guard against a double tap on home itself runs by the old clock, and would end the catalogue's.
  await page.waitForTimeout(500);
  // The page's time stands between the taps, however busy the machine is.
  await page.clock.install();
  // The page's clock can't be paused in its past, so it is set five seconds ahead, which leaves
  // room for the time the call takes.
  await page.clock.pauseAt(Date.now() + 5000);
  await tap();
  await page.clock.runFor(200);
  await expect(button(page, '关闭目录')).toBeVisible();
  // Coming 200 ms after the first, this tap is taken as part of a double tap and ignored. The one
  // that follows two seconds later counts, and closes the catalogue.
  await tap();
  await page.clock.runFor(2000);
  await expect(button(page, '关闭目录')).toBeVisible();

  await tap();
  await page.clock.resume();
  await expect(button(page, '关闭目录')).toBeHidden();
});

test('level, coins and all that waits behind the More button are shown', async ({ school }) => {
  // 3725 seconds are 1 h 2 min 5 s. The countdown reads 01h:02 at first and 01h:01 once more than
  // five seconds have gone by, hence the pattern with either digit below.
  const nextGiftTime = Math.floor(school.school.clock.now() / 1000) + 3725;
  const { page } = await school.atHome({ place: { index: 5 }, extra: { nextGiftTime }, coin: 77 });
  // The 77 coins and the 22级 of the level follow each other without a space.
  await expect(page.getByRole('button', { name: /^我的主页/ })).toContainText('7722级');
  // The sign-in, the daily practice and the first reward of the path.
  await expect(button(page, '更多')).toHaveText('3');
  await button(page, '更多').click();
  await expect(page.getByText(/01h:0[12]/)).toBeVisible();
  await button(page, '礼物').click();
  await expect(page.getByText('未到领取时间')).toBeVisible();
  await expect(button(page, '宠物')).toBeHidden();
});

test('a shared game in the clipboard is entered once', async ({ school }) => {
  const { page } = await school.atHome();
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  const [black, white] = ['黑棋手', '白棋手'].map((nickname) => school.accounts.create({ nickname }).uid);
  const { serverid } = school.games.start(black, white, toCfg(600, 0, 30, 13, 1, 0, 0));
  const text = `复制该文本#${myBase64Encode(`room_url=${serverid}`, true)}#打开青檀学弈app,可观看对局`;
  await page.evaluate((shared) => navigator.clipboard.writeText(shared), text);
  await page.reload();
  await goHome(page);
  await expect(page.getByText('黑棋手')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('');
});

const doors = [
  '我的主页',
  '吃子大赛',
  '无敌闯关',
  '直播课堂',
  '班级',
  '死活常形',
  '技巧',
  '设置',
  '任务',
  '我要下棋',
  '新手大战',
  '题库大全',
];
const others = ['更多', '加入群聊', '课程目录'];

test('every door opens and leads back', async ({ school }) => {
  const { page } = await school.atHome();
  for (const door of doors) {
    // The pattern asks just for the beginning, as a button may carry more text, like the level on
    // 我的主页. Hidden namesakes are left out, since a click that matches several elements fails.
    await page
      .getByRole('button', { name: new RegExp(`^${door}`) })
      .locator('visible=true')
      .click();
    await expect(page).not.toHaveURL(/\/pages\/home\/home$/);
    await page.getByRole('button', { name: /^返回/ }).locator('visible=true').first().click();
    await expect(page).toHaveURL(/\/pages\/home\/home$/);
  }
});

// After its first window, each kind of device gets one that is wider in proportion and one that is
// narrower: width by height is about 1.78, 2.29 and 1.33 on the phone, and 1.33, 1.78 and 0.78 on
// the tablet.
for (const [play, sizes] of [
  ['phone', ['1280x720', '1600x700', '960x720']],
  ['tablet', ['1024x768', '1600x900', '700x900']],
] as const) {
  test(`on a ${play} nothing overlaps or is cut off, however wide the window`, async ({ school }) => {
    const { page } = await school.atHome({ play });
    for (const size of sizes) {
      const [width, height] = size.split('x').map(Number);
      await page.setViewportSize({ width, height });
      // The canvas has followed the window when its right edge has.
      await expect.poll(async () => (await boxOf(page, '更多')).right).toBeGreaterThan(width * 0.95);
      const boxes = await Promise.all([...doors, ...others].map((name) => boxOf(page, name)));
      for (const box of boxes) {
        expect(box.left, `${box.name} at ${size}`).toBeGreaterThanOrEqual(0);
        expect(box.right, `${box.name} at ${size}`).toBeLessThanOrEqual(width);
        // Comparing the names takes each pair once and keeps a box from being compared with
        // itself.
        const crossed = boxes.filter((other) => other.name > box.name && cross(box, other));
        expect(crossed, `${box.name} at ${size}`).toEqual([]);
      }
    }
  });
}

async function boxOf(page: Page, name: string) {
  const found = page.getByRole('button', { name: new RegExp(`^${name}`) }).locator('visible=true');
  const { x, y, width, height } = (await found.boundingBox())!;
  return { name, left: x, top: y, right: x + width, bottom: y + height };
}

type Box = Awaited<ReturnType<typeof boxOf>>;
/**
 * Edges that just touch don't cross: a right edge at 100 is not less than a left edge at 100.
 */
const cross = (a: Box, b: Box) => a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;

/** Opens the tasks at the first such event of the path, which tells only later where it is, and comes back. */
async function lookAway(page: Page, event: 'scroll' | 'scrollend', move: () => Promise<unknown>) {
  // The click happens inside the page, in the event itself; one sent from the test could come too
  // late. `capture` is needed, as a scroll event of an element doesn't bubble up to the window.
  await button(page, '任务').evaluate((door, event) => {
    addEventListener(event, () => (door as HTMLElement).click(), { capture: true, once: true });
  }, event);
  await move();
  await expect(page).toHaveURL(/\/pages\/task/);
  await button(page, '返回').click();
}

test('the hand knows where the path is, though another screen has come over it', async ({ school }) => {
  const { page } = await school.atHome({ place: { index: 40, subIdx: 1, progress: 0 } });
  const hand = button(page, '回到当前课程');
  const far = (await stage(page, '60.练习').elementHandle())!;
  await lookAway(page, 'scroll', () => far.evaluate((stage) => (stage as HTMLElement).scrollIntoView()));
  await expect(hand).toBeVisible();
  // Now the way back: home is covered just as the glide ends, and the hand must still notice that
  // the path has arrived, and hide.
  await lookAway(page, 'scrollend', () => hand.click());
  await expect(button(page, '40.练习')).toBeInViewport({ ratio: 1 });
  await expect(hand).toBeHidden();
});

test('a door that is opened while the path still glides leaves the path where it was', async ({ school }) => {
  const { page } = await school.atHome({ place: { index: 12, subIdx: 1, progress: 0 } });
  const door = await button(page, /^我的主页/).elementHandle();
  await button(page, '12.练习').evaluate((stage, door) => {
    addEventListener('scroll', () => (door as HTMLElement).click(), { capture: true, once: true });
    stage.scrollIntoView({ inline: 'end' });
  }, door);
  await expect(button(page, '更换头像')).toBeVisible();
  // Leaves time for a glide that would go on beneath the other screen.
  await page.waitForTimeout(300);
  await button(page, '返回').click();
  await expect(button(page, '12.练习')).toBeInViewport();
});
