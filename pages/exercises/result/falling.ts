import { cubicBezier } from 'react-native-reanimated';

/** It first grows a little, then shrinks onto its place. */
const backIn = cubicBezier(1 / 3, 0, 2 / 3, -1 / 3);

/** A picture that falls from `scale` times its size onto its place. */
export const falling = (scale: number, seconds: number, rotate = '0deg') => ({
  animationName: { from: { transform: [{ rotate }, { scale }] }, to: { transform: [{ rotate }, { scale: 1 }] } },
  animationDuration: seconds * 1000,
  animationTimingFunction: backIn,
  animationFillMode: 'both' as const,
});
