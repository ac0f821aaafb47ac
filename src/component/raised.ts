import { processColor, StyleSheet, type StyleProp, type TextStyle } from 'react-native';

/** Whether words of this colour need a dark ground. */
export function isLight(words: TextStyle['color']): boolean {
  const colour = Number(processColor(words));
  return [16, 8, 0].reduce((sum, bits) => sum + ((colour >> bits) & 255), 0) >= 450;
}

/** For words on a bright picture: light ones are hard to read there without a shadow. */
export const raised = (style: StyleProp<TextStyle>): StyleProp<TextStyle> => [
  isLight(StyleSheet.flatten(style)?.color) && styles.shadow,
  style,
];

const styles = StyleSheet.create({
  shadow: { textShadowColor: '#8a3f06', textShadowOffset: { width: 0, height: 4 }, textShadowRadius: 2 },
});
