import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ErrorNotify } from '@/protocol';
import {
  bytesToString,
  checkMumToLetterTs,
  clip,
  clipTs,
  clone,
  doubleClick,
  expandBackground,
  getErrorDesc,
  getShortName,
  getShortStr,
  isEmpty,
  isNumTs,
  isValidMobileNumberTs,
  luaOr,
  mapToString,
  parseJson,
  parseMyParams,
  removeByValue,
  RouteParamsGone,
  singleClick,
  strMapFromPatch,
  stringToMap,
  throttle,
  throttleTs,
  toBadgeValue,
  toMyHref,
} from '.';
import eventBus from './event';
import { parsePhotoUrl } from './photo';

describe('guards', () => {
  beforeEach(() => vi.useFakeTimers({ now: 1_700_000_000_000 }));
  afterEach(() => vi.useRealTimers());

  /** Calls with 1, 2, 3… after each pause (ms) and gives what came through. */
  function play(guard: (fn: (call: number) => void) => (call: number) => void, pauses: number[]) {
    const through: number[] = [];
    const guarded = guard((call) => through.push(call));
    pauses.forEach((pause, index) => {
      vi.advanceTimersByTime(pause);
      guarded(index + 1);
    });
    return through;
  }

  test('singleClick drops calls for 0.7 s, also when somebody sets the clock', () => {
    expect(play(singleClick, [0, 300, 300, 110])).toEqual([1, 4]);
    const run = vi.fn();
    const tap = singleClick(run);
    for (const [set, pause] of [
      [0, 0],
      [3_600_000, 300],
      [-7_200_000, 300],
      [0, 110],
    ]) {
      vi.setSystemTime(Date.now() + set);
      vi.advanceTimersByTime(pause);
      tap();
    }
    expect(run).toHaveBeenCalledTimes(2);
  });

  test('doubleClick needs two calls for each run', () => {
    expect(play(doubleClick, [0, 500, 100, 501, 100])).toEqual([2, 5]);
  });

  test('throttle runs once after a burst, with the last arguments', () => {
    const through = play(throttle, [0, 100, 100, 100, 100]);
    vi.advanceTimersByTime(299);
    expect(through).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(through).toEqual([5]);
  });

  test('throttleTs counts its creation as a run and keeps one trailing call', () => {
    const through = play(throttleTs, [100]);
    vi.advanceTimersByTime(399);
    expect(through).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(through).toEqual([1]);
    expect(play(throttleTs, [500, 100, 100])).toEqual([1]);
  });
});

test('route parameters come back equal, whatever the router decoded', () => {
  const params = { name: '100% 围棋 %41', list: [1, { deep: true }] };
  const { pathname, params: sent } = toMyHref('/pages/task', params);
  expect(pathname).toBe('/pages/task');
  expect(sent).toEqual({ json: encodeURIComponent(JSON.stringify(params)) });
  expect(parseMyParams(sent)).toEqual(params);
  expect(parseMyParams({ json: decodeURIComponent(sent.json) })).toEqual(params);
  expect(parseMyParams({ isBind: 'true' })).toEqual({ isBind: 'true' });
  expect(() => parseMyParams({ json: '{broken' })).toThrow();
});

test('large and secret route parameters stay out of the address', () => {
  const room = { data: 'x'.repeat(5000) };
  const secret = { token: 'voice' };
  const large = toMyHref('/room', room).params;
  const hidden = toMyHref('/live', secret, true).params;
  expect(large.json.length + hidden.json.length).toBeLessThan(40);
  expect(parseMyParams(large)).toEqual(room);
  expect(parseMyParams(hidden)).toEqual(secret);
  expect(() => parseMyParams({ json: 'kept99999' })).toThrow(RouteParamsGone);
});

test.each([
  ['一二三四五', 3, '~', '一二~'],
  ['abc', 3, '~', 'abc'],
  ['一二三四五六七八九十', 9, '~', '一二三四五六七八~'],
  ['abcdefghijklmnopqr', 9, '~', 'abcdefghijklmnopq~'],
  ['🐱🐯❤️好', 3, '', '🐱🐯❤️'],
])('getShortStr of %s in %d', (text, width, tail, short) => expect(getShortStr(text, width, tail)).toBe(short));

test.each([
  ['小棋手100001', 3, '小~001'],
  ['小棋手100001', 5, '小棋手~001'],
  ['小棋手100001', 9, '小棋手100001'],
  ['欧阳诗涵小朋友', 5, '欧阳诗涵~'],
  ['12345678901', 5, '123456789~'],
])('the name %s in %d', (name, width, short) => expect(getShortName(name, width)).toBe(short));

