import { Platform, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { penPath } from '@/lesson';
import { useLesson } from '../room/room';

const STROKE = Platform.select({ web: 2, default: 6 });

/** The pen's strokes, all in one path. */
export function Canvas({ side }: { side: number }) {
  const pen = useLesson(({ board }) => board.pen);
  return (
    <View style={styles.layer} pointerEvents="none">
      <Svg width={side} height={side}>
        <Path
          d={penPath(pen, side)}
          stroke="red"
          strokeWidth={STROKE}
          strokeLinejoin="round"
          fill="none"
          testID="pen"
        />
      </Svg>
    </View>
  );
}

// On a layer of its own, or a browser paints the stones beneath again with each point.
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, ...Platform.select({ web: { willChange: 'transform' } as object }) },
});
