import type { Page } from '@playwright/test';
import { dateFormat } from '../src/utils/time';
import { answer, OPENING, shown, sitDown, status, takeTurns } from './game';
import { button, moveDate, open, text } from './page';
import { restart, sees } from './rewards';
import { expect, test } from './school';

test.use({ apart: 'clock' });

const MINUTE = 60_000;
const DAY = 86_400_000;

/** The seconds that Black has left, as this page counts them. */
async function blackHas(page: Page) {
  const [, minutes, seconds] = /局时:(\d+):(\d+)/.exec(await shown(page, 'blackCard').innerText())!;
  return Number(minutes) * 60 + Number(seconds);
}

test("a game's clocks run on when a tablet's date is set, and know how long it has slept", async ({ school }) => {
  const { black, white, uids } = await sitDown(school, 'boardsize=9|freetime=600');
  await takeTurns([black, white], 9, OPENING.slice(0, 2));
  const expectToAgree = () =>
    expect(async () => expect(Math.abs((await blackHas(black)) - (await blackHas(white)))).toBeLessThan(3)).toPass();

  for (const [turn, set] of [60 * MINUTE, -DAY].entries()) {
    const before = await blackHas(black);
    await moveDate(black, set);
    await expect.poll(() => blackHas(black)).toBeLessThan(before - 2);
    expect(await blackHas(black)).toBeGreaterThan(before - 60);
    await expectToAgree();
    await takeTurns([black, white], 9, OPENING.slice(2 + 2 * turn, 4 + 2 * turn));
  }

  await expect(status(black)).toHaveText('我方行棋');
  const before = await blackHas(black);
  school.school.clock.advance(2 * MINUTE);
  for (const page of [black, white]) await moveDate(page, 2 * MINUTE);
  await expect.poll(() => blackHas(black)).toBeLessThan(before - 119);
  await expectToAgree();

  await test.step('one that sleeps until the game is lost says so', async () => {
    await black.context().setOffline(true);
    school.school.sessionOf(uids[0])!.drop();
    await expect(white.getByLabel('离线')).toBeVisible();
    school.school.clock.advance(20 * MINUTE);
    await expect(status(white)).toHaveText('黑超时负');
    await black.context().setOffline(false);
    await answer(black, '对局已经结束,是否查看对局', '取消');
    await expect(status(black)).toHaveText('对局已经结束');
  });
});

for (const [wrong, by] of [
  ['a day behind', -DAY],
  ['a year ahead', 365 * DAY],
] as const) {
  test(`where the device's date is ${wrong}, it is today all the same`, async ({ school }) => {
    const yesterday = school.school.clock.now() - DAY;
    const { page, uid } = await school.atHome({ place: { index: 4 }, extra: { dayTaskTime: yesterday / 1000 } });
    school.learners.move(uid, { index: 12, subIdx: 0, progress: 10000, unlockTime: yesterday });
    await page.clock.setSystemTime(Date.now() + by);
    await restart(page);
    await button(page, '12.练习').waitFor();
    expect(school.learners.get(uid).unlockTime).toBeGreaterThan(yesterday + DAY / 2);

    await open(page, '/pages/home/afterAvatarHome');
    await sees(page, '鸮博士已经陪伴您 0 天');
    await page.goBack();
    await button(page, /直播/).tap();
    await button(page, '创建公开课堂').tap();
    const today = text(page, dateFormat({ fmt: 'YYYY-MM-DD', d: school.school.clock.seconds() }));
    await today.waitFor();
    await page.goBack();
    await today.waitFor({ state: 'hidden' });
    await button(page, '返回').tap();

    await button(page, '更多').tap();
    await button(page, '每日练习').tap();
    await sees(page, /^1\/\d+$/);
  });
}
