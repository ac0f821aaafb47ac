import { createHash } from 'node:crypto';
import { expect, test, vi } from 'vitest';
import { battleinfo, courseOf } from '@/school';
import type { ProblemTheme } from '@/school';
import { dealSet } from './deal';
import type { FileLine } from './editions';
import { nameOf } from './names';
import type { Choice } from './notation';
import { modelEntries } from './pool';
import { allSets } from './sets';

/** Of the ids in all sets, in their order. */
const FINGERPRINT = '3aaa88aec9b62d3c';

const WHY = `Sets have changed. Learners' answers are kept by place, so once the school is open they would now stand on other
problems: undo the change. New problems go to the ends of their files, and a wrong one gets a line in withdrawnSince; neither
touches this value (see server/problems/editions.ts). Only as long as the school hasn't opened, take over the new one`;

/** The ids of all problems by set. It takes a while, in which the runner wants to hear of this process. */
async function dealAll(withdrawals: readonly FileLine[], sets = allSets(), deal = dealSet) {
  const dealt = new Map<string, string[]>();
  for (const [id, order] of sets) {
    dealt.set(
      id,
      deal(order, withdrawals).map(({ _id }) => _id),
    );
    await new Promise(setImmediate);
  }
  return dealt;
}

const fingerprintOf = (sets: Map<string, string[]>) =>
  createHash('sha256')
    .update(JSON.stringify([...sets]))
    .digest('hex')
    .slice(0, 16);

vi.setConfig({ testTimeout: 300_000 });
const asOpened = await dealAll([]);

test('no set has changed since the school opened', () => {
  expect(fingerprintOf(asOpened), WHY).toBe(FINGERPRINT);
});

test('nor does one when the pool grows, or asks in other words', async () => {
  vi.resetModules();
  vi.doMock('./pool', async (original) => {
    const pool = await original<typeof import('./pool')>();
    const grown = <T>(entries: T[]) => [...entries, ...entries];
    const reword = (choice: Choice) => ({ ...choice, question: `${choice.question}！` });
    return {
      ...pool,
      searchedEntries: (theme: ProblemTheme) => grown(pool.searchedEntries(theme)),
      choiceEntries: (theme: ProblemTheme) => grown(pool.choiceEntries(theme).map(reword)),
      modelEntries: (theme: ProblemTheme) => grown(pool.modelEntries(theme)),
    };
  });
  const [{ allSets: sets }, { dealSet: deal }] = await Promise.all([import('./sets'), import('./deal')]);
  vi.doUnmock('./pool');
  expect(fingerprintOf(await dealAll([], sets(), deal))).toBe(fingerprintOf(asOpened));
});

function lineOf(id: string): FileLine {
  const { theme, entry, record } = nameOf(id)!;
  return `${record && modelEntries(theme).length > 0 ? 'models/' : ''}${theme} ${entry}`;
}

test('what is withdrawn changes only the places that held it', async () => {
  const [level, ladders, joseki] = [battleinfo[0].item[0].xtj_id, courseOf(24).kehou, courseOf(120).kehou];
  const held = (sets: typeof asOpened, set: string, place: number) => lineOf(sets.get(set)![place]);
  const first = [
    held(asOpened, level, 0),
    held(asOpened, ladders, 4),
    held(asOpened, ladders, 9),
    held(asOpened, joseki, 4),
    held(asOpened, joseki, 14),
  ];
  expect(first).toEqual([
    expect.stringMatching(/^liberties/),
    expect.stringMatching(/^ladder/),
    expect.stringMatching(/^ladder/),
    expect.stringMatching(/^models\/joseki/),
    expect.stringMatching(/^joseki/),
  ]);
  const later = await dealAll(first);
  // What took their places can go as well.
  const second = [held(later, level, 0), held(later, joseki, 4), held(later, ladders, 4)];
  const last = await dealAll([...first, ...second]);

  const changes = (before: typeof asOpened, after: typeof asOpened, gone: FileLine[]) =>
    [...before].flatMap(([id, problems]) =>
      problems.flatMap((problem, place) => {
        const now = after.get(id)![place];
        const isRight = gone.includes(lineOf(problem)) ? !gone.includes(lineOf(now)) : now === problem;
        return isRight ? [] : `${id} ${place}: ${lineOf(problem)}, now ${lineOf(now)}`;
      }),
    );
  expect(changes(asOpened, later, first)).toEqual([]);
  expect(changes(later, last, second)).toEqual([]);
});
