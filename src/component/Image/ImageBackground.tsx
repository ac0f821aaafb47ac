import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Image, type PictureProps } from './Image';

export interface ImageBackgroundProps extends Pick<PictureProps, 'source' | 'resizeMode' | 'accessibilityLabel'> {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A box with a picture behind its content. */
export const ImageBackground = ({ style, children, ...picture }: ImageBackgroundProps) => (
  <View style={style}>
    <Image {...picture} style={styles.picture} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', zIndex: -1 },
});
