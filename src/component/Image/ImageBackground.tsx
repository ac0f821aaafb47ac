import type { ReactNode } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Image, type PictureProps } from './Image';

interface ImageBackgroundProps extends Omit<PictureProps, 'style' | 'children'> {
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  children?: ReactNode;
}

/** A box with a picture behind its content. */
export const ImageBackground = ({ style, imageStyle, children, ...image }: ImageBackgroundProps) => (
  <View style={style}>
    <Image {...image} style={[styles.picture, imageStyle]} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', zIndex: -1 },
});
