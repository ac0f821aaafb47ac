import type { ImageSourcePropType, ImageStyle, StyleProp } from 'react-native';

export interface RowImageProps {
  source: ImageSourcePropType;
  /** must give it its size */
  style: StyleProp<ImageStyle>;
  resizeMode?: 'cover' | 'stretch';
  'aria-label'?: string;
}
