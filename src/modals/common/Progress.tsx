import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { clip } from '@/utils/data';
import { homePetImages } from '@/utils/image/homePetImages';

interface ProgressProps {
  cur: number;
  total: number;
  /** the bar's box */
  style: StyleProp<ViewStyle>;
  bColor?: string;
  fontSize?: number;
}

/** How many pieces of a decoration have been collected. */
export function Progress({ cur, total, style, bColor = '#fdeec2', fontSize = 15 }: ProgressProps) {
  const value = clip(cur, 0, total);
  const width = `${Math.floor((value / total) * 100)}%` as const;
  return (
    <View style={[styles.bar, { backgroundColor: bColor }, style]}>
      <Image source={homePetImages.sProgressB} resizeMode="stretch" style={styles.picture} />
      <Image source={homePetImages.greenProgress} resizeMode="stretch" style={[styles.picture, { width }]} />
      <CText style={[styles.label, { fontSize, color: value < total ? 'black' : 'white' }]}>
        {value}/{total}
      </CText>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { overflow: 'hidden', justifyContent: 'center', alignItems: 'center' },
  picture: { position: 'absolute', left: 0, width: '100%', height: '100%' },
  label: { bottom: 1, fontWeight: 'bold' },
});
