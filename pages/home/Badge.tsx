import { StyleSheet, Text, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';

/** A red dot on the upper right corner of a button, with the number of things that wait behind it. */
export const Badge = ({ count, style }: { count?: number; style?: StyleProp<ViewStyle> }) => (
  <View testID="badge" style={[styles.dot, style]}>
    {count !== undefined && <Text style={styles.count}>{count}</Text>}
  </View>
);

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: -10,
    right: -10,
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: 'red',
    justifyContent: 'center',
    alignItems: 'center',
  },
  count: { fontSize: 28, fontWeight: 'bold', color: 'white' },
});
