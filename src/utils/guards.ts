import { startTimer, stopTimer, type TimerHandle } from './timers';

/**
 * Guards against double taps and bursts. Each wrapper keeps its own state, so a component makes one and keeps it
 * (in a ref or outside the component), and does not make a new one on each drawing.
 */
type Action<Args extends unknown[]> = (...args: Args) => unknown;
type Guarded<Args extends unknown[]> = (...args: Args) => void;

/** Lets a call through when more than `sec` seconds have passed since the last one let through. */
export function singleClick<Args extends unknown[]>(fn: Action<Args>, sec = 0.7): Guarded<Args> {
  let last = -Infinity;
  return (...args) => {
    const now = performance.now();
    if (now - last <= sec * 1000) return;
    last = now;
    fn(...args);
  };
}
export const singleClickTs = singleClick;

/** Runs on the second of two calls within `sec` seconds. */
export function doubleClick<Args extends unknown[]>(fn: Action<Args>, sec = 0.5): Guarded<Args> {
  let first = -Infinity;
  return (...args) => {
    const now = performance.now();
    const isSecond = now - first <= sec * 1000;
    first = isSecond ? -Infinity : now;
    if (isSecond) fn(...args);
  };
}

/** Runs once after a burst, with the last call's arguments. */
export function debounceTs<Args extends unknown[]>(fn: Action<Args>, ms = 500): Guarded<Args> {
  let pending: TimerHandle | undefined;
  return (...args) => {
    stopTimer(pending);
    pending = startTimer(ms / 1000, () => fn(...args));
  };
}

/** A debounce too, whatever the name says, with its time in seconds. */
export const throttle = <Args extends unknown[]>(fn: Action<Args>, sec = 0.3): Guarded<Args> =>
  debounceTs(fn, sec * 1000);

/** Runs at once when `ms` have passed since the last immediate run, otherwise once after the rest of that time. */
export function throttleTs<Args extends unknown[]>(fn: Action<Args>, ms = 500): Guarded<Args> {
  let last = performance.now();
  let pending: TimerHandle | undefined;
  return (...args) => {
    stopTimer(pending);
    const now = performance.now();
    const rest = ms - (now - last);
    if (rest > 0) {
      pending = startTimer(rest / 1000, () => fn(...args));
    } else {
      last = now;
      fn(...args);
    }
  };
}
