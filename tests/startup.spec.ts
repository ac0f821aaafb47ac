/*
 * Plays the start of the app and the ways into and out of an account in real browser pages,
 * against a test school that runs beside them. A test gets its page from the school, walks through
 * the start screen, and compares what the page shows with what the school holds: accounts,
 * sessions, printed codes, planned faults. Two things carry state between steps: the browser's own
 * storage, which survives reloads, and the school's accounts, which pages on different devices
 * share. So the order of visits matters, because opening an account in one place throws it out of
 * another.
 */
import type { Page, Route } from '@playwright/test';
import { user_mask } from '../src/protocol';
import { button, goHome, open } from './page';
import { expect, test, type TestSchool } from './school';

/**
 * Narrows to what is visible, because a hidden element with the same test id would make the
 * locator match twice, and Playwright refuses that.
 */
const fact = (page: Page, name: string) => page.getByTestId(name).locator('visible=true');
/**
 * Clicks without looking at the state of the box, so call it once for a form.
 */
const agree = (page: Page) => page.getByRole('checkbox', { name: '我已阅读并同意' }).click();

/** Goes home, then to the page that shows who is logged in and has the doors to the account. Gives the user id. */
async function enter(page: Page): Promise<string> {
  // The text must still be counting down when this is called. The pattern takes whichever digit is
  // showing, but once the start has gone home by itself there is nothing left to click.
  await page.getByText(/^\ds后跳过$/).click();
  await expect(page).toHaveURL(/\/pages\/home\/home$/);
  await open(page, '/pages/dev/learner');
  // The id reads 0 while nobody is logged in. The next line reads it without waiting for a
  // particular value, so this wait keeps it from returning that 0.
  await expect(fact(page, 'uid')).not.toHaveText('0');
  // The id stays text, as the page shows it; callers turn it into a number to look it up at the
  // school.
  return (await fact(page, 'uid').textContent())!;
}

/** Asks for a code and types the one that the school's console shows. */
async function enterPhone(page: Page, school: TestSchool, phone: string) {
  // The phone form must be open already. The last button is left to the caller, since the same
  // fields serve both 登录 and 绑定.
  await page.getByPlaceholder('请输入手机号码').fill(phone);
  await agree(page);
  // Counted before the click, so that a code printed earlier for the same number isn't taken for
  // the new one; one test below logs in twice with one phone.
  const before = school.printed.length;
  await button(page, '发送验证码').click();
  await expect.poll(() => school.printed.slice(before).join()).toContain(phone);
  // The code must be on the last line printed. From a line that ends in "is 1234" the pattern
  // takes 1234; any other ending throws here.
  await page.getByPlaceholder('请输入验证码').fill(/is (\d+)$/.exec(school.printed.at(-1)!)![1]);
}

test('a fresh browser is at home after one tap, and a reload brings the same child back', async ({ school }) => {
  const page = await school.visit();
  // It pulses, so it never stands still.
  await button(page, '开始').click({ force: true });
  await expect(page).toHaveURL(/\/pages\/home\/home$/);
  await page.reload();
  await expect(page.getByText(/^\ds后跳过$/)).toBeVisible();
  // Without a tap it goes there by itself.
  await expect(page).toHaveURL(/\/pages\/home\/home$/);
  // The page stands at home by now; loading it again brings back the countdown that enter needs.
  await page.reload();
  const uid = await enter(page);
  await page.goto(school.url);
  // The address alone names no account, so the same id can come only from what the browser has
  // kept. A fresh browser gets another id, as a later test shows.
  expect(await enter(page)).toBe(uid);
});

test('out of reach, the start says so, and goes on by itself', async ({ school }) => {
  const page = await school.visit();
  const aborted = (route: Route) => route.abort();
  // Blocks the matching requests, expects the message, then lets them through and expects the
  // start to recover without a tap. With hasButton false, 重试 has to be hidden.
  const startWithout = async (address: RegExp, fail: (route: Route) => unknown = aborted, hasButton = false) => {
    await page.route(address, fail);
    // Waits just for the answer to begin, because the load event may not come while a script
    // hangs.
    await page.goto(school.url, { waitUntil: 'commit' });
    await expect(page.getByText('网络连接失败,请检查网络')).toBeVisible();
    await expect(button(page, '重试')).toBeVisible({ visible: hasButton });
    await page.unroute(address);
    await expect(page.getByText(/^\ds后跳过$/)).toBeVisible();
  };
  // With the script itself blocked, the message has to come from the page around it, and there is
  // no button to try again.
  await startWithout(/_expo.+js$/);
  // On a weak line it neither comes nor fails, until it comes after all.
  await startWithout(/_expo.+js$/, () => {});
  // Here the script arrives and its requests to the school fail, so the app can offer 重试.
  await startWithout(/wqhttps/, aborted, true);
});

