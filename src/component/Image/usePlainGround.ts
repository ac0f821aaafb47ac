import { type ImageSourcePropType, StyleSheet, type StyleProp, type TextStyle } from 'react-native';
import { colours } from '@/utils/colours';
import { isLight } from '../raised';
import { useIsMissed } from './useIsMissed';

/** While a browser can't get a picture: the plain shape that stands in, on which these words can be read. */
export function usePlainGround(picture: ImageSourcePropType = {}, words?: StyleProp<TextStyle>) {
  const { color = 'white' } = StyleSheet.flatten(words) ?? {};
  return useIsMissed(picture) && (isLight(color) ? styles.dark : styles.light);
}

const styles = StyleSheet.create({
  dark: { borderRadius: 50, backgroundColor: '#b8600f' },
  light: { borderRadius: 50, backgroundColor: colours.paper },
});
