import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '@/component/board';
import { platConfig } from '@/component/canvas';
import { isTablet } from '@/platform/device';
import { roomImages } from '@/utils/image/roomImages';
import { Line } from './Card';

const scale = platConfig.pgUserPartImageScale;
const SHIFT = isTablet() ? 0 : 70;

/** Two cards, one above the other, with a plate between them. Phones enlarge all three. */
export function Seating({ upper, plate, lower }: { upper: ReactNode; plate: ReactNode; lower: ReactNode }) {
  return (
    <View style={styles.seating}>
      <View style={{ transform: [{ translateY: -SHIFT }, { scale }] }}>{upper}</View>
      <View style={styles.between}>{plate}</View>
      <View style={{ transform: [{ translateY: SHIFT }, { scale }] }}>{lower}</View>
    </View>
  );
}

interface PlateProps {
  picture: number;
  text: string;
  color?: string;
  /** the colour to move */
  stone?: number;
}

const PLATE = { position: 'absolute', left: 0, bottom: 0, width: 480, height: 110 } as const;
const STONE = { position: 'absolute', left: 19, bottom: 19, width: 72, height: 72 } as const;

/** It changes with every move, so it is drawn as cheaply as the stones are. */
export function Plate({ picture, text, color = 'white', stone }: PlateProps) {
  return (
    <View style={styles.plate}>
      <Picture img={picture} place={PLATE} />
      {stone !== undefined && <Picture img={stone > 0 ? roomImages.black_ : roomImages.white_} place={STONE} />}
      <Line style={[styles.text, { color }]} testID="status">
        {text}
      </Line>
    </View>
  );
}

const styles = StyleSheet.create({
  seating: { alignItems: 'center', gap: isTablet() ? 30 : 10 },
  between: { height: 128, justifyContent: 'center', transform: [{ scale }] },
  plate: { width: PLATE.width, height: PLATE.height, justifyContent: 'center', alignItems: 'center' },
  text: { fontSize: 50 },
});
