import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { byTurns } from './byTurns';

/** ms for which slow work has kept the thread from everything, timers too */
let busy: number;
beforeEach(() => {
  busy = 0;
  vi.useFakeTimers({ now: 0 });
  vi.spyOn(performance, 'now').mockImplementation(() => Date.now() + busy);
  onTestFinished(() => void vi.useRealTimers());
});

/** Tells at the end who was served when. */
function school() {
  const inTurn = byTurns();
  const served: string[] = [];
  const call = (caller: string, kind: string, ms: number) =>
    inTurn(caller, kind, async () => {
      served.push(`${performance.now()} ${caller} ${kind}`);
      busy += ms;
    });
  return { served, call };
}

test('a round takes a piece of each caller, one of each kind in turn, and others have as long as a slow one took', async () => {
  const { served, call } = school();
  const rounds = [1, 2, 3].flatMap(() => [call('script', 'slow', 20), call('other', 'slow', 30)]);
  void call('script', 'quick', 2);
  void call('child', 'quick', 1);
  await vi.runAllTimersAsync();
  await Promise.all(rounds);
  expect(served).toEqual([
    '0 script slow',
    '40 other slow',
    '100 child quick',
    '101 script quick',
    '103 other slow',
    '163 script slow',
    '203 other slow',
    '263 script slow',
  ]);
});

test('whoever has to exchange fifteen words with the school to come in waits for one slow piece, not for fifteen', async () => {
  const { served, call } = school();
  for (let i = 0; i < 60; i++) void call(`script ${i % 5}`, 'slow', 20);
  const knock = (words: number) => (words ? setImmediate(knock, words - 1) : served.push('in'));
  knock(15);
  await vi.runAllTimersAsync();
  expect(served.slice(0, 3)).toEqual(['0 script 0 slow', 'in', '40 script 1 slow']);
});

test('a failure ends no turn, and what nobody could wait for is refused', async () => {
  const inTurn = byTurns();
  const broken = inTurn(1, 1, () => Promise.reject(new Error('broken')));
  const others = Array.from({ length: 1000 }, (_, number) => inTurn(1, 1, async () => number));
  await expect(inTurn(1, 1, async () => 0)).rejects.toThrow('频繁');
  const failure = expect(broken).rejects.toThrow('broken');
  await vi.runAllTimersAsync();
  await failure;
  expect((await Promise.all(others)).at(-1)).toBe(999);
});
