import { expect, test } from 'vitest';
import type { StudyDay } from '@/wire';
import { figuresOf } from './figures';

const figures = (report: Partial<StudyDay>) => figuresOf({ lesson: [], ...report } as StudyDay, { index: 12 });

test('the stages stand in the order of their texts', () => {
  expect(figures({ lesson: [231, 45, 1002] })).toMatchObject({ 当前关卡: '12.0', 通过关卡: '100.2,23.1,4.5' });
  expect(figures({}).通过关卡).toBe('无');
});

test.each([
  [0, '0分钟'],
  [60, '1分钟'],
  [61, '2分钟'],
])('%i seconds are %s', (test_sec, text) => expect(figures({ test_sec }).总答题时间).toBe(text));
