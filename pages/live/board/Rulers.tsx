import { StyleSheet, View } from 'react-native';
import { Label } from '@/component/board';
import { zimu } from '@/live';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';

/** Below this nobody reads a coordinate on a phone. */
const SMALLEST = isTablet() ? 0 : 40;

/** In lines: between the outermost stones and the board's edge. */
const OUT = 0.7;

/** Letters above the columns and numbers beside the rows, for the layer of the points. */
export function Rulers({ size, cell }: { size: number; cell: number }) {
  const look = { cell, fontSize: Math.max(cell / 2.5, SMALLEST), color: colours.onWood };
  return (
    <View style={StyleSheet.absoluteFill} testID="rulers">
      {Array.from({ length: size }, (_, line) => [
        <Label key={zimu[line]} x={line} y={size - 1 + OUT} text={zimu[line]} {...look} />,
        <Label key={line} x={-OUT} y={line} text={line + 1} {...look} />,
      ])}
    </View>
  );
}
