import { expect, test } from 'vitest';
import {
  add_value,
  decide,
  flagKey,
  getBoard,
  groupAt,
  hasAutoReply,
  isChoicePoint,
  isStone,
  isValidMove,
  openPlay,
  outcomeOf,
  parse_desc,
  readAnswers,
  set_chess_pieces,
} from '@/go';
import type { Step } from '@/go';
import { problemThemes } from '@/school';
import type { ProblemTheme } from '@/school';
import { chance } from './chance';
import { firstEdition } from './editions';
import { idOf, nameOf } from './names';
import { linesIn } from './notation';
import { choiceEntries, isJudged, modelEntries, searchedEntries } from './pool';
import { findProblem, problemOf } from './problem';
import type { ProblemRecord } from '@/wire';

const searched = problemThemes.filter((theme) => !isJudged(theme));
const judged = problemThemes.filter(isJudged);

/** A few places spread over the theme's first edition. */
const sample = (theme: ProblemTheme, count: number) => {
  const draw = chance(theme);
  return Array.from({ length: count }, () => draw(firstEdition[theme]));
};

/** Answers a problem as a learner does, on the app's own board, and gives the outcome of the last tap. */
function solve(problem: ProblemRecord, answer: number, taps = readAnswers(problem).refMarks[answer]): string {
  const context = readAnswers(problem);
  const board = getBoard(problem._boardtype, 0);
  const { data, mark } = set_chess_pieces(problem._desc, board.get_width(), board);
  const fields = { _is_shixia: false, shixiaCount: 0, isShixiaBack: false, qiz_cnt: 0, _disable_touch: false };
  const play = openPlay({ size: board.get_width(), board_data: data, mark_data: mark, ...fields }, context, []);
  const steps: Step[] = [];
  for (;;) {
    const own = taps[steps.length];
    const decision = decide(context, board, steps, { x: own._x, y: own._y });
    if (!decision || add_value(play, decision.pos, decision.mark) === false) return 'refused';
    steps.push(own);
    const outcome = outcomeOf(decision, steps.length, hasAutoReply(context) && !context.dapu);
    if (outcome === 'right' || outcome === 'wrong') return outcome;
    if (outcome === 'more') continue;
    const reply = decision.answer[steps.length];
    if (add_value(play, board.fix_xy(reply._x, reply._y), reply) === false) return 'no reply';
    steps.push(reply);
  }
}

test.each(searched)('%s: every answer can be played through on the board, in every form', (theme) => {
  for (const [i, entry] of sample(theme, 32).entries()) {
    const problem = problemOf({ theme, entry, turned: i % 8, recoloured: i % 16 > 7, record: false })!;
    expect(problem._content).not.toMatch(i % 16 > 7 ? /黑先|轮到黑/ : /白先|轮到白/);
    problem._answers.forEach((_, answer) =>
      expect([problem._id, solve(problem, answer)]).toEqual([problem._id, 'right']),
    );
  }
});

test.each(judged)('%s: choices lie on free points of a legal position, one of them right', (theme) => {
  choiceEntries(theme).forEach(({ wrong }, entry) => {
    const problem = problemOf({ theme, entry, turned: entry % 8, recoloured: entry % 3 === 0, record: false })!;
    const board = getBoard(problem._boardtype, 0);
    const { data, mark } = set_chess_pieces(problem._desc, board.get_width(), board);
    const items = parse_desc(problem._desc);
    expect([problem._id, new Set(items.map(({ _x, _y }) => `${_x},${_y}`)).size]).toEqual([problem._id, items.length]);
    const side = entry % 3 === 0 ? -1 : 1;
    const misplaced = items.filter((item) => {
      const { x, y } = board.fix_xy(item._x, item._y);
      if (isStone(item)) return groupAt(data, x, y).liberties.length === 0;
      return !isChoicePoint({ data, mark }, x, y) || !isValidMove(data, x, y, side);
    });
    expect([problem._id, misplaced]).toEqual([problem._id, []]);
    expect(items.filter((item) => !isStone(item))).toHaveLength(wrong.length + 1);
    expect(wrong.length).toBeGreaterThanOrEqual(2);
    const [answer] = readAnswers(problem).refMarks;
    const { x, y } = board.fix_xy(answer[0]._x, answer[0]._y);
    expect([isChoicePoint({ data, mark }, x, y), solve(problem, 0)]).toEqual([true, 'right']);
  });
});

