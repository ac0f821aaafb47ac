/**
 * What time it is at the school. A login sets this clock, and from then on it runs by `performance.now()`, which nobody sets.
 * Until the first one it goes by the device's date, which may be minutes or years off.
 */

/** ms by which a device's clocks may differ without anybody having set one */
const JITTER = 2000;

const readDevice = () => ({ date: Date.now(), run: performance.now() });

let start: { time: number; date: number; run: number } | undefined;

/** ms since 1970 */
export const now = (): number => (start ? start.time + Math.floor(performance.now() - start.run) : Date.now());

/** By the server's time in seconds; without one the device's date has to do. */
export function setClock(seconds = 0): void {
  start = seconds ? { time: seconds * 1000, ...readDevice() } : undefined;
}

/** Either the device's date was set, or it slept and `performance.now()` with it. Only the server knows. */
export function isInDoubt(): boolean {
  if (!start) return false;
  const { date, run } = readDevice();
  return Math.abs(date - start.date - (run - start.run)) > JITTER;
}
