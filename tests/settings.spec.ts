/*
 * Exercises the settings as a child or a parent uses them: profile changes and their prices,
 * switches, music, feedback, deleting an account, and teen mode. Taps drive the app, while the
 * school in the same process lets a test read the account, plan a failure or act as the office
 * behind the app's back. What must last is looked at again after a restart. Two of the deletion
 * tests share a helper, which is told how to treat the delete request.
 */
import type { Page, Route } from '@playwright/test';
import sharp from 'sharp';
import { deleteAccount as deleteInOffice } from '../server/office/deleteAccount';
import { startOfDay } from '../src/school';
import { button, text } from './page';
import { choice, chooseTab, comeBack, inOffice, restart, sees, switchOf, tap } from './rewards';
import { expect, test, type Visitors } from './school';

test.use({ apart: 'settings' });

/**
 * The label must match exactly, so a title that names a price checks the price as well.
 */
async function edit(page: Page, title: string, entry: string) {
  await page.getByLabel(title, { exact: true }).fill(entry);
  await tap(page, '确认');
}

const avatar = (page: Page) => page.getByRole('img', { name: '头像', exact: true }).last();

test('name, level and avatar are changed, free and then paid; an accepted photo appears by itself', async ({
  school,
}) => {
  // Spent to the last coin: 100 for the second name, 300 for the level and 310 for the avatar make
  // 710.
  const { page, uid } = await school.atHome({ coin: 710, extra: { limits: [10, 0, 1, 0] } });
  await tap(page, '设置');
  await tap(page, '修改名字');
  await edit(page, '修改名字(首次免费)', '小明');
  await sees(page, '修改成功');
  await tap(page, '修改名字');
  await edit(page, '修改名字(花费100围棋币)', '大明');
  await sees(page, '大明');
  await tap(page, '修改等级');
  await edit(page, '修改等级(花费300围棋币)', '1 5 k');
  await sees(page, '15级');

  await tap(page, '点击更换');
  await tap(page, '系统头像');
  await chooseTab(page, '围棋币购买');
  await choice(page, '围棋币头像1').click();
  await tap(page, '确认');
  await sees(page, '更换头像消费10+购买头像消费300=合计消费310围棋币');
  await tap(page, '确定');
  await expect(avatar(page)).toHaveCSS('background-image', `url("${school.url}apk/img/coin/1.jpg")`);
  expect(school.accounts.get(uid)).toMatchObject({ nickname: '大明', exp: 2000, coin: 0 });

  await tap(page, '点击更换');
  await tap(page, '从手机相册选择');
  // The chooser opens on the tap that follows, so it has to be awaited beforehand.
  const chooser = page.waitForEvent('filechooser');
  await tap(page, '同意');
  // Large, not square and a PNG: the app has to make a JPEG of 1024 by 1024 from it before
  // sending.
  const buffer = await sharp({ create: { width: 3000, height: 2000, channels: 3, background: 'teal' } })
    .png()
    .toBuffer();
  await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer });
  await sees(page, '上传成功,审核时间24小时以内!');
  const { imgBase } = school.school.received.findLast(({ kind }) => kind === 'uploadPhoto')!.content as {
    imgBase: string;
  };
  expect(await sharp(Buffer.from(imgBase, 'base64')).metadata()).toMatchObject({
    format: 'jpeg',
    width: 1024,
    height: 1024,
  });
  // The office's list names the photo by a number, as in 12.jpg, and accepts it by that number.
  // Nothing reloads the page afterwards.
  inOffice(school, 'accept', /(\d+)\.jpg/.exec(inOffice(school))![1]);
  await expect(avatar(page)).toHaveCSS('background-image', /\/photos\/\w+\.jpg"\)$/);
});

