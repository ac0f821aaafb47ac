import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { ownSize } from './imageSize';
import { RowImage } from './RowImage';

interface PanelProps {
  picture: ImageSourcePropType;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A picture at its own size, with things on it. */
export const Panel = ({ picture, style, children }: PanelProps) => (
  <View style={[ownSize(picture), style]}>
    <RowImage source={picture} resizeMode="stretch" style={styles.ground} />
    {children}
  </View>
);

const styles = StyleSheet.create({ ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', zIndex: -1 } });
