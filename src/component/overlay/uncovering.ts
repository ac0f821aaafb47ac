import type { Point } from '@/go';
import { liveValue } from '../liveValue';

export const SECOND_TAP_MS = 400;

/** True while the second half of a double tap may still land on what a box or a screen has just brought up or uncovered. */
export const isJustUncovered = liveValue(false);

/** Where in the window that second half would land, for as long. */
export const deafSpot = liveValue<Point | undefined>(undefined);

let lastTap: Point | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

export function noteTap(place: Point) {
  lastTap = place;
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
