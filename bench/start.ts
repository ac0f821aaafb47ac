import type { Browser } from '@playwright/test';
import { serveEmptyApp } from './emptyApp/serve';
import { slowDown, SLOWED, type Stand, withSchool } from './kit';

const ROUNDS = 5;

/** The texts that are waited for, one after another, and pressed at once. */
const wayHome = ['后跳过', '课程目录'];
const emptyWay = ['ready'];

/** Runs in the page, where waiting costs next to nothing. Each text leaves a mark when it is on the screen. */
function pressOneAfterAnother(texts: string[]) {
  new MutationObserver((_, observer) => {
    const text = texts[0];
    const path = `//*[contains(@aria-label, "${text}") or contains(text(), "${text}")]`;
    const found = document.evaluate(path, document.body, null, XPathResult.FIRST_ORDERED_NODE_TYPE).singleNodeValue;
    if (!found) return;
    texts.shift();
    if (!texts.length) observer.disconnect();
    requestAnimationFrame(() =>
      setTimeout(() => {
        performance.mark(text);
        if (texts.length) setTimeout(() => (found as HTMLElement).click());
      }),
    );
  }).observe(document, { childList: true, subtree: true });
}

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** when, and how long the thread worked for it: other programs on the machine don't count */
  ts: number;
  tdur?: number;
  args: { data?: { url?: string } };
}

/** Opens the app as a new device; gives, in ms, its longest task until the first text, and all of its work until the last. */
async function open(browser: Browser, address: string, texts: string[], slowed: number) {
  const context = await browser.newContext({ viewport: { width: 1280, height: 720 } });
  const page = await context.newPage();
  await page.addInitScript(pressOneAfterAnother, texts);
  await slowDown(page, slowed);
  const categories = ['devtools.timeline', 'disabled-by-default-devtools.timeline', 'blink.user_timing'];
  await browser.startTracing(page, { categories });
  await page.goto(address, { waitUntil: 'commit' });
  const isThere = (last: string) => performance.getEntriesByName(last).length > 0;
  await page.waitForFunction(isThere, texts.at(-1)!, { polling: 300 });
  const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse((await browser.stopTracing()).toString());
  await context.close();

  const firstLine = traceEvents.find(
    ({ name, args }) => name === 'EvaluateScript' && args.data?.url?.includes('/_expo/'),
  )!;
  const workUntil = (text: string) => {
    const end = traceEvents.find(({ name }) => name === text)!.ts;
    return traceEvents
      .filter(({ name, pid, tid }) => name === 'RunTask' && pid === firstLine.pid && tid === firstLine.tid)
      .filter(({ ts, tdur = 0 }) => ts + tdur > firstLine.ts && ts < end)
      .map(({ tdur = 0 }) => tdur / 1000);
  };
  return {
    longest: Math.max(...workUntil(texts[0])),
    work: workUntil(texts.at(-1)!).reduce((sum, task) => sum + task, 0),
  };
}

/** From the bundle's first line to the start button and home, next to an app that does nothing. */
async function compareStarts({ school, browser }: Stand): Promise<string[]> {
  const empty = await serveEmptyApp();
  const compare = async (what: string, measure: 'longest' | 'work', slowed: number) => {
    const best = { school: Infinity, empty: Infinity };
    for (let round = 0; round < ROUNDS; round++) {
      best.school = Math.min(best.school, (await open(browser, school.url, wayHome, slowed))[measure]);
      best.empty = Math.min(best.empty, (await open(browser, empty.address, emptyWay, slowed))[measure]);
    }
    const ratio = (best.school / best.empty).toFixed(2);
    return `${what}: ${best.school.toFixed(0)} ms, an empty app ${best.empty.toFixed(0)} ms, ratio ${ratio}`;
  };
  try {
    return [
      await compare(`longest task until the start button, ${SLOWED} times slower`, 'longest', SLOWED),
      await compare('work until home, login and all', 'work', 1),
    ];
  } finally {
    empty.server.close();
  }
}

export const run = () => withSchool(compareStarts);
