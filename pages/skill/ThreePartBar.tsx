import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Image } from '@/component/Image';
import { userSettingImages } from '@/utils/image/userSettingImages';

/** A bar as wide as its place, from an end, a stretched middle and the end again, turned round. */
export function ThreePartBar({ height, children }: { height: number; children: ReactNode }) {
  return (
    <View style={[css.bar, { height }]}>
      <Image source={userSettingImages.itemBorder} resizeMode="stretch" style={css.end} />
      <Image source={userSettingImages.itemCenter} resizeMode="stretch" style={css.center} />
      <Image source={userSettingImages.itemBorder} resizeMode="stretch" style={[css.end, css.turned]} />
      <View style={css.content}>{children}</View>
    </View>
  );
}

const css = StyleSheet.create({
  bar: { width: '100%', flexDirection: 'row' },
  end: { width: 70, height: '100%' },
  // The parts overlap a little, or a scaled screen shows the seams.
  center: { flex: 1, height: '100%', marginHorizontal: -2 },
  turned: { transform: [{ rotateY: '180deg' }] },
  content: { ...StyleSheet.absoluteFill, left: '4%', flexDirection: 'row', alignItems: 'center' },
});
