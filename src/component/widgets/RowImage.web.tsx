import type { Ref } from 'react';
import { type ImageURISource, StyleSheet, View } from 'react-native';
import type { RowImageProps } from './rowImage.types';

/** A browser's `Image` is three elements, drawn three times while it loads. This is one, drawn once. */
export function RowImage({ source, style, resizeMode = 'cover', 'aria-label': label, ref }: RowImageProps) {
  const { uri } = source as ImageURISource;
  const picture: object = { backgroundImage: `url(${JSON.stringify(uri)})` };
  return (
    <View
      ref={ref as Ref<View>}
      role={label ? 'img' : undefined}
      aria-label={label}
      style={[fits[resizeMode], style, picture]}
    />
  );
}

const fits = StyleSheet.create({
  cover: { backgroundSize: 'cover', backgroundPosition: 'center' } as object,
  contain: { backgroundSize: 'contain', backgroundPosition: 'center', backgroundRepeat: 'no-repeat' } as object,
  stretch: { backgroundSize: '100% 100%' } as object,
});
