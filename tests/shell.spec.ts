/*
 * Tests the app's frame rather than its lessons, mainly on a gallery page: where taps land, how
 * keyboards, several fingers and double taps are met, and how notices, boxes and screens lie on
 * one another. Positions are measured with bounding boxes, and a depth element tells which screen
 * is on top. Keyboards and pinches are imitated through the viewport, raw touches or the browser's
 * debugging protocol. Where timing decides, some tests take over the page's clock or timers. The
 * last tests look at which addresses open at all.
 */
import type { Locator, Page } from '@playwright/test';
import { SECOND_TAP_MS } from '../src/component/overlay/uncovering';
import { atGallery, GALLERY } from './gallery';
import { button, fingers, open, text } from './page';
import { expect, test } from './school';

/**
 * Screens that lie beneath stay in the document, so the visible one has to be picked.
 */
const answers = (page: Page) => page.getByTestId('answers').locator('visible=true');

for (const [width, height] of [
  [1280, 720],
  [1024, 768],
  [1000, 800],
]) {
  test(`a tap lands where it was made at ${width}×${height}`, async ({ school }) => {
    const page = await atGallery(school, { width, height });
    const pad = (await page.getByTestId('pad').boundingBox())!;
    // A point off the centre in both directions, as in the middle a mirrored or wrongly scaled
    // mark could still seem right.
    const tap = { x: pad.x + pad.width * 0.7, y: pad.y + pad.height * 0.6 };
    await page.mouse.click(tap.x, tap.y);
    // The mark may move only after the tap, so it is measured anew until its centre lies within a
    // pixel.
    await expect(async () => {
      const mark = (await page.getByTestId('mark').boundingBox())!;
      expect(Math.abs(mark.x + mark.width / 2 - tap.x)).toBeLessThan(1);
      expect(Math.abs(mark.y + mark.height / 2 - tap.y)).toBeLessThan(1);
    }).toPass();

    const box = (await page.getByText('时间', { exact: true }).boundingBox())!;
    await page.getByText('时间', { exact: true }).click();
    const first = (await page.getByText('0点').boundingBox())!;
    // The list that the field opens must be centred on it, within 3 pixels, and begin beneath it.
    expect(Math.abs(first.x + first.width / 2 - box.x - box.width / 2)).toBeLessThan(3);
    expect(first.y).toBeGreaterThan(box.y + box.height);
  });
}

test('a finger may miss a small button, and never hits its neighbour instead', async ({ school }) => {
  const page = await atGallery(school, { width: 844, height: 390 });
  const upper = (await button(page, '提示').boundingBox())!;
  const lower = (await button(page, '可放弃').boundingBox())!;
  const [toast, loader] = [page.getByText('已保存'), page.getByText('等待对手')];
  const tap = (y: number) => page.touchscreen.tap(upper.x + 30, y);

  // Each reaches over the gap onto the other's face.
  for (const y of [upper.y - 5, upper.y + upper.height - 1, upper.y + upper.height + 1]) {
    // For a button at 100 with a height of 40 these are 95, 139 and 141: above it, on its last
    // pixels and just past its end. All three must count as 提示.
    await tap(y);
    await expect(toast).toBeVisible();
    // The notice has to go first, or the next round would take the old one for its own.
    await expect(toast).toBeHidden();
  }
  await tap(lower.y - 1);
  await expect(loader).toBeVisible();
});

const PHONE = { width: 844, height: 390 };

/** How browsers show what a keyboard leaves: some make the window lower, others only the part that is seen. */
const keyboards = {
  'the window': (page: Page, height: number) => page.setViewportSize({ ...PHONE, height }),
  'only what is seen of it': (page: Page, height: number) =>
    page.evaluate((value) => {
      // Without configurable the second call, which gives the height back, could not define it
      // again. A faked value raises no event, so the resize is sent by hand.
      Object.defineProperty(visualViewport, 'height', { configurable: true, value });
      visualViewport!.dispatchEvent(new Event('resize'));
    }, height),
};

