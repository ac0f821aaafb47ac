import type { Page } from '@playwright/test';
import { exercise_boardtype } from '../src/protocol';
import { allSubjects, new_xtdq_select } from '../src/school';
import { problemSet, tapPoint, wrongPoint } from '../tests/board';
import { button, open, text } from '../tests/page';
import { atHome, framesOf, framesText, framesWhileScrolling, slowDown, type Stand, withSchool, workOf } from './kit';

const ROUNDS = 3;
const VERDICTS = 8;
/** The window's column in which every list lies. */
const MIDDLE = 800;

const problemsOf = ({ subject_id }: { subject_id: string }) => problemSet(subject_id)!.problems;

/** The subject of 20 problems that has the most on a whole board. */
function heaviestSubject() {
  const weight = (subject: (typeof allSubjects)[number]) =>
    problemsOf(subject).filter(({ _boardtype }) => _boardtype === exercise_boardtype.x19x19).length;
  const subjects = allSubjects.filter(({ exercise_count }) => exercise_count === 20);
  return subjects.reduce((best, subject) => (weight(subject) > weight(best) ? subject : best));
}

const openGrid = (page: Page, subjectId: string) =>
  open(page, '/pages/newQuestionLib/exerciseList', { subjectId, desc: '', title: '' });

async function scrolling(stand: Stand): Promise<string> {
  const { uid } = stand.school.accounts.create({});
  const ids = new Set(allSubjects.slice(0, 40).flatMap((subject) => problemsOf(subject).map(({ _id }) => _id)));
  const book = [...ids].slice(0, 150).map((_id) => ({ _id, _courseType: 'kehou#12_1', _errorTime: 1 }));
  const page = await atHome(stand, uid, { [`error_xt${uid}`]: book });
  const scrolled = async (first: string, swipes: number) => {
    await text(page, first).first().waitFor();
    await slowDown(page);
    return framesText(await framesWhileScrolling(page, MIDDLE, swipes));
  };
  await button(page, '题库大全').click();
  await text(page, new_xtdq_select[2].name).click();
  await button(page, '综合练习').click();
  const subjects = await scrolled('正确作答', 8);
  await openGrid(page, heaviestSubject().subject_id);
  const grid = await scrolled('1-未做', 4);
  await open(page, '/pages/setting/wrongQuestions');
  const rows = await scrolled('1', 10);
  const atRest = await framesOf(page, () => page.waitForTimeout(8000));
  await page.close();
  return `frames while scrolling: 52 subjects ${subjects}, 20 whole boards ${grid}, a book of 150 ${rows}; at rest ${framesText(atRest)}`;
}

/** Milliseconds of work for a first verdict on a problem, on the exercise screen that `enter` opens. */
async function verdict(stand: Stand, subject: { subject_id: string }, enter: (page: Page) => Promise<void>) {
  const page = await atHome(stand);
  await enter(page);
  let work = 0;
  for (const [place, problem] of problemsOf(subject).slice(0, VERDICTS).entries()) {
    await text(page, `${place + 1}/20`).waitFor();
    await page.waitForTimeout(800);
    work += await workOf(page, async () => {
      await tapPoint(page, problem, wrongPoint(problem));
      await page.waitForTimeout(800);
    });
    await button(page, '下一题').click();
  }
  await page.close();
  return work / VERDICTS;
}

async function verdicts(stand: Stand): Promise<string> {
  const subject = heaviestSubject();
  const list = { eSet: problemsOf(subject), title: '', id: subject.subject_id, type: 'xtdq' };
  const byAddress = (page: Page) => open(page, '/pages/newQuestionLib/tkdqExercise', list);
  const byTile = async (page: Page) => {
    await openGrid(page, subject.subject_id);
    await button(page, '1-未做').click();
  };
  let [alone, above] = [Infinity, Infinity];
  for (let round = 0; round < ROUNDS; round++) {
    alone = Math.min(alone, await verdict(stand, subject, byAddress));
    above = Math.min(above, await verdict(stand, subject, byTile));
  }
  return `a verdict above an open grid: ${above.toFixed(1)} ms, without one ${alone.toFixed(1)} ms, ratio ${(above / alone).toFixed(2)}`;
}

/** How smoothly the question bank's lists scroll, and what its grid adds to a verdict. */
export const run = (): Promise<string[]> =>
  withSchool(async (stand) => [await scrolling(stand), await verdicts(stand)]);
