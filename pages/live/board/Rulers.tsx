import { StyleSheet, Text, View } from 'react-native';
import { zimu } from '@/lesson';

interface RulerProps {
  size: number;
  cell: number;
}

/** For the layer of the points, which begins one cell inside the board's edges. */
export const Rulers = (props: RulerProps) => (
  <View style={StyleSheet.absoluteFill} testID="rulers">
    <Zimu {...props} />
    <ShuZi {...props} />
  </View>
);

/** The letters above the columns. */
const Zimu = ({ size, cell }: RulerProps) =>
  Array.from({ length: size }, (_, x) => (
    <View key={x} style={[styles.letter, { left: (x - 0.5) * cell, top: 20 - cell, width: cell }]}>
      <LineName text={zimu[x]} cell={cell} />
    </View>
  ));

/** The numbers beside the rows. */
const ShuZi = ({ size, cell }: RulerProps) =>
  Array.from({ length: size }, (_, y) => (
    <View key={y} style={[styles.number, { left: 30 - cell, bottom: (y - 0.5) * cell, height: cell }]}>
      <LineName text={y + 1} cell={cell} />
    </View>
  ));

const LineName = ({ text, cell }: { text: string | number; cell: number }) => (
  <Text allowFontScaling={false} style={{ fontSize: cell / 2.5, lineHeight: cell / 2.5, color: '#98774b' }}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  letter: { position: 'absolute', alignItems: 'center' },
  number: { position: 'absolute', justifyContent: 'center' },
});
