/*
 * Plays whole games with two or three devices at one table and checks that what one of them does
 * appears on the others. `sitDown` brings two players together, and `takeTurns` or `move` puts the
 * stones. Long waits are skipped by moving the school's clock. Within a test the steps build on
 * each other: the position, the side to move and the open dialogs carry over to the next step.
 */
import type { Page } from '@playwright/test';
import { opration_type } from '../src/protocol';
import { aiUid } from '../src/school';
import { comeIn, heard } from '../server/rooms/testing';
import { TestDevice } from '../server/testing';
import { boardBox } from './board';
import {
  answer,
  expectSameBoards,
  fromMenu,
  move,
  type Point,
  shown,
  sitDown,
  status,
  stonesOf,
  takeTurns,
  touch,
  watch,
} from './game';
import { button, fingers, text } from './page';
import { expect, test } from './school';

/** Black's last stone takes White's on 1,0 and makes a ko. */
// prettier-ignore
const KO: Point[] = [[0, 0], [1, 0], [1, 1], [2, 1], [8, 8], [3, 0], [2, 0]];

const COUNT = /^黑\d+目,白\d+目;.胜[\d.]+目,同意吗\?$/;

/**
 * One list for each player, Black first: the main time that begins with 局时, and the text with 次,
 * such as 局时:00:00 and 3次 29s.
 */
const clocksOf = (page: Page) =>
  Promise.all(
    ['blackCard', 'whiteCard'].map((card) =>
      shown(page, card)
        .getByText(/^局时|次 /)
        .allTextContents(),
    ),
  );

test('two children play on 13 lines, a third watches, and a counting ends the game', async ({ school }) => {
  test.slow();
  const { black, white, game } = await sitDown(school, 'boardsize=13|freetime=2|sec=300');
  await takeTurns([black, white], 13, KO);
  await expect(shown(white, 'blackCard')).toContainText('提1子');
  await expect(shown(white, 'white 1,0')).toBeHidden();

  await test.step('the ko is forbidden, and the arrows lead on from it', async () => {
    await touch(white, 13, [1, 0]);
    await button(white, '落子').tap();
    await expect(shown(white, 'forbidden 1,0')).toBeVisible();
    // One 左移 reaches column 0, so the second is pressed at the edge and must not lead off the
    // board. The walk ends on 0,1, an empty point between Black's stones on 0,0 and 1,1.
    for (const arrow of ['下移', '左移', '左移', '上移']) await button(white, arrow).tap();
    await expect(shown(white, 'preview 0,1')).toBeVisible();
    await button(white, '取消落子').tap();
  });

  const watcher = await watch(school, game);
  await expectSameBoards(black, watcher);

  await test.step('moves wait while Black tries and the watcher looks back', async () => {
    await button(watcher, '上一手').tap();
    await button(black, '试下').tap();
    // Seven moves are played, so the next in turn is White's: Black's trial stone comes out white.
    await touch(black, 13, [6, 6]);
    await expect(shown(black, 'white 6,6')).toBeVisible();
    await move(white, 13, [9, 9]);
    await button(white, '聊天').tap();
    // Sent after the stone on 9,9: once Black's page shows the phrase, the missing stone is held
    // back and not just late.
    await button(white, '叫吃!').tap();
    await expect(shown(black, 'whiteCard')).toContainText('叫吃!');
    await expect(shown(black, 'white 9,9')).toBeHidden();
    await expect(shown(watcher, 'shouCount')).toHaveText('第6手');
    await button(black, '退出试下').tap();
    await button(watcher, '下一手').tap();
    await expectSameBoards(white, black, watcher);
  });

  await test.step('an undo is refused, and one agreed', async () => {
    await fromMenu(black, '申请悔棋');
    await answer(white, '对方提出悔棋,是否同意?', /^取消/);
    await expect(text(black, '申请悔棋成功,等待对方同意')).toBeHidden();
    await fromMenu(black, '申请悔棋');
    await answer(white, '对方提出悔棋,是否同意?');
    // Black is to move after eight moves, so the undo takes back White's 9,9 and Black's 2,0, and
    // the stone that was taken on 1,0 stands again.
    await expect(shown(black, 'white 1,0')).toBeVisible();
    await expectSameBoards(black, white, watcher);
  });

  // Black confirms the estimate first, then White is asked. White's question is left open for the
  // caller to end.
  const askToCount = async () => {
    await fromMenu(black, '申请点目');
    await answer(black, COUNT);
    await expect(text(white, COUNT)).toBeVisible();
  };
  await test.step('a counting that is withdrawn or expires takes its question and its estimate away', async () => {
    // The first way is Black's own withdrawal, the second lets 25 seconds pass on the school's
    // clock. After either, it is Black's turn as before.
    for (const end of [() => button(black, '关闭').tap(), () => school.school.clock.advance(25_000)]) {
      await askToCount();
      await end();
      await expect(text(white, COUNT)).toBeHidden();
      await expect(status(white)).toHaveText('对方行棋');
      await expect(status(black)).toHaveText('我方行棋');
    }
  });

  await askToCount();
  await answer(white, COUNT);
  // Either side may have won by the estimate, so the result is read from Black's page and turned
  // into the colour that the three pages must show.
  const result = await text(black, /^(我|对)方中盘获胜$/).textContent();
  for (const page of [black, white]) {
    await button(page, '关闭').tap();
    await button(page, '关闭形势').tap();
  }
  for (const page of [black, white, watcher]) {
    await expect(status(page)).toHaveText(result === '我方中盘获胜' ? '黑中盘胜' : '白中盘胜');
    expect(await clocksOf(page)).toEqual(await clocksOf(black));
  }
  expect((await clocksOf(black))[0]).toEqual(['局时:00:00', expect.stringMatching(/^3次 \d+s$/)]);
});

