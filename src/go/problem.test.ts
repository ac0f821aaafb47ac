import { expect, test } from 'vitest';
import { myBase64Encode } from '@/cipher';
import { decide, matchAnswer, outcomeOf } from './answers';
import { canAddMark, emptyMarks, undo } from './board';
import { flagImage, isFlagMark } from './flags';
import { getBoard } from './geometry';
import { parse_desc } from './marks';
import { add_value, changesOf, commentsOf, openPlay, showComment, set_chess_pieces, tryStone } from './play';
import { firstTryColour, hasAutoReply, isChoicePoint, readAnswers } from './problem';
import type { Problem } from './problem';
import { busyArea, loadTm } from './thumbnail';

const problem = (fields: Partial<Problem>): Problem => ({
  _id: 'id',
  _desc: '',
  _content: '黑先',
  _answers: [],
  _boardtype: 6,
  _is_choise: true,
  _status: 0,
  ...fields,
});

test('a description gives one mark for each item, with its key and comment', () => {
  const marks = parse_desc(`0#4#10#-1,1#1#1#12#,2#2#2#7,3#3#3#A#${myBase64Encode('好棋')},9#1#1#1,,2#1#1#6,0#x#1#1`);
  expect(marks.map((mark) => [mark._x, mark._y, mark.getKey(), mark.get_desc()])).toEqual([
    [3, 9, -1, ''],
    [0, 0, 12, ''],
    [1, 1, expect.stringMatching(/^\d+dg_remark\.png$/), ''],
    [2, 2, 'A', '好棋'],
  ]);
  expect(marks.map((mark) => isFlagMark(mark.getKey()))).toEqual([false, false, true, false]);
  expect(flagImage(String(marks[2].getKey()))).toBeGreaterThan(0);
  expect([parse_desc(''), parse_desc(undefined)]).toEqual([[], []]);
});

test('a point takes one label and one flag', () => {
  const flag = parse_desc('2#1#1#0')[0].getKey();
  const held = (...keys: (string | number)[]) => Object.assign(emptyMarks(1), [[keys]]);
  const takes = (keys: (string | number)[], key: string | number) => canAddMark(held(...keys), 0, 0, key);
  expect([takes([], 'A'), takes(['A'], flag), takes([flag], 3)]).toEqual([true, true, true]);
  expect([takes(['A'], 3), takes([flag], flag), takes(['A', flag], flag)]).toEqual([false, false, false]);
});

test.each([
  [0, [0, 0], [0, 6], 19, 13],
  [0, [12, 12], [12, 18], 19, 13],
  [3, [12, 0], [18, 0], 19, 13],
  [4, [18, 18], [18, 18], 19, 19],
  [5, [12, 0], [12, 0], 13, 13],
  [7, [6, 6], [6, 6], 7, 7],
])('board type %i: window point %j is data point %j', (type, [x, y], [dx, dy], width, lines) => {
  const board = getBoard(type, 1400);
  expect([board.fix_xy(x, y), board.defix_xy(dx, dy)]).toEqual([
    { x: dx, y: dy },
    { x, y },
  ]);
  expect([board.get_width(), board.cnt]).toEqual([width, lines]);
});

test('a touch selects the nearest point, in the margin the last one', () => {
  const board = getBoard(0, 1400);
  const touch = (x: number, y: number) => Object.values(board.pos_2_xy({ x, y }));
  expect([touch(100, 200), touch(150, 149), touch(0, 1400)]).toEqual([
    [0, 1],
    [1, 0],
    [0, 12],
  ]);
});

const line = (text: string) => parse_desc(text);
const at = (...points: [number, number][]) => points.map(([_x, _y]) => ({ _x, _y }));