test('phone numbers, letters and digits', () => {
  expect(isValidMobileNumberTs(undefined)).toEqual({ flag: false, message: '手机号码不能为空！' });
  expect(isValidMobileNumberTs('1380013800').message).toBe('请输入11位手机号码！');
  expect(isValidMobileNumberTs('23800138000').message).toBe('请输入有效的手机号码！');
  expect(isValidMobileNumberTs('13800138000')).toEqual({ flag: true, message: '' });
  expect([checkMumToLetterTs('a1'), checkMumToLetterTs('a1', true), checkMumToLetterTs('')]).toEqual([
    true,
    false,
    false,
  ]);
  expect([isNumTs('007'), isNumTs('1.5'), isNumTs(''), isNumTs(0)]).toEqual([true, false, false, false]);
});

test('sizes and badges', () => {
  expect([100, 200, 2048, 300 * 1024].map(bytesToString)).toEqual(['100B', '0.20KB', '2KB', '0.29MB']);
  expect([0, 99, 100].map(toBadgeValue)).toEqual([undefined, 99, '99+']);
});

test('settings strings keep their odd rules', () => {
  expect(strMapFromPatch('a=1|b=2=3|c', '|', '=')).toEqual({ a: '1', b: '2.3', c: '' });
  expect(stringToMap('a=1|b=2=3|c', '|', '=')).toEqual({ a: '1', b: '23' });
  expect(stringToMap('', '|', '=')).toEqual({});
  expect(mapToString({ a: 1, b: 'x' })).toBe('a=1|b=x');
});

test('isEmpty holds for all that means nothing, but not for an empty record', () => {
  for (const value of [undefined, null, '', 'undefined', 'null', 'NaN', '{}', 0, false, [], ['']]) {
    expect(isEmpty(value), JSON.stringify(value)).toBe(true);
  }
  for (const value of [{}, '0', ' ', NaN, 1, [0]]) expect(isEmpty(value), JSON.stringify(value)).toBe(false);
});

test('values, lists and copies', () => {
  expect(luaOr(null, 0, 5)).toBe(0);
  expect(luaOr<unknown>(null, undefined)).toBeUndefined();
  const list = [1, 1, 2, 1];
  expect([removeByValue(list, 1), [...list], removeByValue(list, 1, true), list]).toEqual([1, [1, 2, 1], 2, [2]]);
  expect([clip(5, 8, 3), clipTs(5, 8, 3), clip(-1, 0, 9)]).toEqual([3, 8, 0]);
  expect(expandBackground(1000, 300, ['a', 'b', 'c']).join('')).toBe('abcabcabca');
  expect(expandBackground(1000, 300, [])).toEqual([]);

  const original = { inner: { list: [1, null] } };
  expect(clone(original).inner).toBe(original.inner);
  expect(clone(original, true)).toEqual(original);
  expect(clone(original, true).inner.list).not.toBe(original.inner.list);
  expect([parseJson(''), parseJson('{"a":1}'), parseJson(original), parseJson(null)]).toEqual([
    {},
    { a: 1 },
    original,
    null,
  ]);
});

test('avatars', () => {
  const robot = parsePhotoUrl(undefined);
  const anonymous = parsePhotoUrl('  ');
  expect(anonymous).not.toEqual(robot);
  expect(parsePhotoUrl('x/icon_ai.png')).toEqual(robot);
  expect(parsePhotoUrl('https://cdn/a.png')).toEqual({ uri: 'https://cdn/a.png' });
  expect(String(parsePhotoUrl('local://3'))).toMatch(/x_tx_3\.png/);
  expect(parsePhotoUrl('local://60')).toEqual(anonymous);
});

test.each([
  [undefined, '网络错误!'],
  [{}, '网络错误!'],
  [{ errcode: 3, errmsg: '金币不足' }, '金币不足'],
  [{ _error: 16, _errmsg: '' }, '网络超时'],
  [{ errcode: 0 }, '操作成功'],
  [{ errcode: 99 }, ''],
])('the text for %o', (reply, text) => expect(getErrorDesc(reply)).toBe(text));

test('the event bus: numbers and their texts are one name, and one failing handler stops nobody', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const seen: unknown[] = [];
  const owner = {
    name: 'owner',
    take(value: unknown) {
      seen.push(this.name, value);
    },
  };
  const removers = [
    eventBus.on(2, () => {
      throw new Error('mine');
    }),
    eventBus.on('2', owner.take, owner),
  ];
  const [first, second] = [new ErrorNotify(), new ErrorNotify()];
  await eventBus.emit('2', first);
  await eventBus.emit(2, second);
  await eventBus.emit('cls/del');
  removers.forEach((remove) => remove());
  await eventBus.emit(2, first);
  expect(seen).toEqual(['owner', first, 'owner', second]);
  log.mockRestore();
});
