/** How long a film has really been watched, in whole seconds, for the study report. What opens the practice is its end. */
interface WatchTime {
  seconds: number;
  /** when the running stretch began, in seconds; 0 when none runs */
  since: number;
}

export const notWatched: WatchTime = { seconds: 0, since: 0 };

export const beginStretch = (time: WatchTime, now: number): WatchTime => (time.since ? time : { ...time, since: now });

export const endStretch = ({ seconds, since }: WatchTime, now: number): WatchTime => ({
  seconds: since ? seconds + Math.max(0, now - since) : seconds,
  since: 0,
});

const WORTH_TELLING = 20;

/** Whoever only looked at the beginning has not watched a lesson. */
export const isWorthTelling = ({ seconds }: WatchTime, percent: number) => seconds > 0 && percent > WORTH_TELLING;
