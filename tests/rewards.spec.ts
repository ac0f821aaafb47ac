/*
 * Follows coins and gifts through the app: shares, tasks and the daily sign-in pay, skins and
 * orders cost, and gifts complete a hat for the cat. The tests make their own accounts, act by
 * taps, and compare the balance on the page with the one the server keeps. Orders also pass
 * through the office's commands, which list, send and cancel them. Lost lines and double clicks
 * are provoked on purpose, since nothing may be paid or counted twice.
 */
import jsQR from 'jsqr';
import sharp from 'sharp';
import { courseOf } from '../src/school';
import { hurrySounds, problemSet, solve } from './board';
import { button, goHome, open, text } from './page';
import {
  choice,
  chooseTab,
  claim,
  comeBack,
  expectCoins,
  goal,
  goAndFinish,
  inOffice,
  restart,
  sees,
  tap,
} from './rewards';
import { expect, test } from './school';

test.use({ apart: 'rewards' });

test('a share and the study report pay their coins, and the shared card leads to the school', async ({ school }) => {
  const { uid } = school.accounts.create();
  school.learners.move(uid, { index: 12, subIdx: 1, progress: 0, unlockTime: school.school.clock.now() });
  const page = await school.visit('?play=android,phone', school.accounts.issueTicket(uid));
  await tap(page, '同意并继续');
  await hurrySounds(page);
  await tap(page, '12.练习');
  await sees(page, '1/5');
  await solve(page, problemSet(courseOf(12).kehou)!.problems[0]);
  await sees(page, '2/5');
  await restart(page);

  await tap(page, '任务');
  await goAndFinish(page, '我要分享');
  await claim(page, '我要分享', 5);
  await expect(goal(page, '我要分享').getByRole('button')).toHaveText('已完成');

  await goAndFinish(page, '学习打卡');
  await expect(page.getByLabel('答题次数 1')).toBeVisible();
  // The listener must stand before the tap, or the message could pass unheard.
  const shared = page.waitForEvent('console', (line) => line.text().includes('shared a image'));
  await tap(page, '分享打卡');
  // The second argument of the console call holds the card as a data URL; what follows the comma
  // is the picture in base64.
  const { imageUrl } = await (await shared).args()[1].jsonValue();
  const card = sharp(Buffer.from(imageUrl.split(',')[1], 'base64'));
  // jsQR wants four bytes a pixel, so an alpha channel is added if the picture has none.
  const { data, info } = await card.ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  expect(jsQR(new Uint8ClampedArray(data), info.width, info.height)?.data).toBe(`${school.url}download_hd`);
  await expect(button(page, '分享打卡')).toBeVisible();
  await tap(page, '返回');
  await claim(page, '学习打卡', 2);
  // 5 for the share and 2 for the report.
  await expectCoins(school, page, uid, 7);
});

test('a step of the profile can be claimed at once, on the page that lay open beneath', async ({ school }) => {
  const { page, uid } = await school.atHome({ extra: { taskInfo: { 1: 4, 2: [0, 0], 3: 3, 5: [0, 0] } } });
  await tap(page, '任务');
  await chooseTab(page, '系统任务');
  await goAndFinish(page, '英雄留名');
  await choice(page, '免费头像3').click();
  await tap(page, '确认');
  await claim(page, '英雄留名', 10);
  await expect(goal(page, '英雄留名')).toBeHidden();
  await expectCoins(school, page, uid, 10);
});

test('a gift completes a hat, and the cat wears it on another device too', async ({ school }) => {
  const { page, uid } = await school.atHome({ extra: { petInfo: { 100: 4 } } });
  await tap(page, /^更多/);
  await tap(page, '礼物');
  // The second click must not ask for another gift. The hat stood at 4, and one gift of 2 makes it
  // 6.
  await button(page, '确认').dblclick();
  await sees(page, '6/6');
  await tap(page, '确认');
  await tap(page, '宠物');
  await choice(page, '蓝帽子').click();
  await tap(page, '装扮');
  await sees(page, '继续学习解锁道具!');
  await choice(page, '红帽子').click();
  await tap(page, '装扮');
  await expect.poll(() => school.learners.get(uid).extra.selectIds).toEqual([100, -1, -1, -1]);
  // The worker's tests share one school, so only the requests of this child are counted.
  expect(school.school.received.filter((got) => got.uid === uid && got.kind === 'StudyInfoGiftReq')).toHaveLength(1);

  // A new device knows nothing of the hat, so it can only come from the server.
  const other = await school.visit('?play=tablet', school.accounts.issueTicket(uid));
  await tap(other, /^更多/);
  await tap(other, '宠物');
  await expect(other.getByRole('img', { name: '红帽子' })).toBeAttached();
});

