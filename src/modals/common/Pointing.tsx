import { StyleSheet } from 'react-native';
import type { ImageStyle, StyleProp } from 'react-native';
import { css } from 'react-native-reanimated';
import { AnimatedImage } from '@/component/Image';
import { breakThroughImages } from '@/utils/image/breakThroughImages';

/** A hand that points down at where the learner stands, bobbing above the place that the style gives. */
export const Pointing = ({ style }: { style?: StyleProp<ImageStyle> }) => (
  <AnimatedImage source={breakThroughImages.pointing} style={[styles.hand, style, moving.hand]} />
);

const styles = StyleSheet.create({ hand: { position: 'absolute', width: 73, height: 114, zIndex: 99 } });

const moving = css.create({
  hand: {
    animationName: { from: { transform: [{ translateY: -114 }] }, to: { transform: [{ translateY: -90 }] } },
    animationDuration: 400,
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
  },
});
