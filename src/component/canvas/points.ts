/**
 * Where things are on the canvas. Because the canvas is drawn scaled, a touch or a measured frame means window points
 * in one place and design units in another, and not the same on every platform. This module knows; nobody else measures.
 */
import { Platform } from 'react-native';
import { liveValue } from '../liveValue';
import { DESIGN_SIZE } from './metrics';
import type { Frame } from './metrics';
import { useMWindowDimension } from './useMWindowDimension';

/** A mounted view, as its ref gives it. */
interface Measurable {
  getBoundingClientRect(): { x: number; y: number; width: number; height: number };
}

let canvas: Measurable | null = null;

/** The canvas's own ref. */
export function setCanvas(view: Measurable | null) {
  canvas = view;
}

/** How far a browser's page has gone along with what a keyboard leaves of it, in points. */
export const pageShift = liveValue(0);

/** Whether an element of a browser's page holds the canvas. */
export const isAroundCanvas = (box: Element) => box.contains(canvas as unknown as Element | null);

/** The place and size of a view on the canvas, in design units, as it is drawn at this moment. */
export function frameOnCanvas(view: Measurable | null | undefined): Frame | undefined {
  if (!view || !canvas) return undefined;
  const whole = canvas.getBoundingClientRect();
  const part = view.getBoundingClientRect();
  const scale = DESIGN_SIZE.height / whole.height;
  return {
    x: (part.x - whole.x) * scale,
    y: (part.y - whole.y) * scale,
    width: part.width * scale,
    height: part.height * scale,
  };
}

interface DesignTouch {
  /** where inside its view a gesture's event happened */
  point(event: { x: number; y: number }): { x: number; y: number };
  /** how far a gesture has moved since it began */
  shift(event: { translationX: number; translationY: number }): { x: number; y: number };
}

/** Turns the events of the gesture recogniser into design units; both functions also work on the UI thread. */
export function useDesignTouch(): DesignTouch {
  const { zoomInScale } = useMWindowDimension();
  // A device tells the place in units of the touched view, a browser in window points. Ways are window points in both.
  const inView = Platform.OS === 'web' ? zoomInScale : 1;
  return {
    point: ({ x, y }) => {
      'worklet';
      return { x: x * inView, y: y * inView };
    },
    shift: ({ translationX, translationY }) => {
      'worklet';
      return { x: translationX * zoomInScale, y: translationY * zoomInScale };
    },
  };
}