// The helper inside this block is hoisted and uses the `leave` of its own round, so each test has
// its own kind of keyboard.
for (const [what, leave] of Object.entries(keyboards)) {
  test(`a keyboard that makes ${what} lower covers neither a field nor its button`, async ({ school }) => {
    const page = await atGallery(school, PHONE);
    await open(page, '/pages/dev/learner');
    await button(page, '绑定账号').click();
    await expectInSight(page, page.getByPlaceholder('请输入手机号码'), button(page, '绑定'));
    await open(page, GALLERY);
    await button(page, '编辑').click();
    await expectInSight(page, page.getByPlaceholder('请输入'), button(page, '确认'));
  });

  /** Both as large as ever, and in their old place when the keyboard has gone. */
  async function expectInSight(page: Page, field: Locator, confirm: Locator) {
    // x, y, width and height in this order, so [3] below is the height.
    const place = async () => Object.values((await field.boundingBox())!).map(Math.round);
    await field.tap();
    const before = await place();
    await leave(page, 170);
    await expect(async () => {
      for (const part of [field, confirm]) {
        const { y, height } = (await part.boundingBox())!;
        expect(y).toBeGreaterThan(0);
        expect(y + height).toBeLessThan(171);
      }
    }).toPass();
    // To a field a browser scrolls also what nobody can scroll.
    await field.evaluate((input) => input.scrollIntoView({ block: 'start' }));
    // While the keyboard is up the field may lie elsewhere, but must not shrink. Only the last
    // comparison includes its place.
    expect((await place())[3]).toBe(before[3]);
    await leave(page, PHONE.height);
    await expect.poll(place).toEqual(before);
  }
}

test('the app keeps its size when a field is left at once and the keyboard takes its time', async ({ school }) => {
  const page = await atGallery(school, PHONE);
  await page.clock.install();
  const depth = page.getByTestId('depth');
  // The height of this element stands for the size of the whole app.
  const { height } = (await depth.boundingBox())!;
  await button(page, '编辑').click();
  await expect(page.getByPlaceholder('请输入')).toBeFocused();
  await keyboards['the window'](page, 170);
  await expect(button(page, '确认')).toBeInViewport();
  // Both calls run in one evaluate, so the field is without focus for no longer than a moment.
  await page.getByPlaceholder('请输入').evaluate((field) => {
    field.blur();
    field.focus();
  });
  await page.clock.fastForward(900);
  await page.keyboard.press('Escape');
  await page.clock.fastForward(150);
  // The window is still 170 high, as if the keyboard had not gone yet, and the app must not shrink
  // to fit it.
  expect((await depth.boundingBox())!.height).toBe(height);
});

test('whoever enlarges the page on a touchpad can look at its lower half', async ({ school }) => {
  const page = await atGallery(school);
  // Playwright has no pinch of its own, so it goes through the debugging protocol. The source
  // 'mouse' makes it one from a touchpad.
  const tools = await page.context().newCDPSession(page);
  // Measured against the layout viewport, which zooming leaves alone, so a change means that the
  // app itself has shifted.
  const place = () => text(page, '低处').evaluate((words) => words.getBoundingClientRect().y);
  const before = await place();
  await tools.send('Input.synthesizePinchGesture', { x: 1000, y: 650, scaleFactor: 2, gestureSourceType: 'mouse' });
  // Enlarging by 2 around a height of 650 moves the seen part down by about 650 - 650 / 2 = 325.
  await expect.poll(() => page.evaluate(() => visualViewport!.offsetTop)).toBeGreaterThan(100);
  expect(Math.abs((await place()) - before)).toBeLessThan(20);
});

