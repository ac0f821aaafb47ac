import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { interpolateColor, useAnimatedStyle } from 'react-native-reanimated';
import { isTablet } from '@/platform/device';
import { CText } from '../CText';
import { DESIGN_SIZE, useMSafeAreaInsets } from '../canvas';
import { useSheet } from './useSheet';

interface BottomSheetProps {
  options: string[];
  /** gets the index of the chosen option after the sheet has closed */
  callback?: (index: number) => void;
}

/** A list of options that slides up from below; to be pushed as an overlay. A tap beside it closes it. */
export function BottomSheet({ options, callback }: BottomSheetProps) {
  const { offset, slide, leave } = useSheet(DESIGN_SIZE.height);
  const { bottom } = useMSafeAreaInsets();
  const dimmed = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(
      offset.get(),
      [0, DESIGN_SIZE.height],
      ['rgba(0, 0, 0, 0.3)', 'rgba(0, 0, 0, 0)'],
    ),
  }));
  return (
    <Pressable style={StyleSheet.absoluteFill} onPress={() => leave()} accessible={false}>
      <Animated.View style={[styles.backdrop, dimmed]}>
        <Animated.View style={[styles.sheet, slide]}>
          {options.map((option, index) => (
            <Row key={index} text={option} onPress={() => leave(() => callback?.(index))} />
          ))}
          <View style={styles.line} />
          <Row text="取消" onPress={() => leave()} />
          <View style={{ height: bottom, backgroundColor: 'white' }} />
        </Animated.View>
      </Animated.View>
    </Pressable>
  );
}

function Row({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Pressable
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={onPress}
      accessibilityRole="button"
    >
      <CText style={styles.text}>{text}</CText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end' },
  sheet: { gap: 1, backgroundColor: '#f6f6f6' },
  line: { height: 6, backgroundColor: '#e4e4e4' },
  row: { height: isTablet() ? 120 : 166, backgroundColor: 'white', justifyContent: 'center', alignItems: 'center' },
  pressed: { backgroundColor: '#f6f6f6' },
  text: { fontSize: 36, fontWeight: 'bold' },
});
