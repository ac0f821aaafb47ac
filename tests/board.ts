import type { Page } from '@playwright/test';
import { problemSet } from '../server/problems';
import { getBoard, hasAutoReply, loadTm, type Point, type Problem, readAnswers } from '../src/go';
import { courseOf } from '../src/school';
import { button, text } from './page';

export { problemSet };

/** Lets the app's sounds end soon; what waits for their end then does too. */
export const hurrySounds = (page: Page) =>
  page.evaluate(() => {
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      this.playbackRate = 16;
      return play.call(this);
    };
  });

/** Where the board lies, once it takes touches: it rests for a moment after a box or a screen above it has gone. */
export async function boardBox(page: Page) {
  const board = page.getByTestId('board').locator('visible=true').and(page.locator(':not([aria-busy=true])'));
  for (;;) {
    // There is none when the board was drawn anew meanwhile.
    const box = await board.boundingBox();
    if (box) return box;
  }
}

/** Where in the window a point of the problem's board lies, counted as it is shown from its lower left corner. */
export async function placeOf(page: Page, problem: Problem, { x, y }: Point): Promise<[x: number, y: number]> {
  const box = await boardBox(page);
  const { cnt } = getBoard(problem._boardtype, box.width);
  const line = box.width / (cnt + 1);
  return [box.x + (x + 1) * line, box.y + box.height - (y + 1) * line];
}

export const tapPoint = async (page: Page, problem: Problem, point: Point) =>
  page.touchscreen.tap(...(await placeOf(page, problem, point)));

/** Longer than the board takes to reply. */
const REPLY_MS = 600;

/** Plays the problem's first answer, while the board plays the other side; a record is repeated whole. */
export async function solve(page: Page, problem: Problem) {
  const answers = readAnswers(problem);
  const pace = hasAutoReply(answers) && !answers.dapu ? 2 : 1;
  const own = answers.refMarks[0].filter((_, step) => step % pace === 0);
  for (const [step, { _x, _y }] of own.entries()) {
    if (step > 0) await page.waitForTimeout(REPLY_MS);
    await tapPoint(page, problem, { x: _x, y: _y });
  }
}

/** Works through a lesson's practice without a mistake, to its result. */
export async function practise(page: Page, lesson: number) {
  await hurrySounds(page);
  const { problems } = problemSet(courseOf(lesson).kehou)!;
  for (const [index, problem] of problems.entries()) {
    await text(page, `${(index % 5) + 1}/5`).waitFor();
    if (problem._status & 4) await button(page, '开始答题').click();
    await solve(page, problem);
    if (index % 5 === 4 && index + 1 < problems.length) await button(page, '继续答题').click();
  }
  await text(page, '100%').waitFor();
}

/** The points of the shown window on which no stone stands. */
export function freePoints(problem: Problem): Point[] {
  const { boardData, boardSize, refPt } = loadTm(problem);
  const points = Array.from({ length: boardSize ** 2 }, (_, i) => ({
    x: i % boardSize,
    y: Math.floor(i / boardSize),
  }));
  return points.filter(({ x, y }) => !boardData[x + refPt[0]][y + refPt[1]]);
}

export function wrongPoint(problem: Problem): Point {
  const accepted = problem._answers.map((line) => line.split('#').slice(1, 3).join());
  return freePoints(problem).find(({ x, y }) => !accepted.includes(`${x + 1},${y + 1}`))!;
}
