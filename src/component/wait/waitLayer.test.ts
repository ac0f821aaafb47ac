import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import eventBus from '@/utils/event';
import { coverChange, coverWhile, setFeedbackHost, waitsGone } from '@/utils/feedback';

vi.mock('../overlay', () => import('../overlay/PortalsManager'));
vi.mock('../overlay/hardwareBack', () => ({ onHardwareBack: () => ({ remove() {} }) }));
vi.mock('../overlay/OverlayHost', () => ({ addElement: () => ({ destroy() {} }) }));
vi.mock('./WaitingView', () => ({ WaitingView: () => null }));

const { PortalsManager } = await import('../overlay/PortalsManager');
const { removeWaitLayer, showWaitLayer } = await import('./waitLayer');

beforeEach(() => {
  PortalsManager.clear();
  onTestFinished(setFeedbackHost({ toast() {}, box() {}, showWaitLayer, removeWaitLayer }));
});

test('the one layer stays until the last wait has ended', () => {
  const [endFirst, endSecond] = [showWaitLayer('申请悔棋'), showWaitLayer()];
  expect(PortalsManager.portals).toHaveLength(1);
  expect([endFirst(), endFirst()]).toEqual([true, false]);
  expect(PortalsManager.portals).toHaveLength(1);
  expect(endSecond()).toBe(true);
  expect(PortalsManager.portals).toHaveLength(0);
});

test.each([
  ['a room that opens', () => PortalsManager.clear()],
  ['the end of a login', removeWaitLayer],
])('%s takes the layer away, and with it the answers: only what the server has done is kept', async (_, takeAway) => {
  const [heard, kept, gone] = [vi.fn(), vi.fn(), vi.fn()];
  onTestFinished(eventBus.on(waitsGone, gone));
  let answer = () => {};
  const late = new Promise<void>((resolve) => (answer = resolve));
  void coverWhile(late).then(heard);
  coverWhile(late.then(() => Promise.reject(new Error('late')))).catch(heard);
  void coverChange(
    late.then(() => ({ errcode: 0 })),
    kept,
  ).then(heard);
  takeAway();
  expect([PortalsManager.portals.length, gone.mock.calls.length]).toEqual([0, 1]);

  void coverWhile(Promise.resolve('next')).then(heard);
  answer();
  await vi.waitFor(() => expect(kept).toHaveBeenCalledOnce());
  await vi.waitFor(() => expect(heard.mock.calls).toEqual([['next']]));
  expect(PortalsManager.portals).toHaveLength(0);
});
