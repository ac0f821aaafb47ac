import { Platform, StyleSheet, type ViewStyle } from 'react-native';

const flat = (Platform.OS === 'web' ? { position: 'static', zIndex: 'auto' } : {}) as ViewStyle;

/**
 * The styles of what lies in the rows of a long list: a browser then paints it with its row, not as a layer of its own. A
 * picture behind it needs a `zIndex` below 0.
 */
export const flatStyles = <Styles extends StyleSheet.NamedStyles<Styles>>(styles: Styles): Styles =>
  StyleSheet.create(
    Object.fromEntries(Object.entries<object>(styles).map(([name, style]) => [name, { ...flat, ...style }])),
  ) as Styles;
