import type { Page } from '@playwright/test';
import { isRecordProblem, type Problem } from '../src/go';
import { allSubjects, categoryValue, courseOf, subjectsOfCategory } from '../src/school';
import { hurrySounds, problemSet, solve, tapPoint, wrongPoint } from './board';
import { button, open, text } from './page';
import { expect, test } from './school';

const seen = (page: Page, id: string) => page.getByTestId(id).locator('visible=true');
const back = (page: Page) => button(page, '返回').click();
const problemsOf = (id: string): Problem[] => problemSet(id)!.problems;

/** Taps the tile or row that opens a problem, and waits for its board. A tap too soon after the last one is dropped. */
async function openProblem(page: Page, door: ReturnType<typeof button>, problem: Problem) {
  await expect(async () => {
    if (await door.isVisible()) await door.click({ timeout: 2000 });
    await expect(seen(page, 'board')).toBeVisible({ timeout: 2000 });
  }).toPass();
  if (isRecordProblem(problem)) await button(page, '开始答题').click();
}

/** Answers the problem on the board and waits until the verdict stands. */
async function answer(page: Page, problem: Problem, isRight: boolean) {
  await (isRight ? solve(page, problem) : tapPoint(page, problem, wrongPoint(problem)));
  await expect(page.getByLabel(isRight ? '回答正确' : '回答错误', { exact: true })).toBeVisible();
}

test('a subject in any order: the grid and the count follow, also after a reload', async ({ school }) => {
  const { page } = await school.atHome();
  const problems = problemsOf(allSubjects[0].subject_id);
  await hurrySounds(page);
  await button(page, '题库大全').click();
  await page.getByRole('tab', { name: '中级' }).click();
  await button(page, '双活').click();
  await expect(seen(page, 'subject')).toHaveCount(2);
  await page.getByRole('tab', { name: '启蒙' }).click();
  await text(page, '围棋起源').click();
  await expect(text(page, '启蒙＞基本概念＞围棋起源')).toBeVisible();
  await button(page, '知识讲解').click();
  await button(page, '好的').click();

  await openProblem(page, button(page, '3-未做'), problems[2]);
  await text(page, '自动下一题').click();
  await answer(page, problems[2], true);
  await back(page);
  await openProblem(page, button(page, '4-未做'), problems[3]);
  await answer(page, problems[3], false);
  await back(page);
  await expect(button(page, '3-回答正确')).toContainText('上次练到这');
  await expect(button(page, '4-回答错误')).toBeVisible();
  await back(page);
  await expect(seen(page, 'subject').first()).toContainText('1/4');

  await page.goto(`${school.url}?play=phone`);
  await button(page, '题库大全').click();
  await hurrySounds(page);
  await expect(seen(page, 'subject').first()).toContainText('1/4');
  await button(page, '立即练习').first().click();
  await openProblem(page, button(page, '1-未做'), problems[0]);
  await answer(page, problems[0], true);
  await back(page);
  await openProblem(page, button(page, '2-未做'), problems[1]);
  await solve(page, problems[1]);
  await page.getByLabel(/正确率75.00%/).click();
  await expect(button(page, '2-回答正确')).toBeVisible();
});

test('a favourite follows the child to another device, and is removed there', async ({ school }) => {
  const { page, uid } = await school.atHome();
  const [, problem] = problemsOf(allSubjects[0].subject_id);
  await button(page, '题库大全').click();
  await text(page, '围棋起源').click();
  await openProblem(page, button(page, '2-未做'), problem);
  await button(page, '收藏').click();
  await expect(button(page, '已收藏')).toBeVisible();
  await page.close();

  const other = await school.visit('?play=tablet', school.accounts.issueTicket(uid));
  await expect(other).toHaveURL(/home$/);
  await button(other, /^我的主页/).click();
  await text(other, '我的收藏').click();
  await expect(seen(other, 'entry')).toContainText([`1${problem._content}启蒙`]);
  await openProblem(other, seen(other, 'entry'), problem);
  await button(other, '已收藏').click();
  await button(other, '确定').click();
  await expect(button(other, '收藏')).toBeVisible();
  await back(other);
  await expect(seen(other, 'entry')).toHaveCount(1);

  // A book that can't be fetched is not taken for an empty one.
  await other.route(/myfavorite|tminfo/, (route) => route.abort());
  for (const book of ['我的收藏', '错题本']) {
    await back(other);
    await expect(other).toHaveURL(/afterAvatarHome$/);
    await text(other, book).click();
    await expect(text(other, '网络错误!')).toBeVisible();
    await expect(text(other, '网络错误!')).toBeHidden();
  }
});

