import type { Page } from '@playwright/test';
import { answer, expectSameBoards, OPENING, ROOM, sitDown, status, stonesOf, takeTurns, touch } from './game';
import { button, text } from './page';
import { expect } from './school';
import { restartServer, test } from './schoolOnFile';

test('a game outlives a reload, a dropped socket and a restart; who stays away loses', async ({ school, opened }) => {
  test.slow();
  const { black, white, uids } = await sitDown(school);
  const comeBackFrom = async (mishap: () => unknown, ...pages: Page[]) => {
    const boards = await Promise.all(pages.map((page) => page.getByTestId('board').elementHandle()));
    await mishap();
    await Promise.all(boards.map((board) => board!.waitForElementState('hidden')));
  };
  await takeTurns([black, white], 9, OPENING.slice(0, 3));

  await black.reload();
  await black.waitForURL(ROOM);
  await takeTurns([white, black], 9, OPENING.slice(3, 5));

  await white.reload();
  await white.getByText(/^\ds后跳过$/).waitFor();
  await white.goBack();
  await white.waitForURL(ROOM);

  await comeBackFrom(() => opened.school.sessionOf(uids[1])!.drop(), white);
  await takeTurns([white, black], 9, OPENING.slice(5, 7));
  await expect(black.getByLabel('离线')).toBeHidden();

  await comeBackFrom(() => restartServer(opened), black, white);
  await takeTurns([white, black], 9, OPENING.slice(7));
  await expectSameBoards(white, black);

  await test.step('without a connection no stone is shown as played', async () => {
    await black.context().setOffline(true);
    opened.school.sessionOf(uids[0])!.drop();
    await expect(white.getByLabel('离线')).toBeVisible();
    await touch(black, 9, [4, 4]);
    await expect(text(black, '网络不可用')).toBeVisible();
    expect(await stonesOf(black)).toHaveLength(OPENING.length);
  });

  opened.school.clock.advance(180_000);
  await expect(status(white)).toHaveText('黑超时负');
  await black.context().setOffline(false);
  await answer(black, '对局已经结束,是否查看对局');
  await expect(status(black)).toHaveText('黑超时负');

  // The rooms that came anew have left no older one behind.
  await button(black, '返回').tap();
  await expect(black).toHaveURL(/\/pages\/home\/home$/);
});
