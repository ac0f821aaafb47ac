import { useRef, useState } from 'react';
import { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { noteUncovering } from '@/component/overlay';
import { startTimer } from '@/utils/timers';

const SLIDE_MS = 700;
const DIM = 0.7;
/** How long after closing the panel stays shut, in seconds. */
const REST = 0.2;

/** A panel that opens at once and slides out to the left, `way` units far, after drawing back a little. */
export function useSlideAway(way: number) {
  const [isOpen, setOpen] = useState(false);
  const isReady = useRef(true);
  const shift = useSharedValue(0);
  const dim = useSharedValue(DIM);

  const open = () => {
    if (!isReady.current) return;
    setOpen(true);
    noteUncovering();
  };
  const end = () => {
    setOpen(false);
    shift.set(0);
    dim.set(DIM);
    startTimer(REST, () => (isReady.current = true));
  };
  const close = () => {
    if (!isReady.current) return;
    isReady.current = false;
    shift.set(withTiming(-way, { duration: SLIDE_MS, easing: Easing.in(Easing.back(1)) }));
    dim.set(
      withDelay(
        SLIDE_MS,
        withTiming(0, { duration: SLIDE_MS }, () => scheduleOnRN(end)),
      ),
    );
  };

  const content = useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() }] }));
  const backdrop = useAnimatedStyle(() => ({ opacity: dim.get() }));
  return { isOpen, open, close, content, backdrop };
}
