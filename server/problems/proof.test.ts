import { afterAll, describe, expect, test } from 'vitest';
import { problemThemes } from '@/school';
import { CaptureSearch } from '../../tools/problems/capture';
import { afterBreaker, ladderWorks } from '../../tools/problems/choices/breakers';
import { couldBeCalled } from '../../tools/problems/choices/moveNames';
import { hasToBeSaved } from '../../tools/problems/choices/sente';
import { pocketOf } from '../../tools/problems/enclosures';
import { THOROUGH, captureGoal, pocketGoal, saveGoal } from '../../tools/problems/goals';
import type { Goal } from '../../tools/problems/goals';
import { findsCapture } from '../../tools/problems/longShots';
import { groupProblem } from '../../tools/problems/makeGroups';
import { PocketSearch } from '../../tools/problems/pocket';
import { fromDiagram, taskOf } from '../../tools/problems/position';
import { BLACK, WHITE } from '../../tools/problems/searchBoard';
import { dispute, hasSecondOpinion, openGnuGo } from '../../tools/problems/secondOpinion';
import { findTactic } from '../../tools/problems/tactics';
import { findGnuGo } from '../engine/gnuGo';
import { chance } from './chance';
import { neverDealt } from './editions';
import { pointName, readPoint } from './notation';
import type { Choice } from './notation';
import { choiceEntries, isJudged, searchedEntries } from './pool';
import { boardOf } from './searched';

// The searches that make the pool, tried on what every Go player knows. Black is to move; b and w are the stones in question.

function verdictOn({ board, judge }: Goal, move: string) {
  const { x, y } = readPoint(move, 'c');
  return board.after(board.at(x, y), BLACK, judge);
}

test.each([
  ['three in a row die in the middle', 'XXXXX OOOOX ...wX', 'B1', 'works'],
  ['but not at an end', 'XXXXX OOOOX ...wX', 'A1', 'fails'],
  ['four in a row live', 'XXXXXX OOOOOX ....wX', 'B1', 'fails'],
  ['six in the corner without a liberty outside die on the 2-2 point', 'XXXXX OOOOX ...OX ...wX', 'B2', 'works'],
  ['with one liberty outside it is a ko', 'XXXXXX OOOO.X ...OXX ...wX', 'B1', 'unclear'],
  ['whoever wins a ko for a false eye has still only one', 'OOO XXXOO X.XXO XXb.O', 'D1', 'fails'],
])('%s', (_, diagram, move, expected) => {
  const { board, targets } = fromDiagram(diagram, 13);
  expect(verdictOn(pocketGoal(new PocketSearch(board, pocketOf(board), targets[0])), move)).toBe(expected);
});

test.each([
  ['a throw-in that makes a ko for life', 'OOO XXO .XOO OXXO ..bO', 'ko'],
  ['a move that leaves neither side a way in', 'OOOOOOO bXXXXXO .OOO..O', 'seki'],
  ['a wall that can be cut', 'XX OOX O.O.X ..wX OOOX', undefined],
])('%s', (_, diagram, theme) => {
  const { board, targets } = fromDiagram(diagram, 13);
  expect(groupProblem(board, targets[0])?.theme).toBe(theme);
});

test.each([
  ['a ladder runs to the edge', '..X .Xw .X . . . .', 'D6', 'works'],
  ['a capture may take two quiet moves', '..XXXX .XwOOX .X...X', 'D1', 'works'],
  ['a stone taken in a ko is not caught', '..XO .Xw.O ..XO . .', 'D4', 'unclear'],
  ['running into the open saves', '...O ..ObO . . . . .', 'D5', 'works'],
  ['running to the edge does not', '...O ..ObO .', 'D1', 'fails'],
])('%s', (_, diagram, move, expected) => {
  const { board, targets } = fromDiagram(diagram, 9);
  const goal = board.cells[targets[0]] === BLACK ? saveGoal : captureGoal;
  expect(verdictOn(goal(new CaptureSearch(board), targets[0], THOROUGH), move)).toBe(expected);
});

test.each([
  ['the wedge takes the crane’s nest', '..X.O.... .OX...X.. ..XOwOX.. ...XXX... .', 'E4', true],
  ['with a friend beside it, so does a slow attachment', '..X.O.... .OX...X.. ..XOwOX.. ...XXX... .', 'F5', true],
  ['alone it does not', '....O.... ..X...X.. ..XOwOX.. ...XXX... .', 'F5', false],
])('long shots: %s', (_, diagram, move, expected) => {
  const { board, targets } = fromDiagram(diagram, 9);
  const { x, y } = readPoint(move, '9');
  expect(board.after(board.at(x, y), BLACK, () => findsCapture(board, targets[0], WHITE))).toBe(expected);
});

