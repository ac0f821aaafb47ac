import { StyleSheet, View } from 'react-native';
import { css } from 'react-native-reanimated';
import { appStyles } from '@/utils/appStyles';
import { clickAnimationImages } from '@/utils/image/clickAnimationImages';
import { AnimatedImage } from '../Image';
import { quadratic } from './quadratic';

/** Invites to tap what lies beneath: a hand presses, then rings spread; over and over. */
export function ClickAnimation({ width, height }: { width: number; height: number }) {
  return (
    <View style={[appStyles.start, appStyles.fullCenter, styles.frame, { width, height }]}>
      <AnimatedImage source={clickAnimationImages.neiquan} style={[styles.innerRing, moving.innerRing]} />
      <AnimatedImage source={clickAnimationImages.waiquan} style={[styles.outerRing, moving.outerRing]} />
      <AnimatedImage source={clickAnimationImages.guangdian} style={[styles.dots, moving.outerRing]} />
      <AnimatedImage source={clickAnimationImages.shou} style={[styles.hand, moving.hand]} />
    </View>
  );
}

const REST_MS = 2000;
const PRESS_MS = 600;
const CYCLE_MS = REST_MS + PRESS_MS;

const at = (ms: number) => `${(ms / CYCLE_MS) * 100}%`;

const endless = {
  animationDuration: CYCLE_MS,
  animationTimingFunction: quadratic,
  animationIterationCount: 'infinite',
} as const;

const small = { transform: [{ scale: 0.8 }] };
const large = { transform: [{ scale: 1.2 }] };

/** A ring fades in while it grows, fades out, and is small again when it can't be seen. */
const ring = (start: number, fadeIn: number) => ({
  ...endless,
  // The first press has ended by then.
  animationDelay: CYCLE_MS,
  animationName: {
    [at(0)]: { opacity: 0, ...small },
    [at(start)]: { opacity: 0, ...small },
    [at(start + fadeIn)]: { opacity: 1 },
    [at(start + 1000)]: large,
    [at(1200)]: { opacity: 1, ...large },
    [at(1600)]: { opacity: 0, ...large },
    [at(1601)]: { opacity: 0, ...small },
    [at(CYCLE_MS)]: { opacity: 0, ...small },
  },
});

const hand = (angle: string) => ({ transform: [{ rotate: angle }, { translateX: -85 }, { translateY: -85 }] });

const moving = css.create({
  hand: {
    ...endless,
    animationName: { from: hand('-10deg'), [at(REST_MS)]: hand('-10deg'), to: hand('-30deg') },
  },
  innerRing: ring(0, 400),
  outerRing: ring(200, 1000),
});

const styles = StyleSheet.create({
  frame: { pointerEvents: 'none' },
  innerRing: { position: 'absolute', width: 572, height: 203, opacity: 0 },
  outerRing: { position: 'absolute', width: 673, height: 305, opacity: 0 },
  dots: { position: 'absolute', width: 650, height: 251, opacity: 0 },
  hand: { position: 'absolute', width: 169, height: 169, right: -250, top: 85 },
});