test('a gift whose line is lost while its box opens counts once', async ({ school }) => {
  const { page, uid } = await school.atHome();
  await tap(page, /^更多/);
  await tap(page, '礼物');
  await tap(page, '确认');
  await sees(page, 'x2');
  // Dropped once the x2 is seen, so the gift is already given while its box is still open. Counted
  // twice it would show 4/6.
  school.school.sessionOf(uid)!.drop();
  await sees(page, '2/6');
});

test('coins buy a skin and, once, a gift that the office sends', async ({ school }) => {
  const { uid } = school.accounts.create({ coin: 10300, phone: 'qtxyi:13800000016' });
  const page = await school.visit('?play=tablet', school.accounts.issueTicket(uid));
  await tap(page, '设置');
  await tap(page, '个性化棋盘');
  await expect(text(page, 'N').first()).toBeVisible();
  await tap(page, '竹叶青 解锁');
  await tap(page, '购买并切换');
  await expect(button(page, '竹叶青 使用中')).toBeVisible();
  // 10300 less 300 for the skin. The gloves below cost 5000, and a second order from the double
  // click would leave nothing.
  await expectCoins(school, page, uid, 10000);

  await tap(page, '返回');
  await chooseTab(page, '学习设置');
  await tap(page, '兑换礼品');
  await tap(page, '兑换暖心手套');
  await page.getByPlaceholder('请详细输入邮寄地址').fill('杭州市棋院路1号');
  await button(page, '确认').dblclick();
  await expect(text(page, '邮寄地址:')).toBeHidden();
  await expectCoins(school, page, uid, 5000);

  // The office lists an order as its number, a bar and the details. The first element, the whole
  // match, is skipped; the group gives the number.
  const [, order] = /(\d+) \|.*暖心手套.*杭州市棋院路1号/.exec(inOffice(school))!;
  inOffice(school, 'sent', order);
  await page.getByRole('link', { name: '兑换记录' }).click();
  await sees(page, '发货中');
});

test('an order whose answer is lost is placed once, and the office can take it back', async ({ school }) => {
  const { uid } = school.accounts.create({ coin: 15000, phone: 'qtxyi:13800000017' });
  const page = await school.visit('?play=tablet', school.accounts.issueTicket(uid));
  await goHome(page);
  await open(page, '/pages/setting/exchangeGift');
  await tap(page, '兑换暖心手套');
  await page.getByPlaceholder('请详细输入邮寄地址').fill('杭州市棋院路2号');
  const line = school.school.sessionOf(uid)!;
  // The server takes the order, but its answer cuts the line. Only this session's object is
  // changed, so the next one answers as usual.
  line.send = () => line.drop();
  await tap(page, '确认');
  await sees(page, '网络不可用');
  // The second try needs a new connection, so the test waits until the server knows one.
  await expect.poll(() => school.school.sessionOf(uid)).toBeDefined();
  await tap(page, '确认');
  await sees(page, '兑换成功!');
  await expectCoins(school, page, uid, 10000);

  const orders = [...inOffice(school).matchAll(/(\d+) \|.*杭州市棋院路2号/g)];
  expect(orders).toHaveLength(1);
  inOffice(school, 'cancel', orders[0][1]);
  await page.getByRole('link', { name: '兑换记录' }).click();
  await tap(page, '返回');
  await expectCoins(school, page, uid, 15000);
  expect(inOffice(school)).not.toContain('杭州市棋院路2号');
});

test('the sign-in opens by itself once a day, pays more in a run, and starts anew after a gap', async ({ school }) => {
  const { page, uid } = await school.atHome({ signsIn: true });
  // The day within the run is also its pay: day 1 gives 1 coin, day 2 gives 2.
  const signIn = async (day: number) => {
    await tap(page, '一键签到');
    await sees(page, `连续签到${day}天,获得奖励`);
    await tap(page, '继续');
    await expect(button(page, `今日 ${day}围棋币 已签到`)).toBeVisible();
    await tap(page, '关闭');
  };
  await signIn(1);
  // On the same day the box must not open again, or it would lie over the button tapped next.
  await restart(page);
  await tap(page, '任务');
  await claim(page, '每日签到', 1);

  await comeBack(school, page, 1);
  await signIn(2);
  // Two days on leaves one day without a sign-in, so the run begins again at 1.
  await comeBack(school, page, 2);
  await signIn(1);
  // 1 for the first sign-in and 1 for its task, then 2, then 1 after the gap.
  await expectCoins(school, page, uid, 5);
});