test.each(problemThemes)('%s: a sequence to watch can be played to its end and speaks at every move', (theme) => {
  const models = modelEntries(theme);
  const places = models.length > 0 ? models.map((_, entry) => entry) : sample(theme, 60);
  const records = places.flatMap(
    (entry) => problemOf({ theme, entry, turned: 3, recoloured: true, record: true }) ?? [],
  );
  for (const problem of records) {
    expect([problem._id, solve(problem, 0)]).toEqual([problem._id, 'right']);
    const steps = parse_desc(problem._answers[0]);
    expect(steps.length).toBeGreaterThanOrEqual(2);
    expect(steps.every((step) => step.get_desc())).toBe(true);
    if (!problem._desc) expect(steps[0], 'Black begins').toMatchObject({ _v: 1 });
  }
  expect(records.length).toBeGreaterThan(0);
});

test('what may be repeated in any order can be begun at its other end', () => {
  const names = problemThemes.flatMap((theme) =>
    modelEntries(theme).flatMap(({ anyOrder }, entry) => (anyOrder ? { theme, entry } : [])),
  );
  expect(names.length).toBeGreaterThan(0);
  for (const name of names) {
    const problem = problemOf({ ...name, turned: 2, recoloured: false, record: true })!;
    // The last stone may be a capture that needs the others.
    const [last, ...others] = readAnswers(problem).refMarks[0].toReversed();
    expect([problem._id, solve(problem, 0, [...others, last])]).toEqual([problem._id, 'right']);
  }
});

test('an id names a problem and its form for good', () => {
  expect(findProblem('5e9b30d7c1a8460600001f05'), 'an id of the first pool').toBeUndefined();
  const name = { theme: 'ladder', entry: 31, turned: 5, recoloured: true, record: false } as const;
  expect(idOf(name)).toMatch(/^[0-9a-f]{24}$/);
  expect(nameOf(idOf(name))).toEqual(name);
  expect(nameOf(idOf({ ...name, keepsSecret: true }))).toEqual({ ...name, keepsSecret: true });
  expect(findProblem(idOf(name))).toEqual(problemOf(name));
  expect([findProblem('0'.repeat(24)), findProblem(''), findProblem(`${idOf(name).slice(0, 16)}ffffff00`)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

test('the files are read also where git gave their lines the ends of Windows', () => {
  expect(linesIn('# a comment\r\nfirst\r\n\r\nsecond\r\n')).toEqual(['first', 'second']);
});

test('a tap is marked without a verdict, since a wrong one gets the same mark', () => {
  const problem = problemOf({ theme: 'liberties', entry: 0, turned: 0, recoloured: false, record: false })!;
  expect(new Set(parse_desc(problem._answers[0]).map((mark) => mark.getKey()))).toEqual(new Set([flagKey(2)]));
});

test('a count is the stones and the territory, under the letter that is accepted', () => {
  for (const [entry, { kinds }] of searchedEntries('territory').entries()) {
    if (!kinds.includes('count') && !kinds.includes('lead')) continue;
    const problem = problemOf({ theme: 'territory', entry, turned: entry % 8, recoloured: false, record: false })!;
    const shown = getBoard(problem._boardtype, 0);
    const { data, mark } = set_chess_pieces(problem._desc, shown.cnt, shown);
    const [{ _x, _y }] = parse_desc(problem._answers[0]);
    const stone = parse_desc(problem._desc)[0];
    // With white's stones as the only walls, black's area is one group.
    const area = groupAt(
      data.map((column) => column.map((value) => value || 1)),
      stone._x,
      stone._y,
    ).stones.length;
    const lead = 2 * area - data.length ** 2;
    const answer = kinds.includes('count') ? area : `${lead > 0 ? '黑' : '白'}棋多${Math.abs(lead)}点`;
    expect(problem._content).toContain(`${mark[_x][_y]}是${answer}`);
  }
});
