import type { CSSProperties } from 'react';
import { type ColorValue, StyleSheet, type ViewStyle } from 'react-native';
import { addressOf } from './arrivals';

const sizes = { cover: 'cover', contain: 'contain', stretch: '100% 100%' };

/** The style that makes any element of a browser a picture. A tint colours whatever the picture covers. */
export function pictureStyle(uri: string, fit: keyof typeof sizes = 'cover', tint?: ColorValue): CSSProperties {
  const address = addressOf(uri);
  const size = sizes[fit];
  return tint
    ? { backgroundColor: tint as string, mask: `${address} center / ${size} no-repeat` }
    : { backgroundImage: address, backgroundSize: size, backgroundPosition: 'center', backgroundRepeat: 'no-repeat' };
}

const shared = new Map<string, ViewStyle>();

/** The same for views. All that show a picture share its classes: a browser works them out once, not for each row of a list. */
export function sharedPictureStyle(...picture: Parameters<typeof pictureStyle>): ViewStyle {
  const key = picture.join();
  if (!shared.has(key)) shared.set(key, StyleSheet.create({ picture: pictureStyle(...picture) as ViewStyle }).picture);
  return shared.get(key)!;
}
