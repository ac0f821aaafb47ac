import { StyleSheet } from 'react-native';
import { isTablet } from '@/platform/device';

/** Of the user list and the load list: on a phone high enough for a finger. */
export const ROW_HEIGHT = isTablet() ? 120 : 160;

/** What the side panel's pages share. */
export const pageStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 14,
    borderBottomWidth: 2,
    borderColor: '#f3dcb0',
  },
  text: { fontSize: isTablet() ? 35 : 40, color: '#781600' },
  buttons: { flexDirection: 'row', gap: 10, padding: 12 },
});
