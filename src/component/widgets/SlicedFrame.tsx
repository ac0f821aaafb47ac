import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { RowImage } from './RowImage';

interface SlicedFrameProps {
  left?: ImageSourcePropType;
  middle: ImageSourcePropType;
  /** without one the left end is mirrored */
  right?: ImageSourcePropType;
}

/** The ground of a box of any width: two ends that keep their shape, and a middle that stretches. It fills its parent. */
export const SlicedFrame = ({ left, middle, right }: SlicedFrameProps) => (
  <View style={styles.frame} pointerEvents="none">
    {left !== undefined && <RowImage source={left} resizeMode="stretch" style={styles.end} />}
    <RowImage source={middle} resizeMode="stretch" style={styles.middle} />
    <RowImage
      source={right ?? left ?? middle}
      resizeMode="stretch"
      style={[styles.end, right === undefined && styles.mirrored]}
    />
  </View>
);

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, flexDirection: 'row' },
  end: { width: 70, height: '100%' },
  // It reaches under the ends: on the scaled canvas a seam would show between them.
  middle: { flex: 1, height: '100%', marginHorizontal: -4 },
  mirrored: { transform: [{ scaleX: -1 }] },
});
