import type { Page } from '@playwright/test';
import { isRecordProblem, type Problem } from '../src/go';
import { allSubjects, courseOf } from '../src/school';
import { hurrySounds, problemSet, solve, tapPoint, wrongPoint } from './board';
import { button, text } from './page';
import { expect, test } from './school';

const LESSON = 6;
const practice = problemSet(courseOf(LESSON).kehou)!.problems;
const subject = problemSet(allSubjects[0].subject_id)!.problems;

const back = (page: Page) => button(page, '返回').click();

async function answer(page: Page, place: string, problem: Problem) {
  await expect(text(page, place)).toBeVisible();
  if (isRecordProblem(problem)) await button(page, '开始答题').click();
  await solve(page, problem);
}

/** From home through the question bank and the lesson's practice, which the child has finished elsewhere. */
async function expectWork(page: Page) {
  await button(page, '题库大全').click();
  await expect(page.getByTestId('subject').locator('visible=true').first()).toContainText('3/4');
  await back(page);
  await button(page, `${LESSON}.练习`).click();
  await expect(button(page, '1-回答错误')).toBeVisible();
  await expect(button(page, '2-回答正确')).toBeVisible();
  await back(page);
}

test('what a child does in one window outlasts an older one', async ({ school }) => {
  const { page: older } = await school.atHome({ place: { index: LESSON, subIdx: 1, progress: 0 } });
  const newer = await older.context().newPage();
  await newer.goto(`${school.url}?play=phone`);
  await button(newer, `${LESSON}.练习`).click();
  await hurrySounds(newer);
  await expect(text(newer, '1/5')).toBeVisible();
  await tapPoint(newer, practice[0], wrongPoint(practice[0]));
  await expect(newer.getByLabel('回答错误')).toBeVisible();
  await expect(newer.getByLabel('回答错误')).toBeHidden();
  for (const [place, problem] of practice.entries()) {
    if (place === 5) await button(newer, '继续答题').click();
    await answer(newer, `${(place % 5) + 1}/5`, problem);
  }
  await expect(text(newer, /^共\d+题/)).toBeVisible();
  await back(newer);

  await button(newer, '题库大全').click();
  await button(newer, '立即练习').first().click();
  await button(newer, '1-未做').click();
  for (const place of [0, 1, 2]) await answer(newer, `${place + 1}/4`, subject[place]);
  await expect(text(newer, '4/4')).toBeVisible();

  await older.bringToFront();
  await button(older, '确定').click();
  await expectWork(older);
  await newer.goto(`${school.url}?play=phone`);
  await expectWork(newer);
});

test('of two children in two windows each comes back after a reload', async ({ school }) => {
  const { page: brothers, uid: brother } = await school.atHome();
  const { uid: sister } = school.accounts.create();
  const replaceTicket = (latest: string) => {
    const ticket = localStorage.getItem('sid')!;
    localStorage.setItem('sid', latest);
    return JSON.parse(ticket);
  };
  const ticket = await brothers.evaluate(replaceTicket, JSON.stringify(school.accounts.issueTicket(sister)));
  const expectHome = (page: Page, uid: number) => expect(button(page, `我的主页 小棋手${uid}`)).toBeVisible();

  const sisters = await brothers.context().newPage();
  await sisters.goto(school.url);
  await expectHome(sisters, sister);
  await brothers.reload();
  await expectHome(brothers, brother);
  await sisters.reload();
  await expectHome(sisters, sister);

  // Rather the child that was here last than a new account, which would take the place of her ticket.
  school.accounts.expireTicket(ticket);
  await brothers.reload();
  await expectHome(brothers, sister);
});
