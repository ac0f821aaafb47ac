import { StyleSheet } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { CText } from '@/component/CText';
import { TouchTarget } from '@/component/widgets';
import { colours } from '@/utils/colours';

const look = (backgroundColor: string, edge: string, color: string) =>
  StyleSheet.create({
    face: { backgroundColor, boxShadow: `inset 0 -8px 0 ${edge}, inset 0 0 0 4px ${edge}` },
    words: { color },
  });

/** The room's one rule for colours. */
export const looks = {
  /** can be pressed */
  cream: look('#ffeecb', '#e3b062', colours.ink),
  /** is on */
  blue: look('#2268b8', '#174a85', 'white'),
  /** is what most will press next */
  orange: look('#ffb638', '#d98a12', colours.ink),
  /** can't be pressed now */
  pale: look('#f8e6c0', '#f0d6a2', colours.ink),
};

/** Of a switch. */
export const lookOf = (isOn: boolean) => (isOn ? 'blue' : 'cream');

export interface KeyProps {
  text: string;
  onPress: () => void;
  look?: keyof typeof looks;
  fontSize?: number;
  /** its size and place */
  style?: StyleProp<ViewStyle>;
  /** to another key, where that is close */
  gapAbove?: number;
}

/** Everything with words that is pressed in the room and its dialogs. */
export const Key = ({ text, onPress, look = 'cream', fontSize = 50, style, gapAbove }: KeyProps) => (
  <TouchTarget
    role="button"
    size={StyleSheet.flatten(style)}
    gapAbove={gapAbove}
    onPress={() => onPress()}
    style={({ pressed }) => [styles.key, looks[look].face, style, pressed && styles.down]}
  >
    <CText style={[styles.words, looks[look].words, { fontSize }]} numberOfLines={1}>
      {text}
    </CText>
  </TouchTarget>
);

const styles = StyleSheet.create({
  key: { justifyContent: 'center', alignItems: 'center', borderRadius: 999 },
  // In the middle of the face, above its lower edge.
  words: { bottom: 3, fontWeight: 'bold' },
  down: { opacity: 0.5 },
});
