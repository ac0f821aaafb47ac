import { StyleSheet } from 'react-native';
import { isLowRAMDevice } from '@/models/ownRecord';
import { Image, type PictureProps } from '../Image';

/** The picture behind a screen or a panel. Devices with little memory show the plain colour beneath it. */
export const Backdrop = ({ source, resizeMode = 'stretch' }: Pick<PictureProps, 'source' | 'resizeMode'>) =>
  isLowRAMDevice() ? null : <Image source={source} resizeMode={resizeMode} style={styles.picture} />;

const styles = StyleSheet.create({ picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' } });
