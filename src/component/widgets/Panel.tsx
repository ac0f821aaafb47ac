import type { ReactNode } from 'react';
import { ImageBackground } from 'react-native';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { appStyles } from '@/utils/appStyles';
import { ownSize } from './imageSize';

interface PanelProps {
  picture: ImageSourcePropType;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A picture at its own size, with things on it. */
export const Panel = ({ picture, style, children }: PanelProps) => (
  <ImageBackground
    source={picture}
    resizeMode="stretch"
    style={[ownSize(picture), style]}
    imageStyle={appStyles.fullWH}
  >
    {children}
  </ImageBackground>
);
