import { isTablet } from '@/platform/device';

/** What a finger can hit, in units: a tablet shows them twice as large. */
export const FINGER = isTablet() ? 100 : 180;

export interface Size {
  width?: unknown;
  height?: unknown;
}

export const isLarge = ({ width, height }: Size) => Number(width) >= FINGER && Number(height) >= FINGER;

/** How far around a button a touch still counts, upwards half of the gap at most; nothing where its size isn't known. */
export function touchMargin({ width, height }: Size, gapAbove = Infinity) {
  if (typeof width !== 'number' || typeof height !== 'number' || isLarge({ width, height })) return;
  const [x, y] = [width, height].map((side) => Math.max(0, FINGER - side) / 2);
  return { left: x, right: x, top: Math.min(y, gapAbove / 2), bottom: y };
}
