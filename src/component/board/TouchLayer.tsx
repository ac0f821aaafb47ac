import { Gesture, PointerType } from 'react-native-gesture-handler';
import type { Point } from '@/go';
import { GestureView, useDesignTouch } from '../canvas';
import { useLiveValue } from '../liveValue';
import { isJustUncovered } from '../overlay';

/** Gets the place in design units from the layer's upper left corner. */
type PlaceHandler = (place: Point) => void;

interface TouchLayerProps {
  side: number;
  /** the moment a finger comes down */
  onTouch?: PlaceHandler;
  /** when it goes up where it came down */
  onTap?: PlaceHandler;
  /** at each of its moves; where taps count, from when it can no longer be one */
  onDrag?: PlaceHandler;
  /** where the mouse is; nothing when it has left */
  onHover?: (place?: Point) => void;
}

/** Points that a finger may slip in a tap, and the ms that it may rest: children take their time. */
const [TAP_SLIP, TAP_REST] = [10, 5000];

/** Lies over a board and takes its touches. */
export function TouchLayer({ side, onTouch, onTap, onDrag, onHover }: TouchLayerProps) {
  const touch = useDesignTouch();
  // The second half of a double tap on a box above the board is no move.
  const isResting = useLiveValue(isJustUncovered);
  const tap = Gesture.Tap()
    .runOnJS(true)
    .enabled(!isResting)
    .maxDistance(TAP_SLIP)
    .maxDuration(TAP_REST)
    .onBegin((event) => onTouch?.(touch.point(event)))
    .onEnd((event, isTap) => isTap && onTap?.(touch.point(event)));
  const drag = Gesture.Pan()
    .runOnJS(true)
    .enabled(!isResting && onDrag !== undefined)
    .maxPointers(1)
    .minDistance(onTap ? TAP_SLIP : 0)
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
