import { expect, test } from 'vitest';
import { newExtraData } from '@/school';
import { listActivities, listTasks } from './goals';

const { activityInfo, taskInfo } = newExtraData();
const profile = { accountBound: false, nicknameSet: false, phoneBound: false, photoSet: false };

test('a new day lists the activities in their order', () => {
  expect(
    listActivities(activityInfo)
      .map(({ title }) => title)
      .join(' '),
  ).toBe('每日签到 我要分享 学习打卡 每日一练 刷题大王 日拱一卒 棋逢对手 我和鸮博士');
});

test('what can be claimed comes first, what has been claimed last', () => {
  const { 1: _claimed, ...rest } = activityInfo;
  const list = listActivities({ ...rest, 4: 3, 6: 49 });
  expect(list.map(({ id }) => id)).toEqual([4, 2, 3, 5, 6, 7, 10, 1]);
  expect([list[0].state, list[4].state, list[7].state]).toEqual(['claimable', 'open', 'claimed']);
});

test('a task shows its present step, and leaves the list with its last one', () => {
  expect(listTasks({ taskInfo: { ...taskInfo, 2: [2, 7], 3: 4 }, kyu: 21, profile })).toMatchObject([
    { desc: '邀请5个好友下载并学习', reward: 20, count: { done: 7, needed: 5 }, state: 'claimable' },
    { desc: '围棋课程等级达到20级', reward: 30, count: undefined, state: 'open' },
    { desc: '累计答对100个题', reward: 5, count: { done: 0, needed: 100 }, state: 'open' },
  ]);
});
