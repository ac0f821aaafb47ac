/*
 * The tests play films in a real browser and compare what the page shows with what the server
 * notes about the learner. A lesson can be finished by watching, by dragging the seek bar or by
 * skipping, and each way must move the learner's stored place. Other films are checked for their
 * controls and for the way back. Failure is produced by answering or delaying the film's request,
 * or by replacing the browser's play method.
 */
import type { Page } from '@playwright/test';
import { courseOf } from '../src/school';
import { breathingButtons, button, open } from './page';
import { expect, test } from './school';

/**
 * The last video is the one on top: a page that was opened earlier can keep its own film in the
 * document underneath.
 */
const film = (page: Page) => page.locator('video').last();
const isPaused = (page: Page) => film(page).evaluate((video: HTMLVideoElement) => video.paused);

/**
 * Goes straight to the lesson's page with the parameters that it needs, without passing through a
 * list of lessons.
 */
function openLesson(page: Page, lesson: number) {
  const { kehou, name, src } = courseOf(lesson);
  const params = { id: kehou, title: `${lesson}.${name}`, index: `${lesson}_0`, uri: src };
  return open(page, '/pages/study/studyVideo', params);
}

test("a lesson's film watched to its end opens the practice and brings the learner on", async ({ school }) => {
  const { page, uid } = await school.atHome();
  // Where a new learner begins.
  const index = 3;
  await openLesson(page, index);
  await expect.poll(() => isPaused(page)).toBe(false);
  await expect(button(page, '课后练习')).toBeHidden();

  // A second of watching, then a click near the end of the seek bar, which shows when the mouse moves.
  await page.waitForTimeout(1500);
  // Forced, because the pointer only has to be over the film to bring up the bar, whatever else
  // may lie on top.
  await film(page).hover({ force: true });
  const bar = page.getByRole('slider', { name: '播放进度' });
  const { width, height } = (await bar.boundingBox())!;
  await bar.click({ position: { x: width * 0.95, y: height / 2 } });
  await expect(button(page, '课后练习')).toBeVisible();
  await expect(page.getByText(`${courseOf(index).name}(已看)`)).toBeVisible();
  // At the end the film stands still, and the practice is the one button that draws attention to
  // itself.
  expect([await isPaused(page), await breathingButtons(page)]).toEqual([true, ['课后练习']]);
  await expect.poll(() => school.learners.get(uid)).toMatchObject({ index, subIdx: 1, progress: 0 });

  const told = school.school.received.filter(({ kind }) => kind === 'log').map(({ content }) => content);
  expect(told).toContainEqual(expect.objectContaining({ type: 'open', data: `view=VideoStudy|uid=${uid}` }));
  // At least one second must have been watched, and the progress must lie between 90 and 100. The
  // click at 95% of the bar leads there, while the short watching before it would not.
  const watched = new RegExp(`^uid=${uid}\\|vid=${index}\\|secs=[1-9]\\d*\\|progress=(9\\d|100)$`);
  // What the server received is of mixed kinds, so content without data simply gives undefined
  // here.
  await expect
    .poll(() => school.school.received.map(({ content }) => (content as { data?: string })?.data))
    .toContainEqual(expect.stringMatching(watched));

  // Only among the controls: the way on is the practice.
  await expect(button(page, '重播')).toHaveCount(1);
  await button(page, '课后练习').click();
  await expect(page).toHaveURL(/\/pages\/exercises\/khlx/);
});

test('a film counts as seen when it is drawn to its end while it stands still', async ({ school }) => {
  const { page, uid } = await school.atHome();
  await openLesson(page, 3);
  await expect.poll(() => isPaused(page)).toBe(false);
  await film(page).hover({ force: true });
  await button(page, '暂停').first().click();
  // The film has to be at rest before the bar is touched, so that reaching the end is owed to the
  // drag alone.
  await expect.poll(() => isPaused(page)).toBe(true);
  const bar = page.getByRole('slider', { name: '播放进度' });
  const { x, y, width, height } = (await bar.boundingBox())!;
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down();
  // Pressing the button already moves the position; it need not be released first.
  await expect(bar).toHaveAttribute('aria-valuenow', '50');
  // The pointer ends a fifth of the bar's width beyond its right edge, which has to count as the
  // end of the film.
  await page.mouse.move(x + width * 1.2, y + height / 2, { steps: 10 });
  await page.mouse.up();
  await expect(button(page, '课后练习')).toBeVisible();
  await expect.poll(() => school.learners.get(uid)).toMatchObject({ index: 3, subIdx: 1, progress: 0 });
});

