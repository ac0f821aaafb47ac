/*
 * Builds lessons by folding short lists of orders over a running one with a teacher and two
 * students, then checks the records, the marks and pen, loaded material, and rights. `after` gives
 * the resulting lesson and `outcomeOf` the full outcome of one last order. Neither asks
 * `refusalOf`, so permission is tested apart, by asking about an order without applying it.
 */
import { describe, expect, test } from 'vitest';
import { bytesToBase64 } from '@/cipher';
import { OBufStream, WQEnterRoomAck, WQPlayItem, WQRecordItem } from '@/protocol';
import * as L from '.';
import { after, ANNA, BEN, loading, moves, operationOf, rightFor, running, TEACHER, TRY } from './lesson.fixture';
import type { Order } from './lesson.fixture';

const outcomeOf = (orders: Order[], last: Order) => L.applyOperation(after(orders), operationOf(last));

/** Black's last stone, on 2-1, takes the white one on 1-1 in a ko. */
const KO = moves('10 20 01 31 12 22 88 11 21');
/**
 * White's answer on 1-1 would take the black stone on 2-1, whose only liberty is that point.
 */
const RETAKE = { x: 1, y: 1, v: -1 };

describe('the records', () => {
  test('a ko binds for one move, also at the start of a variation', () => {
    expect(outcomeOf(KO.slice(0, -1), KO.at(-1)!)?.played).toEqual({ v: 1, captured: 1 });
    expect(L.isLegal(after(KO).board, RETAKE)).toBe(false);
    expect(L.isLegal(after([...KO, TRY]).board, RETAKE)).toBe(false);
    // One move with `v` 0 in between is enough to lift the ban.
    expect(L.isLegal(after([...KO, ['move', { x: 0, y: 0, v: 0 }]]).board, RETAKE)).toBe(true);
  });

  test('scrolling back brings a captured stone with its number, and its captor to play', () => {
    const { board } = after([...KO, ['scroll', -1]]);
    // White's stone on 1-1 was the eighth move, so it returns with number 8, while 2-1 is empty
    // and black is to play again.
    expect([board.stones[1][1], board.numbers[1][1], board.stones[2][1], board.color]).toEqual([-1, 8, 0, 1]);
    expect(L.last_put_node(board)).toMatchObject({ x: 1, y: 1 });
    // Nine moves, five back and two forward leave six standing, so the seventh is black's.
    expect(after([...KO, ['scroll', -5], ['scroll', 2]]).board.color).toBe(1);
  });

  test('a move drops what followed, and scrolling says how far it came', () => {
    // Nine moves less five leave four, and the new one becomes the fifth and last. Hence one step
    // forward moves 0, and going all the way back moves -5.
    const orders: Order[] = [...KO, ['scroll', -5], ...moves('55')];
    expect(outcomeOf(orders, ['scroll', 1])?.scrolled?.moved).toBe(0);
    expect(outcomeOf(orders, ['scroll', -L.WHOLE_RECORD])?.scrolled?.moved).toBe(-5);
  });

  // The first two orders leave the stones alone: the board already stands at its last move, and a
  // mark is no stone. The others add or remove stones, so the estimate no longer fits them.
  test.each<[order: Order, estimate: string]>([
    [['scroll', 1], '1#1'],
    [['mark', '1AA'], '1#1'],
    [['scroll', -1], ''],
    [['shixia_switch', '0,0'], ''],
    [['shixia_switch', '0,1'], ''],
    [['move', { x: 6, y: 6, v: -1 }, ANNA], ''],
  ])('an estimate goes with the stones that it is of: %j', (order, estimate) => {
    const estimated = after([...KO, TRY, ...moves('55'), ['xingshi_data', '1#1']]);
    expect(after([order], estimated).board.xs_data).toBe(estimate);
  });

  test.each([
    ['0,1', true],
    ['0,0', false],
  ])('"%s" takes back the variation, its marks and the vote, but not the pen', (value, is_try) => {
    // The canvas has to be switched on before the stroke, since pen points are dropped while it is
    // off.
    const start: Order[] = [...KO, ['scroll', -1], TRY, ['canvas_switch', 1], ['canvas_data', 'M1 2 100']];
    const tried = after([...start, ...moves('21 66'), ['mark', '1AA'], ['isvote', 1], ['vote', [5, 5]]]);
    // The second move of the variation is numbered two above the node from which the variation
    // started.
    expect(tried.board.numbers[6][6] - L.getTryStartRecord(tried.board).index).toBe(2);
    // Comparing the whole board also shows that the main record and its cursor are back where the
    // variation began.
    expect(after([['shixia_switch', value]], tried).board).toEqual({ ...after(start).board, is_try });
    // 清除 takes both.
    const { marks, pen } = after([['clearmark']], tried).board;
    expect([marks, pen]).toEqual([{}, []]);
  });

  test('a move leaves every other column as it is', () => {
    const before = after(KO);
    const { stones } = after(moves('55'), before).board;
    // Columns are compared by identity, so even an equal copy would count as changed. A stone on
    // 5-5 may replace column 5 alone.
    expect(stones.flatMap((column, x) => (column === before.board.stones[x] ? [] : x))).toEqual([5]);
  });
});

