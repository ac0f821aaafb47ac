import { StyleSheet } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { CText } from '../CText';
import { TouchTarget } from './TouchTarget';

interface TextLinkProps {
  text: string;
  onPress: () => void;
  style?: StyleProp<TextStyle>;
}

/** Underlined words that lead somewhere. */
export const TextLink = ({ text, onPress, style }: TextLinkProps) => (
  <TouchTarget accessibilityRole="link" onPress={() => onPress()}>
    <CText style={[styles.link, style]}>{text}</CText>
  </TouchTarget>
);

const styles = StyleSheet.create({ link: { fontSize: 36, color: '#e0621a', textDecorationLine: 'underline' } });
