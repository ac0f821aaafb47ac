import { useLayoutEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import type { ColorValue, StyleProp, TextStyle } from 'react-native';
import { commonImages } from '@/utils/image/commonImages';
import { CText } from '../CText';
import type { Frame } from '../canvas';
import { Image } from '../Image';
import { listPlace } from './listPlace';

interface SelectListProps {
  names: string[];
  chosen?: number;
  /** of the selector, on the canvas */
  box: Frame;
  backgroundColor: ColorValue;
  borderColor: ColorValue;
  txtStyle?: StyleProp<TextStyle>;
  onChoose: (index: number) => void;
}

/** The open list of a selector. */
export function SelectList({ names, chosen, box, backgroundColor, borderColor, txtStyle, onChoose }: SelectListProps) {
  const list = useRef<ScrollView>(null);
  useLayoutEffect(() => {
    // The chosen row is in sight, with one before it.
    if (chosen) list.current?.scrollTo({ y: (chosen - 1) * box.height, animated: false });
  }, [chosen, box.height]);

  const { x, y, width, height } = listPlace(box, names.length);
  return (
    <View style={[styles.list, { left: x, top: y, width, height, backgroundColor }]}>
      <ScrollView ref={list}>
        {names.map((name, index) => (
          <Pressable
            key={index}
            style={({ pressed }) => [styles.row, { height: box.height }, pressed && styles.pressed]}
            onPress={() => onChoose(index)}
            accessibilityRole="menuitem"
            accessibilityState={{ selected: index === chosen }}
          >
            {index === chosen && <Image source={commonImages.dropTick} style={styles.tick} />}
            <CText style={[selectText, txtStyle, index === chosen && styles.chosen]} numberOfLines={1}>
              {name}
            </CText>
          </Pressable>
        ))}
      </ScrollView>
      <View style={[styles.border, { borderColor }]} />
    </View>
  );
}

export const selectText: TextStyle = { fontSize: 30, color: '#5a3709' };

const styles = StyleSheet.create({
  list: { position: 'absolute', borderRadius: 10, overflow: 'hidden' },
  row: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 5 },
  pressed: { opacity: 0.5 },
  tick: { width: 27, height: 25 },
  chosen: { color: 'mediumaquamarine' },
  // Lies over the rows, so that it takes no room from them.
  border: { ...StyleSheet.absoluteFill, borderWidth: 2, borderRadius: 10, pointerEvents: 'none' },
});
