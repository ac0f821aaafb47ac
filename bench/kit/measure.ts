import type { Page } from '@playwright/test';

/** A browser slowed down so many times stands in for a slow tablet. */
export const SLOWED = 4;

const sessionOf = (page: Page) => page.context().newCDPSession(page);

export async function slowDown(page: Page, rate = SLOWED): Promise<void> {
  await (await sessionOf(page)).send('Emulation.setCPUThrottlingRate', { rate });
}

/** Milliseconds that the page's own thread has worked while `steps` ran; other programs on the machine don't count. */
export async function workOf(page: Page, steps: () => Promise<void>): Promise<number> {
  const session = await sessionOf(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const sum = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
  };
  const before = await sum();
  await steps();
  return (await sum()) - before;
}

/** A page on which nothing moves asks for no frames, and there would be nothing to count: so a speck keeps turning. */
function keepDrawing() {
  const speck = document.body.appendChild(document.createElement('div'));
  speck.style.cssText = 'position: fixed; top: 0; width: 2px; height: 2px; background: gray';
  speck.animate({ rotate: ['0deg', '360deg'] }, { duration: 1000, iterations: Infinity });
  return speck;
}

/**
 * The share of the display's frames, in percent, that the browser itself reports as missed while `steps` ran: those
 * that it didn't draw, and those that it drew without the change that the page's script was still working on.
 */
export async function droppedFrames(page: Page, steps: () => Promise<void>): Promise<number> {
  const browser = page.context().browser()!;
  const speck = await page.evaluateHandle(keepDrawing);
  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline.frame'] });
  await steps();
  const { traceEvents }: { traceEvents: { name: string }[] } = JSON.parse((await browser.stopTracing()).toString());
  await speck.evaluate((element) => element.remove());
  const count = (event: string) => traceEvents.filter(({ name }) => name === event).length;
  return (100 * count('DroppedFrame')) / count('BeginFrame');
}

type Spot = [x: number, y: number];

/** What a finger covers in a frame. */
const STRIDE = 80;

/** Quick swipes between two spots of the window, each with the time to glide. */
export async function swipe(page: Page, [x, y]: Spot, [toX, toY]: Spot, times = 1): Promise<void> {
  const session = await sessionOf(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', share?: number) => {
    const touchPoints = share === undefined ? [] : [{ x: x + (toX - x) * share, y: y + (toY - y) * share }];
    return session.send('Input.dispatchTouchEvent', { type, touchPoints });
  };
  const frames = Math.ceil(Math.hypot(toX - x, toY - y) / STRIDE);
  for (let done = 0; done < times; done++) {
    await touch('touchStart', 0);
    for (let frame = 1; frame <= frames; frame++) {
      void touch('touchMove', frame / frames);
      await page.waitForTimeout(16);
    }
    await touch('touchEnd');
    await page.waitForTimeout(500);
  }
}

/** Dropped frames, in percent, while the list under the window's column `x` is swiped down and up again. */
export const droppedWhileScrolling = (page: Page, x: number, swipes = 6): Promise<number> =>
  droppedFrames(page, async () => {
    await swipe(page, [x, 600], [x, 250], swipes);
    await swipe(page, [x, 250], [x, 600], swipes);
  });
