import { StyleSheet } from 'react-native';
import { colours } from '@/utils/colours';

/** The name of a member whose active class is another one. */
export const ELSEWHERE = '#e5b959';

/** A class nickname may be long: what takes more than `room` characters gets letters of which two lines hold it all. */
export const fitted = (words: string | number = '', room: number) =>
  String(words).length > room ? { fontSize: 30 } : undefined;

/** What the class dialogs share. */
export const look = StyleSheet.create({
  /** a dialog's content, between its title plate and its rim */
  panel: { alignItems: 'stretch', paddingTop: 160, paddingHorizontal: 80, paddingBottom: 70 },
  name: { fontSize: 46, fontWeight: 'bold', color: colours.ink },
  label: { fontSize: 44, fontWeight: 'bold', color: colours.softInk },
  small: { fontSize: 36, color: colours.softInk },
  note: { marginTop: 14, textAlign: 'center', fontSize: 32, color: colours.softInk },
  highlight: { color: colours.accent },
  white: { color: 'white' },
  /** a lighter ground within a panel */
  inset: { borderRadius: 36, borderWidth: 4, borderColor: colours.line, backgroundColor: colours.sheet },
  underlined: { borderBottomWidth: 3, borderColor: colours.line },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 30, marginTop: 26 },
});
