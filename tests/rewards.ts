/** What the tests of rewards and settings do again and again. */
import { expect, type Page } from '@playwright/test';
import { office } from '../server/office/commands';
import { button, goHome, text } from './page';
import { test, type Visitors } from './school';

/** The uppermost button of this name. */
export const tap = (page: Page, name: string | RegExp) => button(page, name).last().click();
export const sees = (page: Page, words: string | RegExp) => expect(text(page, words).first()).toBeVisible();

export const chooseTab = (page: Page, name: string) => page.getByRole('tab', { name }).locator('visible=true').click();
export const choice = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
export const switchOf = (page: Page, name: string) =>
  page.getByRole('switch', { name, exact: true }).locator('visible=true');

/** Starts the app anew and goes home. */
export async function restart(page: Page) {
  await page.reload();
  await goHome(page);
}

/** The child comes back so many days later, at this hour. */
export async function comeBack({ school }: Visitors, page: Page, days: number, hour = 10) {
  const time = new Date(school.clock.now());
  time.setDate(time.getDate() + days);
  school.clock.moveTo(time.setHours(hour, 0, 0, 0));
  await page.clock.setSystemTime(school.clock.now());
  await restart(page);
}

/** The page shows the balance that the server keeps. */
export async function expectCoins({ accounts }: Visitors, page: Page, uid: number, coins: number) {
  await expect(page.getByLabel(`围棋币${coins}`, { exact: true }).locator('visible=true').last()).toBeVisible();
  expect(accounts.get(uid)!.coin).toBe(coins);
}

/** What `npm run office` prints for these words. */
export const inOffice = ({ school }: Visitors, ...words: string[]) =>
  office(school.db, test.info().outputPath('photos'), words).join('\n');

/** A row of the task page. */
export const goal = (page: Page, name: string) => page.getByRole('listitem', { name });

export const goAndFinish = (page: Page, name: string) =>
  goal(page, name).getByRole('button', { name: '去完成' }).click();

export async function claim(page: Page, name: string, coins: number) {
  // Over its lower half reaches the link below, which hands such taps on.
  await goal(page, name)
    .getByRole('button', { name: '领取奖励' })
    .click({ position: { x: 20, y: 5 } });
  await sees(page, `+${coins}`);
  await tap(page, '继续');
}
