import { useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  css,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { AnimatedImage, Image } from '@/component/Image';
import { loadingAnimationImages as pictures } from '@/utils/image/loadingAnimationImages';

const GROW_MS = 500;
const grown = () => withTiming(1, { duration: GROW_MS, easing: Easing.bezier(0, 1.67, 0.98, 1.47) });
const shrunk = () => withTiming(0.9, { duration: 200 });

/** Pulses until it is pressed; then it shrinks away, and `onLeave` follows. */
export function StartButton({ onLeave }: { onLeave: () => void }) {
  const scale = useSharedValue(0);
  useEffect(() => {
    scale.set(withSequence(grown(), withRepeat(withSequence(shrunk(), grown()), -1)));
    return () => cancelAnimation(scale);
  }, [scale]);
  const pulse = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));

  const handleClickBtn = () => {
    scale.set(1);
    const leave = (finished?: boolean) => {
      'worklet';
      if (finished) scheduleOnRN(onLeave);
    };
    scale.set(withDelay(10, withTiming(0, { duration: 500 }, leave)));
  };

  return (
    <Animated.View style={[styles.place, pulse]}>
      <Pressable onPress={handleClickBtn} accessibilityRole="button" accessibilityLabel="开始">
        <Image source={pictures.start} style={styles.button} />
        <View style={styles.circle}>
          <AnimatedImage source={pictures.guang2} style={[styles.light, moving.light]} />
        </View>
      </Pressable>
    </Animated.View>
  );
}

/** The light comes from the top right and leaves at the bottom left. */
const WAY = 400;

const moving = css.create({
  light: {
    animationName: {
      from: { transform: [{ translateX: WAY / 2 }, { translateY: -WAY / 2 }] },
      to: { transform: [{ translateX: -WAY / 2 }, { translateY: WAY / 2 }] },
    },
    animationDelay: GROW_MS,
    animationDuration: 600,
    animationTimingFunction: 'linear',
  },
});

const SIZE = 327;
const RADIUS = 165;

const styles = StyleSheet.create({
  place: { position: 'absolute', bottom: '30%', alignSelf: 'center' },
  button: { width: SIZE, height: SIZE },
  circle: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    borderRadius: RADIUS,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  // Before and after its way it lies outside the circle.
  light: { width: 312, height: 312, opacity: 0.5, transform: [{ translateX: WAY }, { translateY: -WAY }] },
});
