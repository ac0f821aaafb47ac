import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import Animated, {
  Reanimated3DefaultSpringConfig,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { GestureView, useDesignTouch } from '../canvas';
import { calculateValue, filledShare } from './sliderValue';
import { FINGER } from './touchMargin';

interface VerticalSliderProps {
  min?: number;
  max?: number;
  step?: number;
  width?: number;
  height?: number;
  borderRadius?: number;
  maximumTrackTintColor?: ColorValue;
  minimumTrackTintColor?: ColorValue;
  disabled?: boolean;
  /** at each move of the finger */
  onChange?: (value: number) => void;
  /** when the finger lifts */
  onComplete?: (value: number) => void;
  value?: number;
  /** whether the knob follows the value */
  showIndicator?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  sliderStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
}

const KNOB = 80;
const ignore = () => {};
const SPRING = { ...Reanimated3DefaultSpringConfig, damping: 13 };
const FOLLOW_MS = 50;

/** An upright slider whose value grows upwards. */
export function VerticalSlider({
  min = 0,
  max = 100,
  step = 1,
  width = 350,
  height = 30,
  borderRadius = 5,
  disabled = false,
  value = 0,
  showIndicator = false,
  onChange = ignore,
  onComplete = ignore,
  ...look
}: VerticalSliderProps) {
  const position = useSharedValue(value);
  const follow = useEffectEvent(() => {
    if (value <= max) position.set(value);
  });
  useEffect(() => follow(), [value]);

  // A finger doesn't have to hit the track itself, and at its ends half of the knob lies beyond it.
  const [besides, beyond] = [Math.max(0, FINGER - width) / 2, showIndicator ? KNOB / 2 : 0];
  const touch = useDesignTouch();
  const valueAt = (event: { x: number; y: number }) => {
    'worklet';
    return calculateValue(touch.point(event).y - beyond, { min, max, step, height });
  };
  const pan = Gesture.Pan()
    .enabled(!disabled)
    .onBegin((event) => position.set(withSpring(valueAt(event), SPRING)))
    .onUpdate((event) => {
      const next = valueAt(event);
      position.set(withTiming(next, { duration: FOLLOW_MS }));
      scheduleOnRN(onChange, next);
    })
    .onFinalize((event) => scheduleOnRN(onComplete, valueAt(event)));

  const fill = useAnimatedStyle(() => {
    const share = filledShare(position.get(), max);
    const topRadius = share > 0.97 ? borderRadius : 0;
    return { height: `${share * 100}%`, borderTopLeftRadius: topRadius, borderTopRightRadius: topRadius };
  });
  const knob = useAnimatedStyle(() => ({
    bottom: showIndicator ? filledShare(position.get(), max) * height : 0,
  }));
  return (
    <GestureView
      gesture={pan}
      accessibilityRole="adjustable"
      accessibilityLabel={look.accessibilityLabel}
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={value}
      style={{ paddingVertical: beyond, paddingHorizontal: besides, marginHorizontal: -besides }}
    >
      <View
        style={[
          { width, height, borderRadius, backgroundColor: look.maximumTrackTintColor ?? '#3F2DA5' },
          look.containerStyle,
        ]}
      >
        <Animated.View
          style={[
            styles.fill,
            {
              backgroundColor: look.minimumTrackTintColor ?? '#77ADE6',
              borderBottomLeftRadius: borderRadius,
              borderBottomRightRadius: borderRadius,
            },
            fill,
            look.sliderStyle,
          ]}
        />
        <Animated.View style={[styles.knobHolder, knob]}>
          <Animated.View style={styles.knob} />
        </Animated.View>
      </View>
    </GestureView>
  );
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', bottom: 0, width: '100%' },
  knobHolder: { position: 'absolute', width: '100%' },
  // Its centre lies on the holder's bottom edge.
  knob: {
    position: 'absolute',
    left: -15,
    bottom: -KNOB / 2,
    width: KNOB,
    height: KNOB,
    borderRadius: KNOB / 2,
    borderWidth: 10,
    borderColor: 'white',
    backgroundColor: '#FF9601',
  },
});
