const REST_MS = 1200;
const MOVE_MS = 4000;

/**
 * The style of a line that rests at one offset, runs to another and jumps back, for ever. `fitting` is the way of a line
 * that just fits its box: a longer one takes more time, so that it can be read as well.
 */
export function marquee(from: number, to: number, fitting: number) {
  const moving = MOVE_MS * Math.max(1, (from - to) / fitting);
  const [start, end] = [from, to].map((translateX) => ({ transform: [{ translateX }] }));
  return {
    animationName: { from: start, [`${(REST_MS / (REST_MS + moving)) * 100}%`]: start, to: end },
    animationDuration: REST_MS + moving,
    animationTimingFunction: 'linear' as const,
    animationIterationCount: 'infinite' as const,
  };
}
