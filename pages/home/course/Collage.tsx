import { type ImageSourcePropType, StyleSheet, View, type ViewStyle } from 'react-native';
import { Image } from '@/component/Image';

export interface CollageProps {
  /** from back to front */
  pictures: { source: ImageSourcePropType; left: number; top: number; width: number; height: number }[];
  style: ViewStyle;
}

/** Pictures that are always seen together. */
export const Collage = ({ pictures, style }: CollageProps) => (
  <View style={style}>
    {pictures.map(({ source, ...place }, index) => (
      <Image key={index} source={source} style={[styles.picture, place]} />
    ))}
  </View>
);

const styles = StyleSheet.create({ picture: { position: 'absolute' } });
