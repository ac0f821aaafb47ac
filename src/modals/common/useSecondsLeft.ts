import { useEffect, useEffectEvent, useState } from 'react';
import { getSec } from '@/utils/time';
import { schedule, unSchedule } from '@/utils/timers';

/** Counts down to 0 by the clock, so that a late tick loses no time. With nothing to count, `onTimeout` never runs. */
export function useSecondsLeft(seconds: number, onTimeout?: () => void): number {
  const [left, setLeft] = useState(seconds);
  const timeOut = useEffectEvent(() => onTimeout?.());
  useEffect(() => {
    if (seconds <= 0) return;
    const end = getSec() + seconds;
    const tick = () => {
      const rest = Math.max(end - getSec(), 0);
      setLeft(rest);
      if (rest > 0) return;
      unSchedule(timer);
      timeOut();
    };
    const timer = schedule(1, tick, true);
    return () => unSchedule(timer);
  }, [seconds]);
  return seconds > 0 ? left : 0;
}
