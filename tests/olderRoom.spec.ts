import type { Page } from '@playwright/test';
import {
  answer,
  expectSameBoards,
  fromMenu,
  intoOlderRoom,
  move,
  type Point,
  resign,
  ROOM,
  shown,
  status,
  touchOlder,
} from './game';
import { button, text } from './page';
import { expect, test } from './school';

const OLDER = /\/pages\/practise\/goRoom\//;

async function moveAsBlack(page: Page, size: number, point: Point) {
  await expect(status(page)).toHaveText('黑方行棋');
  await touchOlder(page, size, point);
  if (size > 9) await button(page, '确认落子').tap();
  await expect(shown(page, `black ${point.join()}`)).toBeVisible();
}

test('a child plays 鸮博士 in the older room, and the next game opens in the current one', async ({ school }) => {
  const { page } = await school.atHome({ coin: 100 });
  await intoOlderRoom(page, '挑战鸮博士');
  await touchOlder(page, 13, [0, 3]);
  for (const arrow of ['左移', '右移', '上移']) await button(page, arrow).tap();
  await button(page, '确认落子').tap();
  await expect(shown(page, 'black 1,4')).toBeVisible();
  await expect(shown(page, 'shouCount')).toHaveText('第2手');

  await button(page, '形势').tap();
  await expect(shown(page, 'whiteCard')).toContainText(/\d\.5 目/);
  await button(page, '认输').tap();
  await answer(page, '确认要认输吗');
  // The end waits behind the estimate; its button is deaf to a second tap for a moment.
  await expect(async () => {
    await button(page, '关闭形势').tap({ timeout: 1000 });
    await expect(text(page, '对方中盘获胜')).toBeVisible({ timeout: 3000 });
  }).toPass();
  await expect(page).toHaveURL(OLDER);

  await button(page, '再来一局').tap();
  await button(page, '立即挑战').tap();
  await expect(page).toHaveURL(ROOM);
});

test('the two rooms play each other: the mirror move is refused, and a dropped socket comes back', async ({
  school,
}) => {
  const [black, white] = await Promise.all([school.atHome({ play: 'tablet' }), school.atHome()]);
  const game = school.games.start(black.uid, white.uid, 'postype=0|boardsize=9');
  school.games.sendIn(game, white.uid);
  await intoOlderRoom(black.page, '回到对局');

  await moveAsBlack(black.page, 9, [4, 4]);
  for (let y = 0; y < 5; y++) {
    await move(white.page, 9, [0, y]);
    if (y === 2) {
      school.school.sessionOf(black.uid)!.drop();
      await expect(white.page.getByLabel('离线')).toBeVisible();
      await expect(white.page.getByLabel('离线')).toBeHidden();
    }
    await moveAsBlack(black.page, 9, [8, 8 - y]);
  }
  await move(white.page, 9, [0, 5]);
  await expect(status(black.page)).toHaveText('黑方行棋');
  await touchOlder(black.page, 9, [8, 3]);
  await expect(shown(black.page, 'forbidden 8,3')).toBeVisible();
  await moveAsBlack(black.page, 9, [6, 6]);
  await expectSameBoards(black.page, white.page);
  await expect(black.page).toHaveURL(OLDER);

  await fromMenu(white.page, '申请悔棋');
  await expect(text(white.page, '申请悔棋成功,等待对方同意')).toBeVisible();
  school.school.clock.advance(26_000);
  await expect(text(white.page, '申请悔棋成功,等待对方同意')).toBeHidden();
  await resign(white.page);
  await button(black.page, '离开对局').tap();

  await intoOlderRoom(black.page, '最近的棋谱');
  await expect(text(black.page, /\(白认输\)/)).toBeVisible();
  await button(black.page, '上一手').tap();
  await expect(shown(black.page, 'shouCount')).toHaveText('第12手');
  await expect(black.page).toHaveURL(OLDER);
});
