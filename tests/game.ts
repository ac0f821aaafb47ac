/** Games as browser tests play them. Points count from the board's lower left corner. */
import { expect, type Page } from '@playwright/test';
import type { Game, Opening } from '../server/rooms/types';
import { boardBox } from './board';
import { button, open, press, text } from './page';
import type { Visitors } from './school';

export type Point = readonly [x: number, y: number];

/** Ten quiet moves on 9 lines: enough for a game to count. */
// prettier-ignore
export const OPENING: Point[] = [[2, 2], [6, 6], [2, 6], [6, 2], [3, 4], [5, 4], [3, 1], [5, 7], [3, 7], [5, 1]];

export const ROOM = /\/pages\/practise\/newGoRoom\//;

export const shown = (page: Page, testId: string | RegExp) => page.getByTestId(testId).locator('visible=true');

/** The plate between the players: whose turn it is, the estimate's verdict, or the result. */
export const status = (page: Page) => shown(page, 'status');

/** The stones on the board, as "black 3,4". */
export const stonesOf = (page: Page) =>
  shown(page, /^(black|white) \d/).evaluateAll((all) => all.map((stone) => stone.dataset.testid!).sort());

/** Touches a point of the game room's board of `size` lines. */
export async function touch(page: Page, size: number, [x, y]: Point) {
  const box = await boardBox(page);
  const line = box.width / (size + 2);
  await page.touchscreen.tap(box.x + (x + 1.5) * line, box.y + box.height - (y + 1.5) * line);
}

/** Waits for the child's turn and plays there; above 9 lines with the confirm pad. */
export async function move(page: Page, size: number, point: Point) {
  await expect(status(page)).toHaveText('我方行棋');
  await touch(page, size, point);
  if (size > 9) await button(page, '落子').tap();
  await expect(shown(page, new RegExp(`^(black|white) ${point.join()}$`))).toBeVisible();
}

/** The two take turns, the first one first. */
export async function takeTurns(pages: readonly Page[], size: number, points: readonly Point[]) {
  for (const [turn, point] of points.entries()) await move(pages[turn % 2], size, point);
}

export async function fromMenu(page: Page, item: string) {
  await button(page, '菜单').tap();
  await button(page, item).tap();
}

/** Answers the box that asks this. */
export async function answer(page: Page, question: string | RegExp, word: string | RegExp = '确定') {
  await expect(text(page, question)).toBeVisible();
  await button(page, word).last().tap();
}

export async function resign(page: Page) {
  await button(page, '认输').tap();
  await answer(page, '确认认输将输掉此次对局');
}

/** Two children on devices of their own, in a game that has begun: Black on a phone, White on a tablet. */
export async function sitDown(school: Visitors, cfg = 'boardsize=9', opening?: Opening) {
  const [black, white] = await Promise.all(['phone', 'tablet'].map((play) => school.atHome({ play, coin: 100 })));
  async function nextGame(cfg: string, opening?: Opening) {
    const game = school.games.start(black.uid, white.uid, `postype=0|${cfg}`, opening);
    school.games.sendIn(game);
    await Promise.all([black, white].map(({ page }) => text(page, `房间号: ${game.id}`).waitFor()));
    return game;
  }
  const game = await nextGame(cfg, opening);
  return { black: black.page, white: white.page, uids: [black.uid, white.uid], game, nextGame };
}

/** One more child, who watches the game on a tablet. */
export async function watch(school: Visitors, { serverid }: Game): Promise<Page> {
  const { page, uid } = await school.atHome({ play: 'tablet' });
  school.school.atOnce(() => school.rooms.place(uid, school.rooms.get(serverid)!));
  await expect(status(page)).toBeVisible();
  return page;
}

/** Where a point of the older room's board lies in the window: its lines are a little right of and below its middle. */
export async function olderPlace(page: Page, size: number, [x, y]: Point): Promise<Point> {
  const { x: left, y: top, width } = await boardBox(page);
  const at = (line: number) => width * (0.0875 + (0.845 * line) / (size - 1));
  return [left + at(x), top + at(size - 1 - y)];
}

export const touchOlder = async (page: Page, size: number, point: Point) =>
  press(page, ...(await olderPlace(page, size, point)));

/** Opens one of the ways into the older room, on the developers' page. */
export async function intoOlderRoom(page: Page, door: string) {
  if (!page.url().includes('olderRoom')) await open(page, '/pages/dev/olderRoom');
  await button(page, door).tap();
  await expect(status(page)).toBeVisible();
}

export async function expectSameBoards(first: Page, ...others: Page[]) {
  for (const page of others) await expect.poll(() => stonesOf(page)).toEqual(await stonesOf(first));
}
