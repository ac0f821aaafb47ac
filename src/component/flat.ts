import { Platform, type ViewStyle } from 'react-native';

/**
 * For what lies in the rows of a long list: a browser then paints it with its row, not as a layer of its own. A picture
 * behind it needs a `zIndex` below 0.
 */
export const flat = (Platform.OS === 'web' ? { position: 'static', zIndex: 'auto' } : {}) as Pick<
  ViewStyle,
  'position' | 'zIndex'
>;
