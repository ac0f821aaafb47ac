import { expect, test, vi } from 'vitest';
import { copyText } from './copy';
import { learner } from './learner.fixture';

test('“copied” is said once the text is there, and never when the browser refuses', async () => {
  const { shown } = learner();
  let settle = { resolve: () => {}, reject: () => {} };
  const writeText = () => new Promise<void>((resolve, reject) => (settle = { resolve, reject }));
  vi.stubGlobal('navigator', { clipboard: { writeText } });

  copyText(7, '复制成功');
  await vi.advanceTimersByTimeAsync(1000);
  expect(shown).toEqual([]);
  settle.resolve();
  await vi.advanceTimersByTimeAsync(0);
  copyText(7, '复制成功');
  settle.reject();
  await vi.advanceTimersByTimeAsync(0);
  expect(shown).toEqual(['toast 复制成功', 'toast 复制失败！']);
});
