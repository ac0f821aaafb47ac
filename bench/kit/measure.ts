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

export const FRAME_MS = 1000 / 60;

/** Shares of the display's frames, in percent, as the browser itself reports them. */
export interface Frames {
  /** not drawn at all */
  dropped: number;
  /** Those, and the ones drawn without what the script was still working on. Scrolling and declared animations go on in these. */
  late: number;
}

export const framesText = ({ dropped, late }: Frames) =>
  `${late.toFixed(1)} % late (${dropped.toFixed(1)} % not drawn)`;

/** How the frames came while `steps` ran. */
export async function framesOf(page: Page, steps: () => Promise<void>): Promise<Frames> {
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline.frame'] });
  const start = performance.now();
  await steps();
  const all = (performance.now() - start) / FRAME_MS;
  const trace: { traceEvents: { name: string; args: { hasPartialUpdate?: boolean } }[] } = JSON.parse(
    (await browser.stopTracing()).toString(),
  );
  const late = trace.traceEvents.filter(({ name }) => name === 'DroppedFrame');
  const dropped = late.filter(({ args }) => !args.hasPartialUpdate);
  return { dropped: (100 * dropped.length) / all, late: (100 * late.length) / all };
}

type Spot = [x: number, y: number];

/**
 * A finger that goes straight from one spot to another, so many pixels a second. The browser moves it in step with its
 * frames, as a display does: between them, it would leave the page less than a frame for its work. It scrolls nothing.
 */
export async function drag(page: Page, [x, y]: Spot, [toX, toY]: Spot, speed: number): Promise<void> {
  const way = { x, y, xDistance: toX - x, yDistance: toY - y, speed };
  await (await sessionOf(page)).send('Input.synthesizeScrollGesture', { ...way, gestureSourceType: 'touch' });
}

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

/** The frames while the list under the window's column `x` is swiped down and up again. */
export const framesWhileScrolling = (page: Page, x: number, swipes = 6): Promise<Frames> =>
  framesOf(page, async () => {
    await swipe(page, [x, 600], [x, 250], swipes);
    await swipe(page, [x, 250], [x, 600], swipes);
  });
