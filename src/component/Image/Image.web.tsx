import type { Ref } from 'react';
import { type ImageURISource, View, type ViewStyle } from 'react-native';
import { sharedStyle } from '../sharedStyle';
import type { PictureProps } from './Image';
import { pictureStyle } from './pictureStyle';

/** One element, drawn once; the system's has three, drawn three times while it loads. */
export function Image({ source, style, resizeMode, tintColor, accessibilityLabel, ref, ...view }: PictureProps) {
  const { uri, width, height } = (source ?? {}) as ImageURISource;
  const label = view['aria-label'] ?? accessibilityLabel;
  return (
    <View
      role={label ? 'img' : undefined}
      {...view}
      aria-label={label}
      ref={ref as Ref<View>}
      style={[
        { width, height },
        style,
        uri ? (sharedStyle(pictureStyle(uri, resizeMode, tintColor)) as ViewStyle) : undefined,
      ]}
    />
  );
}
