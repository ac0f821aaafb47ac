/** What the tests do in a live room. */
import { expect, type Page } from '@playwright/test';
import { boardBox } from './board';
import { button } from './page';

/** Presses buttons, one after the other. */
export async function press(page: Page, ...names: (string | RegExp)[]) {
  // Dialogs lie on top of each other, the newest last.
  for (const name of names) await button(page, name).last().click();
}

export const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name });

export const tick = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true }).click();

/** A labelled row of a form. */
export const row = (page: Page, label: string) => page.getByRole('group', { name: `${label}：` });

/** Picks from the drop-down at this place of a row: an entry by its words, or by its place. */
export async function choose(page: Page, label: string, place: number, entry: string | number) {
  await row(page, label).getByRole('combobox').nth(place).click();
  const entries = page.getByRole('menuitem', typeof entry === 'string' ? { name: entry, exact: true } : {});
  await entries.nth(typeof entry === 'string' ? 0 : entry).click();
}

/** Writes into the text sheet that has just been opened. */
export async function write(page: Page, words: string) {
  const field = page.getByRole('textbox').last();
  await field.fill(words);
  await field.press('Enter');
  await expect(field).toBeHidden();
}

/** Where in the window a point lies; it is written as "x,y". */
export async function placeOf(page: Page, point: string, size: number): Promise<[number, number]> {
  const [x, y] = point.split(',').map(Number);
  const box = await boardBox(page);
  const line = box.width / (size + 1);
  return [box.x + (x + 1) * line, box.y + box.height - (y + 1) * line];
}

/** Touches points, given with blanks between them. */
export async function touch(page: Page, points: string, size = 19) {
  for (const point of points.split(' ')) await page.touchscreen.tap(...(await placeOf(page, point, size)));
}

/** Draws with a finger through places of the window, in so many steps from each to the next. */
export async function stroke(page: Page, places: [number, number][], steps = 8) {
  const session = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
  await send('touchStart', { x: places[0][0], y: places[0][1] });
  for (const [at, [toX, toY]] of places.slice(1).entries()) {
    const [x, y] = places[at];
    for (let step = 1; step <= steps; step++) {
      await send('touchMove', { x: x + ((toX - x) * step) / steps, y: y + ((toY - y) * step) / steps });
    }
  }
  await send('touchEnd');
}

/** The names of what lies on the room's board, sorted: stones by default. */
export const shown = (page: Page, kind = /^(black|white) /) =>
  page
    .getByTestId('liveBoard')
    .getByTestId(kind)
    .evaluateAll((all) => all.map((one) => one.dataset.testid!).sort());

export const expectStones = (page: Page, stones: string[]) =>
  expect.poll(() => shown(page)).toEqual([...stones].sort());

/** The numbers and letters on the room's points, column by column. */
export const labels = (page: Page) => page.getByTestId('liveBoard').getByTestId('points');
