import { StyleSheet, View } from 'react-native';
import { commonImages } from '@/utils/image/commonImages';
import { noviceBattleImages } from '@/utils/image/noviceBattleImages';
import { onlineListImages } from '@/utils/image/onlineListImages';
import { DESIGN_SIZE } from '../canvas';
import { Image } from '../Image';

const PANEL = DESIGN_SIZE.width;
const panels = [commonImages.bg1, noviceBattleImages.bg, onlineListImages.mainBg];

/** Background panels in an endless row that its parent moves sideways. */
export function ScrollBg({ xOffset }: { xOffset: number }) {
  const shift = xOffset % (PANEL * panels.length);
  return (
    <View style={[StyleSheet.absoluteFill, { transform: [{ translateX: -shift }] }]}>
      {[...panels, panels[0]].map((panel, index) => (
        <Image key={index} source={panel} resizeMode="stretch" style={[styles.panel, { left: index * PANEL }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', top: 0, width: PANEL, height: '100%' },
});