test('a stone in its way breaks a ladder', () => {
  const catches = (diagram: string) => {
    const { board, targets } = fromDiagram(diagram, 9);
    return new CaptureSearch(board).ladder(targets[0]);
  };
  expect([catches('..X .Xw .X . . . .'), catches('..X .Xw .X . ......O . .')]).toEqual([true, false]);
});

test.each([
  ['net', '...XXO ..Xw ..X ..O . .', 'E4'],
  ['ladder', '..X .Xw .X . . . .', 'D6'],
  ['snapback', '..XX .XwOXX .X..O ..XO . .', 'D4'],
  ['doubleAtari', '..X ..wX ...wX ....X .', 'C3'],
])('%s: the trick is found and called by its name', (theme, diagram, answer) => {
  const { board, targets } = fromDiagram(diagram, 9);
  const found = findTactic(new CaptureSearch(board), targets);
  expect([found?.theme, found?.answers.map((p) => pointName({ x: board.x(p), y: board.y(p) }))]).toEqual([
    theme,
    [answer],
  ]);
});

test.each([
  ['长', 'D3 F3', 'D6 H6'],
  ['打吃', 'D4 F4', 'D5 F3'],
  ['扳，守住角', 'D4 F4', 'C6 G5'],
  ['一间跳，守住另一边', 'C6 G3', 'F4 D3'],
  ['粘，补好断点', 'D4 F3', 'C6 G5'],
])('a move may be called “%s” on %s and not on %s', (words, fitting, others) => {
  const stones = (points: string) => points.split(' ').map((point) => readPoint(point, 'c'));
  const board = boardOf({ window: 'c', black: stones('C4 E3 E5'), white: stones('E4') });
  const called = (points: string) => stones(points).map((point) => couldBeCalled(words, board, point));
  expect([...called(fitting), ...called(others).map((could) => !could)]).not.toContain(false);
});

test('a joseki’s question fits none of the letters that it refuses', () => {
  const doubtful = choiceEntries('joseki').flatMap((choice, entry) => {
    const [, words] = /“(.+)”/.exec(choice.question)!;
    return choice.wrong.some((point) => couldBeCalled(words, boardOf(choice), point)) ? entry : [];
  });
  expect(doubtful).toEqual([]);
});

/** The refused letters as moves, and black's first stone as the target. */
const bare = ({ window, black, white, wrong }: Choice) => ({
  window,
  black,
  white,
  targets: black.slice(0, 1),
  lines: [wrong],
  shown: [],
});

test.each([
  // The learner, who attacks, is white on the search board.
  [
    'a move that has to be answered',
    'endgame',
    'sente',
    (choice: Choice) => {
      const { board, lines } = taskOf({ ...bare(choice), black: choice.white, white: choice.black });
      return lines[0].some((move) => hasToBeSaved(board, move));
    },
  ],
  [
    'a stone that breaks the ladder',
    'shape',
    'breaker',
    (choice: Choice) => {
      const { board, targets, lines } = taskOf(bare(choice));
      return !lines[0].every((move) => ladderWorks(board, targets[0], move));
    },
  ],
] as const)('who asks for %s refuses none', (_, theme, kind, refusesOne) => {
  const dealt = choiceEntries(theme).filter(
    (choice, entry) => choice.kind === kind && !neverDealt[theme]?.includes(entry),
  );
  expect(dealt.filter(refusesOne)).toEqual([]);
});

describe.skipIf(!findGnuGo())('GNU Go', () => {
  const gnuGo = findGnuGo() ? openGnuGo() : undefined;
  afterAll(() => gnuGo?.close());

  const read = problemThemes.filter((theme) => !isJudged(theme) && hasSecondOpinion(theme));
  test.each(read)('%s: agrees with every step of a sample', { timeout: 120_000 }, async (theme) => {
    const [entries, draw] = [searchedEntries(theme), chance(theme)];
    for (const place of [0, 1, 2].map(() => draw(entries.length))) {
      expect([place, await dispute(gnuGo!, theme, entries[place])]).toEqual([place, undefined]);
    }
  });

  test('a ladder is broken by the right letter and by no other', { timeout: 120_000 }, async () => {
    const breakers = choiceEntries('shape').filter(({ kind }) => kind === 'breaker');
    const draw = chance('breaker');
    for (const choice of [0, 1, 2].map(() => breakers[draw(breakers.length)])) {
      const verdicts = [];
      for (const letter of [choice.right, ...choice.wrong]) verdicts.push(await afterBreaker(gnuGo!, choice, letter));
      expect([choice, ...verdicts]).toEqual([choice, 'away', ...choice.wrong.map(() => 'caught')]);
    }
  });

  test.each(['net', 'escape', 'lifeDeath', 'race'] as const)(
    '%s: objects to a wrong answer',
    { timeout: 120_000 },
    async (theme) => {
      const [entry] = searchedEntries(theme);
      expect(await dispute(gnuGo!, theme, { ...entry, lines: [[{ x: 8, y: 8 }]] })).toMatchObject({ step: 1 });
    },
  );
});
