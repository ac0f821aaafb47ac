import { expect, test, vi } from 'vitest';
import { gameBoardData, get_zhanji_handicaps, load_sgf_2_boarddata, problemBoardData } from './boardData';
import { ownersText, positionText, readEstimate, readPositionText } from './estimate';
import { parseSgf, recordList2SGF } from './sgf';

test('a game written as SGF is the agreed text, and reads back', () => {
  const text = recordList2SGF({
    size: 9,
    komi: 6.5,
    app: '学棋',
    title: 'T[1]\\',
    black: 'A',
    white: 'B',
    setup: [
      { _x: 2, _y: 2, v: 1 },
      { _x: 6, _y: 6, v: 1 },
    ],
    moves: [
      { _x: 2, _y: 6, _v: 1, _s: 1 },
      { _x: 6, _y: 2, _v: -1, _s: 1 },
      { _x: 0, _y: 0, _v: 1, _s: 0 },
    ],
  });
  expect(text).toBe('(;GM[1]FF[4]CA[UTF-8]GN[T[1\\]\\\\]KM[6.5]SZ[9]AP[学棋]PB[A]PW[B]AB[cg][gc];B[cc];W[gg];B[])');
  expect(parseSgf(text)[0].props.GN).toEqual(['T[1]\\']);
  expect(load_sgf_2_boarddata(text)).toMatchObject({
    size: 9,
    handicap: [2, 2, 1, 6, 6, 1],
    record: [
      { x: 2, y: 6, v: 1 },
      { x: 6, y: 2, v: -1 },
      { x: -1, y: -1, v: 1 },
    ],
    black: 'A',
    white: 'B',
  });
  expect(recordList2SGF({ size: 19, komi: 7, app: '', moves: [] })).toBe(
    '(;GM[1]FF[4]CA[UTF-8]GN[]KM[7]SZ[19]AP[]PB[黑方]PW[白方])',
  );
});

test('the main line and the marks of the root are read, side lines and later setup are not', () => {
  const sgf = `(;GM[1]AW[aa]LB[dd:1][pp:A][jj:?]CR[cc]C[a \\] b]
    ;B[pd]AB[ee];C[nothing](;W[dd]B[dp];B[tt];W[])(;W[qq]))`;
  const data = load_sgf_2_boarddata(new TextEncoder().encode(sgf));
  expect(data?.marks).toEqual([
    [1, 4, 16, '1'],
    [3, 16, 4, 'A'],
    [2, 10, 10, '?'],
    [2, 3, 17, 5],
  ]);
  expect(data?.handicap).toEqual([0, 18, -1]);
  expect(data?.record).toEqual([
    { x: 15, y: 15, v: 1 },
    { x: 3, y: 3, v: 1 },
    { x: 19, y: -1, v: 1 },
    { x: -1, y: -1, v: -1 },
  ]);
});

test.each(['', 'hello', '(;C[no end', '(;SZ[900000]B[aa])'])('unreadable SGF gives nothing: %s', (text) => {
  vi.spyOn(console, 'warn').mockImplementationOnce(() => undefined);
  expect(load_sgf_2_boarddata(text)).toBeUndefined();
});

test('a long game is read and written without deep recursion', () => {
  expect(load_sgf_2_boarddata(`(${';B[aa]'.repeat(50_000)})`)?.record).toHaveLength(49_999);
});

test("a problem's stones are moves, its marks keep their texts", () => {
  expect(problemBoardData({ _desc: '0#1#1#1,1#2#3#5', _boardtype: 1 })).toEqual({
    size: 19,
    handicap: [],
    record: [{ x: 6, y: 6, v: 1 }],
    marks: [[1, 8, 9, '5']],
  });
});

const letters = 'ABCDEFGHJKLMNOPQRST';
const names = (size: number, count: number, crosscut = false) => {
  const flat = get_zhanji_handicaps(size, count, crosscut);
  return Array.from({ length: flat.length / 3 }, (_, i) => letters[flat[i * 3]] + (flat[i * 3 + 1] + 1)).join(' ');
};

test.each([
  [19, 3, 'D4 Q16 D16'],
  [19, 9, 'D4 Q16 D16 Q4 K10 D10 Q10 K4 K16'],
  [19, 12, 'D4 Q16 D16 Q4 D10 Q10 K4 K16'],
  [13, 6, 'D4 K10 D10 K4 D7 K7'],
  [9, 5, 'C3 G7 C7 G3 E5'],
  [9, 7, 'C3 G7 C7 G3 E5 C5 G5'],
  [9, 1, ''],
])('on %i lines a handicap of %i stands on %s', (size, count, points) => expect(names(size, count)).toBe(points));

test.each([
  ['wintype=2|chicount=5', 0, ''],
  ['wintype=2|chicount=5', 1, 'E5 E6 D6 D5'],
  ['wintype=2|chicount=1|src=novicewar', 0, 'E5 E6 D6 D5'],
  ['wintype=2', 1, ''],
  ['wintype=1', 1, ''],
  ['handicap=2|wintype=2', 1, 'C3 G7'],
])('a stored game of %s, version %i, begins with "%s"', (settings, ver, points) => {
  const pass = { item: [{ _x: 0, _y: 0, _v: -1, _s: 0 }] };
  const data = gameBoardData({
    _record: [pass],
    _extra: JSON.stringify({ board_size: 9, ver }),
    _common_extra: JSON.stringify({ extra: settings }),
  });
  const stones = data?.handicap ?? [];
  expect(
    stones
      .filter((_, i) => i % 3 === 0)
      .map((x, i) => letters[x] + (stones[i * 3 + 1] + 1))
      .join(' '),
  ).toBe(points);
  expect(data?.record).toEqual([{ x: -1, y: -1, v: -1 }]);
});

test.each([
  ['{}', ''],
  ['{"board_size":900000}', '{"extra":""}'],
  ['no JSON', '{"extra":""}'],
])('a stored game gives nothing with the extras %s and %s', (_extra, _common_extra) => {
  expect(gameBoardData({ _record: [], _extra, _common_extra })).toBeUndefined();
});

test('the estimate names a position column by column and reads the reply from the top row', () => {
  const grid = [
    [1, 0],
    [0, -1],
  ];
  expect(positionText(grid)).toBe('2#1,0,0,-1');
  expect([readPositionText('2#1,0,0,-1'), readPositionText('2#1,0'), readPositionText('x')]).toEqual([
    grid,
    undefined,
    undefined,
  ]);
  const reply = ownersText([
    [1, 1],
    [0, -1],
  ]);
  expect(reply).toBe('2#1,-1,1,0');
  expect(readEstimate(reply, 2, 0)).toMatchObject({
    xsData: [
      ['1', '1'],
      ['0', '-1'],
    ],
    xingShiLib: '黑2目,白1目;黑胜1目',
  });
});

test.each([
  [45, 30, 6.5, '黑45目,白30目;黑胜8.5目'],
  [40, 40, 0, '黑40目,白40目;白胜0目'],
  [30, 40, 3.75, '黑30目,白40目;白胜13.75目'],
])('%i black and %i white points with komi %f', (black, white, komi, text) => {
  const values = Array.from({ length: 81 }, (_, i) => (i < black ? 1 : i < black + white ? -1 : 0));
  expect(readEstimate(`9#${values.join(',')}`, 9, komi).xingShiLib).toBe(text);
});
