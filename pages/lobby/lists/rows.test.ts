import { expect, test, vi } from 'vitest';
import { OnlineVSItem, SimpleLvUserInfo, UserScoreItem } from '@/protocol';
import { handleDataFetch } from './gameRows';
import { keepUnchanged } from './keepUnchanged';

/** A user's id is its experience too. */
const _users = [1000, 1200, 6000, 6001].map((id) => new SimpleLvUserInfo({ _id: id, _exp: id }));
const all = { 9: true, 13: true, 19: true };

const game = (_cfg: string, uids = [1000, 1200], fields: Partial<OnlineVSItem> = {}) =>
  new OnlineVSItem({ _cfg, _players: uids.map((_uid) => new UserScoreItem({ _uid })), _serverid: 'gs', ...fields });
const rowsOf = (_vs_items: OnlineVSItem[], filter = all) => handleDataFetch({ _vs_items, _users }, filter);

test('large boards come first, then strong players, then the order of the reply', () => {
  const games = [game('boardsize=13'), game('boardsize=13', [6000, 6001]), game('boardsize=13'), game('boardsize=19')];
  games.forEach((item, index) => (item._roomid = index));
  expect(rowsOf(games).map(({ serverid }) => serverid)).toEqual(['gs://3', 'gs://1', 'gs://0', 'gs://2']);
});

test('games off the filter, or without two known players, are left out', () => {
  const games = [
    game('boardsize=9'),
    game('boardsize=7'),
    game(''),
    game('boardsize=13', [1000, 5]),
    game('boardsize=13', [1000]),
  ];
  expect(rowsOf(games, { ...all, 9: false })).toEqual([]);
});

test.each([
  [0, [1200, 1000]],
  [1, [1000, 1200]],
])('White stands first when Black has seat %i', (_mainpos, uids) => {
  const [row] = rowsOf([game('boardsize=9|wintype=2', [1000, 1200], { _mainpos })]);
  expect([row.players.map(({ uid }) => uid), row.winType]).toEqual([uids, '吃子']);
});

test('the handicap lowers the weight of the AI but not its level; without a known level it weighs nothing', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const rows = rowsOf([
    game('boardsize=9|strong=9|handicap=3', [1000, 1]),
    game('boardsize=9|postype=0|handicap=12', [1000, 1]),
  ]);
  expect(rows.map(({ players: [owl], weight }) => [owl.name, owl.level, weight - 9 * 25600 - 1000])).toEqual([
    ['鸮博士', '9级', 3300 - 600],
    ['鸮博士', '', 0],
  ]);
});

test.each([
  [19, [72, 73, 288, 289]],
  [9, [16, 17, 64, 65]],
])('the phases on %i lines', (size, moves) => {
  const rows = rowsOf(moves.map((_result_cnt) => game(`boardsize=${size}`, undefined, { _result_cnt })));
  expect(rows.map(({ phase }) => phase)).toEqual(['布局', '中盘', '中盘', '官子']);
});

test('a reload keeps the records that say the same, wherever they have moved', () => {
  const earlier = [1, 2].map((id) => ({ id, wins: 0 }));
  const [changed, same] = keepUnchanged(
    earlier,
    [
      { id: 2, wins: 1 },
      { id: 1, wins: 0 },
    ],
    ({ id }) => id,
  );
  expect(changed.wins).toBe(1);
  expect(same).toBe(earlier[0]);
});
