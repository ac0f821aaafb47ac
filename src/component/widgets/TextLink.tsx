import { StyleSheet } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { colours } from '@/utils/colours';
import { CText } from '../CText';
import { TouchTarget } from './TouchTarget';
import { A_LINE } from './TouchTarget.types';

interface TextLinkProps {
  text: string;
  onPress: () => void;
  /** to another button, where that is close */
  gapAbove?: number;
  style?: StyleProp<TextStyle>;
}

/** Underlined words that lead somewhere. */
export const TextLink = ({ text, onPress, gapAbove, style }: TextLinkProps) => (
  <TouchTarget
    size={{ ...A_LINE, width: text.length * SIZE }}
    gapAbove={gapAbove}
    accessibilityRole="link"
    onPress={() => onPress()}
  >
    <CText style={[styles.link, style]}>{text}</CText>
  </TouchTarget>
);

/** Chinese characters are squares. */
const SIZE = 36;

const styles = StyleSheet.create({ link: { fontSize: SIZE, color: colours.accent, textDecorationLine: 'underline' } });
