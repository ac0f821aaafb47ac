import { describe, expect, test, vi } from 'vitest';
import { fakeHttp } from '@/api/wire.fixture';
import { encodeBase64 } from '@/cipher';
import { PlayerInfo, UserInfo, WQEnterRoomAck, WQPlayItem, WQRecordItem } from '@/protocol';
import { gamePreview } from './gamePreview';
import { fetch_tm, readSgf } from './sources';

describe('the load history', () => {
  const device = vi.hoisted(() => ({ text: '' }));
  vi.mock('@/platform/storage', () => ({
    LocalStorage: {
      getItem: async () => device.text,
      setItem: async (_: string, text: string) => (device.text = text),
    },
  }));
  function startApp(text = device.text) {
    device.text = text;
    vi.resetModules();
    return import('./history');
  }

  test('recordings that start together are all kept, and the newest thirty outlast a restart', async () => {
    const history = await startApp('{"no":"list"}');
    await Promise.all(Array.from({ length: 31 }, (_, at) => history.add_load_item('tmdesc', `题${at}`, `id${at}`)));
    expect(await history.get_history_list()).toHaveLength(31);
    const kept = await (await startApp()).get_history_list();
    expect([kept.length, kept[0].title]).toEqual([30, '题1']);
  });

  test('the same content is kept once, under its newest title; without a title it is not kept', async () => {
    const { add_load_item, get_history_list } = await startApp('');
    await add_load_item('sgf', '旧', '(;)');
    await add_load_item('zhanji', '', 'game');
    await add_load_item('sgf', '新', encodeBase64('(;)'));
    expect(await get_history_list()).toMatchObject([{ title: '新', data: encodeBase64('(;)') }]);
  });
});

test.each([
  ['(;PB[A]PW[B]GN[G])', '[A-执黑]VS[B]-G'],
  ['(;PB[A]PW[B])', '[A-执黑]VS[B]'],
  ['(;PB[A]GN[G])', ''],
])('%s proposes the title "%s"', (text, title) => {
  expect(readSgf(text)).toMatchObject({ title });
});

test.each([
  [[{ _status: 5, _boardtype: 6 }], '不支持打谱题!'],
  [[{ _status: 3, _boardtype: 8 }], '无效的数据!'],
  [[{ _status: 3, _boardtype: 6 }], { _status: 3, _boardtype: 6 }],
  [500, '获取失败!'],
])('a problem that comes as %j gives %j', async (reply, result) => {
  fakeHttp(reply);
  expect(await fetch_tm('id')).toEqual(result);
});

describe('the preview of a stored game', () => {
  const player = (_abspos: number, _id: number, _extra = '') =>
    new PlayerInfo({ _abspos, _extra, _user: new UserInfo({ _id, _nickname: '小明' }) });
  const step = (_s: number, _v: number) => new WQRecordItem({ item: [new WQPlayItem({ _s, _v })] });
  const game = (extra: string, more?: Partial<WQEnterRoomAck>) =>
    new WQEnterRoomAck(false, {
      _players: [player(0, 1), player(1, 20000, '{"free_time":65,"count":2}')],
      _record: [step(1, 1), step(0, -1)],
      _extra: '{"board_size":9,"ver":1}',
      _common_extra: JSON.stringify({ komi: 0, extra }),
      ...more,
    });

  test.each([
    ['', '围空/黑贴0目', '对弈-围空', 0],
    ['handicap=3', '围空/让3子', '对弈-围空', 3],
    ['wintype=2|chicount=5', '吃5子/猜先', '对弈-吃5子胜', 4],
    ['wintype=2|chicount=1|postype=0|src=novicewar', '吃1子/让先', '新手大战-吃1子胜', 4],
    ['wintype=2', '吃0子/猜先', '对弈-围空', 0],
  ])('"%s" reads %s', (extra, rules, kind, setStones) => {
    const { pills, title, record } = gamePreview(game(extra), 20000)!;
    expect([pills, title]).toEqual([['房间号:0', '第1手', rules], `[小明-执白] VS [鸮博士]-${kind}`]);
    expect(record.setup).toHaveLength(setStones);
  });

  test('a stranger sees the first seat on the left, and the clocks as they were stored', () => {
    expect(gamePreview(game(''), 7)?.seats.map(({ player }) => player)).toMatchObject([
      { nick: '鸮博士', time: '局时:10:0', count: '3 60' },
      { nick: '小明', time: '局时:1:5', count: '2 60' },
    ]);
  });

  test.each([{ _extra: '{' }, { _extra: '{"board_size":15}' }, { _players: [player(0, 1, '{')] }])(
    'there is none of an unreadable game (%#)',
    (fault) => expect(gamePreview(game('', fault), 7)).toBeUndefined(),
  );
});
