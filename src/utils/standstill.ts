import { schedule, unSchedule } from './timers';

/**
 * Tells once that something has stood still for so many seconds: on a weak line it may neither go on nor fail. Looks are
 * counted, not time, since a page or phone that slept has had none to go on. Returns what ends the watch.
 */
export function onStandstill(seconds: number, position: () => number, then: () => void): () => void {
  let last = position();
  let looks = 0;
  const watch = schedule(1, () => {
    const now = position();
    looks = now === last ? looks + 1 : 0;
    last = now;
    if (looks < seconds) return;
    unSchedule(watch);
    then();
  });
  return () => unSchedule(watch);
}
