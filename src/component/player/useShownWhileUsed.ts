import { useEffect, useState } from 'react';
import { startTimer, stopTimer } from '@/utils/timers';

const SECONDS = 3;
/** A moving mouse uses them all the time; so often is enough. */
const PACE_MS = 500;

/** Controls that go away by themselves some seconds after they were last used. */
export function useShownWhileUsed() {
  const [lastUse, setLastUse] = useState(0);
  useEffect(() => {
    if (!lastUse) return;
    const timer = startTimer(SECONDS, () => setLastUse(0));
    return () => stopTimer(timer);
  }, [lastUse]);
  const keepShown = () => {
    const now = performance.now();
    setLastUse((last) => (last && now - last < PACE_MS ? last : now));
  };
  return { isShown: lastUse > 0, keepShown };
}
