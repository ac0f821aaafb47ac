import { cubicBezier } from 'react-native-reanimated';

/** Quadratic ease-in-out, the curve of all timed changes, for animations written as keyframes. */
export const quadratic = cubicBezier(0.455, 0.03, 0.515, 0.955);

/** For a view that slides to wherever its transform says. The system moves it, so a busy script drops no frame. */
export const sliding = (ms = 300) => ({
  transitionProperty: 'transform' as const,
  transitionDuration: ms,
  transitionTimingFunction: quadratic,
});
