/**
 * A browser whose line has died, as when a router starts anew: nothing on it is ever answered, and nothing fails. But a school
 * gets six connections, and whoever asks next would wait on one of those for as long as a call may take.
 */
import { socketStatus, statusEvent } from '@/api/conn';
import eventBus from '@/utils/event';
import { onStandstill } from '@/utils/standstill';
import { startTimer } from '@/utils/timers';

const CONNECTIONS = 6;
/** Seconds in which any line that lives has answered. */
const ANSWER = 2;
/** Seconds without a picture that tell a dead line from a slow one, at first. */
const PATIENCE = 3;

let isWatching = false;

/** Follows the long connection, whose loss may tell of a dead line; `awaited` counts the pictures that are still to come. */
export function watchLine(awaited: () => number): void {
  let wasAlive = true;
  eventBus.on(statusEvent, (conn) => {
    if (conn.isConnected()) wasAlive = true;
    if (conn.getStatus() !== socketStatus.closing) return;
    // Once: while the school is away, each second brings another failure.
    if (wasAlive) dropIdle();
    wasAlive = false;
    if (!isWatching) watch(awaited, PATIENCE);
  });
}

/** What is given up takes its connection along. */
function dropIdle(): void {
  const canceller = new AbortController();
  const question = { method: 'HEAD', cache: 'no-store', signal: canceller.signal } as const;
  for (let i = 0; i < CONNECTIONS; i++) fetch('/favicon.ico', question).catch(() => {});
  startTimer(ANSWER, () => canceller.abort());
}

/** Pictures can't be given up one by one, only with all that the page asks for. They then come as after any failure. */
function watch(awaited: () => number, patience: number): void {
  isWatching = true;
  onStandstill(patience, awaited, () => {
    isWatching = awaited() > 0;
    if (!isWatching) return;
    window.stop();
    // On a very slow line they need longer.
    watch(awaited, 2 * patience);
  });
}
