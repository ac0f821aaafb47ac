/**
 * A browser sends no click while several fingers are on the glass, be it only the thumb that holds the tablet. Here each of
 * them that taps gets one.
 */
import { noteTap } from './uncovering';

/** As far as a finger may slip in a tap, in points, and as long as a child may press. What rests longer holds the tablet. */
const [TAP_SLIP, TAP_MS] = [15, 1000];

interface Landing {
  target: Element;
  x: number;
  y: number;
  time: number;
}

const landings = new Map<number, Landing>();
let areSeveral = false;

function onStart({ touches, changedTouches, timeStamp: time }: TouchEvent) {
  areSeveral = touches.length > 1;
  for (const { identifier, target, clientX: x, clientY: y } of Array.from(changedTouches))
    landings.set(identifier, { target: target as Element, x, y, time });
}

/** What slips or scrolls is no tap, even if it comes back. */
function onMove({ changedTouches }: TouchEvent) {
  for (const { identifier, clientX, clientY } of Array.from(changedTouches)) {
    const { x = clientX, y = clientY } = landings.get(identifier) ?? {};
    if (Math.hypot(clientX - x, clientY - y) > TAP_SLIP) landings.delete(identifier);
  }
}

function onEnd(event: TouchEvent) {
  for (const touch of Array.from(event.changedTouches)) {
    const landing = landings.get(touch.identifier);
    landings.delete(touch.identifier);
    if (!landing || !areSeveral || event.defaultPrevented || event.timeStamp - landing.time > TAP_MS) continue;
    // Or a browser that does click would do so again.
    if (event.cancelable) event.preventDefault();
    click(landing.target, touch);
  }
}

/** As with a mouse, it goes to what the finger was on at both times. */
function click(target: Element, { clientX, clientY }: Touch) {
  let clicked = document.elementFromPoint(clientX, clientY);
  while (clicked && !clicked.contains(target)) clicked = clicked.parentElement;
  if (!clicked || clicked.closest(':disabled')) return;
  noteTap({ x: clientX, y: clientY });
  const key = clicked.closest<HTMLElement>('input, textarea, [tabindex="0"]');
  key?.focus();
  // A hand that falls on a key presses it once.
  for (const [finger, other] of landings) if (key?.contains(other.target)) landings.delete(finger);
  clicked.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, clientX, clientY, view: window }));
}

if (typeof document !== 'undefined') {
  const early = { capture: true, passive: true };
  document.addEventListener('touchstart', onStart, early);
  document.addEventListener('touchmove', onMove, early);
  document.addEventListener('touchend', onEnd);
}
