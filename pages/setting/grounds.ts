import { StyleSheet } from 'react-native';

/** What is chosen, under white words. */
export const CHOSEN = '#2c7c27';

/** What rows and keys lie on tells whether they can be pressed. */
export const grounds = StyleSheet.create({
  flat: { backgroundColor: '#fff2d6' },
  pressable: { backgroundColor: '#fffdf5', boxShadow: 'inset 0 -9px 0 #f0b45c, inset 0 0 0 5px #f0b45c' },
});
