import { StyleSheet, Text, View } from 'react-native';
import { zimu } from '@/lesson';

/** The letters above the columns and the numbers beside the rows, for the layer of the points. */
export function Rulers({ size, cell }: { size: number; cell: number }) {
  const label = (text: string | number) => (
    <Text allowFontScaling={false} style={{ fontSize: cell / 2.5, lineHeight: cell / 2.5, color: '#98774b' }}>
      {text}
    </Text>
  );
  const lines = Array.from({ length: size }, (_, line) => line);
  // The layer begins one cell inside the board's edges.
  return (
    <View style={StyleSheet.absoluteFill} testID="rulers">
      {lines.map((x) => (
        <View key={x} style={[styles.letter, { left: (x - 0.5) * cell, top: 20 - cell, width: cell }]}>
          {label(zimu[x])}
        </View>
      ))}
      {lines.map((y) => (
        <View key={y} style={[styles.number, { left: 30 - cell, bottom: (y - 0.5) * cell, height: cell }]}>
          {label(y + 1)}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  letter: { position: 'absolute', alignItems: 'center' },
  number: { position: 'absolute', justifyContent: 'center' },
});
