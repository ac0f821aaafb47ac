import type { Page } from '@playwright/test';
import { opration_type } from '../src/protocol';
import { comeIn, conclude, heard, operate, playAll } from '../server/rooms/testing';
import { TestDevice } from '../server/testing';
import {
  answer,
  expectSameBoards,
  fromMenu,
  intoOlderRoom,
  move,
  olderPlace,
  type Point,
  resign,
  ROOM,
  shown,
  status,
  stonesOf,
  touchOlder,
} from './game';
import { button, open, text } from './page';
import { expect, test, type Visitors } from './school';

// The watcher's door leads to the first running game, so nobody else may have left one.
test.use({ apart: 'olderRoom' });

const OLDER = /\/pages\/practise\/goRoom\//;

async function moveAsBlack(page: Page, point: Point) {
  await expect(status(page)).toHaveText('黑方行棋');
  await touchOlder(page, 9, point);
  await expect(shown(page, `black ${point.join()}`)).toBeVisible();
}

async function drag(page: Page, from: Point, to: Point) {
  await page.mouse.move(...(await olderPlace(page, 13, from)));
  await page.mouse.down();
  await page.mouse.move(...(await olderPlace(page, 13, to)), { steps: 4 });
  await page.mouse.up();
}

/** The switches are deaf to a second tap for a moment. */
const switchOff = (page: Page, name: string) =>
  expect(async () => {
    await button(page, name).tap({ timeout: 2000 });
    await expect(button(page, name)).toBeHidden({ timeout: 1000 });
  }).toPass();

/** Two children without a screen, in a game that has begun. */
async function twoAtPlay({ accounts, games, url }: Visitors) {
  const child = () => TestDevice.loggedIn(url, accounts.issueTicket(accounts.create({}).uid));
  const [black, white] = [await child(), await child()];
  const game = games.start(black.uid, white.uid, 'postype=0|boardsize=9');
  for (const device of [black, white]) await comeIn(device, game.serverid);
  return { black, white, game };
}

test('a child plays 鸮博士 in the older room, and the next game opens in the current one', async ({ school }) => {
  const viewport = { width: 844, height: 390 };
  const { page, uid } = await school.atHome({ coin: 100, place: { index: 60 }, viewport });
  await intoOlderRoom(page, '挑战鸮博士');
  // A finger on the lowest row reaches the bar below, which shows while a stone waits there.
  for (const x of [4, 6]) {
    await touchOlder(page, 13, [x, 0]);
    await expect(shown(page, `preview ${x},0`)).toBeVisible();
  }
  await drag(page, [3, 3], [0, 1]);
  await expect(shown(page, 'preview 0,3')).toBeVisible();
  for (const arrow of ['左移', '右移', '上移']) await button(page, arrow).tap();
  await button(page, '确认落子').tap();
  await expect(shown(page, 'black 1,4')).toBeVisible();
  await expect(shown(page, 'shouCount')).toHaveText('第2手');

  await button(page, '形势').tap();
  await expect(shown(page, 'whiteCard')).toContainText(/\d\.5 目/);
  await switchOff(page, '关闭形势');

  await button(page, '试下').tap();
  for (const point of [
    [0, 0],
    [1, 0],
    [12, 12],
    [0, 1],
  ] as const)
    await touchOlder(page, 13, point);
  await expect(shown(page, 'whiteCard')).toContainText('提1子');
  await switchOff(page, '退出试下');
  await expect(shown(page, 'shouCount')).toHaveText('第2手');
  expect(school.games.playedBy(uid)!.stones).toBe(2);

  await touchOlder(page, 13, [0, 12]);
  await button(page, '认输').tap();
  await answer(page, '确认要认输吗');
  await expect(text(page, '对方中盘获胜')).toBeVisible();
  await expect(shown(page, /^preview/)).toBeHidden();
  await expect(page).toHaveURL(OLDER);

  await button(page, '再来一局').tap();
  await button(page, '立即挑战').tap();
  await expect(page).toHaveURL(ROOM);
  school.school.atOnce(() => school.games.finish(school.games.tableOf(uid)!, 'draw'));
});

