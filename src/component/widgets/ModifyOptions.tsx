import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View, useWindowDimensions } from 'react-native';
import Animated from 'react-native-reanimated';
import { Text } from '../Text';
import { SheetHeader } from './SheetHeader';
import { useSheet } from './useSheet';

interface ModifyOptionsProps {
  title?: string;
  descs: string[];
  /** chosen when the list opens */
  index?: number;
  /** gets the chosen index after the list has closed */
  callback?: (index: number) => void;
}

/** A single-choice list that slides up; to be pushed as an overlay. */
export function ModifyOptions({ title, descs, index, callback }: ModifyOptionsProps) {
  const [chosen, setChosen] = useState(index);
  const { height } = useWindowDimensions();
  const sheet = useSheet(height);
  return (
    <View style={StyleSheet.absoluteFill} accessibilityViewIsModal>
      <Animated.View style={[styles.sheet, sheet.slide]}>
        <SheetHeader
          title={title}
          titleSize={18}
          cancelText="Cancel"
          okText="OK"
          textSize={16}
          disabledColor="gray"
          canConfirm={chosen !== undefined && chosen !== index}
          onCancel={() => sheet.leave()}
          onConfirm={() => sheet.leave(() => callback?.(chosen!))}
        />
        <ScrollView style={styles.list}>
          {descs.map((desc, row) => (
            <Pressable
              key={row}
              style={[styles.row, row > 0 && styles.divided]}
              onPress={() => setChosen(row)}
              accessibilityRole="radio"
              aria-checked={row === chosen}
            >
              <Text style={styles.desc}>{desc}</Text>
              {row === chosen && <Text style={styles.check}>✓</Text>}
            </Pressable>
          ))}
        </ScrollView>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flex: 1, justifyContent: 'flex-end' },
  list: { flexGrow: 0, maxHeight: '60%', backgroundColor: '#eaeaea' },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    minHeight: 50,
    paddingHorizontal: 16,
    backgroundColor: 'white',
  },
  divided: { borderTopWidth: 1, borderTopColor: '#eaeaea' },
  desc: { fontSize: 16 },
  check: { fontSize: 20, color: '#0eb955' },
});
