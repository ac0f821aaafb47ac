import type { Point } from '@/go';
import { liveValue } from '../liveValue';

export const SECOND_TAP_MS = 400;
/** Points by which the second half of a double tap may miss the first. */
export const REACH = 24;
/** How soon a child taps again when nothing seems to happen. */
const IMPATIENCE_MS = 1000;

/** True while the second half of a double tap may still land on what a box or a screen has just brought up or uncovered. */
export const isJustUncovered = liveValue(false);

/** Where in the window that second half would land, for as long. */
export const deafSpot = liveValue<Point | undefined>(undefined);

/** How many touches there have been, an impatient one's repetitions left out. */
export const touches = liveValue(0);

let lastTap: (Point & { time: number }) | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

export function noteTap({ x, y }: Point) {
  const time = performance.now();
  const isRepeated = lastTap && time - lastTap.time < IMPATIENCE_MS && Math.hypot(x - lastTap.x, y - lastTap.y) < REACH;
  lastTap = { x, y, time };
  if (!isRepeated) touches.set(touches.get() + 1);
}

/** A box or a screen has come or gone: the finger that did it is now above something else. */
export function noteUncovering() {
  clearTimeout(timer);
  isJustUncovered.set(true);
  deafSpot.set(lastTap);
  timer = setTimeout(() => {
    isJustUncovered.set(false);
    deafSpot.set(undefined);
  }, SECOND_TAP_MS);
}
