import { expect, test } from 'vitest';
import type { RemoteConfig } from '@/school';
import { readMarkup } from '../agreements/markup';
import { coinText } from './coinText';

const lines = (config: RemoteConfig) =>
  readMarkup(coinText(config, [10, 3, 0, 2])).map(({ runs }) => runs.map(({ text }) => text.trim()).join(''));

test('the built-in prices name three features, each with its own free uses', () => {
  expect(lines({}).slice(-4)).toEqual([
    '限制功能说明:',
    '1:修改系统头像:\n免费次数(1)/剩余次数(3)\n原价(20)',
    '2:修改昵称:\n免费次数(1)/剩余次数(0)\n原价(200)',
    '3:修改等级:\n免费次数(1)/剩余次数(2)\n原价(600)',
  ]);
});

test('a configuration brings a source and prices of its own; chatting never shows', () => {
  const task_cost_coin = [
    { id: 5, name: '文字聊天', free_num: 10, vip_consume_icon: 9 },
    { id: 7, name: '<AI>', free_num: 30, vip_consume_icon: 4 },
  ];
  const text = lines({ novicewar_rank: 1, task_cost_coin });
  expect(text[4]).toBe('4.新手大战排行榜');
  expect(text.slice(-2)).toEqual(['限制功能说明:', '1:<AI>:\n免费次数(30)/剩余次数(30)\n原价(4)']);
});
