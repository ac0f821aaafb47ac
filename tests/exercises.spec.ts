import type { Page } from '@playwright/test';
import type { Point, Problem } from '../src/go';
import { battleinfo, courseOf } from '../src/school';
import { freePoints, hurrySounds, problemSet, solve, tapPoint, wrongPoint } from './board';
import { breathingButtons, button, open, text } from './page';
import { expect, test, type Visitors } from './school';

async function answerWrong(page: Page, problem: Problem) {
  await tapPoint(page, problem, wrongPoint(problem));
  await expect(page.getByLabel('回答错误')).toBeVisible();
  await expect(page.getByLabel('回答错误')).toBeHidden();
}

/** The lower left point of a field with room for a ko, away from the problem's stones. */
function roomForKo(problem: Problem): Point {
  const free = new Set(freePoints(problem).map(({ x, y }) => `${x},${y}`));
  const isFree = ({ x, y }: Point) =>
    Array.from({ length: 6 * 5 }, (_, i) => `${x - 1 + (i % 6)},${y - 1 + Math.floor(i / 6)}`).every((p) =>
      free.has(p),
    );
  return freePoints(problem).find(isFree)!;
}

const movingParts = (page: Page) =>
  page.evaluate(() => document.getAnimations().filter(({ playState }) => playState === 'running').length);

/** A child whose current stage is the practice of a lesson, and who has opened it. */
async function atPractice(school: Visitors, index: number) {
  const { page, uid } = await school.atHome({ place: { index, subIdx: 1, progress: 0 } });
  await hurrySounds(page);
  await button(page, `${index}.练习`).click();
  return { page, uid };
}

test('a practice from its first problem to the result, and once more', async ({ school }) => {
  const lesson = 14;
  const { problems } = problemSet(courseOf(lesson).kehou)!;
  const { page, uid } = await atPractice(school, lesson);
  await expect(text(page, problems[0]._content)).toBeVisible();
  await expect(text(page, '1/5')).toBeVisible();

  await test.step('tries of both colours, with a ko', async () => {
    const { x, y } = roomForKo(problems[0]);
    const play = (column: number, row: number) => tapPoint(page, problems[0], { x: x + column, y: y + row });
    await button(page, '试下').click();
    await play(1, 2);
    await play(2, 2);
    await play(0, 1);
    await play(3, 1);
    await play(1, 0);
    await play(2, 0);
    await button(page, '换色').click();
    await play(1, 1);
    await play(2, 1);
    await expect(text(page, '8')).toBeVisible();
    await expect(text(page, '7')).toBeHidden();

    // It may not be taken back at once; the undo brings the taken stone back.
    await play(1, 1);
    await button(page, '悔棋').click();
    await expect(text(page, '7')).toBeVisible();
    await expect(text(page, '8')).toBeHidden();
    await button(page, '退出试下').click();
    await expect(text(page, '7')).toBeHidden();
  });

  await test.step('after three wrong answers the right one may be seen', async () => {
    for (const _ of [1, 2, 3]) await answerWrong(page, problems[0]);
    await expect.poll(() => breathingButtons(page)).toEqual(['答案']);
    await button(page, '答案').click();
    await expect(text(page, '开始答题')).toBeVisible();
    expect(await breathingButtons(page)).toEqual([]);
    await answerWrong(page, problems[0]);
    await expect.poll(() => breathingButtons(page)).toEqual(['答案']);
    await solve(page, problems[0]);
    await expect(text(page, '2/5')).toBeVisible();
  });

  await button(page, '收藏').click();
  await expect(button(page, '已收藏')).toBeVisible();
  const favourite = school.school.received.filter(({ kind }) => kind === 'favourite').at(-1);
  expect(favourite?.content).toMatchObject({ fav: [problems[1]._id], unfav: [], vid: `${lesson}_1` });

  for (let cursor = 2; cursor <= problems.length; cursor++) {
    const problem = problems[cursor - 1];
    await expect(text(page, `${((cursor - 1) % 5) + 1}/5`)).toBeVisible();
    if (problem._status & 4) {
      await expect(page.getByText(/^1\.\S/)).toBeVisible();
      await button(page, '开始答题').click();
    }
    await solve(page, problem);
    if (cursor === 5) {
      await expect(text(page, '50.00%')).toBeVisible();
      await button(page, '继续答题').click();
    }
  }
  await expect(text(page, '共10题，答对9，答错1')).toBeVisible();
  await expect(text(page, '90%')).toBeVisible();
  await expect.poll(() => school.learners.get(uid)).toMatchObject({ index: lesson, progress: 10000 });

  await button(page, '重新做题').click();
  await expect(text(page, '1/5')).toBeVisible();
  await expect(button(page, '错题本')).toHaveText('');
  await solve(page, problems[0]);
  await expect(text(page, '2/5')).toBeVisible();

  await page.reload();
  await expect(page).toHaveURL(/home$/);
  const [errors, settings] = await page.evaluate(
    (names) => names.map((name) => JSON.parse(localStorage.getItem(name)!)),
    [`error_xt${uid}`, `persist:userPersistModelState.${uid}`],
  );
  expect(errors).toMatchObject([{ _id: problems[0]._id, _courseType: `kehou#${lesson}_1`, index: 1 }]);
  const { [`${lesson}_1`]: results } = JSON.parse(settings.courseStatistics);
  expect(results).toEqual({ correct: 0.9, tmInfo: [5, ...Array(9).fill(1)], lastIndx: 9 });
});

