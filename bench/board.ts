import type { Page } from '@playwright/test';
import { newDevice, withSchool, workOf } from './kit';

const MOVES = 30;

/** The places of the free points of a board whose stones are named by their points. */
async function freePoints(page: Page): Promise<[x: number, y: number][]> {
  const board = (await page.getByTestId('board').boundingBox())!;
  const stones = await page
    .getByTestId(/^(black|white) /)
    .evaluateAll((all) => all.map((stone) => stone.dataset.testid));
  const taken = new Set(stones.map((name) => name?.split(' ')[1]));
  const cell = board.width / 20;
  return Array.from({ length: 361 }, (_, i) => [i % 19, Math.floor(i / 19)])
    .filter(([x, y]) => !taken.has(`${x},${y}`))
    .map(([x, y]) => [board.x + cell * (x + 1), board.y + board.height - cell * (y + 1)]);
}

/** A move among 200 stones on 19 lines, next to drawing every stone anew. */
export const run = (): Promise<string[]> =>
  withSchool(async (stand) => {
    const page = await newDevice(stand);
    // Sounds cost more than stones, and come after them.
    await page.addInitScript(() => Reflect.deleteProperty(window, 'Audio'));
    await page.goto(`${stand.school.url}pages/dev/board?problem=6`);
    await page.getByText('试下').click();

    const pause = () => page.waitForTimeout(100);
    const places = await freePoints(page);
    const play = async (from: number) => {
      for (const [x, y] of places.slice(from, from + MOVES)) {
        await page.touchscreen.tap(x, y);
        await pause();
      }
    };
    const redraw = async () => {
      for (let i = 0; i < MOVES; i++) {
        await page.getByText('换棋盘').tap();
        await pause();
      }
    };
    await play(0);
    const move = (await workOf(page, () => play(MOVES))) / MOVES;
    const board = (await workOf(page, redraw)) / MOVES;
    const ratio = (move / board).toFixed(2);
    return [`a move among 200 stones: ${move.toFixed(1)} ms, the whole board ${board.toFixed(1)} ms, ratio ${ratio}`];
  });
