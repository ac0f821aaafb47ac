import { useEffect, useRef } from 'react';
import { sleep } from '@/utils/timers';

/**
 * The handler of a tap that waits for a reply: deaf until its last run has ended, and for `sec` seconds at least. The
 * step can ask whether the component is still there when the reply has come.
 */
export function useOneAtATime<Args extends unknown[] = []>(
  step: (isStillShown: () => boolean, ...args: Args) => Promise<unknown>,
  sec = 0,
): (...args: Args) => void {
  const isRunning = useRef(false);
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  return (...args) => {
    if (isRunning.current) return;
    isRunning.current = true;
    void Promise.all([step(() => isShown.current, ...args), sleep(sec)]).finally(() => {
      isRunning.current = false;
    });
  };
}
