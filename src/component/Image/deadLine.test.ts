import { expect, test, vi } from 'vitest';
import { LongConnectionTs } from '@/api/conn';
import { fakeSockets } from '@/api/wire.fixture';
import { watchLine } from './deadLine';

test('a lost line is dropped once, however long the school is away, and so is the next one', async () => {
  vi.useFakeTimers();
  const ask = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('refused'));
  const sockets = fakeSockets();
  const conn = new LongConnectionTs();
  watchLine();
  conn.start();
  for (const asked of [6, 12]) {
    sockets.at(-1)!.open();
    // Nobody answers its heartbeat, nor any later attempt.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(ask).toHaveBeenCalledTimes(asked);
  }
  conn.close();
  vi.useRealTimers();
});