test('other games end by captures, a draw, a forced counting and time', async ({ school }) => {
  test.slow();
  const { black, white, nextGame } = await sitDown(school, 'boardsize=9|wintype=2|chicount=1');
  const closeResults = () => Promise.all([black, white].map((page) => button(page, '关闭').tap()));

  await test.step('a capture game begins with the cross-cut and goes to the first capture', async () => {
    expect(await stonesOf(white)).toEqual(['black 3,5', 'black 4,4', 'white 3,4', 'white 4,5']);
    await expect(button(black, '形势')).toBeHidden();
    // prettier-ignore
    await takeTurns([black, white], 9, [[2, 4], [8, 8], [3, 3]]);
    // White's 3,4 touches Black's 3,5 and 4,4 from the start. The stones on 2,4 and 3,3 fill its
    // last two free points, and this one capture decides the game.
    await expect(text(black, '我方中盘获胜')).toBeVisible();
    await expect(status(white)).toHaveText('黑中盘胜');
  });

  await test.step('a draw', async () => {
    await nextGame('boardsize=9');
    await fromMenu(white, '申请和棋');
    await answer(white, '是否申请和棋？');
    await answer(black, '对方提出和棋,是否同意?');
    // In the dialog, and between the players.
    await expect(text(white, '和棋')).toHaveCount(2);
    await closeResults();
    await expect(black.getByLabel('和', { exact: true })).toHaveCount(2);
  });

  await test.step('the answer to a pass forces the count', async () => {
    await nextGame('boardsize=9');
    await move(black, 9, [4, 4]);
    await expect(status(white)).toHaveText('我方行棋');
    await expect(shown(white, 'last 4,4')).toBeVisible();
    await fromMenu(white, '放弃一手');
    await expect(status(black)).toHaveText('我方行棋');
    // A pass is the latest move and has no point, so the mark leaves 4,4; it comes back when the
    // game is over.
    for (const page of [black, white]) await expect(shown(page, /^last /)).toBeHidden();
    await fromMenu(black, '放弃一手');
    await answer(black, '对方已放弃一手,双方都放弃一手将强制点目?');
    await answer(black, COUNT);
    await closeResults();
    await button(white, '关闭形势').tap();
    await expect(status(white)).toHaveText(/^.中盘胜$/);
    for (const page of [black, white]) await expect(shown(page, 'last 4,4')).toBeVisible();
  });

  await nextGame('boardsize=9|freetime=0|count=1|sec=1');
  await expect(status(white)).toHaveText('黑超时负');
  expect((await clocksOf(white))[0]).toEqual(['局时:00:00', '1次 0s']);

  await test.step('a phrase that comes too late is answered', async () => {
    school.school.clock.advance(10 * 60_000);
    await button(black, '关闭').tap();
    await button(black, '聊天').tap();
    await button(black, '谢谢指教,我学到了很多!').tap();
    await expect(text(black, '对局已经结束!')).toBeVisible();
  });

  // Each room has taken the place of the one before it.
  await button(white, '离开对局').tap();
  await expect(white).toHaveURL(/\/pages\/home\/home$/);
});

