import type { CSSProperties } from 'react';
import type { ColorValue } from 'react-native';
import { addressOf } from './arrivals';

const sizes = { cover: 'cover', contain: 'contain', stretch: '100% 100%' };

/**
 * The style that makes any element of a browser a picture. A tint colours whatever the picture covers; every browser knows
 * the mask by its older name.
 */
export function pictureStyle(uri: string, fit: keyof typeof sizes = 'cover', tint?: ColorValue): CSSProperties {
  const address = addressOf(uri);
  const size = sizes[fit];
  return tint
    ? { backgroundColor: tint as string, WebkitMask: `${address} center / ${size} no-repeat` }
    : { backgroundImage: address, backgroundSize: size, backgroundPosition: 'center', backgroundRepeat: 'no-repeat' };
}
