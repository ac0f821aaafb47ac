import { useLiveValue } from '../liveValue';
import { keyboardHeight } from './browserWindow';
import { useMWindowDimension } from './useMWindowDimension';

/** What a keyboard covers of the canvas, in design units. */
export function useKeyBoard(): number {
  const { zoomInScale, posy } = useMWindowDimension();
  return Math.max(0, useLiveValue(keyboardHeight) - posy) * zoomInScale;
}
