/*
 * Plays through the level map in a browser and checks what the child sees against the place and
 * the coins that the school keeps. A place has three parts: the outer level, the inner level, and
 * how many of its problems are already solved, so 1, 1, 4 opens on problem 5 of 15. Tests put the
 * child at a place before the map opens, solve from there with the answers of the problem set, and
 * read the place again. Levels count from 1, but the arrays behind them from 0, hence the many "-
 * 1".
 */
import type { Page } from '@playwright/test';
import { battleinfo, type BreakThrough, markerPlaces } from '../src/school';
import { hurrySounds, problemSet, solve } from './board';
import { button, open, text } from './page';
import { expect, test, type Visitors } from './school';

/** The map, as a new child finds it that has come so far. */
async function openMap(school: Visitors, place?: BreakThrough) {
  const { page, uid } = await school.atHome();
  await hurrySounds(page);
  if (place) school.levelChallenge.moveTo(uid, place);
  await button(page, '无敌闯关').click();
  return { page, uid };
}

/** The map shows the level, as far as its end allows. */
async function scrolledTo(page: Page, level: number) {
  const { left } = markerPlaces[level - 1];
  // Runs inside the page, so the place has to be passed in. A marker near the end cannot reach the
  // left edge: with a place of 3000, a map 3200 wide and a window of 800, the position to expect
  // is 2400.
  const missing = () =>
    button(page, /^第1关/).evaluate((marker, place) => {
      const { scrollLeft, scrollWidth, clientWidth } = marker.closest('[data-testid=levelMap]')!;
      return Math.abs(scrollLeft - Math.min(place, scrollWidth - clientWidth));
    }, left);
  await expect.poll(missing).toBeLessThan(5);
}

/** Solves the rest of an inner level and takes the coins on the way. */
async function solveFrom(page: Page, outer: number, inner: number, first = 1) {
  const { problems } = problemSet(battleinfo[outer - 1].item[inner - 1].xtj_id)!;
  for (let cursor = first; cursor <= problems.length; cursor++) {
    // The counter must have reached this problem first, or the moves could land on the one before
    // it.
    await expect(page.getByText(`${cursor}/${problems.length}`, { exact: true })).toBeVisible();
    await solve(page, problems[cursor - 1]);
    // A coin interrupts the run after problems 5 and 10 until it is dismissed. What follows the
    // fifteenth is left to the caller, since the reward differs.
    if (cursor === 5 || cursor === 10) {
      await expect(page.getByText('+1', { exact: true })).toBeVisible();
      await button(page, '继续').click();
    }
  }
}

test('fifteen problems pass a level, with coins on the way, and open the next', async ({ school }) => {
  const { page, uid } = await openMap(school);
  const { coin } = school.accounts.get(uid)!;
  await scrolledTo(page, 1);
  await button(page, '第1关初出茅庐').click();
  // A new child stands at the first of ten inner levels, so the other nine are locked.
  await expect(button(page, /未解锁/)).toHaveCount(9);
  await button(page, '1 未通关').click();

  await solveFrom(page, 1, 1);
  await expect(page.getByText('+3', { exact: true })).toBeVisible();
  await page.getByText('返回', { exact: true }).click();
  await expect(button(page, '1 已通关')).toBeVisible();
  await expect(button(page, '2 未通关')).toBeVisible();
  expect(school.levelChallenge.placeOf(uid)).toEqual({ pointOut: 1, pointInner: 2, pointTm: 0 });
  // One coin each after problems 5 and 10, and three for the level: 1 + 1 + 3 = 5.
  expect(school.accounts.get(uid)!.coin).toBe(coin + 5);
});

test('the coins of a problem that could not be saved come with the next result', async ({ school }) => {
  const { page, uid } = await openMap(school, { pointOut: 1, pointInner: 1, pointTm: 4 });
  school.accounts.pay(uid, 7000);
  await button(page, '第1关初出茅庐').click();
  await button(page, '1 未通关').click();
  const { problems } = problemSet(battleinfo[0].item[0].xtj_id)!;
  await expect(text(page, '5/15')).toBeVisible();
  // Problem 5 would bring a coin, but saving its result is refused once. The result of problem 6
  // goes through and brings that coin too: 7000 + 1 = 7001.
  school.school.faults.plan('CommitExerciseResultReq', { code: 15, text: '服务器忙' });
  await solve(page, problems[4]);
  await button(page, '继续答题').click();
  await expect(text(page, '6/15')).toBeVisible();
  await solve(page, problems[5]);
  await expect(text(page, '7/15')).toBeVisible();
  await button(page, '返回').click();
  await button(page, '确定').click();
  await expect(button(page, '1 未通关')).toBeVisible();
  await open(page, '/pages/home/home');
  await expect(text(page, '7001')).toBeVisible();
});

test("the browser's forward button opens no map of earlier", async ({ school }) => {
  const { page } = await openMap(school, { pointOut: 2, pointInner: 3, pointTm: 0 });
  await button(page, /^第2关/).click();
  await button(page, '3 未通关').waitFor();
  // The first tap leads from the inner levels to the map, the second from the map to the home
  // page.
  for (const _ of [1, 2]) await button(page, '返回').click();
  for (const _ of [1, 2]) {
    await page.goForward();
    await expect(page).toHaveURL(/\/pages\/home\/home$/);
    await expect(button(page, '课程目录')).toBeVisible();
  }
});

/** Solves the last problem of an outer level. */
async function passOuterLevel(school: Visitors, outer: number) {
  // Fourteen problems count as solved, so solving starts at 15 and meets neither of the coin
  // stops.
  const { page, uid } = await openMap(school, { pointOut: outer, pointInner: 10, pointTm: 14 });
  await scrolledTo(page, outer);
  await button(page, new RegExp(`^第${outer}关`)).click();
  await button(page, '10 未通关').click();
  await solveFrom(page, outer, 10, 15);
  await expect(page.getByText('+11', { exact: true })).toBeVisible();
  // A function, because the place is to be read after the caller has gone on.
  return { page, place: () => school.levelChallenge.placeOf(uid) };
}

test('the last inner level leads back to the map, which moves on', async ({ school }) => {
  const { page, place } = await passOuterLevel(school, 3);
  await page.getByText('返回', { exact: true }).click();
  await scrolledTo(page, 4);
  expect(place()).toEqual({ pointOut: 4, pointInner: 1, pointTm: 0 });
});

test('or on into the next outer level', async ({ school }) => {
  const { page } = await passOuterLevel(school, 4);
  await page.getByText('下一关', { exact: true }).click();
  await expect(page.getByText('1/15', { exact: true })).toBeVisible();
  await button(page, '返回').click();
  await button(page, '确定').click();
  await expect(page.getByText('第5关', { exact: true })).toBeVisible();
  await expect(button(page, '1 未通关')).toBeVisible();
});

test('after the last level of all, the map has no current one', async ({ school }) => {
  const { page, place } = await passOuterLevel(school, 20);
  await page.getByText('下一关', { exact: true }).click();
  await expect(page.getByText('恭喜你,已全部通关')).toBeVisible();
  await expect(button(page, '第20关')).toBeVisible();
  // Level 20 is the last, so an outer level of 21 means that everything is passed, and no marker
  // belongs to it.
  expect(place()).toEqual({ pointOut: 21, pointInner: 1, pointTm: 0 });
  await button(page, '第20关').click();
  await expect(button(page, /已通关/)).toHaveCount(10);
});
