import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { useAppSelector } from '@/hooks/store';
import { getGiftInfoMap } from '@/models/user';
import { wornOffsets } from '@/school';
import { homePetImages as parts } from '@/utils/image/homePetImages';
import { startTimer, stopTimer } from '@/utils/timers';

/** The pet in all it wears. It wags its tail, and now and then it laughs. */
export function Cat() {
  const selectIds = useAppSelector((state) => state.extraInfo.selectIds);
  const worn = selectIds.flatMap((id) => getGiftInfoMap()[id] ?? []);
  return (
    <View style={styles.place} pointerEvents="none">
      <View style={styles.figure}>
        <Animated.Image source={parts.tail} style={[styles.tail, moving.tail]} />
        <Image source={parts.body} style={styles.body} />
        <Image source={parts.head} style={styles.head} />
        <Face />
        {worn.map(({ id, name, src, type }) => (
          <Image key={id} source={src} accessibilityLabel={name} style={[styles.decoration, wornOffsets[type - 1]]} />
        ))}
      </View>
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
      <Image source={parts.eyeOpen} style={[styles.eyes, { width: 621, height: 236 }, calm]} />
      <Image source={parts.eyeClose} style={[styles.eyes, { width: 661, height: 180 }, laughing]} />
      <Image source={parts.closeMouth} style={[styles.mouth, { height: 100 }, calm]} />
      <Image source={parts.openMouth} style={[styles.mouth, { height: 219 }, laughing]} />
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

/** In a box of this size the decorations come to lie where they belong. */
const FIGURE = { width: 1380, height: 1433 };
const SCALE = 0.6;

const styles = StyleSheet.create({
  place: { width: FIGURE.width * SCALE, height: FIGURE.height * SCALE, justifyContent: 'center', alignItems: 'center' },
  figure: { position: 'absolute', ...FIGURE, alignItems: 'center', transform: [{ scale: SCALE }] },
  tail: { position: 'absolute', left: -60, bottom: 20, width: 801, height: 462, transformOrigin: '500px 62px' },
  body: { position: 'absolute', bottom: 0, width: 792, height: 611 },
  head: { position: 'absolute', top: 0, width: 1095, height: 894 },
  eyes: { position: 'absolute', top: '22%' },
  mouth: { position: 'absolute', top: '40%', width: 239 },
  decoration: { position: 'absolute', width: 448, height: 440, transform: [{ scale: 3 }] },
});
