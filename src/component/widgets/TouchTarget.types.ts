import type { ReactNode, Ref } from 'react';
import type { PressableProps, View } from 'react-native';
import type { Size } from './touchMargin';

export interface TouchTargetProps extends Omit<PressableProps, 'children'> {
  /** of what shows; a line of words without one */
  size?: Size;
  /** To the next button above, where it is close: a device gives a touch to the later one, even on the other's face. */
  gapAbove?: number;
  ref?: Ref<View>;
  children?: ReactNode;
}

export const A_LINE: Size = { width: 120, height: 60 };
