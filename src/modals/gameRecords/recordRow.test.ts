import { expect, test } from 'vitest';
import { SimpleUserInfo, WQZhanjiItem } from '@/protocol';
import { recordRow } from './recordRow';

const [FIRST, SECOND] = [100_001, 100_002];

const game = (fields: Partial<WQZhanjiItem>, second = SECOND) =>
  new WQZhanjiItem({
    user: [FIRST, second].map((_id) => new SimpleUserInfo({ _id, _nickname: `棋手${_id}` })),
    ...fields,
  });

test.each([
  ['{"type":0}', 'peace', 'peace'],
  ['{"type":1}', 'victory', 'defeat'],
  ['{"type":2}', 'defeat', 'victory'],
  ['{"type":3}', 'defeat', 'victory'],
  ['{"type":4}', 'victory', 'defeat'],
  ['{"type":5}', 'victory', 'defeat'],
  ['{"type":6}', 'defeat', 'victory'],
  ['', 'defeat', 'victory'],
])('the result %s is a %s for White and a %s for Black', (result, white, black) => {
  const item = game({ result, mainpos: 1 });
  expect([FIRST, SECOND].map((uid) => recordRow(item, uid, 0).result)).toEqual([white, black]);
});

test('the opponent is the other one, and the owl below 10000', () => {
  expect(recordRow(game({}), SECOND, 0).name).toBe(`棋手${FIRST}`);
  expect([9999, 10_000].map((id) => recordRow(game({}, id), FIRST, 0).name)).toEqual(['鸮博士', '棋手10000']);
});

test('a review is marked for its viewer alone, by the whole id', () => {
  const item = game({ extra: 'src=race13|boardsize=13|review_video=5123,77' });
  expect(recordRow(item, FIRST, 77)).toMatchObject({ isReviewed: true, source: '来源:吃子比赛', board: '13路' });
  expect(recordRow(item, 77, 12).isReviewed).toBe(false);
});
