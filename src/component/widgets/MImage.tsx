import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageStyle, StyleProp, ViewStyle } from 'react-native';
import { Getapp } from '@/utils/appcfg';
import { Image, type PictureProps } from '../Image';

interface MImageProps extends Pick<PictureProps, 'source' | 'resizeMode'> {
  /** its width and height are pixels of the screen */
  style?: StyleProp<ImageStyle>;
  viewStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const inPoints = <Size,>(size: Size) => (typeof size === 'number' ? size / Getapp.scale : size);

export function MImage({ style, viewStyle, children, ...image }: MImageProps) {
  const { width, height } = StyleSheet.flatten(style) ?? {};
  const size = { width: inPoints(width), height: inPoints(height) };
  const picture = <Image {...image} style={[style, size]} />;
  if (!children) return picture;
  return (
    <View style={[styles.centred, size, viewStyle]}>
      {picture}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { justifyContent: 'center', alignItems: 'center' },
});
