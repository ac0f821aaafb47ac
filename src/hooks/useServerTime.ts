import { useSyncExternalStore } from 'react';
import { getServerTime } from '@/models/session';
import { schedule, unSchedule } from '@/utils/timers';

/** Looked at more often than it changes, so that a clock skips no second. */
function subscribe(onChange: () => void) {
  const ticker = schedule(0.25, onChange);
  return () => unSchedule(ticker);
}

/** What follows from the server's time in whole seconds: a text, a number. The component is drawn again when that changes. */
export const useOfServerTime = <T>(select: (now: number) => T): T =>
  useSyncExternalStore(subscribe, () => select(getServerTime()));

export const useServerTime = () => useOfServerTime((now) => now);
