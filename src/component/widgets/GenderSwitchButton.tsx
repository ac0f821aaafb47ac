import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { CText } from '../CText';
import { INNER_SHARE, TOGGLE_GREEN } from './SwitchButton';
import type { ToggleProps } from './SwitchButton';
import { TouchTarget } from './TouchTarget';
import { useSlide } from './useSlide';

/** Chooses between "男" (off) and "女" (on). */
export function GenderSwitchButton({
  width = 180,
  height = 90,
  bgColor = TOGGLE_GREEN,
  isOpen = false,
  ...props
}: ToggleProps) {
  const cellHeight = height * INNER_SHARE;
  const margin = (height - cellHeight) / 2;
  const cellWidth = width / 2 - margin;
  const offset = useSlide(isOpen ? cellWidth : 0);
  // Only the pill's outer end is round: it goes over from the left end to the right one on the way.
  const pill = useAnimatedStyle(() => {
    const left = cellHeight * (1 - offset.get() / cellWidth);
    const right = offset.get();
    return {
      transform: [{ translateX: offset.get() }],
      borderTopLeftRadius: left,
      borderBottomLeftRadius: left,
      borderTopRightRadius: right,
      borderBottomRightRadius: right,
    };
  });
  const label = (text: string, chosen: boolean) => (
    <View style={[styles.centred, { width: cellWidth, height: cellHeight }]}>
      <CText style={[styles.label, { color: chosen ? bgColor : 'white' }]}>{text}</CText>
    </View>
  );
  return (
    <TouchTarget
      size={{ width, height }}
      onPress={() => props.toggle?.()}
      accessibilityRole="switch"
      accessibilityLabel={props.accessibilityLabel ?? (isOpen ? '女' : '男')}
      aria-checked={isOpen}
      style={[styles.track, { width, height, borderRadius: height / 2, backgroundColor: bgColor }]}
    >
      <Animated.View style={[styles.pill, { width: cellWidth, height: cellHeight, left: margin, top: margin }, pill]} />
      {label('男', !isOpen)}
      {label('女', isOpen)}
    </TouchTarget>
  );
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center' },
  centred: { justifyContent: 'center', alignItems: 'center' },
  pill: { position: 'absolute', backgroundColor: 'white' },
  label: { fontSize: 40, fontWeight: 'bold' },
});
