import type { Page } from '@playwright/test';
import { courseOf } from '../src/school';
import { practise } from './board';
import { ROOM } from './game';
import { breathingButtons, button, moveDate, text } from './page';
import { expect, test, type Visitors } from './school';

test.use({ apart: 'fullDay' });

const DAY = 86_400_000;

/** The page stays open until the next day, with its login. */
async function sleepOver({ school }: Visitors, page: Page) {
  school.clock.advance(DAY);
  school.received.length = 0;
  await moveDate(page, DAY);
  // The first thing in the morning is to ask what time it is.
  await expect.poll(() => school.received.some(({ kind }) => kind === 'LoginReq')).toBe(true);
  // By then the evening's taps are long forgotten.
  await page.waitForTimeout(800);
}

async function expectFullDay(page: Page) {
  expect(await breathingButtons(page)).toEqual([]);
  await button(page, '下一关').dblclick();
  await expect(text(page, /^今日学时已满/)).toBeVisible();
  await expect(button(page, '取消')).toBeHidden();
  await button(page, '确定').click();
  await expect(text(page, /^今日学时已满/)).toBeHidden();
}

/** A child who has seen lesson 12's film today, and has tried its practice. */
async function afterTrial(school: Visitors) {
  const { page, uid } = await school.atHome({ place: { index: 12, subIdx: 0, progress: 10000 } });
  await button(page, `12.${courseOf(12).name}`).click();
  await button(page, '课后练习').click();
  await practise(page, 12);
  await expect(page.getByLabel('3颗星')).toBeVisible();
  await expectFullDay(page);
  return { page, place: () => school.learners.get(uid) };
}

test('after the film the practice may be tried; on the next day it counts, on the one after it leads on', async ({
  school,
}) => {
  test.slow();
  const { page, place } = await afterTrial(school);
  await expect(page.getByLabel(/过关/)).toBeHidden();
  expect(place()).toMatchObject({ index: 12, subIdx: 0 });
  expect(place().extra.petInfo).toEqual({});

  await sleepOver(school, page);
  await button(page, '返回').click();
  await button(page, `12.${courseOf(12).name}`).click();
  await button(page, '课后练习').click();
  await practise(page, 12);
  await expect(page.getByLabel('恭喜过关')).toBeVisible();
  await expectFullDay(page);
  expect(place()).toMatchObject({ index: 12, subIdx: 1, progress: 10000 });

  await sleepOver(school, page);
  await button(page, '下一关').click();
  await expect(text(page, courseOf(13).name)).toBeVisible();
  expect(place()).toMatchObject({ index: 13, subIdx: 0, progress: 0 });
});

test('where the tablet has slept over a tried practice, its result leads to that practice in the morning', async ({
  school,
}) => {
  test.slow();
  const { page, place } = await afterTrial(school);
  await sleepOver(school, page);
  await button(page, '下一关').dblclick();
  await practise(page, 12);
  await expect(page.getByLabel('恭喜过关')).toBeVisible();
  expect(place()).toMatchObject({ index: 12, subIdx: 1, progress: 10000 });
});

test('a page that was left open shows the new day', async ({ school }) => {
  const { page, uid } = await school.atHome({ place: { index: 12, subIdx: 0, progress: 10000 } });
  for (const name of ['更多', '签到', '一键签到', '继续']) await button(page, name).click();
  await expect(text(page, /^已领取/)).toBeVisible();
  await sleepOver(school, page);
  await expect(button(page, '一键签到')).toBeVisible();
  await expect.poll(() => school.learners.get(uid)).toMatchObject({ index: 12, subIdx: 1, progress: 0 });
});

for (const [question, ...taps] of [
  [/^今日学时已满/, `13.${courseOf(13).name}`],
  ['确认跳过此课程吗?', `12.${courseOf(12).name}`, '太简单了直接跳过'],
]) {
  test(`who answers "${question}" in the morning skips nothing more`, async ({ school }) => {
    const { page, uid } = await school.atHome({ place: { index: 12, subIdx: 1, progress: 10000 } });
    for (const name of taps) await button(page, name).or(text(page, name)).first().click();
    await expect(text(page, question)).toBeVisible();
    await sleepOver(school, page);
    await button(page, '确定').click();
    await button(page, `13.${courseOf(13).name}`).click();
    await expect(page).toHaveURL(/studyVideo/);
    expect(school.learners.get(uid)).toMatchObject({ index: 13, subIdx: 0 });
  });
}

test('the game against the owl waits for the day on which it counts', async ({ school }) => {
  const { page, uid } = await school.atHome({ place: { index: 21, subIdx: 1, progress: 0 } });
  await button(page, '21.练习').click();
  await practise(page, 21);
  await expect(page.getByLabel('恭喜过关')).toBeVisible();
  await expectFullDay(page);
  await sleepOver(school, page);
  await button(page, '下一关').click();
  await expect(page).toHaveURL(ROOM);
  expect(school.learners.get(uid)).toMatchObject({ index: 21, subIdx: 2, progress: 0 });
});
