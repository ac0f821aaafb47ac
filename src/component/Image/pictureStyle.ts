import type { CSSProperties } from 'react';
import type { ColorValue } from 'react-native';
import { layerOf } from './standIns';

const sizes = { cover: 'cover', contain: 'contain', stretch: '100% 100%' };

/**
 * The style that makes any element of a browser a picture. A tint colours whatever the picture covers; every browser knows
 * the mask by its older name.
 */
export function pictureStyle(uri: string, fit: keyof typeof sizes = 'cover', tint?: ColorValue): CSSProperties {
  const layer = layerOf(uri);
  const size = sizes[fit];
  return tint
    ? {
        backgroundColor: tint as string,
        WebkitMaskImage: layer,
        WebkitMaskSize: size,
        WebkitMaskPosition: 'center',
        WebkitMaskRepeat: 'no-repeat',
      }
    : { backgroundImage: layer, backgroundSize: size, backgroundPosition: 'center', backgroundRepeat: 'no-repeat' };
}
