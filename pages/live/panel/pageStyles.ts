import { StyleSheet } from 'react-native';

/** What the side panel's pages share. */
export const pageStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 14,
    borderBottomWidth: 2,
    borderColor: '#e8edf3',
  },
  text: { fontSize: 35, color: '#333333' },
  buttons: { flexDirection: 'row', gap: 10, padding: 12 },
});