test('on a slow line the start waits for as long as its script still comes', async ({ school }) => {
  const page = await school.visit();
  // Its seconds pass four times as fast, so the script takes twice as long as its patience.
  await page.addInitScript('const wait = setTimeout; window.setTimeout = (step, ms) => wait(step, ms / 4)');
  // This speaks Chromium's own protocol, so the test can't run in another browser.
  const line = await page.context().newCDPSession(page);
  // The visit above has loaded the script already; out of the cache it would arrive at once,
  // however slow the line.
  await line.send('Network.clearBrowserCache');
  // Throughput is in bytes a second, and -1 sets no limit.
  const slow = { offline: false, latency: 0, uploadThroughput: -1, downloadThroughput: 90_000 };
  await line.send('Network.emulateNetworkConditions', slow);
  await page.goto(school.url, { waitUntil: 'commit' });
  // Both waits begin before either is awaited, so the race shows which came first. If the message
  // wins, the result is undefined and the comparison fails.
  const script = page.waitForFunction(() => '__r' in window).then(() => 'the script');
  const words = page.getByText('网络连接失败').waitFor();
  expect(await Promise.race([script, words])).toBe('the script');
});

test('a request that something on the way has swallowed is given up, and the next one brings the app', async ({
  school,
}) => {
  const page = await school.visit();
  // The page's seconds pass four times as fast.
  await page.addInitScript('const wait = setTimeout; window.setTimeout = (step, ms) => wait(step, ms / 4)');
  // The page that is open asks for the script, too.
  await page.goto('about:blank');
  // The handler neither answers nor aborts, so the request hangs. It serves one request, and the
  // next passes without an unroute.
  await page.route(/_expo.+js$/, () => {}, { times: 1 });
  await page.goto(school.url, { waitUntil: 'commit' });
  await expect(page.getByText('网络连接失败,请检查网络')).toBeVisible();
  await expect(page).toHaveURL(/\/pages\/home\/home$/);
});

test('a script that came by half or is gone is asked for again, one that is changed on the way runs, and only a browser that reads none is called too old', async ({
  school,
}) => {
  const page = await school.visit();
  // Without times the handler stays for good. Playwright asks the latest one first, so each start
  // overrides those before it.
  const start = async (answer: (route: Route) => unknown, times?: number) => {
    await page.route(/_expo.+js$/, answer, { times });
    await page.goto(school.url);
  };
  const contentType = 'text/javascript';
  // Fetches the real script and passes on a changed text, so that nothing but the change differs
  // from a normal start.
  const startWith = (change: (script: string) => string) =>
    start(async (route) => route.fulfill({ contentType, body: change(await (await route.fetch()).text()) }));
  // By chance, half of it can be read.
  await start((route) => route.fulfill({ contentType, body: '__r = Boolean' }), 2);
  // Two answers in a row were useless, so the countdown proves that a third request was made.
  await expect(page.getByText(/^\ds后跳过$/)).toBeVisible();
  // A browser that opens its pages again may have kept that of an older build.
  await start((route) => route.fulfill({ status: 404 }), 1);
  await expect(page.getByText(/^\ds后跳过$/)).toBeVisible();
  // A comment at the end alters the text but not what it does, so the script must be accepted.
  await startWith((script) => `${script}// saved by your network`);
  await expect(page.getByText(/^\ds后跳过$/)).toBeVisible();
  // Puts 14 characters in place of the first 14, so the length stays the same, but two names
  // without a comma between them are a syntax error. The browser fails to parse the script, as it
  // would with syntax newer than itself.
  await startWith((script) => script.replace(/^.{14}/, 'newer(than new'));
  await expect(page.getByText('这个浏览器太旧')).toBeVisible();
  // Takes away the handlers without a limit as well; the reload then shows that the verdict of a
  // too old browser doesn't stick.
  await page.unroute(/_expo.+js$/);
  await page.reload();
  await expect(page.getByText(/^\ds后跳过$/)).toBeVisible();
});