test('switches outlast a restart; those of the server move only when it agrees', async ({ school }) => {
  const { page, uid } = await school.atHome();
  await tap(page, '设置');
  // The failure meets the first click only; the same switch is clicked again below and then turns.
  school.school.faults.plan('user/forbid/joincls', { code: 15, text: '服务器忙' });
  await switchOf(page, '拒绝加入班级').click();
  await sees(page, '切换失败, 服务器忙');
  await expect(switchOf(page, '拒绝加入班级')).not.toBeChecked();

  // How each switch stands after a single click, so those with false were on at the start.
  const turned = {
    落子确认: false,
    拒绝挑战: true,
    精简读秒: true,
    音乐: true,
    音效: false,
    震动: true,
    拒绝加入班级: true,
  };
  const expectTurned = async () => {
    for (const [name, checked] of Object.entries(turned)) await expect(switchOf(page, name)).toBeChecked({ checked });
    // This switch is named after its state: clicked as 女, it is then found as 男.
    await expect(switchOf(page, '男')).toBeVisible();
  };
  for (const name of ['女', ...Object.keys(turned)]) await switchOf(page, name).click();
  await expectTurned();
  // Bits 2 and 7, together 132. The comparison is exact, so a further bit set by another switch
  // would fail here.
  expect(school.accounts.get(uid)!.mask).toBe((1 << 2) | (1 << 7));
  await restart(page);
  await tap(page, '设置');
  await expectTurned();
});

test('music plays only while the app is seen, also after a start at the back', async ({ school }) => {
  const { page } = await school.atHome();
  await tap(page, '设置');
  await switchOf(page, '音乐').click();
  await page.addInitScript(() => {
    // An own property hides the prototype's getter, and being writable it can be changed below. As
    // an init script it is there before the app starts.
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', writable: true });
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      // A looping element is taken for the music; sounds that play once are left out.
      if (this.loop) Object.assign(window, { music: this });
      return play.call(this);
    };
  });
  // Before any music has been started this compares undefined with false, so that too counts as
  // not playing.
  const isPlaying = () => page.evaluate(() => (window as { music?: HTMLAudioElement }).music?.paused === false);
  await restart(page);
  await expect(button(page, '设置')).toBeVisible();
  expect(await isPlaying()).toBe(false);
  for (const state of ['visible', 'hidden', 'visible']) {
    await page.evaluate((visibilityState) => {
      // Object.assign returns the document. The state has to be set before the event, as listeners
      // read it then.
      Object.assign(document, { visibilityState }).dispatchEvent(new Event('visibilitychange'));
    }, state);
    await expect.poll(isPlaying).toBe(state === 'visible');
  }
});

test("a friend's code is entered, feedback reaches the office, and without its phone an account is anonymous", async ({
  school,
}) => {
  const { code } = school.learners.get(school.accounts.create().uid).extra;
  const { uid } = school.accounts.create({ phone: 'qtxyi:13800000017', mask: 1 << 5 });
  const page = await school.visit('?play=phone', school.accounts.issueTicket(uid));
  await tap(page, '设置');
  await chooseTab(page, '账号设置');
  await tap(page, '填写邀请码');
  await page.getByPlaceholder('邀请码').fill(` ${code.toLowerCase()} `);
  await tap(page, '确认');
  await sees(page, '10');

  await tap(page, '问题反馈');
  await page.getByPlaceholder('请详细的描述你的问题').fill('棋盘再大一点就更好了');
  await tap(page, '确认');
  await expect.poll(() => inOffice(school)).toContain('棋盘再大一点就更好了');
  await tap(page, '关闭');

  await tap(page, '解除手机绑定');
  await tap(page, '仍要解除');
  await sees(page, '匿名登录');
  await tap(page, '切换账号');
  await tap(page, '仍要切换');
  await sees(page, '手机登录');
});

