import { useEffect } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import type { ReactNode } from 'react';
import Animated, {
  Easing,
  StretchInX,
  StretchOutX,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { CText } from '@/component/CText';
import { CHILD_ANIM_DURATION, LAYOUT_ANIM_DURATION } from '@/utils/constants';

const fade = { duration: CHILD_ANIM_DURATION, easing: Easing.inOut(Easing.quad) };

interface ChildWrapperProps {
  /** the newest entry shows, older ones fade away */
  isEnabled: boolean;
  /** comes at once: there is nothing else that has to go first */
  ignoreDelay: boolean;
  hideClose?: boolean;
  onClosePress: () => void;
  children?: ReactNode;
}

/** One entry of the global modal host. */
export function ChildWrapper({ isEnabled, ignoreDelay, hideClose, onClosePress, children }: ChildWrapperProps) {
  const opacity = useSharedValue(0);
  useEffect(() => {
    const wait = isEnabled && !ignoreDelay ? CHILD_ANIM_DURATION + LAYOUT_ANIM_DURATION : 0;
    opacity.set(withDelay(wait, withTiming(isEnabled ? 1 : 0, fade)));
  }, [opacity, isEnabled, ignoreDelay]);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return (
    <Animated.View
      style={[styles.entry, !isEnabled && styles.behind, fading]}
      pointerEvents={isEnabled ? 'auto' : 'none'}
      entering={ignoreDelay ? undefined : StretchInX}
      exiting={ignoreDelay ? undefined : StretchOutX}
    >
      {children}
      {hideClose === false && (
        <Pressable onPress={onClosePress} role="button">
          <CText style={styles.close}>Close Modal</CText>
        </Pressable>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  entry: { alignItems: 'center' },
  behind: { position: 'absolute', zIndex: -1 },
  close: { color: 'white', fontSize: 40, padding: 20 },
});
