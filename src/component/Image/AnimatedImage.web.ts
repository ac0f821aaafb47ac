import Animated from 'react-native-reanimated';
import { Image } from './Image';

export const AnimatedImage = Animated.createAnimatedComponent(Image);
