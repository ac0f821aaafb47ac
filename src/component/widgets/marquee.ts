const REST_MS = 1200;
const MOVE_MS = 4000;

/** The style of a line that rests at one offset, runs to another and jumps back, for ever. */
export const marquee = (from: number, to: number) => ({
  animationName: {
    from: { transform: [{ translateX: from }] },
    [`${(REST_MS / (REST_MS + MOVE_MS)) * 100}%`]: { transform: [{ translateX: from }] },
    to: { transform: [{ translateX: to }] },
  },
  animationDuration: REST_MS + MOVE_MS,
  animationTimingFunction: 'linear' as const,
  animationIterationCount: 'infinite' as const,
});
