import { StyleSheet, View } from 'react-native';
import { isLowRAMDevice } from '@/models/ownRecord';
import { Image, type PictureProps } from '../Image';

interface BackdropProps extends Pick<PictureProps, 'source' | 'resizeMode'> {
  /** where memory is short; without it, the colour beneath shows */
  plain?: string;
}

/** The picture behind a screen or a panel. Devices with little memory show a plain colour. */
export const Backdrop = ({ source, resizeMode = 'stretch', plain }: BackdropProps) =>
  isLowRAMDevice() ? (
    <View style={[styles.picture, { backgroundColor: plain }]} />
  ) : (
    <Image source={source} resizeMode={resizeMode} style={styles.picture} />
  );

const styles = StyleSheet.create({ picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' } });