test('while a thumb holds the tablet, keys work, and two fingers enlarge nothing', async ({ school }) => {
  const page = await atGallery(school);
  const hand = await fingers(page);
  const { x, y } = (await button(page, '提示').boundingBox())!;
  const toast = page.getByText('已保存');
  // Finger 0 is the thumb, and stays down until the end of the test.
  await hand.put(0, 1200, 600);
  await hand.put(1, x + 20, y + 20);
  // Sliding 40 pixels before lifting makes it no press. The pause afterwards gives a late notice
  // time to show itself.
  await hand.slide(1, x + 60, y + 20);
  await hand.lift(1);
  await page.waitForTimeout(300);
  await expect(toast).toBeHidden();
  await hand.put(1, x + 20, y + 20);
  // Small children press long.
  await page.waitForTimeout(600);
  await hand.lift(1);
  await expect(toast).toBeVisible();

  await hand.put(1, 1000, 600);
  // The finger goes from 1000 to 550 while the thumb stays at 1200. Their distance grows from 200
  // to 650, which would normally enlarge the page.
  for (let way = 0; way < 500; way += 50) await hand.slide(1, 1000 - way, 600);
  for (const finger of [0, 1]) await hand.lift(finger);
  expect(await page.evaluate(() => visualViewport!.scale)).toBe(1);
});

test('a hand that falls on a key presses it once', async ({ school }) => {
  const page = await atGallery(school);
  const hand = await fingers(page);
  const { x, y } = (await button(page, '设置').boundingBox())!;
  for (const finger of [0, 1, 2]) await hand.put(finger, x + 20 + 30 * finger, y + 20);
  for (const finger of [0, 1, 2]) await hand.lift(finger);
  // One click gives the same text, so the three fingers have counted as one.
  await expect(page.getByTestId('settings')).toHaveText('true 1');
});

test('the second half of a double tap does nothing, also where a keyboard has moved the page', async ({ school }) => {
  const page = await atGallery(school);
  await page.evaluate(() => {
    Object.defineProperty(visualViewport, 'offsetTop', { configurable: true, value: 80 });
    visualViewport!.dispatchEvent(new Event('scroll'));
  });
  const { x, y } = (await button(page, '另一页').boundingBox())!;
  const depth = page.getByTestId('depth').locator('visible=true');
  // What this screen's own coming has set would go by the real clock, and might end between the taps.
  await page.evaluate((ms) => new Promise((done) => setTimeout(done, ms)), SECOND_TAP_MS);
  // On a busy machine two taps from here may lie further apart than a child's.
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 5000);
  // Both taps hit the same spot, 200 ms apart by the page's clock. The second falls on the new
  // screen and must open nothing more.
  for (const _ of ['tap', 'and its second half']) {
    await page.touchscreen.tap(x + 20, y + 20);
    await page.clock.runFor(200);
    await expect(depth).toHaveText('2');
  }
  await page.clock.runFor(1000);
  await expect(depth).toHaveText('2');
});

test('a notice goes with the next touch, which still does its own', async ({ school }) => {
  const page = await atGallery(school);
  // Otherwise it would also end by itself.
  await page.evaluate(() => {
    const { setTimeout } = window;
    // Swallows just the timer of 1750 ms, which would end the notice; timers of other lengths run
    // as usual.
    const wait = (step: () => void, ms: number) => (ms === 1750 ? 0 : setTimeout(step, ms));
    Object.assign(window, { setTimeout: wait });
  });
  const toast = page.getByText('已保存');
  await button(page, '提示').tap();
  await expect(toast).toBeVisible();
  await button(page, '可放弃').tap();
  await expect(page.getByText('等待对手')).toBeVisible();
  await expect(toast).toBeHidden();
});

test('boxes answer once, also when nobody answers them', async ({ school }) => {
  const page = await atGallery(school);
  await button(page, '询问').click();
  await expect(page.getByText('取消(2)')).toBeVisible();
  await expect(page.getByText('要再下一盘吗？')).toBeHidden();
  await expect(answers(page)).toHaveText('false');

  await button(page, '询问').click();
  await button(page, '确定').dblclick();
  await button(page, '询问').click();
  await page.keyboard.press('Escape');
  await button(page, '等待回答').click();
  await page.goBack();
  // One answer for each box in turn: time run out, double click, Escape and back. The double click
  // adds one entry, not two.
  await expect(answers(page)).toHaveText('false true none key:');
  // Going back has closed the box and left the screen where it was.
  expect(new URL(page.url()).pathname).toBe(GALLERY);
});

