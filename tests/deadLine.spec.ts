/** A line on which nothing fails and nothing comes, as when a router starts anew. */
import { connect, createServer, type AddressInfo, type Socket } from 'node:net';
import type { Page } from '@playwright/test';
import { courseOf } from '../src/school';
import { boardBox, problemSet, solve, tapPoint, wrongPoint } from './board';
import { button, goHome, open, text } from './page';
import { expect, test } from './school';

const atPractice = { place: { index: 12, subIdx: 1, progress: 0 } };

/** A second address of a school: some requests hang, and all connections can be left without an end or an answer. */
async function openLine(school: string, hanging?: RegExp) {
  const sockets = new Set<Socket>();
  const server = createServer((near) => {
    const far = connect(Number(new URL(school).port), '127.0.0.1');
    near.on('data', (part) => hanging?.test(part.toString('latin1')) || far.write(part));
    far.pipe(near);
    for (const socket of [near, far]) sockets.add(socket.on('error', () => {}));
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    die: () => sockets.forEach((socket) => socket.unpipe().pause()),
    close() {
      server.close();
      sockets.forEach((socket) => socket.destroy());
    },
  };
}

/** The child on this page comes home over another line. */
async function comeHome(page: Page, address: string) {
  const stored = await page.evaluate(() => ({ ...localStorage }));
  await page.addInitScript((items) => void Object.assign(localStorage, items), stored);
  await page.goto(address, { waitUntil: 'commit' });
  await goHome(page);
  await button(page, '12.练习').waitFor();
}

const filmPosition = (page: Page) => () => page.locator('video').evaluate((film: HTMLVideoElement) => film.currentTime);

for (const when of ['while its pictures come', 'once all is there']) {
  test(`home's doors soon open again when the line has died ${when}`, async ({ school }) => {
    const { page } = await school.atHome(atPractice);
    const line = await openLine(school.url);
    await comeHome(page, line.url);
    if (when === 'once all is there') await page.waitForLoadState('networkidle');
    line.die();
    // Each tap on a dead connection would take 15 seconds, and there are six.
    await expect(async () => {
      if (!page.url().includes('khlx')) await button(page, '12.练习').click({ timeout: 1000 });
      await expect(page).toHaveURL(/\/khlx/, { timeout: 15_000 });
    }).toPass({ timeout: 45_000 });
    line.close();
  });
}

test('a film plays and a door opens although every picture hangs', async ({ school }) => {
  const { page } = await school.atHome(atPractice);
  const line = await openLine(school.url, /^GET \S+\.(png|webp) /);
  await comeHome(page, line.url);
  await button(page, /^12\.(?!练习)/).click();
  await expect.poll(filmPosition(page)).toBeGreaterThan(0);
  await button(page, '返回').click();
  await button(page, '12.练习').click();
  await expect(page).toHaveURL(/\/khlx/);
  line.close();
});

test('a practice goes on where its sounds neither come nor fail', async ({ school }) => {
  const { page } = await school.atHome(atPractice);
  const [problem] = problemSet(courseOf(12).kehou)!.problems;
  await page.route(/\.mp3$/, () => {});
  await button(page, '12.练习').click();
  await boardBox(page);
  await tapPoint(page, problem, wrongPoint(problem));
  await expect(page.getByLabel('回答错误')).toBeVisible();
  await expect(page.getByLabel('回答错误')).toBeHidden();
  await solve(page, problem);
  await expect(text(page, '2/5')).toBeVisible();
});

test('a film that neither comes nor fails can be asked for again', async ({ school }) => {
  const { page } = await school.atHome();
  await page.route(/\.mp4/, () => {}, { times: 1 });
  const { kehou, name, src } = courseOf(3);
  await open(page, '/pages/study/studyVideo', { id: kehou, title: name, index: '3_0', uri: src });
  await button(page, '视频加载失败，点击重试').click();
  await expect.poll(filmPosition(page)).toBeGreaterThan(0);
});
