import type { Ref } from 'react';
import type { Image, ImageSourcePropType, ImageStyle, StyleProp } from 'react-native';

export interface RowImageProps {
  source: ImageSourcePropType;
  /** must give it its size */
  style: StyleProp<ImageStyle>;
  resizeMode?: 'cover' | 'contain' | 'stretch';
  'aria-label'?: string;
  /** to measure it by */
  ref?: Ref<Image>;
}