test('the lesson that a learner has reached can be skipped', async ({ school }) => {
  const { page, uid } = await school.atHome();
  school.learners.move(uid, { ...school.learners.get(uid), index: 6, subIdx: 0, progress: 0 });
  // The learner was moved on the server, so the page is loaded again to learn of the new place.
  await page.goto(school.url);
  await expect(page).toHaveURL(/\/pages\/home\/home$/);
  await openLesson(page, 6);
  await page.getByText('太简单了直接跳过').click();
  await expect(page.getByText('确认跳过此课程吗?')).toBeVisible();
  await button(page, '确定').click();
  // Skipping leads to the start of the next lesson, past the practice: 6 becomes 7 and subIdx
  // stays 0. Watching lesson 3 to its end, in contrast, keeps the index and sets subIdx to 1.
  await expect.poll(() => school.learners.get(uid)).toMatchObject({ index: 7, subIdx: 0, progress: 0 });
});

test('where a teacher has explained the first hundred lessons, the learner chooses', async ({ school }) => {
  const { appcfg } = school.school.settings;
  appcfg.maxVideoTeacher = 100;
  // The setting is shared by the whole test server, so it is taken back as soon as the page is up,
  // even if that fails. The page goes on with the value it has read: lesson 100 still offers the
  // choice, lesson 101 does not.
  const { page } = await school.atHome().finally(() => delete appcfg.maxVideoTeacher);
  await openLesson(page, 100);
  await button(page, '真人讲解').click();
  await expect(film(page)).toHaveAttribute('src', /\/520p\/tu_rumen\/100_/);
  await expect.poll(() => isPaused(page)).toBe(false);
  // The handle holds on to this very element. The locator would find the film of lesson 101 once
  // that page lies on top, and could not tell whether the covered one has stopped.
  const covered = await film(page).elementHandle();
  await openLesson(page, 101);
  await expect(film(page)).toHaveAttribute('src', /\/520p\/101_/);
  await expect.poll(() => covered!.evaluate((video) => (video as HTMLVideoElement).paused)).toBe(true);
  await expect(button(page, '真人讲解')).toBeHidden();
});

test('a technique plays, and is marked as the one opened last', async ({ school }) => {
  const { page } = await school.atHome();
  await open(page, '/pages/skill/playSkill');
  const row = button(page, /^1\.对弈讲解22级/);
  await row.click();
  await expect(page.getByText('22级 9路让6子（20课）', { exact: true })).toBeVisible();
  await expect.poll(() => isPaused(page)).toBe(false);
  // Near the end Safari calls the film loading, and tells of nothing but its end then.
  await film(page).evaluate(async (video: HTMLVideoElement) => {
    video.currentTime = video.duration - 1;
    // The new position takes effect later, so a listener added after the assignment still catches
    // the event. The made-up waiting event then puts the player into its loading state for the
    // last second, and the end must be noticed all the same.
    await new Promise((resolve) => video.addEventListener('canplay', resolve, { once: true }));
    video.dispatchEvent(new Event('waiting'));
  });
  await expect(button(page, '重播')).toHaveCount(2);
  await button(page, '返回').click();
  // Half opacity is the mark of the row opened last.
  await expect(row).toHaveCSS('opacity', '0.5');
  await button(page, '直播回放').click();
  await expect(button(page, '1.征子')).toBeVisible();
});

test('a film that does not come says so, and its button leads back', async ({ school }) => {
  const { page } = await school.atHome();
  await page.route('**/explain_video/**', (route) => route.fulfill({ status: 404 }));
  await open(page, '/pages/home/winVideo');
  await button(page, '两眼活棋').click();
  await expect(page.getByText('播放视频失败！')).toBeVisible();
  await button(page, '确定').click();
  // Confirming the message leads back to the list and not further.
  await expect(page).toHaveURL(/\/winVideo/);
});

test('where a film comes after all, the words that it failed go', async ({ school }) => {
  const { page } = await school.atHome();
  // The promise runs its function at once, so letCome already holds the real resolver before the
  // route is set up. The empty function merely gives the variable a value to start with.
  let letCome = () => {};
  const until = new Promise<void>((resolve) => (letCome = resolve));
  // The request is neither answered nor refused until letCome is called. The failure message
  // therefore appears while the film is still under way, and has to vanish once it plays.
  await page.route('**/explain_video/**', (route) => until.then(() => route.continue()));
  await open(page, '/pages/home/winVideo');
  await button(page, '两眼活棋').click();
  await expect(page.getByText('播放视频失败！')).toBeVisible();
  letCome();
  await expect.poll(() => isPaused(page)).toBe(false);
  await expect(page.getByText(/失败/)).toHaveCount(0);
});

test('where a browser refuses sound before the first tap, the film waits with its play button', async ({ school }) => {
  const { page } = await school.atHome();
  // Until the first tap, play is refused with the error that browsers use for blocked autoplay.
  // The listener runs in the capture phase on the window, ahead of the button's own handlers, so
  // the tap on the play button already finds the real method.
  await page.evaluate(() => {
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = () => Promise.reject(new DOMException('no tap yet', 'NotAllowedError'));
    addEventListener('pointerdown', () => (HTMLMediaElement.prototype.play = play), true);
  });
  await openLesson(page, 1);
  const play = button(page, '播放').first();
  await expect(play).toBeVisible();
  expect(await isPaused(page)).toBe(true);
  await play.click();
  await expect.poll(() => isPaused(page)).toBe(false);
});
