import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { GestureView, useDesignTouch } from '@/component/canvas';

interface ScrubberProps {
  style: StyleProp<ViewStyle>;
  label: string;
  range: { min: number; max: number; now: number };
  /** gets the finger's distance from the left edge, when it comes down and at each move */
  onScrub: (x: number) => void;
  onRelease?: () => void;
  children: ReactNode;
}

/** A strip along which a finger picks a move. */
export function Scrubber({ style, label, range: { min, max, now }, onScrub, onRelease, children }: ScrubberProps) {
  return (
    <View
      style={style}
      accessibilityRole="adjustable"
      accessibilityLabel={label}
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={now}
    >
      {children}
      <Touches onScrub={onScrub} onRelease={onRelease} />
    </View>
  );
}

/** Apart from what the strip shows: a detector that is drawn again sets its gesture up anew, at each move of the finger. */
function Touches({ onScrub, onRelease }: Pick<ScrubberProps, 'onScrub' | 'onRelease'>) {
  const touch = useDesignTouch();
  const pan = Gesture.Pan()
    .runOnJS(true)
    .minDistance(0)
    .onBegin((event) => onScrub(touch.point(event).x))
    .onUpdate((event) => onScrub(touch.point(event).x))
    .onFinalize(() => onRelease?.());
  return <GestureView gesture={pan} style={StyleSheet.absoluteFill} />;
}
