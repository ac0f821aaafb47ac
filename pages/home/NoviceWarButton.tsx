import { Pressable, StyleSheet } from 'react-native';
import { css } from 'react-native-reanimated';
import { platConfig } from '@/component/canvas';
import { AnimatedImage, Image } from '@/component/Image';
import { getRouter } from '@/store';
import { homeImages as pictures } from '@/utils/image/homeImages';

const scale = platConfig.homeNormalImageScale;

/** The door to the novice war: two stones that meet, and sparks fly. */
export const NoviceWarButton = () => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel="新手大战"
    onPress={() => getRouter()?.push('/pages/practise/noviceBattle')}
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
  >
    <AnimatedImage source={pictures.guang} style={[styles.glow, moving.appearing]} />
    <Image source={pictures.dz} style={styles.base} />
    <AnimatedImage source={pictures.lizi} style={[styles.sparks, styles.left, moving.appearing]} />
    <AnimatedImage source={pictures.lizi2} style={[styles.sparks, styles.right, moving.vanishing]} />
    <AnimatedImage source={pictures.qz} style={[styles.stones, moving.sinking]} />
    <AnimatedImage source={pictures.VS} style={[styles.versus, moving.meeting]} />
  </Pressable>
);

const PULSE_MS = 1000;
const SINK = 20 * scale;

const endless = {
  animationDuration: PULSE_MS,
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
} as const;

const versus = (sunk: number, size: number) => ({
  transform: [{ translateY: SINK * sunk }, { scale: size }, { rotate: `${(size - 1) * 40}deg` }],
});

const moving = css.create({
  appearing: { ...endless, animationName: { from: { opacity: 0 }, to: { opacity: 1 } } },
  vanishing: { ...endless, animationName: { from: { opacity: 1 }, to: { opacity: 0 } } },
  sinking: {
    ...endless,
    animationName: { from: { transform: [{ translateY: SINK }] }, to: { transform: [{ translateY: 0 }] } },
  },
  // Each time the stones have risen, the letters swell for 300 ms and shrink again.
  meeting: {
    ...endless,
    animationDuration: 2 * PULSE_MS,
    animationDirection: 'normal',
    animationName: {
      from: versus(1, 1),
      '50%': versus(0, 1),
      '65%': versus(0.3, 1.2),
      '80%': versus(0.6, 1),
      to: versus(1, 1),
    },
  },
});

const size = (width: number, height: number) => ({ width: width * scale, height: height * scale });
const centred = (width: number) => ({ position: 'absolute' as const, left: ((341 - width) / 2) * scale });

const styles = StyleSheet.create({
  button: size(341, 300),
  pressed: { opacity: 0.5 },
  glow: { ...size(341, 281), position: 'absolute', left: 0, bottom: 80 * scale },
  base: { ...size(235, 120), ...centred(235), bottom: 0 },
  sparks: { ...size(237, 55), position: 'absolute', bottom: 130 * scale },
  left: { left: -40 * scale },
  right: { right: -40 * scale },
  stones: { ...size(227, 155), ...centred(227), bottom: 100 * scale },
  versus: { ...size(128, 86), ...centred(128), bottom: 150 * scale },
});
