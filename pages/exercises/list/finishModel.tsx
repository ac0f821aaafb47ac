import { useEffect, useEffectEvent } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, {
  css,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { CText } from '@/component/CText';
import { AnimatedImage, Image, ImageBackground } from '@/component/Image';
import { useCloseOverlay, Wrap } from '@/component/overlay';
import { turning } from '@/component/widgets/turning';
import { playAudio } from '@/models/sounds';
import { goBack } from '@/store';
import { colours } from '@/utils/colours';
import { finishImages } from '@/utils/image/finishImages';

interface FinishModelProps {
  /** the share of right answers in percent, shown as it is */
  right?: string | number;
  /** closing it also leaves the exercise screen */
  isExit?: boolean;
}

/** A subject of the question bank has been answered in full; to be pushed as an overlay. */
export function FinishModel({ right = 0, isExit = false }: FinishModelProps) {
  const closeOverlay = useCloseOverlay();
  const isPerfect = Number(right) === 100;
  const greet = useEffectEvent(() => void playAudio(isPerfect ? 'good.mp3' : 'comeon.mp3'));
  useEffect(() => greet(), []);

  const close = () => {
    closeOverlay();
    if (isExit) goBack();
  };
  const accuracy = `正确率${right}%`;
  return (
    <Wrap>
      <Pressable style={styles.screen} onPress={close} accessibilityLabel={`${accuracy}，点击任意位置关闭`}>
        {isPerfect ? <Praise accuracy={accuracy} /> : <Encouragement accuracy={accuracy} />}
        <CText style={styles.hint}>点击任意位置关闭</CText>
      </Pressable>
    </Wrap>
  );
}

const PANEL_TIME = 1000;
const FLASH = { duration: 700, easing: Easing.ease };

function Praise({ accuracy }: { accuracy: string }) {
  const panelScale = useSharedValue(0);
  const titleScale = useSharedValue(0);
  const echo = useSharedValue(0);
  const starOpacity = useSharedValue(1);
  useEffect(() => {
    panelScale.set(withTiming(1, { duration: PANEL_TIME, easing: Easing.in(Easing.bounce) }));
    titleScale.set(withTiming(1, { duration: 400 }));
    echo.set(withDelay(300, withTiming(1, FLASH)));
    starOpacity.set(withDelay(PANEL_TIME, withSequence(withTiming(0, FLASH), withTiming(1, FLASH))));
  }, [panelScale, titleScale, echo, starOpacity]);

  const panel = useAnimatedStyle(() => ({ transform: [{ scale: panelScale.get() }] }));
  const title = useAnimatedStyle(() => ({ transform: [{ scale: titleScale.get() }] }));
  const echoed = useAnimatedStyle(() => ({ opacity: 1 - echo.get(), transform: [{ scale: 1 + echo.get() }] }));
  const stars = useAnimatedStyle(() => ({ opacity: starOpacity.get() }));
  return (
    <>
      <Image source={finishImages.top1} style={[styles.garland, { left: 0 }]} />
      <Image source={finishImages.top2} style={[styles.garland, { right: 0 }]} />
      <Animated.View style={[styles.title, title]}>
        <AnimatedImage source={finishImages.light} style={[styles.light, moving.light]} />
        <Animated.View style={[styles.stars, stars]}>
          <Image source={finishImages.star1} style={styles.bigStars} />
          <Image source={finishImages.star} style={styles.smallStars} />
        </Animated.View>
        <Image source={finishImages.good_font} style={styles.good} accessibilityLabel="太棒了！" />
        <AnimatedImage source={finishImages.good_font} style={[styles.good, styles.echo, echoed]} />
      </Animated.View>
      <Animated.View style={panel}>
        <ImageBackground source={finishImages.good_bg} style={styles.goodPanel}>
          <CText style={styles.accuracy}>{accuracy}</CText>
        </ImageBackground>
      </Animated.View>
    </>
  );
}

function Encouragement({ accuracy }: { accuracy: string }) {
  return (
    <View style={styles.encouragement}>
      <Image source={finishImages.light} style={[styles.light, styles.behindTitle]} />
      <Image source={finishImages.comeon_font} style={styles.comeOn} accessibilityLabel="继续加油！" />
      <ImageBackground source={finishImages.comeon_bg} style={styles.comeOnPanel}>
        <CText style={[styles.accuracy, { color: 'white' }]}>{accuracy}</CText>
      </ImageBackground>
    </View>
  );
}

const moving = css.create({ light: turning(8000) });

const styles = StyleSheet.create({
  screen: { width: '100%', height: '100%', paddingBottom: 120, justifyContent: 'center', alignItems: 'center' },
  garland: { position: 'absolute', top: 0, width: 818, height: 357 },
  // The stars around the title reach down to the panel.
  title: { width: 836, height: 836, marginBottom: -240, justifyContent: 'center', alignItems: 'center', zIndex: 1 },
  light: { position: 'absolute', width: 836, height: 836 },
  behindTitle: { top: -370 },
  stars: { position: 'absolute', width: 825, height: 836, alignItems: 'center' },
  bigStars: { position: 'absolute', bottom: 130, width: 825, height: 452 },
  smallStars: { position: 'absolute', bottom: 180, width: 802, height: 123 },
  good: { width: 557, height: 171 },
  echo: { position: 'absolute' },
  goodPanel: { width: 833, height: 698, alignItems: 'center' },
  accuracy: { position: 'absolute', bottom: '16%', fontSize: 50, fontWeight: 'bold', color: colours.ink },
  encouragement: { alignItems: 'center' },
  comeOn: { width: 609, height: 171, marginTop: -40, zIndex: 1 },
  comeOnPanel: { width: 847, height: 836, alignItems: 'center' },
  hint: { position: 'absolute', bottom: '10%', fontSize: 45, fontWeight: 'bold', color: 'white' },
});
