/** `_type` of the gift for the daily practice. */
export const DAILY_PRACTICE = 2;

/** Seconds until the timed study gift, -1 when no timer runs. */
export function giftLeftTime(nextGiftTime: number, serverTime: number): number {
  return nextGiftTime ? Math.max(0, nextGiftTime - serverTime) : -1;
}

/** What is left at `now` of a span that began at `start`; the span in seconds, the moments in ms. */
export function secondsLeft(seconds: number, start: number, now: number): number {
  return Math.max(0, seconds - Math.floor((now - start) / 1000));
}