test('an icon is no box while its font is on the way', async ({ school }) => {
  const page = await school.visit();
  let letCome!: () => void;
  // Font requests wait on this promise until the test calls letCome, so the moment of arrival is
  // the test's to choose.
  const isOnTheWay = new Promise<void>((resolve) => (letCome = resolve));
  await page.route(/\.ttf$/, (route) => isOnTheWay.then(() => route.continue()));
  await page.goto(school.url);
  await goHome(page);
  await open(page, '/pages/setting/userPrivateProtocol');
  // The button must be there first: toBeHidden also passes for something that isn't on the page
  // yet.
  await expect(button(page, '返回')).toBeVisible();
  // Icon fonts keep their glyphs in this private range of Unicode, where text without the font
  // shows a box.
  const icon = button(page, '返回').getByText(/[\ue000-\uf8ff]/);
  await expect(icon).toBeHidden();
  letCome();
  await expect(icon).toBeVisible();
});

test('where nobody may stay anonymous, the login screen opens and leads back to the start; a phone leaves for it unasked', async ({
  school,
}) => {
  // The school hands this setting to every page that starts now, so it has to be set before the
  // visit.
  school.school.settings.appcfg.hide_niming_login = 1;
  const page = await school.visit();
  await expect(page.getByText('手机登录')).toBeVisible();
  await expect(page.getByText('匿名登陆')).toBeHidden();
  await expect(button(page, '关闭')).toBeHidden();
  await page.goBack();
  await button(page, '登录').click();

  await enterPhone(page, school, '13800000001');
  // The start screen has a button of this name too, so a hidden one must not be matched.
  await button(page, '登录').locator('visible=true').click();
  await expect(page.getByText('该手机用户不存在，是否注册？')).toBeVisible();
  await button(page, '确定').click();
  const uid = await enter(page);
  // The school stores a number with this prefix, which is why accounts created directly in other
  // tests carry it.
  expect(school.accounts.get(Number(uid))?.phone).toBe('qtxyi:13800000001');

  const phone = await school.visit('?play=ios,phone', school.accounts.issueTicket(Number(uid)));
  await goHome(phone);
  // 切换账号 leads straight to the login here; phones in the tests without this setting have to
  // confirm with 仍要切换 first.
  for (const name of ['设置', '切换账号']) await button(phone, name).click();
  await expect(phone.getByText('手机登录')).toBeVisible();
  // The setting belongs to the school and not to a page, so closing the pages wouldn't undo it.
  delete school.school.settings.appcfg.hide_niming_login;
});

test('a bound number opens the same account elsewhere, and the first device hears of it', async ({ school }) => {
  const page = await school.visit();
  const uid = await enter(page);
  await button(page, '完成本关').click();
  await expect(fact(page, 'stage')).toHaveText('3_1');
  // Changed at the school, behind the page's back. The stage and these coins are the marks by
  // which the second device proves that it has loaded this account.
  school.accounts.update(Number(uid), { coin: 321 });
  await button(page, '绑定账号').click();
  await enterPhone(page, school, '13800000002');
  await button(page, '绑定').click();
  await expect(page.getByText('绑定手机号成功!')).toBeVisible();
  await expect(fact(page, 'isBound')).toHaveText('true');

  const other = await school.visit();
  // The second browser begins with an account of its own; otherwise finding the first id there
  // later would prove nothing.
  expect(await enter(other)).not.toBe(uid);
  await button(other, '切换账号').click();
  await enterPhone(other, school, '13800000002');
  await button(other, '登录').click();
  await expect(fact(other, 'uid')).toHaveText(uid);
  await expect(fact(other, 'stage')).toHaveText('3_1');
  await expect(fact(other, 'coin')).toHaveText('321');
  await expect(page.getByText('帐号在其它设备登录')).toBeVisible();
  // Being thrown out also clears who is logged in, not just shows a message.
  await expect(fact(page, 'uid')).toHaveText('0');
});

