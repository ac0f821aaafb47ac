import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { Ground } from '../Image';
import { ownSize } from './imageSize';

interface PanelProps {
  picture: ImageSourcePropType;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A picture at its own size, with things on it. */
export const Panel = ({ picture, style, children }: PanelProps) => (
  <View style={[ownSize(picture), style]}>
    <Ground source={picture} />
    {children}
  </View>
);
