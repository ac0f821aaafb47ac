import { StyleSheet } from 'react-native';
import type { TextProps } from 'react-native';
import { isTablet } from '@/platform/device';
import { sharedStyle } from './sharedStyle';
import { Text } from './Text';

const DEFAULT_SIZE = 22;
const PHONE_EXTRA = isTablet() ? 0 : 8;

/**
 * A text as nearly every screen shows it, somewhat larger on phones. It keeps its size whatever the system does to
 * texts: the canvas is scaled already, and a name would be cut.
 */
export function CText({ style, ...text }: TextProps) {
  const { fontSize = DEFAULT_SIZE } = StyleSheet.flatten(style) ?? {};
  return <Text allowFontScaling={false} {...text} style={[style, sharedStyle({ fontSize: fontSize + PHONE_EXTRA })]} />;
}