test('a second child on the device finds none of the first one’s answers, favourites or mistakes', async ({
  school,
}) => {
  const lesson = 12;
  const [inLesson] = problemsOf(courseOf(lesson).kehou);
  const [inBank] = problemsOf(allSubjects[0].subject_id);
  const { page, uid } = await school.atHome({ place: { index: lesson, subIdx: 1, progress: 0 } });
  const backTo = async (door: string | RegExp) => {
    await back(page);
    await expect(button(page, door).first()).toBeVisible();
  };
  /** From home through both books, and back. */
  async function expectBooks(rows: RegExp[]) {
    await button(page, /^我的主页/).click();
    for (const book of ['我的收藏', '错题本']) {
      const [reply] = await Promise.all([page.waitForResponse(/myfavorite|tminfo/), text(page, book).click()]);
      expect(await reply.json()).toHaveLength(rows.length);
      await expect(seen(page, 'entry')).toHaveText(rows);
      await back(page);
      await expect(page).toHaveURL(/afterAvatarHome$/);
    }
    await backTo('题库大全');
  }

  await hurrySounds(page);
  await openProblem(page, button(page, `${lesson}.练习`), inLesson);
  await button(page, '收藏').click();
  await answer(page, inLesson, false);
  await backTo('确定');
  await button(page, '确定').click();
  await button(page, '题库大全').click();
  await text(page, '围棋起源').click();
  await openProblem(page, button(page, '1-未做'), inBank);
  await answer(page, inBank, true);
  for (const door of ['1-回答正确', '立即练习', '题库大全']) await backTo(door);
  await expectBooks([new RegExp(`^1${inLesson._content}.*${courseOf(lesson).type}`)]);

  for (const name of ['设置', '切换账号', '仍要切换']) await button(page, name).click();
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click();
  await button(page, '微信扫码').click();
  await page.frameLocator('iframe').getByText('围棋妹妹').click();
  await expect(page).toHaveURL(/setting$/);
  expect(school.school.online()).not.toContain(uid);
  await backTo('题库大全');
  await expectBooks([]);
  await button(page, '题库大全').click();
  await expect(seen(page, 'subject').first()).toContainText('0/4');
  await text(page, '围棋起源').click();
  await expect(button(page, '1-未做')).toBeVisible();
});

test('a problem missed in a lesson is put right in the book, and the lesson’s grid shows it', async ({ school }) => {
  const lesson = 4;
  const problems = problemsOf(courseOf(lesson).kehou);
  const { page } = await school.atHome({ place: { index: lesson, subIdx: 1, progress: 0 } });
  await hurrySounds(page);
  await button(page, `${lesson}.练习`).click();
  for (const [place, problem] of problems.entries()) {
    if (place === 5) await button(page, '继续答题').click();
    await expect(text(page, `${(place % 5) + 1}/5`)).toBeVisible();
    if (isRecordProblem(problem)) await button(page, '开始答题').click();
    if (place === 1 || place === 2) {
      await answer(page, problem, false);
      await expect(page.getByLabel('回答错误')).toBeHidden();
    }
    await solve(page, problem);
  }
  await expect(text(page, /^共\d+题/)).toBeVisible();
  await button(page, '错题本').click();
  await expect(seen(page, 'entry')).toHaveCount(2);
  await openProblem(page, seen(page, 'entry').first(), problems[2]);
  await solve(page, problems[2]);
  await expect(text(page, '2/2')).toBeVisible();

  await page.goto(`${school.url}?play=phone`);
  await button(page, `${lesson}.练习`).click();
  await expect(button(page, '3-回答正确')).toContainText('上次练到这');
  await expect(button(page, '2-回答错误')).toBeVisible();
  await openProblem(page, button(page, '3-回答正确'), problems[2]);
  await answer(page, problems[2], false);
  await expect(page.getByLabel('回答正确', { exact: true })).toBeVisible();
});

test('ticks in a full book of wrong answers outlast the scrolling, and just those rows go', async ({ school }) => {
  const { page, uid } = await school.atHome();
  const ids = [
    ...new Set(
      allSubjects.slice(0, 40).flatMap(({ subject_id }) => problemSet(subject_id)!.problems.map(({ _id }) => _id)),
    ),
  ];
  const records = ids.slice(0, 150).map((_id, age) => ({ _id, _courseType: 'kehou#12_1', _errorTime: 1e9 - age }));
  const key = `error_xt${uid}`;
  await page.evaluate(([name, value]) => localStorage.setItem(name, value), [key, JSON.stringify(records)]);
  await open(page, '/pages/setting/wrongQuestions');
  const box = (row: number) => page.getByRole('checkbox', { name: String(row), exact: true });
  const scrollTo = (row: number, step: number) =>
    expect(async () => {
      await page.mouse.wheel(0, step);
      await expect(box(row)).toBeInViewport({ timeout: 200 });
    }).toPass({ intervals: [0] });

  await expect(seen(page, 'entry').first()).toContainText(courseOf(12).type);
  for (const row of [1, 2, 1]) await box(row).click();
  await scrollTo(150, 5000);
  await box(150).click();
  await scrollTo(2, -5000);
  await expect(box(2)).toBeChecked();
  await button(page, '批量删除').click();
  await expect(box(2)).not.toBeChecked();
  const stored = await page.evaluate((name) => JSON.parse(localStorage.getItem(name)!), key);
  expect(stored).toEqual([records[0], ...records.slice(2, 149)]);
});

test('the older bank: a grade filter, and a right answer that counts for good', async ({ school }) => {
  const { page } = await school.atHome();
  const [{ i, id, desc, count }] = categoryValue[1];
  const [problem] = problemsOf(id);
  await hurrySounds(page);
  await open(page, '/pages/questionBank/questionBank');
  await button(page, '19K~15K').click();
  await expect(seen(page, 'subject').first()).toContainText(subjectsOfCategory(1, 2)[0].desc);
  await button(page, '19K~15K').click();
  await openProblem(page, text(page, `${i}.${desc}(0/${count}题)`), problem);
  await answer(page, problem, true);
  await back(page);
  await expect(text(page, `${i}.${desc}(1/${count}题)`)).toBeVisible();
  await page.goto(`${school.url}?play=phone`);
  await expect(page).toHaveURL(/home$/);
  await open(page, '/pages/questionBank/questionBank');
  await expect(text(page, `${i}.${desc}(1/${count}题)`)).toBeVisible();
});
