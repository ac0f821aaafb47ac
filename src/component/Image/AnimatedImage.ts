import Animated from 'react-native-reanimated';

/** A picture whose style may move. */
export const AnimatedImage = Animated.Image;
