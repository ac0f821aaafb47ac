import { StyleSheet } from 'react-native';
import Animated, { interpolateColor, useAnimatedStyle } from 'react-native-reanimated';
import { TouchTarget } from './TouchTarget';
import { useSlide } from './useSlide';

export interface ToggleProps {
  width?: number;
  height?: number;
  /** colour of the track while on */
  bgColor?: string;
  isOpen?: boolean;
  /** whether a press changes anything is the caller's to say */
  toggle?: () => void;
  /** what is switched */
  accessibilityLabel?: string;
}

export const TOGGLE_GREEN = 'rgba(142, 213, 125, 1)';

/** The knob's or pill's share of the track's height. */
export const INNER_SHARE = 0.74;

export function SwitchButton({
  width = 150,
  height = 90,
  bgColor = TOGGLE_GREEN,
  isOpen = false,
  ...props
}: ToggleProps) {
  const offset = useSlide(isOpen ? width - height : 0);
  const knob = height * INNER_SHARE;
  const margin = (height - knob) / 2;
  const trackColour = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(offset.get(), [0, 1], ['gray', bgColor]),
  }));
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  return (
    <TouchTarget
      size={{ width, height }}
      onPress={() => props.toggle?.()}
      accessibilityRole="switch"
      accessibilityLabel={props.accessibilityLabel}
      aria-checked={isOpen}
    >
      <Animated.View style={[styles.track, { width, height, borderRadius: height / 2 }, trackColour]}>
        <Animated.View
          style={[styles.knob, { width: knob, height: knob, borderRadius: knob / 2, left: margin, top: margin }, place]}
        />
      </Animated.View>
    </TouchTarget>
  );
}

const styles = StyleSheet.create({
  track: { overflow: 'hidden' },
  knob: { position: 'absolute', backgroundColor: 'white' },
});
