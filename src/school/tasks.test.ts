import { expect, test } from 'vitest';
import {
  climbLadder,
  costOfAction,
  countActivity,
  countClaimable,
  currentRow,
  homeBadge,
  isActivityClaimable,
  isDayTaskDue,
  isTaskClaimable,
  newExtraData,
  readExtraData,
  task,
  type TaskState,
} from '.';

const profile = { accountBound: false, nicknameSet: true, phoneBound: false, photoSet: false };
const byId = (id: number) => task.task_idx.find((row) => row.id === id)!;
const noon = new Date(2024, 4, 10, 12).getTime() / 1000;
const day = 86400;

test('the ladders have their lengths, and reach their last goals', () => {
  const ends = [task.task1, task.task2, task.task3, task.task5, task.task6].map((rows) => [rows.length, rows.at(-1)]);
  expect(ends).toEqual([
    [21, { id: 21, val: 4, reward: 40 }],
    [11, { id: 11, val: 100, reward: 1000 }],
    [4, { id: 4, val: '完成头像修改', reward: 10 }],
    [24, { id: 24, val: 6000, reward: 40 }],
    [75, { id: 75, val: 365, reward: 10 }],
  ]);
  expect(task.task6[4]).toEqual({ id: 5, val: 15, reward: 10 });
});

test.each<[number, TaskState, number, boolean]>([
  [1, 4, 20, true],
  [1, 4, 21, false],
  [1, 21, 1, false],
  [2, [3, 9], 20, false],
  [2, [3, 10], 20, true],
  [3, 0, 20, false],
  [3, 1, 20, true],
  [5, [0, 100], 20, true],
  [6, [0, 99], 20, false],
])('task %i in state %j, at %i kyu: claimable %s', (id, state, kyu, claimable) => {
  expect(isTaskClaimable(byId(id), { taskInfo: { [id]: state }, kyu, profile })).toBe(claimable);
});

test('a claim leads to the next row and keeps the sum', () => {
  expect(currentRow(byId(1), { 1: 4 })).toEqual({ id: 5, val: 20, reward: 30 });
  expect([climbLadder(4), climbLadder([3, 10])]).toEqual([5, [4, 10]]);
  expect(currentRow(byId(3), { 3: 4 })).toBeUndefined();
});

test('an activity stops counting at its target, and for the day once it is claimed', () => {
  const info = countActivity({ 10: 1, 4: 0 }, 10, 5);
  expect(info).toEqual({ 10: 2, 4: 0 });
  expect(isActivityClaimable(10, info)).toBe(true);
  expect(isActivityClaimable(10, { 10: 3 })).toBe(false);
  expect(isActivityClaimable(8, { 8: 1 })).toBe(false);
  expect(countActivity({ 4: 0 }, 10)).toEqual({ 4: 0 });
});

test('the badge counts what waits on both tabs', () => {
  const { taskInfo, activityInfo } = newExtraData();
  const progress = { taskInfo: { ...taskInfo, 2: [0, 1] as TaskState }, kyu: 20, profile };
  expect(countClaimable(progress, { ...activityInfo, 1: 1, 4: 3 })).toEqual({ activity: 2, task: 2 });
});

test('an action costs coins once its free uses are spent', () => {
  const price = (id: number, limits: number[]) => costOfAction(id, task.cost_coin, limits);
  expect(price(3, [10, 3, 0, 2])).toBe(100);
  expect(price(3, [10, 3, 2, 2])).toBe(0);
  expect(price(1, [0, 0, 0, 0])).toBe(0);
  expect(price(5, [0, 0, 0, 0])).toBe(0);
});

test('the daily practice is due once a calendar day from lesson 5 on', () => {
  const due: [number, number][] = [
    [4, 0],
    [5, 0],
    [5, noon - 3600],
    [5, noon - day],
  ];
  expect(due.map(([lesson, rewarded]) => isDayTaskDue(lesson, rewarded, noon))).toEqual([false, true, false, true]);
});

test('the home badge adds one for each thing that waits', () => {
  expect(homeBadge({ giftLeftTime: -1, dayTaskDue: true, isSign: false, unreadEmail: 3 })).toBe(4);
  expect(homeBadge({ giftLeftTime: 60, dayTaskDue: false, isSign: true, unreadEmail: 0 })).toBe(0);
});

test('extra data takes the defaults for what the server left out', () => {
  expect(readExtraData({})).toEqual(newExtraData());
  expect(readExtraData({ qpv: 5, limits: [0, 0, 0, 0] })).toEqual({ ...newExtraData(), qpv: 5, limits: [0, 0, 0, 0] });
});
