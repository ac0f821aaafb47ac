import { useState } from 'react';
import { Gesture, PointerType } from 'react-native-gesture-handler';
import type { Point } from '@/go';
import { GestureView, useDesignTouch, useMWindowDimension } from '../canvas';
import { liveValue, useLiveValue } from '../liveValue';
import { isJustUncovered } from '../overlay';

/** Gets the place in design units from the layer's upper left corner. */
type PlaceHandler = (place: Point) => void;

interface TouchLayerProps {
  side: number;
  /** between two lines, where taps count */
  cell?: number;
  /** the moment a finger comes down */
  onTouch?: PlaceHandler;
  /** when it goes up near where it came down, which is the place */
  onTap?: PlaceHandler;
  /** at each of its moves; where taps count, from when it can no longer be one */
  onDrag?: PlaceHandler;
  /** where the mouse is; nothing when it has left */
  onHover?: (place?: Point) => void;
}

/** What a finger may slip in a tap: so many points, or as much of a cell where that is more. */
const [TAP_SLIP, CELL_SLIP] = [10, 0.45];
/** The ms that it may rest: children take their time. */
const TAP_REST = 5000;

/** Lies over a board and takes its touches. */
export function TouchLayer({ side, cell = 0, onTouch, onTap, onDrag, onHover }: TouchLayerProps) {
  const touch = useDesignTouch();
  const slip = Math.max(TAP_SLIP, CELL_SLIP * cell * useMWindowDimension().zoomOutScale);
  const [landing] = useState(() => liveValue({ x: 0, y: 0 }));
  // The second half of a double tap on a box above the board is no move.
  const isResting = useLiveValue(isJustUncovered);
  const tap = Gesture.Tap()
    .runOnJS(true)
    .enabled(!isResting)
    .maxDistance(slip)
    .maxDuration(TAP_REST)
    .onBegin((event) => {
      landing.set(touch.point(event));
      onTouch?.(landing.get());
    })
    .onEnd((_, isTap) => isTap && onTap?.(landing.get()));
  const drag = Gesture.Pan()
    .runOnJS(true)
    .enabled(!isResting && onDrag !== undefined)
    .maxPointers(1)
    .minDistance(onTap ? slip : 0)
    .onUpdate((event) => onDrag?.(touch.point(event)));
  const hover = Gesture.Hover()
    .runOnJS(true)
    .enabled(onHover !== undefined)
    .onUpdate((event) => event.pointerType === PointerType.MOUSE && onHover?.(touch.point(event)))
    .onFinalize(() => onHover?.());
  return (
    <GestureView
      gesture={Gesture.Simultaneous(tap, drag, hover)}
      style={{ position: 'absolute', width: side, height: side }}
      accessibilityLabel="棋盘"
      aria-busy={isResting}
      testID="board"
      // Or a browser clicks, when the finger goes up, what the touch has just brought up above the board.
      onTouchEnd={(event) => event.cancelable && event.preventDefault()}
    />
  );
}
