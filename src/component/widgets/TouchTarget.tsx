import { Pressable } from 'react-native';
import { FINGER, touchMargin } from './touchMargin';
import { A_LINE, type TouchTargetProps } from './TouchTarget.types';

/** What a finger can hit, however small it looks. */
export const TouchTarget = ({ size = A_LINE, ...press }: TouchTargetProps) => (
  <Pressable hitSlop={hitSlop(size)} {...press} />
);

/** Where neighbours meet, a device takes the later one, even on the other's face: in a column, the lower one. */
function hitSlop(size: typeof A_LINE) {
  const margin = touchMargin(size);
  if (!margin || Number(size.width) < FINGER) return margin;
  return { ...margin, top: Math.min(margin.top, 15) };
}
