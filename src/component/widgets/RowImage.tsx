import { Image } from 'react-native';
import type { RowImageProps } from './rowImage.types';

/** A picture in the rows of a long list: it is there at once, without fading in. */
export const RowImage = (props: RowImageProps) => <Image {...props} fadeDuration={0} />;
