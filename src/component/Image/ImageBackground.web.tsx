import type { ImageURISource } from 'react-native';
import { Image, type PictureProps } from './Image';
import type { ImageBackgroundProps } from './ImageBackground';
import { usePlainGround } from './usePlainGround';

/** In a browser the box itself is the picture, though it doesn't take the picture's size. */
export function ImageBackground({ source, style, textStyle, ...box }: ImageBackgroundProps) {
  const plain = usePlainGround(source, textStyle);
  const look = [style, textStyle && plain] as PictureProps['style'];
  return <Image {...box} source={{ uri: (source as ImageURISource | undefined)?.uri }} style={look} />;
}
