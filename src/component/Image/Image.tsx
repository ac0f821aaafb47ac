import type { Ref } from 'react';
import { Image as SystemImage } from 'react-native';
import type { ImageProps } from 'react-native';

export interface PictureProps extends Omit<ImageProps, 'resizeMode' | 'onLoad' | 'onError'> {
  resizeMode?: 'cover' | 'contain' | 'stretch';
  /** to measure it by */
  ref?: Ref<SystemImage>;
}

/** A picture, there at once, without fading in. In a browser, one that could not be fetched comes with the network. */
export const Image = (props: PictureProps) => <SystemImage fadeDuration={0} {...props} />;
