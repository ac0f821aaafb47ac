import { expect, test } from 'vitest';
import { classLine, rankLine } from './lines';

test.each([
  [0, 4, '班级周榜:第1名/积分赛:第5名'],
  [100, 99, '积分赛:第100名'],
  [2, null, '班级周榜:第3名'],
  [null, undefined, ''],
])('the places %s and %s', (cls_rank, race_rank, line) => {
  expect(rankLine({ cls_rank, race_rank })).toBe(line);
});

test('a class runs in one line, with its motto if it has one', () => {
  expect(classLine({ cls_name: '一班', cls_desc: '落子\r\n无悔' })).toBe('班级名称:一班;班级签名:落子无悔');
  expect(classLine({ cls_name: '一班', cls_desc: '' })).toBe('班级名称:一班');
});
