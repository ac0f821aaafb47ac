import { Image } from 'react-native';
import type { RowImageProps } from './rowImage.types';

/** A picture that comes in numbers, as in the rows of a list or on buttons: it is there at once, without fading in. */
export const RowImage = (props: RowImageProps) => <Image {...props} fadeDuration={0} />;
