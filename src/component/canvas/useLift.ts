import { useEffect, useState } from 'react';
import type { HostInstance } from 'react-native';
import { startTimer, stopTimer } from '@/utils/timers';
import { liveValue, useLiveValue } from '../liveValue';
import { DESIGN_SIZE } from './metrics';
import { frameOnCanvas } from './points';
import { useKeyBoard } from './useKeyBoard';

/** Where one types now, or did last. */
export const fieldInUse = liveValue<HostInstance | undefined>(undefined);

/** Seconds in which an editor of its own place, `ModifyTxt`, has come to stand on the keyboard. */
const SETTLING = 0.1;
/** Between a field and the keyboard, in design units. */
const MARGIN = 20;

/** How far the canvas has to rise for the keyboard not to cover the field in use, in design units. */
export function useLift(): number {
  const keyboard = useKeyBoard();
  const field = useLiveValue(fieldInUse);
  const [lift, setLift] = useState(0);
  useEffect(() => {
    const rise = () => {
      const frame = frameOnCanvas(field);
      const lowest = DESIGN_SIZE.height - keyboard - MARGIN;
      setLift(frame ? Math.max(0, frame.y + frame.height - lowest) : 0);
    };
    const timer = startTimer(SETTLING, rise);
    return () => stopTimer(timer);
  }, [keyboard, field]);
  return keyboard > 0 ? lift : 0;
}
