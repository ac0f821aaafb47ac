import { designSize as DESIGN_SIZE } from '@/utils/constants';

/** The canvas on which everything is laid out: 1600 units high, as wide as the screen's proportions make it. */
export { DESIGN_SIZE };

/** A long side below this many short sides leaves bands above and below the canvas. */
const SQUARISH = 1.33;
const LETTERBOX_HEIGHT = 0.63;

export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The sides that the canvas goes by, in points. */
export interface Sides {
  long: number;
  short: number;
}

export interface CanvasMetrics {
  x: number;
  y: number;
  /** of the canvas, in design units */
  width: number;
  height: number;
  designWidth: number;
  designHeight: number;
  /** design units per point */
  zoomInScale: number;
  /** points per design unit */
  zoomOutScale: number;
  /** the canvas's place within the frame, in points */
  posx: number;
  posy: number;
}

export function canvasMetrics(frame: Frame, { long, short }: Sides): CanvasMetrics {
  const letterboxed = long / short < SQUARISH;
  const height = letterboxed ? LETTERBOX_HEIGHT * long : short;
  const zoomInScale = DESIGN_SIZE.height / height;
  return {
    x: frame.x,
    y: frame.y,
    width: long * zoomInScale,
    height: DESIGN_SIZE.height,
    designWidth: DESIGN_SIZE.width,
    designHeight: DESIGN_SIZE.height,
    zoomInScale,
    zoomOutScale: 1 / zoomInScale,
    posx: letterboxed ? (frame.width - long) / 2 : 0,
    posy: letterboxed ? (frame.height - height) / 2 : 0,
  };
}

/** A window that stays upright, whatever the app has asked for, has its width for the long side. */
export const sidesOfWindow = (size: { width: number; height: number }, cutOff = 0): Sides =>
  size.width < size.height ? { long: size.width, short: size.height } : sidesOf(size, cutOff);

/** `cutOff`: what the system keeps for itself of the long side, as some phones do for a hidden status area. */
export function sidesOf(size: { width: number; height: number }, cutOff = 0): Sides {
  return { long: Math.max(size.width, size.height) - cutOff, short: Math.min(size.width, size.height) };
}
