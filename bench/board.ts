import { problemSet } from '../server/problems';
import { courseOf } from '../src/school';
import { freePoints, tapPoint } from '../tests/board';
import { button } from '../tests/page';
import { atHome, withSchool, workOf } from './kit';

const LESSON = 12;
const MOVES = 20;

/** A stone tried on a problem's board, next to opening the practice. */
export const run = (): Promise<string[]> =>
  withSchool(async (stand) => {
    const { accounts, learners } = stand.school;
    const { uid } = accounts.create({});
    learners.move(uid, { ...learners.get(uid), index: LESSON, subIdx: 1, progress: 0, unlockTime: Date.now() });
    const page = await atHome(stand, uid);
    const [problem] = problemSet(courseOf(LESSON).kehou)!.problems;

    const opening = await workOf(page, async () => {
      await button(page, `${LESSON}.练习`).click();
      await button(page, '试下').waitFor();
    });
    await button(page, '试下').click();
    const tries = await workOf(page, async () => {
      for (const point of freePoints(problem).slice(0, MOVES)) await tapPoint(page, problem, point);
    });
    const move = tries / MOVES;
    const ratio = (move / opening).toFixed(2);
    return [
      `a stone on a problem: ${move.toFixed(1)} ms, opening the practice ${opening.toFixed(0)} ms, ratio ${ratio}`,
    ];
  });
