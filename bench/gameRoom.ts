import type { Page } from '@playwright/test';
import { legalPoints } from '../server/rooms/referee';
import { comeIn, play, resign } from '../server/rooms/testing';
import { TestDevice } from '../server/testing';
import { getCurClr, type GameRecord, newRecord, playMove, stoneAt } from '../src/go';
import { intoOlderRoom, touch, touchOlder } from '../tests/game';
import { button } from '../tests/page';
import {
  drag,
  FRAME_MS,
  framesOf,
  median,
  newDevice,
  nextStone,
  slowDown,
  type Stand,
  withSchool,
  workOf,
} from './kit';

const [SIZE, STONES, MOVES, TICKS, ROUNDS] = [19, 200, 15, 5, 3];
/** Pixels a second: the whole game in a second and a half. */
const LEISURELY = 350;

function freePoint(record: GameRecord): [x: number, y: number] {
  const points = legalPoints(record);
  const { x, y } = points[(record.recordList.length * 37) % points.length];
  return [x, y];
}

/** A child's tablet in a game with 200 stones on the board, and the opponent without a screen. */
async function crowdedGame(stand: Stand) {
  const { accounts, games, school, url } = stand.school;
  const { uid } = accounts.create({});
  const opponent = await TestDevice.loggedIn(url, accounts.issueTicket(accounts.create({}).uid));
  const page = await newDevice(stand, { sid: accounts.issueTicket(uid) });
  await page.goto(`${url}?play=tablet`);
  await page.waitForURL(/\/pages\/home\/home$/);

  const game = games.start(uid, opponent.uid, `postype=0|boardsize=${SIZE}`);
  const table = games.tableOf(uid)!;
  let record = newRecord(SIZE);
  while (record.stones.flat().filter(Boolean).length < STONES || record.recordList.length % 2) {
    record = playMove(record, stoneAt(...freePoint(record), getCurClr(record)));
  }
  school.atOnce(() => table.change({ record }));
  await comeIn(opponent, game.serverid);
  return { page, opponent, table, game };
}

/** What changes in the page while only time passes. */
const changesIn = (page: Page, ms: number) =>
  page.evaluate<string[]>(`new Promise((resolve) => {
    const changed = new Set();
    const note = ({ type, target }) => changed.add(target.closest?.('svg') ? 'the turn ring' : type === 'characterData' ? 'its text' : 'more');
    new MutationObserver((changes) => changes.forEach(note))
      .observe(document.body, { childList: true, subtree: true, attributes: true, characterData: true });
    setTimeout(() => resolve([...changed]), ${ms});
  })`);

type Crowded = Awaited<ReturnType<typeof crowdedGame>>;

async function moves(
  stand: Stand,
  { page, opponent, table }: Crowded,
  aim: typeof touch,
  confirm: string,
): Promise<string> {
  const times: number[] = [];
  for (let turn = 0; turn < MOVES; turn++) {
    const played = table.course.record.recordList.length;
    await page.waitForTimeout(700);
    await aim(page, SIZE, freePoint(table.course.record));
    await button(page, confirm).waitFor();
    const stone = await nextStone(page, 'pointerup');
    await button(page, confirm).tap();
    times.push(await stone());
    while (table.course.record.recordList.length === played) await page.waitForTimeout(20);
    await play(stand.school, opponent, freePoint(table.course.record));
  }
  const ms = median(times);
  return `from confirm to the stone: ${ms.toFixed(1)} ms, ${(ms / FRAME_MS).toFixed(2)} frames`;
}

async function ticks({ page }: Crowded): Promise<string> {
  await page.waitForTimeout(1500);
  let changed: string[] = [];
  const work = await workOf(page, async () => void (changed = await changesIn(page, TICKS * 1000)));
  return `a clock's tick redraws ${changed.join(' and ')}: ${(work / TICKS).toFixed(1)} ms of work a second`;
}

async function slider({ page, opponent }: Crowded): Promise<string> {
  await resign(opponent);
  await button(page, '关闭').tap();
  await page.waitForTimeout(1000);
  const { x, y, width, height } = (await page.getByLabel('手数进度').boundingBox())!;
  const left: [number, number] = [x + 10, y + height / 2];
  const right: [number, number] = [x + width - 10, y + height / 2];
  const { late } = await framesOf(page, async () => {
    for (let round = 0; round < ROUNDS; round++) {
      await drag(page, right, left, LEISURELY);
      await drag(page, left, right, LEISURELY);
    }
  });
  return `dragging the slider: ${late.toFixed(1)} % of the frames are late`;
}

async function currentRoom(stand: Stand): Promise<string[]> {
  const crowded = await crowdedGame(stand);
  stand.school.games.sendIn(crowded.game);
  await slowDown(crowded.page);
  const lines = [await moves(stand, crowded, touch, '落子'), await ticks(crowded), await slider(crowded)];
  await crowded.page.close();
  return lines;
}

async function olderRoom(stand: Stand): Promise<string[]> {
  const crowded = await crowdedGame(stand);
  await intoOlderRoom(crowded.page, '回到对局');
  await slowDown(crowded.page);
  const lines = [await moves(stand, crowded, touchOlder, '确认落子'), await ticks(crowded)];
  return lines.map((line) => `the older room, ${line}`);
}

/** Among 200 stones on 19 lines, in a slowed browser. */
export const run = (): Promise<string[]> =>
  withSchool(async (stand) => [...(await currentRoom(stand)), ...(await olderRoom(stand))]);
