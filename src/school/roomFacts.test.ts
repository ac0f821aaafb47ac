import { expect, test } from 'vitest';
import { a2r, r2a, roomFacts } from './roomFacts';

function factsOf(extra: string, { komi = 6.5, uid = 12 } = {}) {
  const _players = [8, 12].map((_id, _abspos) => ({ _abspos, _user: { _id, _serverid: _abspos ? 'room' : '' } }));
  const _common_extra = JSON.stringify({ komi, extra });
  return roomFacts({ _roomid: 1, _mypos: 1, _players, _extra: '', _common_extra }, uid);
}

test.each([
  ['', 6.5, '对弈-围空', '黑贴6.5目'],
  ['handicap=0', 0, '对弈-围空', '让先'],
  ['handicap=1|src=novicewar', 0, '新手练习-围空', '让先'],
  ['handicap=4|wintype=2|chicount=0', 0, '对弈-围空', '让4子'],
  ['wintype=2|chicount=3|src=novicewar', 6.5, '新手练习-吃3子', '猜先'],
  ['wintype=2|chicount=3|postype=1', 6.5, '对弈-吃3子', '让先'],
  ['src=race13|stage=0|round=3|wintype=2|chicount=5', 6.5, '周积分赛\n吃5子', '猜先'],
  ['src=race13|stage=1|round=3|raceType=1|wintype=2|chicount=5', 6.5, '围棋币赛\n吃5子-第3轮', '猜先'],
])('"%s" with komi %d', (extra, komi, roomTitle, roomCond) => {
  expect(factsOf(extra, { komi })).toMatchObject({ roomTitle, roomCond });
});

test('a review film is there for whole ids only', () => {
  expect(['5123', '5,12'].map((ids) => factsOf(`review_video=${ids}`).isReviewVideo)).toEqual([false, true]);
});

test('the own seat is slot 0, and for a watcher the first one', () => {
  expect(factsOf('')).toMatchObject({ absRoomPos: 1, slot0IsMe: true, serverId: 'room' });
  expect(factsOf('', { uid: 3 })).toMatchObject({ absRoomPos: 0, slot0IsMe: false });
  for (const turn of [a2r, r2a]) expect([turn(1, 1), turn(0, 1), turn(1, 255), turn(255, 1)]).toEqual([0, 1, 1, 255]);
});
