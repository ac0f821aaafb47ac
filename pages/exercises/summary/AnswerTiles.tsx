import { StyleSheet, View, type ViewStyle } from 'react-native';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { colours } from '@/utils/colours';
import { exerciseImages } from '@/utils/image/exerciseImages';

const GREEN = colours.right;
const ORANGE = colours.accent;

interface AnswerTilesProps {
  /** per problem the number of the attempt that solved it; only the first counts as right */
  stars: number[];
  /** side of a tile */
  size: number;
}

/** One numbered tile for each problem of a group: green for right, orange and on its corner for wrong. */
export const AnswerTiles = ({ stars, size }: AnswerTilesProps) => (
  <View style={styles.tiles}>
    {stars.map((star, index) => (
      <ImageBackground
        key={index}
        source={star === 1 ? exerciseImages.right_serial : exerciseImages.error_serial}
        style={[styles.tile, { width: size, height: size }]}
        accessibilityLabel={`${index + 1} ${star === 1 ? '答对' : '答错'}`}
      >
        <CText style={[styles.number, { fontSize: size / 2, color: star === 1 ? GREEN : ORANGE }]}>{index + 1}</CText>
      </ImageBackground>
    ))}
  </View>
);

/** What the tiles mean. */
export const AnswerLegend = () => (
  <View style={styles.legend}>
    <Meaning mark={styles.right} text="答对" />
    <Meaning mark={styles.wrong} text="答错" />
  </View>
);

const Meaning = ({ mark, text }: { mark: ViewStyle; text: string }) => (
  <View style={styles.meaning}>
    <View style={mark} />
    <CText style={styles.text}>{text}</CText>
  </View>
);

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 12 },
  tile: { justifyContent: 'center', alignItems: 'center' },
  number: { fontWeight: 'bold' },
  legend: { flexDirection: 'row', justifyContent: 'center', gap: 70 },
  meaning: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  right: { width: 28, height: 28, borderRadius: 14, backgroundColor: GREEN },
  wrong: { width: 26, height: 26, borderRadius: 4, backgroundColor: ORANGE, transform: [{ rotate: '45deg' }] },
  text: { fontSize: 36, color: colours.ink },
});