describe('marks and pen', () => {
  // The last two letters of a laid text are its point, so 49AA is the label 49 on AA. After A and
  // C comes D: the gap at B is not filled. Numbers end at 50 and letters at Z, where no label is
  // left.
  test.each<[laid: string, L.MarkTool, next?: string]>([
    ['', '0', '1'],
    ['49AA AAB', '0', '50'],
    ['50AA', '0', undefined],
    ['AAA CAB 3AC', 'A', 'D'],
    ['HAA', 'A', 'I'],
    ['ZAA', 'A', undefined],
    ['1AA', '@', '@'],
  ])('after "%s" the tool %s lays %s', (laid, tool, next) => {
    // Splitting an empty text would still give one empty piece, and so a mark order, hence the
    // separate case.
    const { marks } = after(laid ? laid.split(' ').map((text) => ['mark', text]) : []).board;
    expect(L.nextLabel(marks, tool)).toBe(next);
  });

  test('the pen draws ten strokes of 151 lines, each more than three units long', () => {
    const pen: L.PenPoint[] = [];
    // Each accepted point joins `pen` at once, because the next call decides by what is already
    // drawn. An undefined result adds nothing.
    const touch = (kind: 'M' | 'L', x: number) =>
      pen.push(...[L.nextPenPoint(pen, { kind, x, y: 9, width: 1000 }) ?? []].flat());
    for (let stroke = 0; stroke < 12; stroke++) {
      touch('M', 100.129);
      // Steps of 2.5 are too short alone, so every second touch makes a line. That leaves 199
      // possible lines in a stroke, enough to reach the limit of 151.
      for (let step = 1; step < 400; step++) touch('L', 100.12 + step * 2.5);
    }
    expect(pen).toHaveLength(10 * 152 + 1);
    // 100.129 is cut to 100.12, not rounded. The touch at 102.62 is skipped as too near, and
    // 105.12 makes the first line.
    expect(pen.slice(0, 2).map(L.penText)).toEqual(['M100.12 9 1000', 'L105.12 9 1000']);
    // Each point is scaled by its own width: 100 of 1000 becomes 120 of 1200, and 5 of 600 becomes
    // 10.
    expect(L.penPath(L.readPen('M100 200 1000L5 5 600'), 1200)).toBe('M120 240L10 10');
  });
});

