import { useEffect, useRef } from 'react';

/**
 * The handler of a tap that waits for a reply: deaf until its last run has ended. The step can ask whether the
 * component is still there when the reply has come.
 */
export function useOneAtATime<Args extends unknown[] = []>(
  step: (isStillShown: () => boolean, ...args: Args) => Promise<unknown>,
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
    void step(() => isShown.current, ...args).finally(() => {
      isRunning.current = false;
    });
  };
}
