import { liveValue } from '../liveValue';

export const SECOND_TAP_MS = 400;

/** True while the second half of a double tap may still land on what a box or a screen has just uncovered. */
export const isJustUncovered = liveValue(false);

let timer: ReturnType<typeof setTimeout> | undefined;

export function noteUncovering() {
  clearTimeout(timer);
  isJustUncovered.set(true);
  timer = setTimeout(() => isJustUncovered.set(false), SECOND_TAP_MS);
}
