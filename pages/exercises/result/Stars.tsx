import { StyleSheet, View } from 'react-native';
import { css } from 'react-native-reanimated';
import { AnimatedImage, Image } from '@/component/Image';
import { resultImages } from '@/utils/image/resultImages';
import { STAR_FALL } from './celebrate';
import { falling } from './falling';

/** Three places for stars; `shown` golden ones have come so far. */
export const Stars = ({ earned, shown }: { earned: number; shown: number }) => (
  <View style={styles.row} accessible accessibilityLabel={`${earned}颗星`}>
    <Image source={resultImages.flower} style={styles.flower} />
    {places.map((place, index) => (
      <View key={index} style={[styles.star, place]}>
        <Image source={resultImages.starGray} style={styles.star} />
        {index < shown && (
          <AnimatedImage source={resultImages.starGold} style={[styles.star, styles.gold, fall.star]} />
        )}
      </View>
    ))}
    <Image source={resultImages.flower} style={styles.flower} />
  </View>
);

const styles = StyleSheet.create({
  row: { marginTop: -60, flexDirection: 'row', alignItems: 'flex-end', gap: 20 },
  star: { width: 240, height: 236 },
  gold: { position: 'absolute' },
  left: { transform: [{ rotate: '-18deg' }] },
  middle: { transform: [{ translateY: -30 }] },
  right: { transform: [{ rotate: '18deg' }] },
  flower: { width: 110, height: 110 },
});

const places = [styles.left, styles.middle, styles.right];

const fall = css.create({ star: falling(2, STAR_FALL) });
