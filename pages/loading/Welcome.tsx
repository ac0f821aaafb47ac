import { StyleSheet, View } from 'react-native';
import type { ImageStyle } from 'react-native';
import { css } from 'react-native-reanimated';
import { AnimatedImage, Image } from '@/component/Image';
import { quadratic } from '@/component/widgets/quadratic';
import { loadingAnimationImages as pictures } from '@/utils/image/loadingAnimationImages';

/** Each star's picture, size and place around the title; those on the left fly in to the left. */
const stars = [
  { source: pictures.xing1, size: 96, left: -130, top: 20 },
  { source: pictures.xing2, size: 64, left: -60, top: 200 },
  { source: pictures.xing3, size: 80, left: -20, top: 360 },
  { source: pictures.xing4, size: 52, left: -170, top: 290 },
  { source: pictures.xing5, size: 72, right: -70, top: 10 },
  { source: pictures.xing6, size: 96, right: -120, top: 150 },
  { source: pictures.xing7, size: 58, right: -50, top: 300 },
];

/** The app's name among stars, and Dr. Owl, who waves. */
export function Welcome() {
  return (
    <>
      <View style={styles.title}>
        {stars.map(({ source, size, ...place }, index) => (
          <AnimatedImage
            key={index}
            source={source}
            style={[
              styles.star,
              { width: size, height: size },
              place,
              'left' in place ? moving.leftStar : moving.rightStar,
            ]}
          />
        ))}
        <AnimatedImage source={pictures.dabiaoti} style={[styles.name, moving.name]} accessibilityLabel="青檀学弈" />
        <AnimatedImage source={pictures.xiaobiaoti} style={[styles.subtitle, moving.subtitle]} />
      </View>
      <View style={styles.mascot}>
        <Image source={pictures.shou} style={styles.wing} />
        <Image source={pictures.yifu} style={styles.robe} />
        <Image source={pictures.tou} style={styles.head} />
      </View>
    </>
  );
}

const NAME_MS = 500;
const REST_MS = 300;
/** How far a star flies. */
const FLIGHT = 90;

const grow = { animationName: { from: { transform: [{ scale: 0 }] }, to: { transform: [{ scale: 1 }] } } };
const afterName = {
  animationDelay: NAME_MS,
  animationDuration: REST_MS,
  animationTimingFunction: quadratic,
  animationFillMode: 'backwards',
} as const;
const flyIn = (x: number) => ({
  ...afterName,
  animationName: {
    from: { opacity: 0, transform: [{ translateX: x }, { translateY: FLIGHT }] },
    to: { opacity: 1, transform: [{ translateX: 0 }, { translateY: 0 }] },
  },
});

const moving = css.create({
  name: { ...grow, animationDuration: NAME_MS, animationTimingFunction: quadratic },
  subtitle: { ...grow, ...afterName },
  leftStar: flyIn(FLIGHT),
  rightStar: flyIn(-FLIGHT),
});

const middle: ImageStyle = { alignSelf: 'center' };

const styles = StyleSheet.create({
  title: { position: 'absolute', top: '10%', left: '20%', alignItems: 'flex-end' },
  name: { width: 1310, height: 359 },
  subtitle: { width: 1184, height: 255 },
  star: { position: 'absolute' },
  mascot: { position: 'absolute', bottom: '2%', left: '68%', width: 614, height: 875 },
  head: { position: 'absolute', top: 0, width: 614, height: 591 },
  robe: { ...middle, position: 'absolute', bottom: 0, width: 553, height: 322 },
  wing: { position: 'absolute', left: -120, top: 370, width: 275, height: 326 },
});
