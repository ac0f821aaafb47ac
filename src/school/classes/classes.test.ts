import { expect, test } from 'vitest';
import {
  type ClassRole,
  type ClsRankType,
  coinsOfPlace,
  faultOfClassTexts,
  mayRemove,
  periodOf,
  type RankRewards,
  scoresOf,
} from '..';

const roles: ClassRole[] = ['head', 'teacher', 'student'];

test.each<[ClassRole | undefined, ClassRole[]]>([
  ['head', ['teacher', 'student']],
  ['teacher', ['student']],
  ['student', []],
  [undefined, []],
])('a %s removes %j', (role, removable) => {
  expect(roles.filter((other) => mayRemove(role, other))).toEqual(removable);
});

const long = (length: number) => '棋'.repeat(length);

test.each([
  [{ name: long(12), loc: long(30), desc: long(12), notice: long(200) }, undefined],
  [{ name: ' ' }, undefined],
  [{ name: '', loc: long(31) }, '班级名称不能为空!'],
  [{ name: long(13), loc: long(31) }, '班级名称长度不能大于12!'],
  [{ name: '😀'.repeat(7) }, '班级名称长度不能大于12!'],
  [{ name: '班', loc: long(31), desc: long(13) }, '所在地区长度不能大于30!'],
  [{ name: '班', desc: long(13) }, '班级签名长度不能大于12!'],
  [{ name: '班', notice: long(201) }, '班级公告长度不能大于200!'],
])('the texts of a class, case %#', (texts, fault) => {
  expect(faultOfClassTexts(texts)).toBe(fault);
});

test.each([
  [{ boardsize: 19 }, 1, 4],
  [{ boardsize: 13 }, 1, 2],
  [{}, 1, 1],
  [{ handicap: 1 }, 1, 0],
  [{ isPaired: false }, 1, 0],
  [{ isValid: false }, 0, 0],
])('a game %j scores %i activity and %i points', (game, activity, points) => {
  expect(scoresOf({ isValid: true, isPaired: true, boardsize: 9, handicap: 0, ...game })).toEqual({ activity, points });
});

test.each<[RankRewards | undefined, number[], number[]]>([
  [
    [[5, 3], [30], [4, 1, 3, 10]],
    [5, 3, 1, 1, 0],
    [30, 10, 10, 0, 0],
  ],
  [
    [null, [30, 20]],
    [0, 0, 0, 0, 0],
    [30, 20, 0, 0, 0],
  ],
  // The rules name no shared reward for a single place or behind an empty list, so none is paid.
  [
    [[5], [], [2, 1, 5, 1]],
    [5, 0, 0, 0, 0],
    [0, 0, 0, 0, 0],
  ],
  [undefined, [0, 0, 0, 0, 0], [0, 0, 0, 0, 0]],
])('%j pays %j by day and %j by week', (rewards, day, week) => {
  const places = [1, 2, 3, 4, 5];
  expect(places.map((place) => coinsOfPlace(rewards, 'activity', place))).toEqual(day);
  expect(places.map((place) => coinsOfPlace(rewards, 'points', place))).toEqual(week);
});

const may = (day: number, hour = 0) => new Date(2024, 4, day, hour).getTime() / 1000;

test.each<[ClsRankType, number, number]>([
  ['today', may(19, 23), may(19)],
  ['yesterday', may(20), may(19)],
  ['week', may(19, 23), may(13)],
  ['week', may(20), may(20)],
  ['lastweek', may(20), may(13)],
])('the period of %s, case %#', (type, now, start) => {
  expect(periodOf(type, now).period).toBe(start);
});
