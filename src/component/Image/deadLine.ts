/**
 * A browser whose line has died, as when a router starts anew: nothing on it is ever answered, and nothing fails. But connections
 * that nobody uses are kept, and whoever asks next would wait on one of those for as long as a call may take.
 */
import { socketStatus, statusEvent } from '@/api/conn';
import eventBus from '@/utils/event';
import { startTimer } from '@/utils/timers';

const CONNECTIONS = 6;
/** Seconds in which any line that lives has answered. */
const ANSWER = 2;

/** Follows the long connection, whose loss may tell of a dead line. */
export function watchLine(): void {
  let wasAlive = true;
  eventBus.on(statusEvent, (conn) => {
    if (conn.isConnected()) wasAlive = true;
    if (conn.getStatus() !== socketStatus.closing) return;
    // Once: while the school is away, each second brings another failure.
    if (wasAlive) dropIdle();
    wasAlive = false;
  });
}

/** What is given up takes its connection along. */
function dropIdle(): void {
  const canceller = new AbortController();
  const question = { method: 'HEAD', cache: 'no-store', signal: canceller.signal } as const;
  for (let i = 0; i < CONNECTIONS; i++) fetch('/favicon.ico', question).catch(() => {});
  startTimer(ANSWER, () => canceller.abort());
}
