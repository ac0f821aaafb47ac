import { useEffect, useRef } from 'react';
import eventBus from '@/utils/event';
import { waitsGone } from '@/utils/feedback';
import { sleep } from '@/utils/timers';

/**
 * The handler of a tap that waits for a reply: deaf until its last run has ended, or the screen has moved on from it, and
 * for `sec` seconds at least.
 */
export function useOneAtATime<Args extends unknown[] = []>(
  step: (...args: Args) => Promise<unknown>,
  sec = 0,
): (...args: Args) => void {
  const isRunning = useRef(false);
  useEffect(
    () =>
      eventBus.on(waitsGone, () => {
        isRunning.current = false;
      }),
    [],
  );

  return (...args) => {
    if (isRunning.current) return;
    isRunning.current = true;
    void Promise.all([step(...args), sleep(sec)]).finally(() => {
      isRunning.current = false;
    });
  };
}
