import { Image as AnimatedPicture } from 'expo-image';
import { StyleSheet } from 'react-native';
import { css } from 'react-native-reanimated';
import { AnimatedImage, Image } from '@/component/Image';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { resultImages } from '@/utils/image/resultImages';
import { STAMP_FALL } from './celebrate';
import { falling } from './falling';

/** At the panel's upper right: the stage had been passed before, or has been passed just now. */
export const Stamps = ({ wasPassed, isNew }: { wasPassed: boolean; isNew: boolean }) => (
  <>
    {wasPassed && <Image source={exerciseImages.ygg} style={styles.stamp} accessibilityLabel="已过关" />}
    {isNew && (
      <AnimatedImage source={exerciseImages.gxgg} style={[styles.stamp, fall.stamp]} accessibilityLabel="恭喜过关" />
    )}
  </>
);

export const Fireworks = () => (
  <AnimatedPicture source={resultImages.fireworks} contentFit="contain" style={styles.sky} />
);

const styles = StyleSheet.create({
  stamp: { position: 'absolute', top: -80, right: 10, width: 300, height: 300 },
  sky: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});

const fall = css.create({ stamp: falling(3.5, STAMP_FALL, '70deg') });
