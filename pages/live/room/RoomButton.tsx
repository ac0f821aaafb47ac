import { StyleSheet } from 'react-native';
import { isTablet } from '@/platform/device';
import { css } from '../css';
import { Key } from '../Key';
import type { KeyProps } from '../Key';

interface RoomButtonProps extends Pick<KeyProps, 'text' | 'look' | 'onPress'> {
  /** shares its row with three others */
  narrow?: boolean;
}

/** A key of the right panel; it stretches with its row. */
export const RoomButton = ({ narrow, ...key }: RoomButtonProps) => (
  <Key
    {...key}
    fontSize={narrow && isTablet() ? 29 : 36}
    style={[styles.plate, narrow ? css.operateBtn_new1 : css.operateBtn_new]}
  />
);

const styles = StyleSheet.create({
  plate: { flexGrow: 1, minHeight: isTablet() ? 78 : 150, borderRadius: 30 },
});
