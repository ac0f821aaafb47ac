import type { ReactNode } from 'react';
import Animated, { css } from 'react-native-reanimated';

interface BreathingProps {
  /** whether it moves */
  isOn?: boolean;
  children: ReactNode;
}

/** Leads a child that can't read on to the button inside. Only one on a screen: two would lead nowhere. */
export const Breathing = ({ isOn = true, children }: BreathingProps) => (
  <Animated.View style={[isOn && breath]}>{children}</Animated.View>
);

const REST_MS = 2000;
const BREATH_MS = 200;
const CYCLE_MS = REST_MS + 3 * BREATH_MS;

/** Wider means lower, and the other way round. */
const shape = (width: number) => ({ transform: [{ scaleX: width }, { scaleY: 2 - width }] });
const at = (ms: number) => `${(ms / CYCLE_MS) * 100}%`;

const once = (start: number) => ({
  [at(start)]: shape(1),
  [at(start + 50)]: shape(1.1),
  [at(start + 150)]: shape(0.9),
});

const moving = css.create({
  breath: {
    animationName: {
      from: shape(1),
      ...once(REST_MS),
      ...once(REST_MS + BREATH_MS),
      ...once(REST_MS + 2 * BREATH_MS),
      to: shape(1),
    },
    animationDuration: CYCLE_MS,
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  },
});

/** Three pulses every few seconds. */
export const { breath } = moving;
