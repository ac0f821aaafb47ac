import { Pressable, StyleSheet } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { CText } from '../CText';

interface TextLinkProps {
  text: string;
  onPress: () => void;
  style?: StyleProp<TextStyle>;
}

/** Underlined words that lead somewhere. */
export const TextLink = ({ text, onPress, style }: TextLinkProps) => (
  <Pressable accessibilityRole="link" onPress={() => onPress()} hitSlop={20}>
    <CText style={[styles.link, style]}>{text}</CText>
  </Pressable>
);

const styles = StyleSheet.create({ link: { fontSize: 36, color: '#e0621a', textDecorationLine: 'underline' } });
