import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { css } from 'react-native-reanimated';
import { AnimatedImage, Image } from '@/component/Image';
import { useAppSelector } from '@/hooks/store';
import { getGiftInfoMap } from '@/models/user';
import { wornOffsets } from '@/school';
import { homePetImages as parts } from '@/utils/image/homePetImages';
import { startTimer, stopTimer } from '@/utils/timers';
import { PET_SCALE } from './scale';

/** The pet in all it wears. It wags its tail, and now and then it laughs. */
export function Cat() {
  const selectIds = useAppSelector((state) => state.extraInfo.selectIds);
  const worn = selectIds.flatMap((id) => getGiftInfoMap()[id] ?? []);
  return (
    <View style={styles.figure} pointerEvents="none">
      <AnimatedImage source={parts.tail} style={[styles.tail, moving.tail]} />
      <Image source={parts.body} style={styles.body} />
      <Image source={parts.head} style={styles.head} />
      <Face />
      {worn.map(({ id, name, src, type }) => (
        <Image key={id} source={src} accessibilityLabel={name} style={[styles.decoration, wornOffsets[type - 1]]} />
      ))}
    </View>
  );
}

/** Both faces are there all the time: a picture that had to load first would flicker. */
function Face() {
  const [isBlinking, setBlinking] = useState(false);
  useEffect(() => {
    const timer = startTimer(isBlinking ? 0.3 : 4, () => setBlinking(!isBlinking));
    return () => stopTimer(timer);
  }, [isBlinking]);
  const [calm, laughing] = [{ opacity: isBlinking ? 0 : 1 }, { opacity: isBlinking ? 1 : 0 }];
  return (
    <>
      <Image source={parts.eyeOpen} style={[styles.eyes, part(621, 236), calm]} />
      <Image source={parts.eyeClose} style={[styles.eyes, part(661, 180), laughing]} />
      <Image source={parts.closeMouth} style={[styles.mouth, part(239, 100), calm]} />
      <Image source={parts.openMouth} style={[styles.mouth, part(239, 219), laughing]} />
    </>
  );
}

const moving = css.create({
  tail: {
    animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '20deg' }] } },
    animationDuration: 1000,
    animationIterationCount: 'infinite',
    animationDirection: 'alternate',
  },
});

/** Each part is laid out smaller: a scale around the wagging tail would have a browser redraw the whole cat in every frame. */
const SCALE = 0.6 * PET_SCALE;
const part = (width: number, height: number) =>
  ({ position: 'absolute', width: width * SCALE, height: height * SCALE }) as const;

const styles = StyleSheet.create({
  // In a box of this size the decorations come to lie where they belong.
  figure: { width: 1380 * SCALE, height: 1433 * SCALE, alignItems: 'center' },
  tail: {
    ...part(801, 462),
    left: -60 * SCALE,
    bottom: 20 * SCALE,
    transformOrigin: `${Math.round(500 * SCALE)}px ${Math.round(62 * SCALE)}px`,
  },
  body: { ...part(792, 611), bottom: 0 },
  head: { ...part(1095, 894), top: 0 },
  eyes: { top: '22%' },
  mouth: { top: '40%' },
  decoration: { ...part(448, 440), transform: [{ scale: 3 }] },
});
