import type { Page } from '@playwright/test';
import { serveEmptyApp } from './emptyApp/serve';
import { framesOf, framesText, newDevice, slowDown, swipe, withSchool } from './kit';

const ROUNDS = 5;
const FLICKS = 12;

/** Notes in the page itself how long after its opening, or after the latest tap, the awaited thing is on the screen. */
const watch = () => {
  let since = 0;
  addEventListener('click', ({ timeStamp }) => (since = timeStamp), true);
  new MutationObserver((_, observer) => {
    if (!document.querySelector('#empty, [aria-label="课程目录"]')) return;
    observer.disconnect();
    requestAnimationFrame(() => (document.documentElement.dataset.shown = String(performance.now() - since)));
  }).observe(document, { childList: true, subtree: true });
};

async function opening(page: Page, school: string, empty: string): Promise<string> {
  await page.addInitScript(watch);
  const shown = async () => Number(await page.locator('html[data-shown]').getAttribute('data-shown'));
  const best = { empty: Infinity, home: Infinity };
  for (let round = 0; round < ROUNDS; round++) {
    await page.goto(empty);
    best.empty = Math.min(best.empty, await shown());
    await page.goto(school);
    await page.getByText(/^\ds后跳过$/).dispatchEvent('click');
    best.home = Math.min(best.home, await shown());
  }
  const ratio = (best.home / best.empty).toFixed(2);
  return `home shows ${best.home.toFixed(0)} ms after the tap, an empty app after ${best.empty.toFixed(0)} ms, ratio ${ratio}`;
}

/** Quick swipes along the path in a browser slowed down four times, next to the same time at rest. */
async function scrolling(page: Page): Promise<string> {
  await slowDown(page);
  const atRest = await framesOf(page, () => page.waitForTimeout(FLICKS * 700));
  const swiped = await framesOf(page, () => swipe(page, [1200, 500], [240, 500], FLICKS));
  return `frames while the path is scrolled: ${framesText(swiped)}, at rest ${framesText(atRest)}`;
}

/** How soon home stands, next to an empty app, and how smoothly its path scrolls. */
export const run = (): Promise<string[]> =>
  withSchool(async (stand) => {
    const empty = await serveEmptyApp();
    try {
      const page = await newDevice(stand);
      await page.goto(`${stand.school.url}?play=phone`);
      return [await opening(page, stand.school.url, empty.address), await scrolling(page)];
    } finally {
      empty.server.close();
    }
  });
