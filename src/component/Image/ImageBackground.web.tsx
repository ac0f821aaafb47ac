import type { ImageURISource } from 'react-native';
import { Image, type PictureProps } from './Image';
import type { ImageBackgroundProps } from './ImageBackground';

/** In a browser the box itself is the picture, though it doesn't take the picture's size. */
export const ImageBackground = ({ source, ...box }: ImageBackgroundProps) => (
  <Image {...(box as PictureProps)} source={{ uri: (source as ImageURISource | undefined)?.uri }} />
);
