import { expect, test } from 'vitest';
import {
  addGiftPieces,
  addSkin,
  boardSkin,
  boardSkins,
  gifts,
  giftsByPlace,
  giftLeftTime,
  ownsSkin,
  putSkinInUse,
  sampleGame,
  skinNumberInUse,
  toggleGift,
  wearable,
} from '.';

test('there are 28 gifts, numbered by their place on the pet', () => {
  expect(gifts).toHaveLength(28);
  expect(giftsByPlace({ 200: 4 }).map((place) => place.map(({ id }) => id).at(-1))).toEqual([109, 206, 305, 404]);
  expect(giftsByPlace({ 200: 4 })[1][0]).toEqual({ id: 200, cur: 4, total: 6 });
});

test('pieces count up to the total', () => {
  expect(addGiftPieces({ 100: 3 }, 100, 5)).toEqual({
    petInfo: { 100: 6 },
    change: { id: 100, new_val: 6, old: 3, total: 6 },
  });
  const nothing: [Record<string, number>, number, number][] = [
    [{ 100: 6 }, 100, 1],
    [{}, 100, 0],
    [{}, 100, -2],
    [{}, 100, NaN],
    [{}, 999, 1],
  ];
  for (const [petInfo, id, pieces] of nothing) expect(addGiftPieces(petInfo, id, pieces)).toBeUndefined();
});

test('the pet wears complete decorations, one in each place', () => {
  expect(toggleGift([-1, 200, -1, -1], 201)).toEqual([-1, 201, -1, -1]);
  expect(toggleGift([-1, 200, -1, -1], 200)).toEqual([-1, -1, -1, -1]);
  expect(wearable([100, 201, 100, 7], { 100: 6, 201: 17 })).toEqual([100, -1, -1, -1]);
  expect(wearable([], {})).toEqual([-1, -1, -1, -1]);
});

test('the study gift counts down in server time', () => {
  expect([giftLeftTime(1100, 1000), giftLeftTime(900, 1000), giftLeftTime(0, 1000)]).toEqual([100, 0, -1]);
});

test('one number holds the skins owned and the one in use', () => {
  const qpv = (3 << 24) | 0b101;
  expect(boardSkin(qpv).title).toBe('哑光');
  expect([0, 1, 2, 3].map((idx) => ownsSkin(qpv, idx))).toEqual([true, true, false, true]);
  expect(boardSkin(9 << 24).idx).toBe(0);
  expect(boardSkin(qpv, 2)).toMatchObject({ title: '棋魂', stones: 5 });

  const bought = addSkin(qpv, 7);
  expect([skinNumberInUse(bought), ownsSkin(bought, 7), ownsSkin(bought, 1)]).toEqual([7, true, true]);
  expect(putSkinInUse(bought, 0)).toBe(0b1000101);
  expect(boardSkins.map(({ idx }) => idx)).toEqual([0, 1, 2, 3, 4, 5, 6, 7]);
});

test('the sample game has 28 stones of each colour on different points', () => {
  const stones = [...sampleGame.black, ...sampleGame.white];
  expect(sampleGame.black).toHaveLength(28);
  expect(new Set(stones.map(String)).size).toBe(56);
});
