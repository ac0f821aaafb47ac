/*
 * Plays a refusal, an echo, a foreign line and a reconnection against one queue of texts, and
 * gathers each promise's answer by name.
 */
import { expect, test } from 'vitest';
import { openWritten } from './written';

test('each text learns whether it was seen; a lost connection takes only what left before', async () => {
  const written = openWritten();
  const outcomes: Record<string, boolean> = {};
  const send = (name: string, text = name) =>
    void written.send(text, () => {}).then((isSeen) => (outcomes[name] = isSeen));
  send('refused');
  send('first 好', '好');
  send('second 好', '好');
  send('lost');
  send('caught up');
  written.refuse();
  written.see('好');
  written.see('of another device');
  await written.settle(async () => {
    written.see('caught up');
    // Sent after settle took its snapshot, so it stays pending and leaves no entry in the
    // outcomes.
    send('on the new connection');
  });
  await Promise.resolve();
  expect(outcomes).toEqual({ refused: false, 'first 好': true, 'second 好': false, lost: false, 'caught up': true });
});
