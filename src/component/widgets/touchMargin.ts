/** What a finger can hit on a phone, in units. */
const FINGER = 130;

/** Wider buttons are easy to hit, and often stand in a column without gaps. */
const WIDE = 2 * FINGER;

type Margin = Record<'left' | 'right' | 'top' | 'bottom', number>;

/** How far around a small button a touch still counts. */
export function touchMargin({ width, height }: { width?: unknown; height?: unknown }): Margin | undefined {
  if (typeof width !== 'number' || typeof height !== 'number') return;
  if (Math.min(width, height) >= FINGER || Math.max(width, height) >= WIDE) return;
  const [x, y] = [width, height].map((side) => Math.max(0, FINGER - side) / 2);
  return { left: x, right: x, top: y, bottom: y };
}

/** A browser knows no `hitSlop`: the place of an empty view that reaches as far beyond its button. */
export const outward = ({ left, right, top, bottom }: Margin) =>
  ({ position: 'absolute', left: -left, right: -right, top: -top, bottom: -bottom }) as const;
