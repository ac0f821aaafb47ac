import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { appStyles } from '@/utils/appStyles';

/** Turns in the middle of a place whose content is on its way. */
export const Spinner = ({ color = '#f08a2c' }: { color?: string }) => (
  <View style={appStyles.center}>
    <ActivityIndicator size="large" color={color} style={styles.enlarged} />
  </View>
);

// The system draws it for a screen's points; the canvas has several units to one.
const styles = StyleSheet.create({ enlarged: { transform: [{ scale: 3 }] } });
