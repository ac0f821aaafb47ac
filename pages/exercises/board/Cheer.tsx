import { StyleSheet, View } from 'react-native';
import { css } from 'react-native-reanimated';
import { AnimatedImage } from '@/component/Image';
import { exerciseImages } from '@/utils/image/exerciseImages';

const SIDE = 460;

/** How long a right answer is cheered. */
export const CHEER_MS = 900;

/** Stars and paper bits fly apart once, from a place counted from the lower left corner. */
export const Cheer = ({ left, bottom }: { left: number; bottom: number }) => (
  <View style={[styles.place, { left: left - SIDE / 2, bottom: bottom - SIDE / 2 }]}>
    <AnimatedImage source={exerciseImages.cheer} style={[styles.stars, moving.stars]} />
  </View>
);

const styles = StyleSheet.create({
  place: { position: 'absolute', pointerEvents: 'none' },
  stars: { width: SIDE, height: SIDE, opacity: 0 },
});

const moving = css.create({
  stars: {
    animationName: {
      from: { opacity: 1, transform: [{ scale: 0.15 }] },
      '60%': { opacity: 1, transform: [{ scale: 0.9 }] },
      to: { opacity: 0, transform: [{ scale: 1 }] },
    },
    animationDuration: CHEER_MS,
    animationTimingFunction: 'ease-out',
  },
});