describe('teaching material', () => {
  test('an SGF text stands at its last move with its marks; only the coordinates outlast the load', () => {
    // Only the first of the two branches is followed, so the cursor ends at 2 with black to play.
    // The label "?" is not taken over.
    const sgf = '(;SZ[9]AB[ah]AW[ai]LB[cc:100][dd:?]CR[ee];B[bi](;W[gg])(;W[hh]))';
    const lesson = after([['show_ruler', 0], ['show_lots', 1], TRY, loading(sgf)]);
    expect(lesson).toMatchObject({ loadType: 'sgf', loadParam: '例题', loadList: [] });
    expect(lesson.board).toMatchObject({ size: 9, cursor: 2, color: 1, is_try: false, can_append: false });
    expect(lesson.board).toMatchObject({ is_show_ruler: false, is_show_lots: false });
    expect(L.markStrings(lesson.board.marks)).toEqual(['100CG', '*EE']);
    // SGF counts rows from the top and the board from the bottom: ai is 0-0, where black's bi
    // captures the white stone, and gg is 6-2.
    expect([lesson.board.stones[0][0], lesson.board.stones[6][2]]).toEqual([0, -1]);
  });

  test("a problem's stones capture nothing", () => {
    // Coordinates in the text start at 1. The white stone on 1-1 is the board's 0-0 and has black
    // on both neighbours, yet it stays. Of the two entries starting with 2, just the one on 5-5
    // yields a mark.
    const bytes = L.get_tm_arrbuffer({ _boardtype: 6, _desc: '0#1#1#-1,0#2#1#1,0#1#2#1,2#5#5#4,2#6#6#1' });
    const board = L.load_LiveLoadItem('tmdesc', bytesToBase64(bytes))!;
    expect([board.stones[0][0], L.markStrings(board.marks)]).toEqual([-1, ['!EE']]);
    // Data cut off after nine bytes gives undefined instead of a partial board.
    expect(L.load_LiveLoadItem('tmdesc', bytesToBase64(bytes.slice(0, 9)))).toBeUndefined();
  });

  test('a stored game comes with its handicap', () => {
    const file = new OBufStream();
    file.writeUInt(0);
    file.writeString('1');
    file.writeString('weiqi');
    file.writeInt(0);
    const _record = [new WQRecordItem({ item: [new WQPlayItem({ _x: 4, _y: 4, _v: -1, _s: 1 })] })];
    const extras = { _extra: '{"board_size":9}', _common_extra: '{"extra":"handicap=2"}' };
    new WQEnterRoomAck(false, { _record, ...extras }).serializeToBuf(file);
    const { stones } = L.load_LiveLoadItem('zhanji', bytesToBase64(new Uint8Array(file.getArrayBuffer())))!;
    // The two handicap stones come from the extras and the white stone from the recorded move.
    expect([stones[2][2], stones[6][6], stones[4][4]]).toEqual([1, 1, -1]);
  });

  test('what cannot be loaded leaves the lesson as it was', () => {
    expect(outcomeOf(KO, loading('(;SZ[15])'))).toEqual({ lesson: after(KO), loaded: false });
  });

  const problem = (_desc: string) => bytesToBase64(L.get_tm_arrbuffer({ _boardtype: 6, _desc }));
  // Moves, labels and stones may number 2,000, and side lines must stay below 10,000. The rows
  // with a side line in front show that counting goes on after it closes. Brackets within a
  // comment do not count, even behind an escaped closing one.
  test.each<[what: string, isTooMuch: boolean, order: Order]>([
    ['2,000 moves', false, loading(`(;${';B[aa]'.repeat(2000)})`)],
    ['2,001 moves', true, loading(`(;${';B[aa]'.repeat(2001)})`)],
    ['2,001 moves behind an empty side line', true, loading(`(;()${';B[aa]'.repeat(2001)})`)],
    ['9,999 side lines', false, loading(`(;${'(;B[aa])'.repeat(9999)})`)],
    ['10,000 side lines', true, loading(`(;${'(;B[aa])'.repeat(10_000)})`)],
    ['2,001 labels', true, loading(`(;LB${'[aa:1]'.repeat(2001)})`)],
    ['2,001 labels behind a side line', true, loading(`(;(;B[aa])LB${'[aa:1]'.repeat(2001)})`)],
    ['a comment on such things', false, loading(`(;C[${';B[aa\\]()'.repeat(10_001)}])`)],
    ['a problem of 2,001 marks', true, loading('', { type: 'tmdesc', data: problem('1#1#1#1,'.repeat(2001)) })],
    ['a problem of 2,001 stones', true, loading('', { type: 'tmdesc', data: problem('0#1#1#1,'.repeat(2001)) })],
  ])('%s are too much: %s', (_what, isTooMuch, order) => {
    expect(L.refusalOf(running, operationOf(order))).toBe(isTooMuch ? '内容太大' : undefined);
  });

  test.each([
    [false, false, 1, ''],
    [true, true, 1, 'sgf'],
  ])('at once %s, onto the list %s', (immediatelyLoad, addToLoadList, listed, loadType) => {
    // An item that is not loaded at once is listed even though `addToLoadList` is false, and the
    // board keeps no trace of it.
    const lesson = after([loading('(;)', { immediatelyLoad, addToLoadList })]);
    expect([lesson.loadList?.length, lesson.loadType]).toEqual([listed, loadType]);
  });

  test('a link is split at its first mark, and its title holds none', () => {
    // Taking the inner mark out of this title leaves a(#)b, a new mark, so one pass would not do.
    // The mark inside the data survives because the reader joins the later pieces again.
    const _text = L.linkText({ type: 'sgf', title: 'a((#)#)b', data: '(;C[(#)])' });
    expect(L.readLink({ _type: 252, _text })).toEqual({ type: 'sgf', title: 'ab', data: '(;C[(#)])' });
  });
});