test('the two rooms play each other: a dropped socket comes back, mirror move and undo are refused', async ({
  school,
}) => {
  const [black, white] = await Promise.all([school.atHome({ play: 'tablet' }), school.atHome()]);
  const game = school.games.start(black.uid, white.uid, 'postype=0|boardsize=9');
  school.games.sendIn(game, white.uid);
  await intoOlderRoom(black.page, '回到对局');

  await moveAsBlack(black.page, [4, 4]);
  for (let y = 0; y < 5; y++) {
    await move(white.page, 9, [0, y]);
    if (y === 2) {
      school.school.sessionOf(black.uid)!.drop();
      await expect(white.page.getByLabel('离线')).toBeVisible();
      await expect(white.page.getByLabel('离线')).toBeHidden();
    }
    await moveAsBlack(black.page, [8, 8 - y]);
  }
  await move(white.page, 9, [0, 5]);
  await expect(status(black.page)).toHaveText('黑方行棋');
  await touchOlder(black.page, 9, [8, 3]);
  await expect(shown(black.page, 'forbidden 8,3')).toBeVisible();
  await moveAsBlack(black.page, [6, 6]);
  await expectSameBoards(black.page, white.page);
  const clockOn = async (page: Page) => (await shown(page, 'blackCard').innerText()).match(/局时:\S+/)![0];
  await expect(async () => expect(await clockOn(black.page)).toBe(await clockOn(white.page))).toPass();

  await fromMenu(white.page, '申请悔棋');
  await expect(text(white.page, '申请悔棋成功,等待对方同意')).toBeVisible();
  school.school.clock.advance(26_000);
  await expect(text(white.page, '申请悔棋成功,等待对方同意')).toBeHidden();
  await resign(white.page);
  await expect(text(black.page, /\(白认输\)/)).toBeVisible();
  await expect(shown(black.page, 'shouCount')).toHaveText('第13手');
  await expect(black.page).toHaveURL(OLDER);
});

test('a watcher sees an undo, looks back and catches up; a room that is gone becomes its replay', async ({
  school,
}) => {
  const { black, white, game } = await twoAtPlay(school);
  await playAll(
    school,
    [black, white],
    [
      [2, 2],
      [6, 6],
      [2, 6],
      [6, 2],
    ],
  );
  const { page } = await school.atHome({ play: 'tablet', coin: 100 });
  const stones = () => expect.poll(() => stonesOf(page));
  await intoOlderRoom(page, '观看对局');
  await stones().toHaveLength(4);
  await expect(button(page, '认输')).toBeHidden();

  operate(black, opration_type.shengqianghuiqi);
  await heard(white);
  operate(white, opration_type.tongyihuiqi, 'ty');
  await stones().toEqual(['black 2,2', 'white 6,6']);

  await button(page, '上一手').tap();
  await stones().toEqual(['black 2,2']);
  await playAll(
    school,
    [black, white],
    [
      [4, 4],
      [3, 3],
    ],
  );
  await stones().toEqual(['black 2,2']);
  await button(page, '下一手').tap();
  await stones().toEqual(['black 2,2', 'black 4,4', 'white 3,3', 'white 6,6']);
  await button(page, '返回').tap();
  await expect(page).toHaveURL(/olderRoom$/);

  conclude(school, white.uid);
  await open(page, '/pages/practise/goRoom/watchRoom', {
    type: 'watchRoom',
    serverId: game.serverid,
    userId: black.uid,
  });
  await expect(text(page, /\(白认输\)/)).toBeVisible();
  await expect(shown(page, 'shouCount')).toHaveText('第44手');
  await expect(page).toHaveURL(OLDER);

  await button(page, '复盘').tap();
  await answer(page, /将扣除20个围棋币/, '复盘');
  await page.getByLabel('胜率走势').tap();
  await button(page, '鸮博士推荐(5币)').tap();
  await expect(text(page, /^胜率:实战\(S\).+%,鸮博士推荐\(M\)\[\w+\].+%$/)).toBeVisible();
});