test('taps match an answer step by step, or in any order when that is allowed', () => {
  const answers = [line('0#1#1#1,0#2#2#-1,0#3#3#1'), line('0#1#1#1,0#4#4#-1')];
  expect(matchAnswer(answers, at([0, 0]))).toBe(0);
  expect(matchAnswer(answers, at([0, 0], [3, 3]))).toBe(1);
  expect(matchAnswer(answers, at([1, 1]))).toBeUndefined();
  expect(matchAnswer(answers, at([2, 2], [0, 0]), true)).toBe(0);
  expect(matchAnswer(answers, at([0, 0], [0, 0]), true)).toBeUndefined();
});

test('a right tap is replied to and completed; a wrong one shows the colour of the longest answer', () => {
  const context = readAnswers(problem({ _answers: ['0#5#5#1', '0#1#1#-1,0#2#2#1,0#3#3#-1'] }));
  const board = getBoard(0, 0);
  expect([hasAutoReply(context), firstTryColour(context, '黑先')]).toEqual([true, -1]);
  const first = decide(context, board, [], { x: 0, y: 0 });
  expect(first).toMatchObject({ matched: 1, pos: { x: 0, y: 6 }, mark: { _v: -1 } });
  expect([outcomeOf(first!, 1, true), outcomeOf(first!, 1, false), outcomeOf(first!, 3, true)]).toEqual([
    'reply',
    'more',
    'right',
  ]);
  const wrong = decide(context, board, [], { x: 8, y: 8 });
  expect([wrong?.matched, wrong?.mark.getKey(), outcomeOf(wrong!, 1, true)]).toEqual([undefined, -1, 'wrong']);
  expect(decide(context, board, at([0, 0], [1, 1], [2, 2]), { x: 0, y: 0 })).toBeUndefined();
  const retaken = readAnswers(problem({ _answers: ['0#1#1#1,0#2#1#-1,0#1#1#1'] }));
  expect(decide(retaken, board, at([0, 0], [1, 0]), { x: 0, y: 0 })?.matched).toBe(0);
});

test('a record shows all its steps and asks for its stones, or for its marks when it has no others', () => {
  const asked = (answer: string) => {
    const { refMarks, replayed } = readAnswers(problem({ _answers: [answer], _status: 4 }));
    return [replayed.length, ...refMarks[0].map(({ _x }) => _x)];
  };
  expect(asked('2#1#1#2,0#2#2#1,0#3#3#-1,2#4#4#2')).toEqual([4, 1, 2]);
  expect(asked('2#1#1#2,2#2#2#2')).toEqual([2, 0, 1]);
});

test.each([
  ['0#1#1#1,0#2#2#1', 0, false],
  ['0#1#1#1,0#2#2#-1', 2, false],
  ['0#1#1#1', 0, false],
  ['3#1#1#A,0#2#2#-1', 0, false],
])('no automatic reply for %s with status %i', (answer, _status, expected) => {
  expect(hasAutoReply(readAnswers(problem({ _answers: [answer], _status })))).toBe(expected);
});

test('the first try has the colour that the text names when the answer begins with a mark', () => {
  const context = readAnswers(problem({ _answers: ['3#1#1#A'] }));
  expect([firstTryColour(context, '白先，选哪里？'), firstTryColour(context, '选哪里？')]).toEqual([-1, 1]);
});

const stored = (description: string, type = 6) => {
  const window = getBoard(type, 0);
  const { data, mark } = set_chess_pieces(description, window.get_width(), window);
  const fields = { _is_shixia: true, shixiaCount: 0, isShixiaBack: false, qiz_cnt: 0, _disable_touch: false };
  return { window, state: { size: window.get_width(), board_data: data, mark_data: mark, ...fields } };
};

test('only a lone capital letter on an empty point can be chosen', () => {
  const { state } = stored('3#1#1#A,3#2#1#b,3#3#1#C,0#3#1#1,1#4#1#5');
  const position = { data: state.board_data, mark: state.mark_data };
  expect([0, 1, 2, 3, 4].map((x) => isChoicePoint(position, x, 0))).toEqual([true, false, false, false, false]);
});

