import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { Image } from '../Image';

interface SlicedFrameProps {
  left?: ImageSourcePropType;
  middle: ImageSourcePropType;
  /** without one the left end is mirrored */
  right?: ImageSourcePropType;
}

/** The ground of a box of any width: two ends that keep their shape, and a middle that stretches. It fills its parent. */
export const SlicedFrame = ({ left, middle, right }: SlicedFrameProps) => (
  <View style={styles.frame} pointerEvents="none">
    {left !== undefined && <Image source={left} resizeMode="stretch" style={styles.end} />}
    <Image source={middle} resizeMode="stretch" style={styles.middle} />
    <Image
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
