import type { RefObject } from 'react';
import { useEffect } from 'react';
import type { ScrollView } from 'react-native';

/** A row that hasn't moved for so many ms has come to rest; not every browser tells. */
const REST = 100;

/** Fewer pixels are a click with an unsteady hand. */
const DRAG_FROM = 6;

/** Lets a mouse move a view that scrolls sideways: by its wheel, and by dragging as a finger does. */
export function useMouseScroll(view: RefObject<ScrollView | null>) {
  useEffect(() => {
    const row: HTMLElement | undefined = view.current?.getScrollableNode();
    if (!row) return;
    const listening = new AbortController();
    const on: On = (name, listener, options) =>
      row.addEventListener(name, listener, { ...options, signal: listening.signal });
    followWheel(row, on);
    followDrag(row, on);
    return () => listening.abort();
  }, [view]);
}

type On = <Name extends keyof HTMLElementEventMap>(
  name: Name,
  listener: (event: HTMLElementEventMap[Name]) => void,
  options?: AddEventListenerOptions,
) => void;

/** The canvas is drawn scaled, and the row scrolls in its units. */
const unitsPerPixel = (row: HTMLElement) => row.offsetWidth / row.getBoundingClientRect().width;

function followWheel(row: HTMLElement, on: On) {
  let target: number | undefined;
  let atRest: ReturnType<typeof setTimeout> | undefined;
  const noteMove = () => {
    clearTimeout(atRest);
    atRest = setTimeout(() => (target = undefined), REST);
  };
  on('scroll', noteMove);
  on(
    'wheel',
    ({ deltaX, deltaY }) => {
      if (Math.abs(deltaY) <= Math.abs(deltaX)) return;
      const end = row.scrollWidth - row.clientWidth;
      const next = (target ?? row.scrollLeft) + deltaY * unitsPerPixel(row);
      target = Math.max(0, Math.min(next, end));
      noteMove();
      // Its `scrollTo` is the scroll view's, with other arguments.
      row.scroll({ left: target, behavior: 'smooth' });
    },
    { passive: true },
  );
}

function followDrag(row: HTMLElement, on: On) {
  let grip: { x: number; left: number } | undefined;
  let hasMoved = false;
  on('pointerdown', ({ pointerType, button, clientX }) => {
    hasMoved = false;
    if (pointerType === 'mouse' && button === 0) grip = { x: clientX, left: row.scrollLeft };
  });
  on('pointermove', ({ buttons, clientX }) => {
    if (!grip) return;
    if (!buttons) return void (grip = undefined);
    const way = grip.x - clientX;
    hasMoved ||= Math.abs(way) >= DRAG_FROM;
    if (hasMoved) row.scrollLeft = grip.left + way * unitsPerPixel(row);
  });
  on('pointerup', () => (grip = undefined));
  // What ends a drag is no tap.
  on(
    'click',
    (event) => {
      if (hasMoved) event.stopPropagation();
      hasMoved = false;
    },
    { capture: true },
  );
}
