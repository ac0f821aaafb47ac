import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { AnimatedImage, Image } from '@/component/Image';
import { sliding } from '@/component/widgets/quadratic';
import { isTablet } from '@/platform/device';
import type { ExerciseInfo } from '@/store/features/exerciseInfo';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { Cheer, CHEER_MS } from '../board';
import { usePracticeInfo } from './usePractice';

function moodOf({ status, solved }: ExerciseInfo) {
  if (status === 1 || solved) return 'glad';
  return status === -1 ? 'puzzled' : 'asking';
}

/** Dr. Owl points at his question and stands still while the child thinks. He hops for a right answer. */
export function DrOwl() {
  const mood = usePracticeInfo(moodOf);
  const isCheered = usePracticeInfo(({ status }) => status === 1);
  if (mood === 'glad') {
    return (
      <View style={styles.owl}>
        {isCheered && <Cheer left={WIDTH / 2} bottom={HEIGHT / 2} />}
        <AnimatedImage source={exerciseImages.owl_glad} style={[styles.picture, styles.feet, moving.hop]} />
      </View>
    );
  }
  const isPuzzled = mood === 'puzzled';
  return (
    <View style={styles.owl}>
      <Image source={exerciseImages.owl_body} style={styles.picture} />
      <Animated.View style={[styles.picture, styles.neck, moving.head, isPuzzled && moving.tilted]}>
        <Image source={isPuzzled ? exerciseImages.owl_thinks : exerciseImages.owl_asks} style={styles.picture} />
      </Animated.View>
    </View>
  );
}

const SCALE = isTablet() ? 0.8 : 1;
const [WIDTH, HEIGHT] = [344 * SCALE, 331 * SCALE];

const styles = StyleSheet.create({
  // The wings reach over what is beside him.
  owl: { width: WIDTH, height: HEIGHT, marginLeft: -64 * SCALE, marginRight: -40 * SCALE },
  picture: { position: 'absolute', width: WIDTH, height: HEIGHT },
  feet: { transformOrigin: 'bottom' },
  neck: { transformOrigin: '50% 61%' },
});

const at = (y: number, width = 1) => ({ transform: [{ translateY: y }, { scaleX: width }, { scaleY: 2 - width }] });

const moving = css.create({
  hop: {
    animationName: {
      from: at(0, 1.07),
      '28%': at(-46, 0.95),
      '52%': at(0, 1.05),
      '72%': at(-18),
      '88%': at(0, 1.02),
      to: at(0),
    },
    animationDuration: CHEER_MS,
    animationTimingFunction: 'ease-in-out',
  },
  head: { transform: [{ rotate: '0deg' }], ...sliding() },
  tilted: { transform: [{ rotate: '-13deg' }] },
});