test('two children share a browser, and neither finds a way into an account that was left', async ({ school }) => {
  test.slow();
  const [brother, sister] = ['13800000003', '13800000004'].map((phone) => {
    // The enum gives the position of a bit, so it is shifted into a mask: position 3 would give 8.
    const { uid } = school.accounts.create({ phone: `qtxyi:${phone}`, mask: 1 << user_mask.account_binded });
    return { uid, phone };
  });
  // Puts the sister at lesson 60, so that the course list tells her progress from her brother's.
  school.learners.move(sister.uid, { ...school.learners.get(sister.uid), index: 60 });
  const page = await school.visit('?play=phone', school.accounts.issueTicket(brother.uid));
  await page.waitForURL(/\/pages\/home\/home$/);
  const profile = ({ uid }: typeof brother) => button(page, `我的主页 小棋手${uid}`);
  await button(page, '设置').click();
  await button(page, '切换账号').click();
  // Cancelling must leave the brother where he was, so that the switch can be begun again below.
  await button(page, '取消').click();
  // A second tap within a moment doesn't count.
  await page.waitForTimeout(800);
  for (const name of ['切换账号', '仍要切换']) await button(page, name).click();
  await expect(page.getByText('手机登录')).toBeVisible();
  await expect(button(page, '关闭')).toBeHidden();
  // One nameless session is all that may remain: the brother's has ended, and the page is
  // connected without an account. It holds because no other page is open yet.
  await expect.poll(() => [...school.school.sessions].map(({ uid }) => uid)).toEqual([0]);
  await enterPhone(page, school, sister.phone);
  await button(page, '登录').click();
  await expect(profile(sister)).toBeVisible();
  await button(page, '课程目录').click();
  await expect(button(page, '播放60.梅花五')).toBeInViewport();

  const other = await school.visit('?play=phone', school.accounts.issueTicket(sister.uid));
  await other.waitForURL(/\/pages\/home\/home$/);
  await expect(page.getByText('帐号在其它设备登录')).toBeVisible();
  await button(page, '取消').click();
  await expect(page.getByText('手机登录')).toBeVisible();
  await expect(button(page, '关闭')).toBeHidden();
  await page.getByText('匿名登陆').click();
  await goHome(page);
  await expect(button(page, /^我的主页/)).toBeVisible();
  // Checked after some profile has appeared, since both would also count as hidden while the home
  // screen still loads.
  for (const child of [brother, sister]) await expect(profile(child)).toBeHidden();
  await expect(button(other, `我的主页 小棋手${sister.uid}`)).toBeVisible();
  // Had the first page gone back into the sister's account, this device would have been thrown
  // out.
  await expect(other.getByText('帐号在其它设备登录')).toBeHidden();
});

test('on a shared computer who plays without a name is there again after a sibling', async ({ school }) => {
  const { page, uid } = await school.atHome({ play: 'phone' });
  const sibling = school.accounts.create({ phone: 'qtxyi:13800000007', mask: 1 << user_mask.account_binded });
  for (const name of ['设置', '切换账号', '仍要切换']) await button(page, name).click();
  await enterPhone(page, school, '13800000007');
  await button(page, '登录').click();
  await expect(button(page, '解除手机绑定')).toBeVisible();
  // Opens the sibling's account elsewhere just to throw the shared page out; the new page itself
  // isn't needed.
  await school.visit('', school.accounts.issueTicket(sibling.uid));
  await button(page, '取消').click();
  await page.getByText('匿名登陆').click();
  await goHome(page);
  await expect(button(page, `我的主页 小棋手${uid}`)).toBeVisible();

  // The sibling's account loses its number, and then has no other key either.
  for (const name of ['设置', '切换账号', '仍要切换']) await button(page, name).click();
  await enterPhone(page, school, '13800000007');
  await button(page, '登录').click();
  for (const name of ['解除手机绑定', '仍要解除']) await button(page, name).click();
  // The number must be gone before the page leaves the account, as the next steps depend on its
  // having none.
  await expect(button(page, '解除手机绑定')).toBeHidden();
  for (const name of ['切换账号', '仍要切换']) await button(page, name).click();
  await page.getByText('匿名登陆').click();
  await goHome(page);
  await expect(button(page, `我的主页 小棋手${uid}`)).toBeVisible();
});

