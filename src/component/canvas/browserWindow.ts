/**
 * A browser tells of no keyboard on the screen. Some make the window lower, others only the part of it that is seen; then
 * they move the page until they think that the field can be seen.
 */
import { Dimensions } from 'react-native';
import { debounceTs } from '@/utils/guards';
import { liveValue } from '../liveValue';
import { isAroundCanvas, pageShift } from './points';

/** The window as it is without a keyboard, in points. */
export const windowSize = liveValue({ width: 0, height: 0 });

/** What a keyboard covers of it from below. */
export const keyboardHeight = liveValue(0);

/** A keyboard has gone so many ms after its field has lost the focus. What is missing then was taken by somebody else. */
const KEYBOARD_GOES_MS = 1000;

/** A switch is an input too. */
const FIELD = 'textarea, input:not([type="checkbox"])';

function measure() {
  const { width, height: seen } = Dimensions.get('window');
  const before = windowSize.get();
  const field = document.activeElement?.closest<HTMLElement>(FIELD);
  const isTurned = width !== before.width;
  // How high the window is now, shows when the keyboard goes.
  if (isTurned && keyboardHeight.get() > 0) field?.blur();
  const height = Math.max(seen, document.documentElement.clientHeight, field && !isTurned ? before.height : 0);
  if (isTurned || height !== before.height) windowSize.set({ width, height });
  keyboardHeight.set(height - seen);
}

/** Nobody could scroll back what a browser has scrolled around the canvas. */
function undoScroll({ target }: Event) {
  const box = target === document ? document.documentElement : (target as Element);
  if (box.scrollTop && isAroundCanvas(box)) box.scrollTop = 0;
}

/** The page goes along with what is seen of it, but not where somebody has enlarged it to look around. */
function follow({ target }: Event) {
  const { offsetTop, scale } = target as VisualViewport;
  const shift = scale < 1.01 ? offsetTop : 0;
  pageShift.set(shift);
  document.body.style.transform = shift ? `translateY(${shift}px)` : '';
}

if (typeof document !== 'undefined') {
  measure();
  Dimensions.addEventListener('change', measure);
  document.addEventListener('focusout', debounceTs(measure, KEYBOARD_GOES_MS));
  document.addEventListener('scroll', undoScroll, true);
  for (const change of ['scroll', 'resize']) window.visualViewport?.addEventListener(change, follow);
}
