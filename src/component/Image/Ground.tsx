import { StyleSheet } from 'react-native';
import { Image, type PictureProps } from './Image';

/** The picture of a button or a panel, filling it. */
export const Ground = ({ style, ...picture }: Pick<PictureProps, 'source' | 'resizeMode' | 'style' | 'ref'>) => (
  <Image resizeMode="stretch" {...picture} style={[styles.filling, style]} />
);

const styles = StyleSheet.create({
  filling: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', zIndex: -1 },
});