test('tries follow the rules, are numbered, and can be taken back to the start', () => {
  // White's corner stone is in atari.
  const { window, state } = stored('0#1#1#-1,0#2#1#1,3#1#1#A');
  Object.freeze(state.board_data);
  const play = openPlay(state, { can_chizi: true, dapu: false }, []);
  expect(tryStone(play, window, { x: 0, y: 0 }, 1)).toBe(false);
  expect(tryStone(play, window, { x: 0, y: 1 }, 1)).toBe(1);
  expect(changesOf(state, play)).toEqual({
    fields: { shixiaCount: 1, isShixiaBack: true },
    board: [
      { x: 0, y: 0, v: 0 },
      { x: 0, y: 1, v: 1 },
    ],
    marks: [
      { x: 0, y: 0, v: [] },
      { x: 0, y: 1, v: [1] },
    ],
  });
  expect([undo(play), undo(play)]).toEqual([[true, 1], [false]]);
  expect([play.data, play.mark[0][0]]).toEqual([state.board_data, ['A']]);
});

test('with captures off an answer step takes nothing; a record problem always plays by the rules', () => {
  const { state } = stored('0#1#1#-1,0#2#1#1');
  const step = line('0#1#2#1')[0];
  const answer = openPlay({ ...state, _is_shixia: false }, { can_chizi: false, dapu: false }, []);
  expect([add_value(answer, { x: 0, y: 1 }, step), answer.data[0][0], answer.mark[0][1]]).toEqual([
    true,
    -1,
    undefined,
  ]);
  const record = openPlay({ ...state, _is_shixia: false }, { can_chizi: false, dapu: true }, []);
  expect([add_value(record, { x: 0, y: 1 }, step), record.data[0][0], record.mark[0][1]]).toEqual([1, 0, [1]]);
});

test("a record's comments gather as they are reached", () => {
  const steps = line(['占角', '', '挂角', ''].map((text, i) => `0#${i + 1}#1#1#${myBase64Encode(text)}`).join());
  const commentary = { step: 0, text: '' };
  expect(steps.map((step) => showComment(commentary, step))).toEqual([' 1.占角', '', ' 1.占角 3.挂角', '']);
  expect(commentary.text).toBe(' 1.占角 3.挂角');
  expect(commentsOf(commentary.text)).toEqual(['1.占角', '3.挂角']);
});

test("a record problem's thumbnail shows the game with its numbers, captures taken off", () => {
  const { boardData, markData, boardSize, refPt } = loadTm(
    problem({ _desc: '0#1#1#-1,0#2#1#1', _answers: ['0#1#2#1,0#1#2#-1,0#3#3#-1'], _status: 4, _boardtype: 0 }),
  );
  expect([boardData.length, boardSize, refPt]).toEqual([19, 13, [0, 6]]);
  // The window's lower edge is no edge of the board: white's stone keeps a liberty below.
  expect([boardData[0][6], boardData[0][7], boardData[2][8]]).toEqual([-1, 1, -1]);
  expect([markData[0][7], markData[2][8]]).toEqual([[1], [3]]);
  expect(
    loadTm(problem({ _boardtype: 7 }))
      .boardData.flat()
      .some(Boolean),
  ).toBe(false);
});

test.each<[string, string, number, number[]]>([
  ['in a corner', '0#1#1#1,0#2#2#-1', 6, [0, 0, 5]],
  ['in the middle', '0#5#5#1', 6, [2, 2, 5]],
  ['far apart', '0#1#1#1,0#9#9#1', 6, [0, 0, 9]],
  ['at the far edge of a corner window', '0#13#13#1,0#8#13#-1', 1, [5, 5, 8]],
  ['a flag alone', '2#9#1#0', 6, [4, 0, 5]],
  ['nothing', '', 7, [0, 0, 7]],
])('a close-up shows the stones: %s', (_, _desc, _boardtype, [x, y, side]) => {
  expect(busyArea(loadTm(problem({ _desc, _boardtype })))).toEqual({ x, y, columns: side, rows: side });
});
