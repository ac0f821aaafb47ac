import { Pressable } from 'react-native';
import type { PressableProps, StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { breath } from '@/component/widgets';

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

interface BreathButtonProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
}

/** A touchable that pulses three times every few seconds to draw the eye. */
export const BreathButton = ({ style, ...touchable }: BreathButtonProps) => (
  <AnimatedPressable {...touchable} style={[breath, style]} />
);