test('a double tap closes one screen, and opens one', async ({ school }) => {
  const { page } = await school.atHome();
  for (const door of ['直播课堂', '回放']) await button(page, door).click();
  await expect(page).toHaveURL(/playBack/);
  await button(page, '返回').dblclick({ delay: 50 });
  // Had the second click closed the list as well, there would be nothing here to refresh.
  await button(page, '刷新').click();
  await expect(page).toHaveURL(/liveList/);

  await open(page, GALLERY);
  await button(page, '另一页').dblclick();
  // Both screens are in the document, and a second click that counted would have added a third.
  await expect(page.getByTestId('depth')).toHaveText(['1', '2']);
});

test('a screen that leaves takes no box with it, and back then closes the box', async ({ school }) => {
  const page = await atGallery(school);
  const depth = page.getByTestId('depth').locator('visible=true');
  await button(page, '另一页').click();
  await expect(depth).toHaveText('2');
  await button(page, '问着返回').click();
  await expect(depth).toHaveText('1');
  await expect(page.getByText('页面在下面离开')).toBeVisible();
  await page.waitForTimeout(300);
  // The box belongs to no screen any more, so back must take the box and leave the depth at 1.
  await page.goBack();
  await expect(page.getByText('页面在下面离开')).toBeHidden();
  await expect(depth).toHaveText('1');
});

test('the wait layer keeps back from everything beneath it', async ({ school }) => {
  const page = await atGallery(school);
  await button(page, '等待').click();
  await page.keyboard.press('Escape');
  await expect(page.getByText('申请悔棋')).toBeVisible();
});

test('Escape closes an editor while its field has the keys, and nothing more while it is held', async ({ school }) => {
  const page = await atGallery(school);
  await button(page, '编辑').click();
  await expect(page.getByPlaceholder('请输入')).toBeFocused();
  // Without a release in between, the second and third are repeats of a held key. They must not
  // close the gallery too, which the click below shows.
  for (let time = 0; time < 3; time++) await page.keyboard.down('Escape');
  await expect(page.getByPlaceholder('请输入')).toBeHidden();
  await button(page, '编辑').click();
});

test('a setting survives a reload, the count of refuse locks does not', async ({ school }) => {
  const page = await atGallery(school);
  await button(page, '设置').click();
  await expect(page.getByTestId('settings')).toHaveText('true 1');
  // The new value may reach the storage later than the screen, and a reload before that would lose
  // it.
  await expect
    .poll(() => page.evaluate(() => localStorage.getItem('persist:userPersistModelState')))
    .toContain('"isVibrate":"true"');
  await page.reload();
  await expect(page).toHaveURL(/\/pages\/home\/home$/);
  await open(page, GALLERY);
  await expect(page.getByTestId('settings')).toHaveText('true 0');
});

test('before the start every other address leads to it', async ({ school }) => {
  // Each visit is a device of its own with no login ticket, so none of them has been through the
  // start.
  for (const address of ['pages/home/home', 'pages/dev/gallery', 'nowhere']) {
    const page = await school.visit(address);
    await expect(page).toHaveURL(/\/pages\/loading$/);
  }
});

test("the developers' pages stay shut for whoever comes through a proxy", async ({ school }) => {
  const { page } = await school.atHome();
  // The header goes only with requests made from now on, hence the reload. Home still opens with
  // it, while the gallery sends the page back to the start.
  await page.setExtraHTTPHeaders({ 'x-forwarded-for': '203.0.113.7' });
  await page.reload();
  await expect(page).toHaveURL(/\/pages\/home\/home$/);
  await open(page, GALLERY);
  await expect(page).toHaveURL(/\/pages\/loading$/);
});
