import { useLiveValue } from '../liveValue';
import { windowSize } from './browserWindow';
import type { Frame, Sides } from './metrics';

/** A browser window has no turned state: its width always counts as the long side. */
export function useWindowFrame(): { frame: Frame; sides: Sides } {
  const { width, height } = useLiveValue(windowSize);
  return { frame: { x: 0, y: 0, width, height }, sides: { long: width, short: height } };
}
