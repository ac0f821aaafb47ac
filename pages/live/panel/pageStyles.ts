import { StyleSheet } from 'react-native';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';

/** Of the user list and the load list: on a phone high enough for a finger. */
export const ROW_HEIGHT = isTablet() ? 120 : 160;

const GAP = 6;

/** A row's card; with the gap below it, it takes the row's height. */
export const card = (rowHeight: number) =>
  ({ height: rowHeight - GAP, marginBottom: GAP, borderRadius: 20, backgroundColor: 'white' }) as const;

/** What the side panel's pages share. */
export const pageStyles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
  text: { fontSize: isTablet() ? 35 : 40, color: colours.ink },
  buttons: { flexDirection: 'row', gap: 10, paddingTop: 6 },
});
