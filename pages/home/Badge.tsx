import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { CText } from '@/component/CText';

/** A red dot on the upper right corner of a button, with the number of things that wait behind it. */
export const Badge = ({ count, style }: { count?: number; style?: StyleProp<ViewStyle> }) => (
  <View testID="badge" style={[styles.dot, style]}>
    {count !== undefined && <CText style={styles.count}>{count}</CText>}
  </View>
);

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: -10,
    right: -10,
    width: 50,
    height: 50,
    borderRadius: 25,
    backgroundColor: 'red',
    justifyContent: 'center',
    alignItems: 'center',
  },
  count: { fontSize: 31, fontWeight: 'bold', color: 'white' },
});