describe('rights', () => {
  // `after` uses an order's place as its time, so Ben's hand has time 0 and Anna's 1.
  const hands: Order[] = [BEN, ANNA].map((uid) => ['handup', 1, uid]);
  const raised = (lesson: L.Lesson) => lesson.users.filter((row) => row._is_handup).map((row) => row._user._id);

  test('a right lowers its holder’s hand, taking it back lowers all', () => {
    const given = after([...hands, rightFor(ANNA, 5)]);
    expect(raised(given)).toEqual([BEN]);
    // Anna is still listed as the holder although her hand is down, and her kept time puts her
    // behind Ben.
    expect(L.get_handup_users(given).map((row) => row._user._id)).toEqual([BEN, ANNA]);
    expect(raised(after([['rightset']], given))).toEqual([]);
  });

  // The right 5 joins 1 and 4, so it alternates, with `_param` as the colour. The right 2 does not
  // alternate. The right 4 lets nobody play, so `_param` is not used as the colour.
  test.each<[Order, object]>([
    [rightFor(ANNA, 5), { _uid: ANNA, _is_alternate: true, _color: -1 }],
    [rightFor(ANNA, 2), { _is_alternate: false, _color: -1 }],
    [rightFor(ANNA, 4), { _is_alternate: true, _color: 1 }],
    [['rightset'], { _uid: 0, _is_alternate: true, _color: 1 }],
  ])('%j is relayed with its colours', (order, relayed) => {
    expect(JSON.parse(L.relayedValue(running, operationOf(order)))).toMatchObject(relayed);
  });

  const stone = (uid: number, v = 1, x = 5): Order => ['move', { x, y: 5, v }, uid];
  // An undefined refusal means that the order may go ahead. In the main record just the teacher
  // plays, and not on a loaded board. In a variation Anna plays with the right 2 but not with 4,
  // although any right lets its holder scroll.
  test.each<[before: Order[], Order, refusal?: string]>([
    [[], stone(TEACHER), undefined],
    [[stone(TEACHER)], stone(TEACHER, -1), '这里不能落子'],
    [[stone(TEACHER)], stone(TEACHER, 1, 6), ''],
    [[['setmovecolor', { is_alternate: false, color: 1 }], stone(TEACHER)], stone(TEACHER), ''],
    [[loading('(;)')], stone(TEACHER), '没有权限'],
    [[rightFor(ANNA, 1)], stone(ANNA), '没有权限'],
    [[rightFor(ANNA, 2), TRY], stone(ANNA), undefined],
    [[rightFor(ANNA, 4), TRY], stone(ANNA), '没有权限'],
    [[rightFor(ANNA, 4)], ['scroll', 1, ANNA], undefined],
    [[rightFor(ANNA, 4)], ['scroll', 1, BEN], '没有权限'],
    [[TRY], ['vote', [1, 1], BEN], '现在不能投票'],
    [[TRY, ['isvote', 1]], ['vote', [1, 1], BEN], undefined],
    [[], ['handup', 1], '没有权限'],
    [[], rightFor(9, 1), '该学生不在课堂'],
    [[], rightFor(ANNA, 3), '无效的数据!'],
    [[], ['xingshi_data', '2#1,1,1,1'], '无效的数据!'],
    [[], ['xingshi_data'], undefined],
    [[], ['xingshi_data', '', ANNA], ''],
    [[], ['delboardmsg', 0], '无效的数据!'],
    [[], ['move', '{"x":1}'], '无效的数据!'],
    [[], ['rest', 1], '无效的数据!'],
    [[], ['constructor'], '无效的数据!'],
  ])('after %j, %j: %s', (before, order, refusal) => {
    expect(L.refusalOf(after(before), operationOf(order))).toBe(refusal);
  });
});
