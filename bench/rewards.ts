import type { Page } from '@playwright/test';
import { button } from '../tests/page';
import { atHome, type Frames, framesOf, framesText, framesWhileScrolling, slowDown, swipe, withSchool } from './kit';

const REST_MS = 1500;

/** Taps, and lets what has opened come to rest. */
async function go(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) {
    await button(page, name).last().click();
    await page.waitForTimeout(REST_MS);
  }
}

async function turnTabs(page: Page) {
  for (const name of ['学习设置', '账号设置', '系统设置', '账号设置', '学习设置', '系统设置']) {
    await page.getByRole('tab', { name }).dispatchEvent('click');
    await page.waitForTimeout(600);
  }
}

/** The cells of the avatar chooser in which anything changes when the choice goes from one picture to another. */
async function cellsRedrawn(page: Page): Promise<number> {
  const choose = (index: number) => page.getByRole('radio', { name: `免费头像${index}`, exact: true }).click();
  await choose(1);
  const changed = await page.evaluateHandle(() => {
    const cells = new Set<Element>();
    for (const cell of document.querySelectorAll('[role=radio]')) {
      new MutationObserver(() => cells.add(cell)).observe(cell, { subtree: true, childList: true, attributes: true });
    }
    return cells;
  });
  await choose(6);
  return changed.evaluate((cells) => cells.size);
}

/** The frames of what moves among the rewards and settings, in a browser slowed down four times, next to home at rest. */
export const run = (): Promise<string[]> =>
  withSchool(async (stand) => {
    const page = await atHome(stand);
    await slowDown(page);
    const frames: Record<string, Frames> = {};
    frames['home at rest'] = await framesOf(page, () => page.waitForTimeout(4000));

    await go(page, /^更多/, '礼物');
    frames["the gift's opening"] = await framesOf(page, async () => {
      await button(page, '确认').dispatchEvent('click');
      await page.waitForTimeout(4000);
    });
    await go(page, '关闭', '宠物');
    frames['the cat'] = await framesOf(page, () => page.waitForTimeout(9000));

    await go(page, '返回', '设置');
    frames['the tabs'] = await framesOf(page, () => turnTabs(page));
    await go(page, '个性化棋盘');
    frames['the skins'] = await framesOf(page, async () => {
      await swipe(page, [1100, 400], [300, 400], 4);
      await swipe(page, [300, 400], [1100, 400], 4);
    });

    await go(page, '返回', '点击更换', '系统头像');
    const cells = await cellsRedrawn(page);
    frames['the avatars'] = await framesWhileScrolling(page, 640);

    const shares = Object.entries(frames).map(([what, share]) => `${what} ${framesText(share)}`);
    return [`frames: ${shares.join(', ')}`, `choosing an avatar changes ${cells} cells`];
  });
