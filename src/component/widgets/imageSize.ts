import { Asset } from 'expo-asset';
import type { ImageSourcePropType } from 'react-native';

interface ImageSize {
  width: number;
  height: number;
  ratio: number;
}

/** A picture of the app: a number on devices, in the browser an address with its size. */
type LocalPicture = Parameters<typeof Asset.fromModule>[0];

/** Whether the picture's size is known without loading it. */
export const isLocalPicture = (picture?: ImageSourcePropType): picture is Exclude<LocalPicture, string> =>
  typeof picture === 'number' || (!!picture && 'width' in picture && 'height' in picture);

/** The own size of one of the app's pictures, in design units. */
export function getImageSize(picture: ImageSourcePropType): ImageSize {
  const { width, height } = Asset.fromModule(picture as LocalPicture);
  return { width: width ?? 0, height: height ?? 0, ratio: Number(((width ?? 1) / (height ?? 1)).toFixed(7)) };
}

/** The same as a style. */
export function ownSize(picture: ImageSourcePropType) {
  const { width, height } = getImageSize(picture);
  return { width, height };
}
