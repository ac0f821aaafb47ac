import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { HTTPClassRankAck } from '@/protocol';
import { aiUid, periodOf } from '@/school';
import { conclude } from '../rooms/testing';
import type { OwnKeys } from '../rooms/gameSettings';
import { openTestSchool, type TestSchool } from '../testing';
import { openClass } from './testing';

/** 2024-05-18 is a Saturday. */
const may = (day: number) => new Date(2024, 4, day, 12).getTime();
const MATCHED = { pipei: 1 };

function beat(open: TestSchool, winner: number, loser: number, cfg = '', keys: OwnKeys = MATCHED, stones = 40) {
  open.games.start(winner, loser, `boardsize=13|${cfg}`, { keys });
  conclude(open, loser, stones);
}

const board = async (open: TestSchool, rank_type: string, clsid = 0) =>
  (await open.deviceOf()).callForPacket('cls/rank', HTTPClassRankAck, { rank_type, clsid });

const scores = async (open: TestSchool, type: string) =>
  (await board(open, type))._ranks.map(({ _clsname, _score }) => `${_clsname} ${_score}`);

test('two score once a day; points come only from even games that the server paired', async () => {
  const { open, clsid, student, other, stranger } = await openClass({ startTime: may(18) });
  open.classes.create(stranger.uid, { name: '月亮班' });
  beat(open, student.uid, stranger.uid, '', MATCHED, 16);
  expect(await scores(open, 'today')).toEqual([]);
  beat(open, student.uid, stranger.uid, '', {});
  beat(open, student.uid, stranger.uid, '', { src: 'qy' });
  beat(open, student.uid, stranger.uid, 'postype=0|handicap=2');
  expect([await scores(open, 'today'), await scores(open, 'week')]).toEqual([['星星班 1', '月亮班 1'], []]);

  beat(open, stranger.uid, student.uid);
  beat(open, student.uid, stranger.uid);
  beat(open, other.uid, open.accounts.create().uid);
  for (const strength of [0, 5]) {
    open.games.start(other.uid, aiUid, `boardsize=9|strong=${strength}`);
    conclude(open, other.uid);
  }
  expect([await scores(open, 'today'), await scores(open, 'week')]).toEqual([
    ['星星班 3', '月亮班 1'],
    ['月亮班 2', '星星班 2'],
  ]);

  open.school.clock.moveTo(may(19));
  beat(open, student.uid, stranger.uid, 'boardsize=19');
  expect(await scores(open, 'week')).toEqual(['星星班 6', '月亮班 2']);
  const { students } = await student.get(`wqhttps/cls/members?clsid=${clsid}`);
  expect(students[0].week).toMatchObject({ f: 6, g: 5, ctrb: 4 });
  const place = async (uid: number) => (await student.get(`wqhttps/user/userinfo?id=${uid}&cls=1`)).cls_rank;
  expect(await place(other.uid)).toBe(1);

  await student.call('cls/user/del', { clsid, uid: student.uid });
  expect([await place(other.uid), await place(student.uid)]).toEqual([0, null]);
  expect((await other.call('cls/rankscore/detail', { clsid, rank_type: 'week' })).data).toMatchObject([
    { uid: student.uid, score: 4 },
    { uid: other.uid, score: 2 },
  ]);
});

test('a board lists a hundred classes, and the own one wherever it stands', async () => {
  const { open, clsid, head } = await openClass();
  const week = periodOf('week', open.school.clock.seconds());
  expect((await board(open, 'week', clsid))._my_rank).toMatchObject({ _clsname: '星星班', _count: 4, _rank: -1 });
  for (let more = 0; more < 104; more++)
    open.boards.add(week, open.classes.create(head.uid, { name: '班' }).cid, head.uid, 1);
  open.boards.add(week, clsid, head.uid, 1);
  const { _ranks, _my_rank } = await board(open, 'week', clsid);
  expect([_ranks.length, _ranks[99]._rank, _my_rank._rank]).toEqual([100, 99, 104]);
  expect((await board(open, 'week'))._my_rank._rank).toBe(-1);
});

test('days and weeks are paid once, also when the server was off at their end or its clock is set back', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'classes-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const data = join(folder, 'school.sqlite');
  const { open, head, student, stranger } = await openClass({ data, startTime: may(18) });
  open.classes.create(stranger.uid, { name: '月亮班' });
  beat(open, student.uid, stranger.uid);
  open.school.clock.moveTo(may(19));
  expect([await student.news('coin'), await stranger.news('coin')]).toEqual([5, 3]);
  expect([await scores(open, 'today'), await scores(open, 'yesterday')]).toEqual([[], ['星星班 1', '月亮班 1']]);
  await open.stop();
  const coins = ({ accounts }: TestSchool) => [student, stranger, head].map(({ uid }) => accounts.get(uid)!.coin);

  const dayTwice = await openTestSchool({ data, startTime: may(18) });
  beat(dayTwice, student.uid, stranger.uid);
  dayTwice.school.clock.moveTo(may(19));
  expect([coins(dayTwice), await scores(dayTwice, 'yesterday')]).toEqual([
    [5, 3, 0],
    ['星星班 2', '月亮班 2'],
  ]);
  await dayTwice.stop();

  for (const day of [20, 21]) {
    const again = await openTestSchool({ data, startTime: may(day) });
    expect(coins(again)).toEqual([35, 3, 0]);
    expect([await scores(again, 'week'), await scores(again, 'lastweek')]).toEqual([[], ['星星班 4']]);
    await again.stop();
  }
});
