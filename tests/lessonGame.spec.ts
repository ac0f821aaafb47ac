/*
 * Wins the game that ends lesson 20 while the page is connected, offline, still greeting, or shut
 * out by another device. `inLessonGame` brings the child into the game and hands back `win`, which
 * ends it from the school's side whatever the page is doing. `expectWon` then asks the learner's
 * stored record, not the page, whether the lesson was completed.
 */
import type { Page } from '@playwright/test';
import { aiUid } from '../src/school';
import { answer, move, shown } from './game';
import { button, text } from './page';
import { expect, test, type Visitors } from './school';

const HOME = /\/pages\/home\/home$/;

/** A child in the game against 鸮博士 that ends lesson 20. */
async function inLessonGame(school: Visitors) {
  const { page, uid } = await school.atHome({ place: { index: 20, subIdx: 2, progress: 0 } });
  await button(page, '20.AI对弈').click();
  await expect(shown(page, 'whiteCard')).toContainText('鸮博士');
  await expect(button(page, '聊天')).toBeHidden();
  await move(page, 9, [0, 0]);
  const table = school.games.tableOf(uid)!;
  // The seat of 鸮博士 resigns, so the child wins without another move. The table was looked up above
  // while the game still ran.
  const win = () =>
    school.school.atOnce(() => school.games.finish(table, { seat: table.seatOf(aiUid), by: 'resigned' }));
  return { page, uid, win };
}

/** The account logs in on another device, which is closed again. */
async function takeOver(school: Visitors, page: Page, uid: number) {
  const other = await school.visit('?play=tablet', school.accounts.issueTicket(uid));
  await expect(text(page, '帐号在其它设备登录')).toBeVisible();
  await other.context().close();
}

/** The stage is done, with its gift, once. */
async function expectWon(school: Visitors, uid: number) {
  await expect.poll(() => school.learners.get(uid)).not.toMatchObject({ index: 20, subIdx: 2, progress: 0 });
  await expect.poll(() => school.learners.get(uid).extra.petInfo).toEqual({ 100: 5 });
}

for (const line of ['up', 'down']) {
  test(`with the line ${line}, a won game completes its lesson and shows what that brings`, async ({ school }) => {
    const { page, uid, win } = await inLessonGame(school);
    await page.context().setOffline(line === 'down');
    // The school must lose the session too, so that the result finds nobody on the line.
    if (line === 'down') school.school.sessionOf(uid)!.drop();
    win();
    await page.context().setOffline(false);
    if (line === 'down') await answer(page, '对局已经结束,是否查看对局', '取消');
    await expect(page).toHaveURL(/\/pages\/exercises\/newResult/);
    await expect(text(page, 'x5')).toBeVisible();
    await expectWon(school, uid);
  });
}

test('a game that is won while the greeting counts down completes its lesson', async ({ school }) => {
  const { page, uid, win } = await inLessonGame(school);
  await page.reload();
  // The countdown shows that the page has loaded again but hasn't gone on from its greeting yet.
  await text(page, /^\ds后跳过$/).waitFor();
  win();
  await expectWon(school, uid);
});

test('a game that is won while another device has the account completes its lesson, and no second one begins', async ({
  school,
}) => {
  const { page, uid, win } = await inLessonGame(school);
  await takeOver(school, page, uid);
  win();
  // Keeps the answers about records waiting until `release`, so that the double click falls before
  // the page can know the outcome.
  const release = school.school.faults.hold('record', 2);
  await button(page, '确定').click();
  // Nobody knows yet how the former game has ended.
  await button(page, '20.AI对弈').dblclick();
  await expect(text(page, '发起挑战')).toBeVisible();
  release();
  await expect(text(page, '发起挑战')).toBeHidden();
  await expectWon(school, uid);
  await expect(page).toHaveURL(HOME);
  expect(school.games.playedBy(uid)).toBeUndefined();
});
