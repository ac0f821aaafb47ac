import { View } from 'react-native';
import type { ViewProps } from 'react-native';
import { type ComposedGesture, GestureDetector, type GestureType } from 'react-native-gesture-handler';

/** A browser gives a finger's touch to whatever near it takes clicks. */
const takesClicks = { onClick() {} };

/** What a gesture listens on. */
export const GestureView = ({ gesture, ...view }: ViewProps & { gesture: ComposedGesture | GestureType }) => (
  <GestureDetector gesture={gesture}>
    <View {...view} {...takesClicks} />
  </GestureDetector>
);
