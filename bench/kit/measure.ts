import type { Page } from '@playwright/test';

/** A browser slowed down so many times stands in for a slow tablet. */
export const SLOWED = 4;
/** A frame that comes later than this has missed its turn. */
const LATE_MS = 25;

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

/** A page on which nothing moves draws no frames, and its pauses would count as late ones: so a speck keeps turning. */
function keepDrawing() {
  const speck = document.body.appendChild(document.createElement('div'));
  speck.style.cssText = 'position: fixed; top: 0; width: 2px; height: 2px; background: gray';
  speck.animate({ rotate: ['0deg', '360deg'] }, { duration: 1000, iterations: Infinity });
}

/**
 * Shares of the frames while `steps` ran, in percent. `late` came long after the one before; that also counts a frame
 * drawn at the end of its turn after one drawn at the start of its own. `dropped` are those that the browser itself
 * reports as missed, whole or in part.
 */
export async function framesOf(page: Page, steps: () => Promise<void>) {
  const browser = page.context().browser()!;
  await page.evaluate(keepDrawing);
  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline.frame'] });
  await steps();
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString());
  const timesOf = (event: string) =>
    (traceEvents as { name: string; ts: number }[])
      .filter(({ name }) => name === event)
      .map(({ ts }) => ts / 1000)
      .sort((a, b) => a - b);
  const drawn = timesOf('DrawFrame');
  const late = drawn.filter((time, index) => index > 0 && time - drawn[index - 1] > LATE_MS);
  return {
    late: (100 * late.length) / drawn.length,
    dropped: (100 * timesOf('DroppedFrame').length) / timesOf('BeginFrame').length,
  };
}

export const lateFrames = async (page: Page, steps: () => Promise<void>) => (await framesOf(page, steps)).late;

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

/** Late frames, in percent, while the list under the window's column `x` is swiped down and up again. */
export const lateWhileScrolling = (page: Page, x: number, swipes = 6): Promise<number> =>
  lateFrames(page, async () => {
    await swipe(page, [x, 600], [x, 250], swipes);
    await swipe(page, [x, 250], [x, 600], swipes);
  });
