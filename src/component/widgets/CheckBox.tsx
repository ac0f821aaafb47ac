import { StyleSheet, View } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { commonImages } from '@/utils/image/commonImages';
import { CText } from '../CText';
import { Image } from '../Image';
import { TouchTarget } from './TouchTarget';

interface CheckBoxProps<Value> {
  isCheck?: boolean;
  title?: string;
  value?: Value;
  /** gets `value`; whether the box is then checked is the caller's to say */
  callback?: (value: Value) => void;
  /** of the title */
  style?: StyleProp<TextStyle>;
}

export function CheckBox<Value>({ isCheck = false, title = '', value, callback, style }: CheckBoxProps<Value>) {
  return (
    <TouchTarget
      size={styles.ring}
      style={styles.row}
      onPress={() => callback?.(value as Value)}
      accessibilityRole="checkbox"
      accessibilityLabel={title}
      aria-checked={isCheck}
    >
      <View style={styles.ring}>{isCheck && <Image source={commonImages.bigTick} style={styles.tick} />}</View>
      <CText style={[styles.title, isCheck && styles.checkedTitle, style]}>{title}</CText>
    </TouchTarget>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  ring: {
    width: 115,
    height: 115,
    borderRadius: 115 / 2,
    borderWidth: 10,
    borderColor: '#8B5D16',
    justifyContent: 'center',
    alignItems: 'center',
  },
  tick: { width: 96, height: 94 },
  title: { fontSize: 28, color: '#8E450E' },
  checkedTitle: { color: '#FF5F28' },
});
