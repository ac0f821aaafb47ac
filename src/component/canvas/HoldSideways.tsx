import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { colours } from '@/utils/colours';
import { Text } from '../Text';

/** Browsers turn no screen, so whoever holds one upright is asked to. It stands in the black above the canvas. */
export const HoldSideways = ({ height }: { height: number }) => (
  <View style={[styles.band, { height }]}>
    <Animated.View style={[styles.phone, moving.turn]} />
    <Text style={styles.text}>横过来拿，画面更大</Text>
  </View>
);

const styles = StyleSheet.create({
  band: { width: '100%', justifyContent: 'center', alignItems: 'center', gap: 20, overflow: 'hidden' },
  phone: {
    width: 32,
    height: 56,
    borderRadius: 7,
    borderWidth: 3,
    borderBottomWidth: 9,
    borderColor: colours.lightInk,
  },
  text: { fontSize: 20, fontWeight: 'bold', color: colours.lightInk },
});

const moving = css.create({
  turn: {
    animationName: {
      '0%': { transform: [{ rotate: '0deg' }] },
      '30%': { transform: [{ rotate: '0deg' }] },
      '60%': { transform: [{ rotate: '-90deg' }] },
      '100%': { transform: [{ rotate: '-90deg' }] },
    },
    animationDuration: 2500,
    animationIterationCount: 'infinite',
  },
});
