import { expect, test, vi } from 'vitest';
import { PortalsManager } from '../overlay';
import { removeWaitLayer, showWaitLayer } from './waitLayer';

const open = new Set<() => void>();
vi.mock('../overlay', () => ({ PortalsManager: { push: vi.fn() } }));
vi.mock('./WaitingView', () => ({ WaitingView: () => null }));

test('the one layer stays until the last wait has ended, or all are', () => {
  vi.mocked(PortalsManager.push).mockImplementation(() => {
    const remove = () => void open.delete(remove);
    open.add(remove);
    return remove;
  });
  const [endFirst, endSecond] = [showWaitLayer('申请悔棋'), showWaitLayer()];
  expect(open.size).toBe(1);
  endFirst();
  endFirst();
  expect(open.size).toBe(1);
  endSecond();
  expect(open.size).toBe(0);
  const endThird = showWaitLayer();
  showWaitLayer();
  removeWaitLayer();
  endThird();
  expect(open.size).toBe(0);
});
