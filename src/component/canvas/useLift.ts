import { useEffect, useState } from 'react';
import type { HostInstance } from 'react-native';
import { liveValue, useLiveValue } from '../liveValue';
import { DESIGN_SIZE } from './metrics';
import { frameOnCanvas } from './points';
import { useKeyBoard } from './useKeyBoard';

/** Where one types now, or did last; nothing for a field on a sheet that stands on the keyboard by itself. */
export const fieldInUse = liveValue<HostInstance | undefined>(undefined);

/** Left free above a field, in design units, and below it: there lies the button that confirms it. */
const [ABOVE, BELOW] = [20, 480];

/** How far the canvas has to rise for the keyboard not to cover the field in use and its button, in design units. */
export function useLift(): number {
  const keyboard = useKeyBoard();
  const field = useLiveValue(fieldInUse);
  const [lift, setLift] = useState(0);
  useEffect(() => {
    const { y, height } = frameOnCanvas(field) ?? { y: 0, height: 0 };
    const covered = y + height + BELOW - (DESIGN_SIZE.height - keyboard);
    // eslint-disable-next-line react-hooks/set-state-in-effect -- only what is drawn has a place
    setLift(Math.max(0, Math.min(covered, keyboard, y - ABOVE)));
  }, [keyboard, field]);
  return keyboard > 0 ? lift : 0;
}
