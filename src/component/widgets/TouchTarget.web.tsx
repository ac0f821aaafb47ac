import type { CSSProperties, MouseEvent, TouchEvent } from 'react';
import { Pressable } from 'react-native';
import { FINGER, isLarge } from './touchMargin';
import { A_LINE, type TouchTargetProps } from './TouchTarget.types';

/** A browser knows no `hitSlop`: an empty element reaches beyond the button. */
export function TouchTarget({ size = A_LINE, children, ...press }: TouchTargetProps) {
  return (
    <Pressable {...press}>
      {!isLarge(size) && <div style={reach} onTouchStart={toNearest} onMouseDown={toNearest} onClick={toNearest} />}
      {children}
    </Pressable>
  );
}

const reach: CSSProperties = { position: 'absolute', inset: `min(0px, calc(50% - ${FINGER / 2}px))` };

/**
 * Where the reaches of neighbours meet, the browser takes the one that was drawn last, even on the face of another. What
 * happens there goes to the nearest of them.
 */
function toNearest(event: MouseEvent<HTMLElement> | TouchEvent<HTMLElement>) {
  const { currentTarget, nativeEvent } = event;
  const own = currentTarget.parentElement!;
  const { clientX: x, clientY: y } = 'changedTouches' in event ? event.changedTouches[0] : event;
  const nearest = [own, ...neighboursAt(x, y, own)].reduce((a, b) => (wayTo(b, x, y) < wayTo(a, x, y) ? b : a));
  if (nearest === own) return;
  event.stopPropagation();
  if (event.type === 'click') nearest.focus();
  nearest.dispatchEvent(new (nativeEvent.constructor as typeof Event)(event.type, nativeEvent));
}

/** What else can be tapped at a point, but for what `own` lies on. */
function neighboursAt(x: number, y: number, own: HTMLElement): HTMLElement[] {
  const { left, top, width, height } = own.getBoundingClientRect();
  return document
    .elementsFromPoint(x, y)
    .map((element) => element.closest<HTMLElement>('[tabindex="0"], input, textarea'))
    .filter((other) => other !== null)
    .filter((other) => wayTo(other, left + width / 2, top + height / 2) > 0);
}

/** From a point to the face of a button; 0 on it. */
function wayTo(button: HTMLElement, x: number, y: number): number {
  const { left, right, top, bottom } = button.getBoundingClientRect();
  return Math.hypot(Math.max(left - x, 0, x - right), Math.max(top - y, 0, y - bottom));
}
