import { Pressable, StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { Pointing } from '@/modals/common/Pointing';
import { battleinfo, markerPlaces } from '@/school';
import { colours } from '@/utils/colours';
import { breakThroughImages as pictures } from '@/utils/image/breakThroughImages';

export const MARKER_WIDTH = 330;

interface LevelMarkerProps {
  level: number;
  /** the learner stands here */
  isCurrent: boolean;
  onPress: () => void;
}

/** A level on the map: its number on a badge, its name below, or a pedestal where it has none. */
export function LevelMarker({ level, isCurrent, onPress }: LevelMarkerProps) {
  const { title } = battleinfo[level - 1];
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`第${level}关${title}`}
      onPress={onPress}
      style={({ pressed }) => [styles.marker, markerPlaces[level - 1], pressed && styles.pressed]}
    >
      {isCurrent && <Pointing style={styles.hand} />}
      <ImageBackground source={pictures.number_bg} style={styles.badge}>
        <CText style={styles.number}>{level}</CText>
      </ImageBackground>
      {title ? (
        <ImageBackground source={pictures.name_bg} style={styles.plate}>
          <CText style={styles.name}>{title}</CText>
        </ImageBackground>
      ) : (
        <Image source={level % 2 ? pictures.pedestal2 : pictures.pedestal1} style={styles.pedestal} />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  marker: { position: 'absolute', width: MARKER_WIDTH, alignItems: 'center' },
  pressed: { opacity: 0.6 },
  hand: { top: 0, left: (MARKER_WIDTH - 73) / 2 },
  badge: { width: 190, height: 190, paddingBottom: 10, justifyContent: 'center', alignItems: 'center', zIndex: 1 },
  number: { fontSize: 90, fontWeight: 'bold', color: 'white' },
  plate: { width: MARKER_WIDTH, height: 110, paddingBottom: 12, justifyContent: 'center', alignItems: 'center' },
  name: { fontSize: 48, fontWeight: 'bold', color: colours.softInk },
  // The badge stands on it.
  pedestal: { width: 260, height: 140, marginTop: -60 },
});
