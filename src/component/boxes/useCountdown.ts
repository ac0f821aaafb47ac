import { useEffect, useEffectEvent, useState } from 'react';

/**
 * Counts whole seconds down to 0 and, one second later, runs `onOver`. Without a number above 0 nothing runs.
 * The count ends with the component that uses it.
 */
export function useCountdown(seconds: number | undefined, onOver: () => void): number {
  const [left, setLeft] = useState(Math.max(seconds ?? 0, 0));
  const over = useEffectEvent(onOver);
  const runs = (seconds ?? 0) > 0;
  useEffect(() => {
    if (!runs) return;
    const timer = setTimeout(() => (left > 0 ? setLeft(left - 1) : over()), 1000);
    return () => clearTimeout(timer);
  }, [runs, left]);
  return left;
}