test('who is thrown out while the app still opens comes to the login, unless the start has gone on by itself', async ({
  school,
}) => {
  const { faults, sessions } = school.school;
  const throwOut = async (phone: string) => {
    const { uid } = school.accounts.create({ phone: `qtxyi:${phone}`, mask: 1 << user_mask.account_binded });
    // The app's request for its study data fails up to 1000 times, which holds it in the middle of
    // opening. Planned before the visit, or the app might get through.
    faults.plan('StudyInfoReq', { code: 1, times: 1000 });
    const page = await school.visit('', school.accounts.issueTicket(uid));
    // The first page must be online before the second arrives, or it would not be the one thrown
    // out.
    await expect.poll(() => school.school.online()).toContain(uid);
    await school.visit('', school.accounts.issueTicket(uid));
    await expect(page.getByText('帐号在其它设备登录')).toBeVisible();
    return { page, uid };
  };
  const { page } = await throwOut('13800000008');
  faults.clear();
  await button(page, '取消').click();
  await expect(page.getByText('手机登录')).toBeVisible();

  const { page: other, uid } = await throwOut('13800000009');
  faults.clear();
  // The page that was thrown out is still connected, but with uid 0. Dropping such sessions makes
  // it connect anew, and the start goes on with the account it had.
  for (const session of sessions) if (!session.uid) session.drop();
  await expect(other).toHaveURL(/\/pages\/home\/home$/);
  await button(other, '取消').click();
  // By now the page is logged in again, so 取消 just closes the old message instead of leading to
  // the login.
  await expect(button(other, `我的主页 小棋手${uid}`)).toBeVisible();
});

test('a bound account that was opened elsewhere is there again after a restart, but for nobody who plays anonymously', async ({
  school,
}) => {
  const { uid } = school.accounts.create({ phone: 'qtxyi:13800000006', mask: 1 << user_mask.account_binded });
  const profile = (page: Page) => button(page, `我的主页 小棋手${uid}`);
  const arrive = async (play: string) => {
    const page = await school.visit(play, school.accounts.issueTicket(uid));
    await expect(profile(page)).toBeVisible();
    return page;
  };
  // Waits for the message before leaving, because it comes some time after the other device has
  // opened the account.
  const leave = async (page: Page, how: () => Promise<void>) => {
    await expect(page.getByText('帐号在其它设备登录')).toBeVisible();
    await how();
    await expect(page.getByText('手机登录')).toBeVisible();
  };
  const tablet = await arrive('?play=ios');
  const phone = await arrive('?play=ios,phone');
  await leave(tablet, () => button(tablet, '取消').click());
  // Loading the page again logs in with the ticket it kept, and that in turn throws the phone out;
  // the two go on taking turns this way.
  await tablet.goto(school.url);
  await expect(profile(tablet)).toBeVisible();
  await leave(phone, () => phone.keyboard.press('Escape'));
  await phone.goto(school.url);
  await expect(profile(phone)).toBeVisible();

  await leave(tablet, () => button(tablet, '取消').click());
  await tablet.getByText('匿名登陆').click();
  await goHome(tablet);
  await expect(button(tablet, /^我的主页/)).toBeVisible();
  await expect(profile(tablet)).toBeHidden();
  // The phone stays in, which shows that the tablet didn't use the account's ticket once it played
  // anonymously.
  await expect(phone.getByText('帐号在其它设备登录')).toBeHidden();
});

test('a lost connection comes back by itself, unless the ticket has expired', async ({ school }) => {
  const page = await school.visit();
  const uid = await enter(page);
  // Looks the session up anew at each call, as a reconnect brings a new object; in between there
  // is none.
  const connection = () => [...school.school.sessions].find((session) => session.uid === Number(uid));
  const first = connection()!;
  first.drop();
  await expect.poll(() => connection() !== undefined && connection() !== first).toBe(true);

  // The ticket expires before the connection drops. The other way round, the page could be back
  // with a valid one first.
  school.accounts.expireTicket(JSON.parse((await page.evaluate(() => localStorage.getItem('sid')))!));
  connection()!.drop();
  await expect(page.getByText('session过期')).toBeVisible();
  await page.goto(school.url);
  await page.waitForURL(/\/pages\/home\/home$/);
  // A new account gets the next number, so after 1000 it would be 1001. This holds as long as no
  // other account is created in between.
  await expect(button(page, `我的主页 小棋手${Number(uid) + 1}`)).toBeVisible();
});

