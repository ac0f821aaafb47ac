/** What the tests do with any page. */
import type { Page } from '@playwright/test';

/** A button that can be seen, by its words; the screens beneath the top one stay in the page. */
export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).locator('visible=true');

export const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).locator('visible=true');

/** The buttons that move by themselves, so that a child who can't read finds the way on. */
export const breathingButtons = (page: Page) =>
  page.evaluate(() =>
    document.getAnimations().flatMap(({ effect }) => {
      const { target } = effect as KeyframeEffect;
      const button = effect!.getTiming().iterations === Infinity && target!.querySelector('[role="button"]');
      return button && button.getClientRects().length ? button.getAttribute('aria-label') : [];
    }),
  );

/** Touches as wide as a finger: a browser may give that to something else nearby. */
export async function press(page: Page, x: number, y: number) {
  const screen = await page.context().newCDPSession(page);
  const touchPoints = [{ x, y, radiusX: 12, radiusY: 12 }];
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await screen.detach();
}

type Place = [x: number, y: number];

/** Fingers on the glass, each under a number of its own, which come and go while others stay. */
export async function fingers(page: Page) {
  const screen = await page.context().newCDPSession(page);
  const places: Place[] = [];
  const dispatch = (type: 'touchStart' | 'touchMove' | 'touchEnd', id: number, [x, y] = places[id]) => {
    places[id] = [x, y];
    return screen.send('Input.dispatchTouchEvent', { type, touchPoints: [{ id, x, y }] });
  };
  return {
    put: (id: number, ...place: Place) => dispatch('touchStart', id, place),
    slide: (id: number, ...place: Place) => dispatch('touchMove', id, place),
    lift: (id: number) => dispatch('touchEnd', id),
  };
}

/** Past the greeting, which would end by itself after seconds. To the browser nobody has touched the page yet. */
export async function goHome(page: Page) {
  await page.getByText(/^\ds后跳过$/).dispatchEvent('click');
  await page.waitForURL(/\/pages\/home\/home$/);
}

/** Somebody sets the device's date, or it has slept for so long: the page can't tell which. */
export const moveDate = (page: Page, ms: number) =>
  page.evaluate((by) => {
    const { now } = Date;
    Date.now = () => now() + by;
  }, ms);

/** Opens an address of the running app, as its own router does. */
export async function open(page: Page, address: string, params?: object) {
  const json = params ? `?json=${encodeURIComponent(JSON.stringify(params))}` : '';
  await page.evaluate((target) => {
    history.pushState(null, '', target);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address + json);
}
