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
  const hearAgain = () => {
    isRunning.current = false;
  };
  useEffect(() => eventBus.on(waitsGone, hearAgain));

  return (...args) => {
    if (isRunning.current) return;
    isRunning.current = true;
    void Promise.all([step(...args), sleep(sec)]).finally(hearAgain);
  };
}