test('a result of the level challenge that the server refused goes out again as it was', async ({ school }) => {
  const { page } = await school.atHome();
  await hurrySounds(page);
  const { xtj_id: id } = battleinfo[0].item[0];
  const { problems: eSet, title } = problemSet(id)!;
  await open(page, '/pages/exercises/khlx', { eSet, title, id, type: 'chuangguan', index: 1, idx: 1 });
  await expect(text(page, '2/15')).toBeVisible();
  school.school.faults.plan('CommitExerciseResultReq', { code: 15, text: '服务器忙' });
  await solve(page, eSet[1]);
  await expect(page.getByText('服务器忙')).toBeVisible();
  await button(page, '重新发送').click();
  await expect(text(page, '3/15')).toBeVisible();
  const sent = school.school.received.filter(({ kind }) => kind === 'CommitExerciseResultReq');
  const [refused, again] = sent.slice(-2).map(({ content }) => (content as { data: string }).data);
  expect(again).toBe(refused);
});

test('a subject of the question bank: back and forth, and praise when all is right', async ({ school }) => {
  const { page } = await school.atHome();
  await hurrySounds(page);
  const eSet = problemSet(courseOf(5).kehou)!.problems.slice(0, 2);
  await open(page, '/pages/newQuestionLib/tkdqExercise', { eSet, title: '题库大全', id: 'two', type: 'xtdq', vid: 1 });
  await button(page, '上一题').click();
  await expect(page.getByText('已是第一题')).toBeVisible();
  await button(page, '下一题').click();
  await expect(text(page, '2/2')).toBeVisible();
  await tapPoint(page, eSet[1], wrongPoint(eSet[1]));
  await expect(page.getByLabel('回答错误')).toBeVisible();
  // The last problem stays when it has been solved, and the subject remembers how it went.
  await expect(page.getByLabel('回答正确')).toBeHidden();
  await page.waitForTimeout(500);
  await solve(page, eSet[1]);
  await expect(page.getByLabel('回答正确')).toBeVisible();
  // The cheering ends, though the problem stays.
  await expect.poll(() => movingParts(page)).toBe(0);
  await button(page, '上一题').click();
  await expect(page.getByLabel('回答正确')).toBeHidden();
  await solve(page, eSet[0]);
  await page.getByLabel(/正确率100.00%/).click();
  await expect(page.getByLabel(/正确率/)).toBeHidden();
});

test('a won game shows how far the stage has come, then the gift', async ({ school }) => {
  const { page } = await school.atHome();
  await open(page, '/pages/exercises/newResult', {
    type: 'kehou',
    how_star: 3,
    from_xiaqi: true,
    show_progress: { oldProgress: 0.5, newProgress: 1 },
    pet_decorator: { giftid: 100, number: 3 },
  });
  await expect(text(page, '0.00%')).toBeVisible();
  await expect(text(page, 'x3')).toBeVisible();
  await expect(text(page, /%$/)).toBeHidden();
});
