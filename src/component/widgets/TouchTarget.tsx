import { Pressable } from 'react-native';
import { touchMargin } from './touchMargin';
import { A_LINE, type TouchTargetProps } from './TouchTarget.types';

/** What a finger can hit, however small it looks. */
export const TouchTarget = ({ size = A_LINE, gapAbove, ...press }: TouchTargetProps) => (
  <Pressable hitSlop={touchMargin(size, gapAbove)} {...press} />
);
