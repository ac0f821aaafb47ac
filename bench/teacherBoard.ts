import type { Page } from '@playwright/test';
import { capturesOf, emptyGrid, isValidMove, type Move, stoneAt, recordList2SGF } from '../src/go';
import { placeOf, press, stroke, tab } from '../tests/liveRoom';
import { button } from '../tests/page';
import { atHome, FRAME_MS, framesOf, median, nextStone, slowDown, SLOWED, withSchool, workOf } from './kit';

const TIMES = 20;
const PEN_POINTS = 150;

/** Moves scattered over 19 lines, none of which captures; `free` is what stays empty. */
function scatteredGame(count: number) {
  const grid = emptyGrid(19);
  const moves: Move[] = [];
  const free: string[] = [];
  for (let turn = 0; turn < 361; turn++) {
    const [x, y, v] = [((turn * 97) % 361) % 19, Math.floor(((turn * 97) % 361) / 19), moves.length % 2 ? -1 : 1];
    const isQuiet = isValidMove(grid, x, y, v) && capturesOf(grid, x, y, v).dead_nodes.length === 0;
    if (moves.length < count && isQuiet) moves.push(stoneAt(x, y, (grid[x][y] = v)));
    else free.push(`${x},${y}`);
  }
  return { sgf: recordList2SGF({ size: 19, komi: 0, app: '', moves }), free };
}

async function loadNumbered(page: Page, sgf: string) {
  await page.evaluate((text) => navigator.clipboard.writeText(text), sgf);
  await press(page, '导入战绩/sgf/题目', '剪切板sgf/题目', '确定', '手数');
}

/** Main-thread milliseconds of one tap, on average over these places. */
async function tapsAt(page: Page, places: [number, number][]): Promise<number> {
  await page.waitForTimeout(500);
  const work = await workOf(page, async () => {
    for (const place of places) {
      await page.touchscreen.tap(...place);
      await page.waitForTimeout(150);
    }
  });
  return work / places.length;
}

/** The usual ms from the finger's coming down to its stone. */
async function tapToStone(page: Page, places: [number, number][]): Promise<number> {
  const times: number[] = [];
  for (const place of places) {
    await page.waitForTimeout(400);
    const stone = await nextStone(page, 'pointerdown');
    await page.touchscreen.tap(...place);
    times.push(await stone());
  }
  return median(times);
}

async function centreOf(page: Page, name: string): Promise<[number, number]> {
  const { x, y, width, height } = (await button(page, name).boundingBox())!;
  return [x + width / 2, y + height / 2];
}

/** A move, a pen point and a jump on the teacher's board, next to drawing its 200 numbered stones anew. */
export const run = () =>
  withSchool(async (stand) => {
    const page = await atHome(stand);
    await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
    // Sounds cost more than stones, and come after them.
    await page.evaluate(() => Reflect.deleteProperty(window, 'Audio'));
    await press(page, '直播课堂', '多媒体教室');
    await tab(page, '加载列表').click();
    const ends = [await centreOf(page, '第一手'), await centreOf(page, '最后一手')];
    const jumps = Array.from({ length: TIMES }, (_, turn) => ends[turn % 2]);

    await loadNumbered(page, scatteredGame(300).sgf);
    const jump = await tapsAt(page, jumps);
    const { sgf, free } = scatteredGame(200);
    await loadNumbered(page, sgf);
    const whole = 2 * (await tapsAt(page, jumps));

    await press(page, '研讨');
    const places = await Promise.all(free.slice(0, 2 * TIMES).map((point) => placeOf(page, point, 19)));
    await tapsAt(page, places.slice(TIMES));
    const move = await tapsAt(page, places.slice(0, TIMES));

    await press(page, '画笔');
    const corners = await Promise.all(['1,1', '9,17', '17,1'].map((point) => placeOf(page, point, 19)));
    const draw = () => stroke(page, corners, PEN_POINTS / 2);
    const pen = (await workOf(page, draw)) / PEN_POINTS;
    await press(page, '清除');
    await slowDown(page);
    const { late } = await framesOf(page, draw);
    await press(page, '画笔', '重新研讨');
    const toStone = await tapToStone(page, places.slice(0, TIMES));

    const line = (what: string, ms: number) => `${what}: ${ms.toFixed(1)} ms, ratio ${(ms / whole).toFixed(2)}`;
    return [
      `the teacher's board, 200 numbered stones cleared and drawn anew: ${whole.toFixed(1)} ms`,
      line('a move', move),
      line('a pen point', pen),
      line('a jump through 300 moves', jump),
      `from tap to stone, slowed ${SLOWED} times: ${toStone.toFixed(1)} ms, ${(toStone / FRAME_MS).toFixed(2)} frames`,
      `a stroke of ${PEN_POINTS} points, slowed ${SLOWED} times: ${late.toFixed(1)} % of the frames are late`,
    ];
  });
