/*
 * Two browser tests follow a learner from an activity to the coins it pays. Some of the activity
 * is done on the page, some straight on the test server while the page stays open. Rewards are
 * then claimed by name, and the balance at the end must equal the sum of the claims.
 */
import type { Page } from '@playwright/test';
import { practiceOfToday } from '../server/exercises/dailyPractice';
import { conclude } from '../server/rooms/testing';
import { aiUid, newExtraData } from '../src/school';
import { hurrySounds, solve } from './board';
import { button } from './page';
import { chooseTab, claim, expectCoins, goAndFinish, sees, tap } from './rewards';
import { expect, test } from './school';

const dot = (page: Page) => button(page, '任务').getByTestId('badge');

test('the daily practice earns its own reward, and those for right answers', async ({ school }) => {
  test.slow();
  const { activityInfo, taskInfo } = newExtraData();
  const { page, uid } = await school.atHome({
    place: { index: 13, subIdx: 1, progress: 0 },
    extra: { activityInfo: { ...activityInfo, 6: 40 }, taskInfo: { ...taskInfo, 5: [0, 90] } },
  });
  await hurrySounds(page);
  await tap(page, '任务');
  await goAndFinish(page, '每日一练');
  // The list is worked out once, before the first answer. Its index starts at 0, so the first
  // problem stands under 1/10.
  for (const [done, problem] of practiceOfToday(school.school, school.learners, uid).entries()) {
    await sees(page, `${done + 1}/10`);
    if (problem._status & 4) await tap(page, '开始答题');
    await solve(page, problem);
  }
  await sees(page, /^共10题/);
  await tap(page, '返回');
  await claim(page, '每日一练', 2);
  await claim(page, '刷题大王', 3);
  await chooseTab(page, '系统任务');
  await claim(page, '答题之王', 5);
  // The three claims make 2 + 3 + 5.
  await expectCoins(school, page, uid, 10);
});

test('games light the dot at home; an invited friend and a bound phone pay on the open page', async ({ school }) => {
  const { page, uid } = await school.atHome();
  for (const _ of [1, 2, 3]) {
    // Checked before each game, so one or two finished games must not light the dot. The click
    // after the loop waits until the third has lit it.
    await expect(dot(page)).toBeHidden();
    school.games.start(uid, aiUid, 'postype=0|boardsize=9');
    conclude(school, uid);
  }
  await dot(page).click();
  await claim(page, '棋逢对手', 2);

  await chooseTab(page, '系统任务');
  // The friend's session goes out with the code of the learner on the page, who is the one to be
  // paid.
  const sid = school.accounts.issueTicket(school.accounts.create({ nickname: '好朋友' }).uid);
  const { code } = school.learners.get(uid).extra;
  await page.request.post(`${school.url}wqhttps/user/setinvite`, { data: { sid, code } });
  await claim(page, '邀请好友', 15);
  await page.getByRole('link', { name: '邀请列表' }).click();
  await sees(page, '好朋友');
  await tap(page, '关闭');

  await goAndFinish(page, '英雄留名');
  await page.getByPlaceholder('请输入手机号码').fill('13800000099');
  await page.getByRole('checkbox', { name: '我已阅读并同意' }).click();
  await tap(page, '发送验证码');
  // The pattern's dot matches no line break, so number and code must stand in one printed line.
  // Until then the result is undefined, which the poll waits out.
  const sentCode = () => /13800000099.* is (\d+)/.exec(school.printed.join('\n'))?.[1];
  await expect.poll(sentCode).toBeDefined();
  await page.getByPlaceholder('请输入验证码').fill(sentCode()!);
  await tap(page, '绑定');
  await claim(page, '英雄留名', 30);
  // 2 for the games, 15 for the friend and 30 for the phone.
  await expectCoins(school, page, uid, 47);
  await tap(page, '返回');
  await expect(button(page, '任务')).toBeVisible();
  await expect(dot(page)).toBeHidden();
});
