import type { Page } from '@playwright/test';
import { button, text } from '../tests/page';
import {
  atHome,
  FRAME_MS,
  framesOf,
  framesText,
  framesWhileScrolling,
  slowDown,
  SLOWED,
  type Stand,
  withSchool,
} from './kit';

const USERS = 300;
const GAMES = 100;
const ROUNDS = 10;
/** The window's column in which the lists' left rows lie. */
const LEFT = 300;

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

/** Children who are online, the strongest first; most of them sit in games. */
async function crowd({ school: { deviceOf, games } }: Stand) {
  const devices = [];
  for (let place = 1; place < USERS; place++) {
    devices.push(await deviceOf({ exp: 20 * (USERS - place), photo: `local://${place % 18}` }));
  }
  for (let game = 0; game < GAMES; game++) {
    const cfg = `boardsize=${[9, 13, 19][game % 3]}|freetime=3600`;
    games.sendIn(games.start(devices[2 * game].uid, devices[2 * game + 1].uid, cfg));
  }
  return devices;
}

async function smoothness(page: Page): Promise<string> {
  const atRest = await framesOf(page, () => page.waitForTimeout(ROUNDS * 700));
  const games = await framesWhileScrolling(page, LEFT);
  // A real tap would only stop the list, should it still glide.
  await tab(page, '棋手列表').dispatchEvent('click');
  await text(page, '观战').first().waitFor();
  const users = await framesWhileScrolling(page, LEFT);
  const sliding = await framesOf(page, async () => {
    for (let slide = 0; slide < ROUNDS; slide++) {
      await tab(page, slide % 2 ? '棋手列表' : '对弈大厅').dispatchEvent('click');
      await page.waitForTimeout(700);
    }
  });
  return `frames: ${GAMES} games ${framesText(games)}, ${USERS} users ${framesText(users)}, sliding ${framesText(sliding)}, at rest ${framesText(atRest)}`;
}

/** Counts the rows in which the page changes. */
function watchRows() {
  const changed = new Set<Element>();
  new MutationObserver((changes) => {
    for (const { target } of changes) {
      const row = (target instanceof Element ? target : target.parentElement)?.closest('[role=listitem]');
      if (row) document.body.dataset.rows = String(changed.add(row).size);
    }
  }).observe(document.body, { subtree: true, childList: true, characterData: true, attributeFilter: ['style', 'src'] });
}

async function reloading({ school: { accounts } }: Stand, page: Page, uids: number[]): Promise<string> {
  const rowsAfter = async (changed: number[]) => {
    for (const uid of changed) accounts.update(uid, { win: accounts.get(uid)!.win + 1 });
    await button(page, '刷新').dispatchEvent('click');
    await text(page, '刷新成功').waitFor();
    await text(page, '刷新成功').waitFor({ state: 'hidden' });
    return page.locator('body').getAttribute('data-rows');
  };
  await page.evaluate(watchRows);
  const [one, all] = [await rowsAfter(uids.slice(0, 1)), await rowsAfter(uids)];
  return `rows redrawn by a reload that changes one user: ${one}, by one that changes all: ${all}`;
}

/** Milliseconds from a tap until the dialog is in the page. */
function timeOpening(door: HTMLElement) {
  return new Promise<number>((resolve) => {
    const tapped = performance.now();
    new MutationObserver((_, observer) => {
      if (!document.querySelector('[role=radiogroup]')) return;
      observer.disconnect();
      resolve(performance.now() - tapped);
    }).observe(document.body, { subtree: true, childList: true });
    door.click();
  });
}

async function opening(page: Page): Promise<string> {
  let best = Infinity;
  for (let round = 0; round < ROUNDS; round++) {
    best = Math.min(best, await button(page, '鸮博士').evaluate(timeOpening));
    await button(page, '关闭').tap();
  }
  return `the challenge dialog opens in ${(best / FRAME_MS).toFixed(1)} frames`;
}

/** A full lobby in a slowed browser. */
export const run = () =>
  withSchool(async (stand) => {
    const devices = await crowd(stand);
    const page = await atHome(stand);
    await button(page, '我要下棋').dispatchEvent('click');
    await text(page, '布局').first().waitFor();
    await slowDown(page);
    const lines = [await opening(page), await smoothness(page)];
    const uids = devices.map(({ uid }) => uid);
    return [...lines, await reloading(stand, page, uids)].map((line) => `slowed ${SLOWED} times, ${line}`);
  });