test('on nine lines a finger may slip by almost half a line, and plays where it came down', async ({ school }) => {
  const { black } = await sitDown(school);
  const { x, y, width } = await boardBox(black);
  const line = width / 11;
  const hand = await fingers(black);
  await hand.put(0, x + 4.7 * line, y + 5.5 * line);
  await hand.slide(0, x + 5.1 * line, y + 5.5 * line);
  await hand.lift(0);
  await expect(shown(black, 'black 3,4')).toBeVisible();
});

test('when 鸮博士 answers a pass with a pass, the count shows and the result follows by itself', async ({ school }) => {
  const { page, uid } = await school.atHome();
  const search = school.engine.move;
  // White's answers are fixed by the number of moves: 1, 3, 5, 7 and 9 give x = 0 to 4 on row 8.
  // After Black's pass the number is above 9, so 鸮博士 passes too.
  school.engine.move = async ({ moves }) => ({
    point: { x: moves.length >> 1, y: 8 },
    isFinished: moves.length > 9,
    isHopeless: false,
    ahead: 1,
  });
  try {
    school.games.sendIn(school.games.start(uid, aiUid, 'postype=0|boardsize=9'));
    for (const x of [0, 1, 2, 3, 4]) {
      await move(page, 9, [x + 2, 4]);
      await shown(page, `white ${x},8`).waitFor();
    }
    await expect(status(page)).toHaveText('我方行棋');
    await fromMenu(page, '放弃一手');
    await expect(status(page)).toHaveText(/^黑胜[\d.]+目$/);
    await expect(text(page, '我方中盘获胜')).toBeVisible();
  } finally {
    // Put back even when a check fails, so the replacement doesn't outlast the test.
    school.engine.move = search;
  }
});

test('a touch just beside the small "x" withdraws a request', async ({ school }) => {
  const { page, uid } = await school.atHome({ viewport: { width: 844, height: 390 } });
  // The opponent has no page: it speaks the protocol itself, so the test can read what the school
  // sends it.
  const other = await TestDevice.loggedIn(school.url, school.accounts.issueTicket(school.accounts.create({}).uid));
  const game = school.games.start(uid, other.uid, 'postype=0|boardsize=9');
  school.games.sendIn(game, uid);
  await comeIn(other, game.serverid);
  await move(page, 9, [4, 4]);
  await fromMenu(page, '申请和棋');
  await answer(page, '是否申请和棋？');
  expect(await heard(other)).toEqual([opration_type.shengqingheqi, '']);

  // The click goes 4 pixels left of the button and 4 below it, so it counts only if the button
  // takes touches from beyond its own box.
  const { x, y, height } = (await button(page, '关闭').boundingBox())!;
  // A browser would pull a finger's tap onto the nearest button by itself.
  await page.mouse.click(x - 4, y + height + 4);
  await expect(text(page, '申请和棋成功,等待对方同意')).toBeHidden();
  expect(await heard(other)).toEqual([opration_type.cancel, '']);
  other.close();
});