test('of the windows of one browser the latest plays, and once its account is left, none leads back', async ({
  school,
}) => {
  const { uid } = school.accounts.create({ phone: 'qtxyi:13800000005', mask: 1 << user_mask.account_binded });
  const page = await school.visit('', school.accounts.issueTicket(uid));
  expect(await enter(page)).toBe(`${uid}`);
  // Pages of one context share their storage, so all three windows use the same ticket.
  const [second, third] = [await page.context().newPage(), await page.context().newPage()];
  await second.goto(school.url);
  expect(await enter(second)).toBe(`${uid}`);
  await expect(page.getByText('帐号在其它设备登录')).toBeVisible();
  await button(page, '取消').click();
  await expect(page.getByText('手机登录')).toBeVisible();
  // The first window went to the login without logging out, so the shared ticket still opens the
  // account here.
  await third.goto(school.url);
  expect(await enter(third)).toBe(`${uid}`);

  await expect(second.getByText('帐号在其它设备登录')).toBeVisible();
  // Logging out here ends it for all the windows: 确定 in the second can no longer reconnect and
  // leads to the login.
  await button(third, '退出登录').click();
  await button(second, '确定').click();
  await expect(second.getByText('手机登录')).toBeVisible();
  await page.goto(school.url);
  await goHome(page);
  await expect(button(page, /^我的主页/)).toBeVisible();
  await expect(button(page, `我的主页 小棋手${uid}`)).toBeHidden();

  // Back in one window with a new ticket, which all of them share.
  await enterPhone(third, school, '13800000005');
  await button(third, '登录').click();
  await expect(button(third, `我的主页 小棋手${uid}`)).toBeVisible();
  // The shared storage holds the account's new ticket again, yet choosing to play anonymously must
  // not pick it up.
  await second.getByText('匿名登陆').click();
  await goHome(second);
  await expect(button(second, /^我的主页/)).toBeVisible();
  await expect(button(second, `我的主页 小棋手${uid}`)).toBeHidden();
});

test('Android asks for consent until it is given', async ({ school }) => {
  const page = await school.visit('?play=android,phone');
  await button(page, '不同意').click();
  await button(page, '关闭提示').click();
  await page.getByText('《隐私政策》').click();
  // The policy is a document inside a frame, which locators of the page don't look into.
  await expect(page.frameLocator('iframe').getByText('支持后台访问位置')).toBeVisible();
  await button(page, '返回').click();
  await page.reload();
  await button(page, '同意并继续').click();
  await enter(page);
  // This start has no consent button to press, so entering directly shows that the consent was
  // kept.
  await page.goto(school.url);
  await enter(page);
});

test('on Huawei phones a newer version in the store comes first', async ({ school }) => {
  const page = await school.visit('?play=huawei,update');
  // Listens before the click, as a line printed in the meantime would be missed.
  const shown = page.waitForEvent('console', (line) => line.text().includes('update dialog'));
  await button(page, '同意并继续').click();
  await shown;
  await expect(page.getByText(/后跳过/)).toBeHidden();
  // Without the update flag no dialog stands in the way, and consent was given above, so the
  // countdown comes at once.
  await page.goto(`${school.url}?play=huawei`);
  await enter(page);
});

test('an old iOS app hears of the new version first', async ({ school }) => {
  const page = await school.visit('?play=ios,version=1.0.4');
  await button(page, '暂不更新').click();
  await enter(page);
});

// Each pair is the label of the button and the flags of the device that offers it.
for (const [way, device] of [
  ['华为账号', 'huawei,phone'],
  ['苹果账号', 'ios'],
  ['微信', 'ios,phone'],
]) {
  test(`an account bound to ${way} opens again through it`, async ({ school }) => {
    const arrive = async () => {
      // Both visits name the same user, so the second device presents the identity that the first
      // one bound.
      const page = await school.visit(`?play=${device},user=3`);
      if (device.startsWith('huawei')) await button(page, '同意并继续').click();
      return { page, uid: await enter(page) };
    };
    const { page, uid } = await arrive();
    await button(page, '绑定账号').click();
    await button(page, way).click();
    // Without the box ticked, the button must bring this reminder and not begin to bind.
    await expect(page.getByText('请仔细阅读用户协议和隐私政策并勾选同意!')).toBeVisible();
    await button(page, '确定').click();
    await agree(page);
    await button(page, way).click();
    await expect(fact(page, 'isBound')).toHaveText('true');

    const { page: other, uid: anonymous } = await arrive();
    expect(anonymous).not.toBe(uid);
    await button(other, '切换账号').click();
    await agree(other);
    await button(other, way).click();
    await expect(fact(other, 'uid')).toHaveText(uid);
  });
}

test('the browser signs in with the code page of WeChat', async ({ school }) => {
  const page = await school.visit();
  const uid = await enter(page);
  await button(page, '切换账号').click();
  await agree(page);
  await button(page, '微信扫码').click();
  await page.frameLocator('iframe').getByText('围棋妹妹').click();
  // Waiting for the name first makes sure that the login is complete; the id alone would also
  // differ while it shows 0.
  await expect(fact(page, 'nickname')).toHaveText('围棋妹妹');
  await expect(fact(page, 'uid')).not.toHaveText(uid);
});
