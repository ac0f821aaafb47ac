import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { AccessibilityValue, StyleProp, ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useDesignTouch } from '@/component/canvas';

interface ScrubberProps {
  style: StyleProp<ViewStyle>;
  label: string;
  range: AccessibilityValue;
  /** gets the finger's distance from the left edge, when it comes down and at each move */
  onScrub: (x: number) => void;
  onRelease?: () => void;
  children: ReactNode;
}

/** A strip along which a finger picks a move. */
export function Scrubber({ style, label, range, onScrub, onRelease, children }: ScrubberProps) {
  const touch = useDesignTouch();
  const pan = Gesture.Pan()
    .runOnJS(true)
    .minDistance(0)
    .onBegin((event) => onScrub(touch.point(event).x))
    .onUpdate((event) => onScrub(touch.point(event).x))
    .onFinalize(() => onRelease?.());
  return (
    <GestureDetector gesture={pan}>
      <View style={style} accessibilityRole="adjustable" accessibilityLabel={label} accessibilityValue={range}>
        {children}
      </View>
    </GestureDetector>
  );
}
