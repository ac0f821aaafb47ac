import AntDesign from '@expo/vector-icons/AntDesign';
import { Pressable, StyleSheet, View } from 'react-native';
import type { DimensionValue, StyleProp, ViewStyle } from 'react-native';
import { CText } from '@/component/CText';

interface CheckBoxProps {
  isCheck: boolean;
  title?: string;
  /** the caller flips the value */
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  width?: DimensionValue;
}

/** The square check box of the live dialogs. */
export function CheckBox({ isCheck, title = '', onPress, style, width = 300 }: CheckBoxProps) {
  const color = isCheck ? '#73ce82' : 'black';
  return (
    <Pressable role="checkbox" aria-checked={isCheck} aria-label={title} style={style} onPress={() => onPress()}>
      <View style={[styles.row, { width }]}>
        {isCheck ? <AntDesign name="check-square" size={80} color={color} /> : <View style={styles.empty} />}
        <CText style={[styles.title, { color }]}>{title}</CText>
      </View>
    </Pressable>
  );
}

interface ChoicesProps {
  titles: readonly string[];
  chosen: number;
  onChoose: (index: number) => void;
  width?: number;
}

/** Boxes of which one is ticked, two to a row. */
export const Choices = ({ titles, chosen, onChoose, width }: ChoicesProps) => (
  <View style={styles.choices}>
    {titles.map((title, index) => (
      <View key={index} style={styles.half}>
        <CheckBox title={title} width={width} isCheck={index === chosen} onPress={() => onChoose(index)} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  // As large as the ticked glyph; the font's own empty box is a filled one.
  empty: { width: 64, height: 64, margin: 8, borderWidth: 6, borderRadius: 4, borderColor: 'black' },
  title: { fontSize: 55 },
  choices: { width: '84%', minHeight: 340, flexDirection: 'row', flexWrap: 'wrap', alignContent: 'space-evenly' },
  half: { width: '50%', paddingVertical: 12, alignItems: 'center' },
});