/** In the offline edition, which alone has a button for it. */
async function deleteAccount(school: Visitors, answer: (route: Route) => Promise<void>) {
  // The flag is needed only while the app loads. Later tests use the same school, so it is taken
  // away again even if atHome fails.
  school.school.settings.appcfg.is_offline_hd = 1;
  const { page, uid } = await school.atHome().finally(() => delete school.school.settings.appcfg.is_offline_hd);
  await page.route('**/user/unreg', answer);
  await tap(page, '设置');
  await expect(button(page, '点击更换')).toBeHidden();
  await chooseTab(page, '账号设置');
  await tap(page, '注销用户');
  await tap(page, '仍要删除');
  return { page, uid };
}

test('a deleted account leaves the screen, though the answer was lost', async ({ school }) => {
  const { page, uid } = await deleteAccount(school, async (route) => {
    // The request does reach the server, which deletes the account; only the answer is kept from
    // the app.
    await route.fetch();
    await route.abort();
  });
  await sees(page, 'session过期');
  expect(school.accounts.get(uid)).toBeUndefined();
  await tap(page, '确定');
  await sees(page, '手机登录');
});

test('an open app learns that the office has deleted its account', async ({ school }) => {
  const { page, uid } = await school.atHome();
  // The school was opened with port 0, so the port really in use is read from its address.
  const settings = { ...school.school.settings, port: Number(new URL(school.url).port) };
  await deleteInOffice(school.school.db, settings, uid);
  await sees(page, 'session过期');
  await tap(page, '确定');
  await sees(page, '手机登录');
});

test('in the offline edition an account is deleted, and the app begins anew', async ({ school }) => {
  const { page, uid } = await deleteAccount(school, (route) => route.continue());
  await sees(page, '注销成功');
  expect(school.accounts.get(uid)).toBeUndefined();
  await tap(page, '确定');
  // The app has made a new account at once. It has the next number, as nobody else makes one in
  // between.
  await expect(button(page, `我的主页 小棋手${uid + 1}`)).toBeVisible();
});

test('teen mode: a parent turns it on, it keeps its word, and only the password ends it', async ({ school }) => {
  const { page, uid } = await school.atHome({ place: { index: 12, subIdx: 1, progress: 0 } });
  const enterPassword = async (pwd: string) => {
    await page.getByPlaceholder('4位密码').fill(pwd);
    await tap(page, '确认');
  };
  await comeBack(school, page, 1);
  await tap(page, /^我的主页/);
  await switchOf(page, '青少年模式').click();
  await tap(page, '开启青少年模式');
  const numerals = await text(page, /^(\S ){2}\S ?$/).textContent();
  // A numeral's place in this string is its digit: 叁 柒 零 is answered with taps on 3, 7 and 0.
  for (const numeral of numerals!.trim().split(' ')) await tap(page, String('零壹贰叁肆伍陆柒捌玖'.indexOf(numeral)));
  await enterPassword('2468');
  await expect(switchOf(page, '青少年模式')).toBeChecked();
  await tap(page, '返回');

  const teenDay = startOfDay(school.school.clock.seconds());
  // Enters 2400 seconds as used today, which spares the test 40 minutes of play.
  school.accounts.update(uid, { teenSeconds: 40 * 60, teenDay });
  await tap(page, '12.练习');
  await sees(page, /今天已经用满40分钟/);
  // On the next day at 23 o'clock the rule for the night must answer, not the one for the 40
  // minutes.
  await comeBack(school, page, 1, 23);
  await tap(page, '12.练习');
  await sees(page, /晚上10点至早上6点/);

  await tap(page, '设置');
  for (const [pwd, toast] of [
    ['1357', '密码错误'],
    ['2468', '关闭青少年模式成功'],
  ]) {
    await switchOf(page, '青少年模式').click();
    await tap(page, '关闭青少年模式');
    await enterPassword(pwd);
    await sees(page, toast);
  }
  await tap(page, '返回');
  // It is still 23 o'clock, so the exercise opens only because the mode has ended.
  await tap(page, '12.练习');
  await sees(page, '1/5');
});
