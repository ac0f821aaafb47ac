import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { colours } from '@/utils/colours';
import { CText } from '../CText';
import { Ground } from '../Image';
import { sliding } from './quadratic';
import { FINGER } from './touchMargin';
import { TouchTarget } from './TouchTarget';

interface TabsProps {
  names: readonly string[];
  current: number;
  onChoose: (index: number) => void;
  pictures: { selected: ImageSourcePropType; unSelected: ImageSourcePropType };
  /** of the row, and of each tab */
  style?: StyleProp<ViewStyle>;
  tabStyle: StyleProp<ViewStyle>;
  /** of the other tabs' names; the current one's is a little larger */
  fontSize?: number;
  /** stands in place of a name */
  icon?: (index: number) => ReactNode;
}

/** A row of picture tabs, of which one is the current one. */
export function Tabs({ names, current, onChoose, pictures, style, tabStyle, fontSize = 50, icon }: TabsProps) {
  return (
    <View style={[styles.row, style]} accessibilityRole="tablist">
      {names.map((name, index) => {
        const isCurrent = index === current;
        const look = isCurrent ? { fontSize: fontSize + 4, color: colours.ink } : { fontSize, color: colours.softInk };
        return (
          <TouchTarget
            key={name}
            // Beside it lies the next tab.
            size={{ ...StyleSheet.flatten(tabStyle), width: FINGER }}
            accessibilityRole="tab"
            accessibilityLabel={name}
            aria-selected={isCurrent}
            onPress={() => onChoose(index)}
            style={[styles.tab, tabStyle]}
          >
            <Ground source={isCurrent ? pictures.selected : pictures.unSelected} />
            {icon?.(index) ?? <CText style={[styles.name, look]}>{name}</CText>}
          </TouchTarget>
        );
      })}
    </View>
  );
}

/** The pages behind tabs lie side by side and slide to the current one; so each keeps its place when it is left. */
export function SlidingPages({ current, children }: { current: number; children: ReactNode }) {
  return (
    <View style={styles.window}>
      <Animated.View style={[styles.pages, sliding(), { transform: [{ translateX: `${-100 * current}%` }] }]}>
        {Children.map(children, (page, index) => (
          <View style={[styles.page, { left: `${100 * index}%` }]} aria-hidden={index !== current}>
            {page}
          </View>
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tab: { justifyContent: 'center', alignItems: 'center' },
  name: { fontWeight: 'bold' },
  window: { flex: 1, overflow: 'hidden' },
  pages: { flex: 1 },
  page: { position: 'absolute', width: '100%', height: '100%' },
});
