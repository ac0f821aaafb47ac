import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { css } from 'react-native-reanimated';
import { appStyles } from '@/utils/appStyles';
import { homeAnimationCatImages as pictures } from '@/utils/image/homeAnimationCatImages';
import { AnimatedImage, Image } from '../Image';
import { quadratic } from './quadratic';

/** After how many ms the eyes close, and for how long. */
const BLINK_AT = 500;
const BLINK_FOR = 100;

/** A figure that waves and blinks once when it appears. */
export function HomeAnimationCat() {
  const eyesOpen = useBlink();
  return (
    <View style={[appStyles.border, appStyles.fullCenter, styles.frame]}>
      <Image source={pictures.head} style={styles.head} />
      <Image
        source={eyesOpen ? pictures.openEye : pictures.closeEye}
        style={[styles.eyes, eyesOpen ? styles.openEyes : styles.closedEyes]}
      />
      <Image source={pictures.yifu} style={styles.clothes} />
      <AnimatedImage source={pictures.ygebei} style={[styles.rightArm, moving.rightArm]} />
      <AnimatedImage source={pictures.zgebei} style={[styles.leftArm, moving.leftArm]} />
      <View style={[appStyles.fullCenter, styles.ring]}>
        <Image source={pictures.neiquan} style={StyleSheet.absoluteFill} />
        <Image source={pictures.neiquan} style={styles.innerRing} />
      </View>
    </View>
  );
}

function useBlink() {
  const [open, setOpen] = useState(true);
  useEffect(() => {
    const timers = [setTimeout(() => setOpen(false), BLINK_AT), setTimeout(() => setOpen(true), BLINK_AT + BLINK_FOR)];
    return () => timers.forEach(clearTimeout);
  }, []);
  return open;
}

const styles = StyleSheet.create({
  frame: { position: 'absolute', left: 640, top: 500, zIndex: 99 },
  head: { width: 241, height: 235, top: '6%', zIndex: 2, transform: [{ rotate: '-5deg' }] },
  eyes: { position: 'absolute', left: 53, zIndex: 2, transform: [{ rotate: '-5deg' }] },
  openEyes: { width: 128, height: 56, top: '35%' },
  closedEyes: { width: 125, height: 26, top: '38%' },
  clothes: { width: 174, height: 170 },
  rightArm: { position: 'absolute', width: 89, height: 87, top: '65%', right: 10, zIndex: -1 },
  leftArm: { position: 'absolute', width: 109, height: 130, top: '40%', left: -50, zIndex: -1 },
  ring: { position: 'absolute', width: 334, height: 333, left: -334, top: '-30%' },
  innerRing: { width: 161, height: 161 },
});

const waveTo = (angle: string) => ({
  animationName: {
    from: { transform: [{ rotate: '0rad' }] },
    '50%': { transform: [{ rotate: angle }] },
    to: { transform: [{ rotate: '0rad' }] },
  },
  animationDuration: 600,
  animationTimingFunction: quadratic,
});

const moving = css.create({ rightArm: waveTo('0.1rad'), leftArm: waveTo('-0.1rad') });
