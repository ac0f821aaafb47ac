interface Step {
  distance: number;
  run: () => void;
}

let waiting: Step[] = [];

/** Safari has no idle moments. */
const PAUSE_MS = 30;
/** In the browser's next idle moment. */
export const soon = (run: () => void) =>
  typeof requestIdleCallback === 'function' ? requestIdleCallback(run) : setTimeout(run, PAUSE_MS);

function runNext() {
  waiting.sort((a, b) => a.distance - b.distance);
  const step = waiting.shift();
  if (waiting.length) soon(runNext);
  step?.run();
}

/** Runs steps when the browser has nothing else to do, one in each such moment, the nearest first. Returns the remover. */
export function whenIdle(distance: number, run: () => void): () => void {
  const step = { distance, run };
  if (!waiting.length) soon(runNext);
  waiting.push(step);
  return () => void (waiting = waiting.filter((other) => other !== step));
}
