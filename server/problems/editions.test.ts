import { createHash } from 'node:crypto';
import { expect, test, vi } from 'vitest';
import { battleinfo, courseOf, problemThemes } from '@/school';
import type { ProblemTheme } from '@/school';
import { namesInSet } from './deal';
import { replacedProblems } from './editions';
import type { FileLine, Replacement } from './editions';
import { idOf, nameOf } from './names';
import type { Choice } from './notation';
import { modelEntries } from './pool';
import { fileLineOf } from './problem';
import { allSets } from './sets';

/** Of the ids in all sets, in their order. */
const FINGERPRINT = '1940455005f71089';

const WHY = `Sets have changed. Learners' answers are kept by place, so once the school is open they would now stand on other
problems: undo the change. New problems go to the ends of their files, and a wrong one gets a line in replacedProblems; neither
touches this value (see server/problems/editions.ts). Only as long as the school hasn't opened, take over the new one`;

/** The ids of all problems by set. It takes a while, in which the runner wants to hear of this process. */
async function dealAll(replaced: readonly Replacement[], sets = allSets(), deal = namesInSet) {
  const dealt = new Map<string, string[]>();
  for (const [id, order] of sets) {
    dealt.set(id, deal(order, replaced).map(idOf));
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

/** The same school with twice the problems, the second half new, and in other words. */
async function grow() {
  vi.resetModules();
  vi.doMock('./pool', async (original) => {
    const pool = await original<typeof import('./pool')>();
    const twice = <T>(entries: T[]) => [...entries, ...entries];
    const reword = (choice: Choice) => ({ ...choice, question: `${choice.question}！` });
    return {
      ...pool,
      searchedEntries: (theme: ProblemTheme) => twice(pool.searchedEntries(theme)),
      choiceEntries: (theme: ProblemTheme) => twice(pool.choiceEntries(theme).map(reword)),
      modelEntries: (theme: ProblemTheme) => twice(pool.modelEntries(theme)),
    };
  });
  const [sets, deal] = await Promise.all([import('./sets'), import('./deal')]);
  vi.doUnmock('./pool');
  return { ...sets, ...deal };
}
const grown = await grow();

test('nor does one when the pool grows, or asks in other words', async () => {
  expect(fingerprintOf(await dealAll([], grown.allSets(), grown.namesInSet))).toBe(fingerprintOf(asOpened));
});

const lineOf = (id: string) => fileLineOf(nameOf(id)!);

test('what is replaced changes only the places that held it', async () => {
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
  const replace = (lines: FileLine[]) => lines.map((line): Replacement => [line]);
  const later = await dealAll(replace(first));
  // What took their places can go as well.
  const second = [held(later, level, 0), held(later, joseki, 4), held(later, ladders, 4)];
  const last = await dealAll(replace([...first, ...second]));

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

test('a sequence to watch names its successor, which no set was dealt from', () => {
  const lesson = courseOf(1).kehou;
  const linesIn = (replaced: Replacement[]) =>
    grown.namesInSet(grown.allSets().get(lesson)!, replaced).map((name) => lineOf(idOf(name)));
  const before = linesIn([]);
  expect(before[4]).toBe('models/board 0');
  expect(linesIn([['models/board 0', 'models/board 1']])).toEqual(before.with(4, 'models/board 1'));
});

test('what has been replaced is dealt nowhere, and its successors stand on file', async () => {
  const gone = replacedProblems.map(([line]) => line);
  const dealt = [...(await dealAll(replacedProblems)).values()].flat().map(lineOf);
  expect(dealt.filter((line) => gone.includes(line))).toEqual([]);
  const written = problemThemes.flatMap((theme) => modelEntries(theme).map((_, entry) => `models/${theme} ${entry}`));
  expect(replacedProblems.filter(([, successor]) => successor && !written.includes(successor))).toEqual([]);
});
