import { StyleSheet, View } from 'react-native';
import type { ImageStyle, StyleProp, ViewStyle } from 'react-native';
import type { ReactNode } from 'react';
import { isTablet } from '@/platform/device';
import { appStyles } from '@/utils/appStyles';
import { platConfig } from '../canvas';
import { Image, type PictureProps } from '../Image';
import { getImageSize, isLocalPicture } from './imageSize';

interface CImageProps extends Omit<PictureProps, 'style'> {
  /** "normal" and "small" pictures grow on phones; "bg" stretches behind its children */
  type?: 'normal' | 'small' | 'bg';
  style?: StyleProp<ImageStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  children?: ReactNode;
}

const phoneHeight = { normal: platConfig.normalImageAddHeight, small: platConfig.smallImageAddHeight };

/** The edges that keep their size while the middle of a background stretches, where the system can do that. */
const EDGES = { top: 50, left: 50, bottom: 50, right: 50 };

export function CImage({ type, style, imageStyle, children, ...image }: CImageProps) {
  if (type === 'bg') {
    return (
      <View style={style as StyleProp<ViewStyle>}>
        <Image resizeMode="stretch" {...image} capInsets={EDGES} style={[appStyles.page, imageStyle]} />
        {children}
      </View>
    );
  }
  if (!type || isTablet()) return <Image {...image} style={[style, imageStyle]} />;
  if (!(type in phoneHeight)) return null;

  const { width, height } = StyleSheet.flatten(style) ?? {};
  if (typeof width !== 'number' || typeof height !== 'number') {
    console.warn('此类图片需要定长');
    return <Image {...image} style={[style, imageStyle]} />;
  }
  const ratio = isLocalPicture(image.source) ? getImageSize(image.source).ratio : 1;
  const grown = height + phoneHeight[type];
  return <Image {...image} style={[style, imageStyle, { width: grown * ratio, height: grown }]} />;
}
