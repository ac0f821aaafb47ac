import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { exchangeGiftImages } from '@/utils/image/exchangeGiftImages';
import { PortalsManager, useCloseOverlay, Wrap } from '../overlay';
import { ImagePressable } from '../widgets/ImagePressable';
import { Panel } from '../widgets/Panel';
import { TitleBanner } from './TitleBanner';

/** Opens a dialog over the dimmed screen and returns what closes it. `onClosed` runs once, however it went. */
export const showDialog = (dialog: ReactNode, onClosed?: () => void) =>
  PortalsManager.push(<Wrap>{dialog}</Wrap>, true, onClosed);

interface DialogProps {
  picture: ImageSourcePropType;
  /** how its content lies, and its size where that isn't the picture's own */
  style?: StyleProp<ViewStyle>;
  /** stands on a plate over the upper edge */
  title?: string;
  /** the place of the close button, where the corner won't do */
  closeStyle?: StyleProp<ViewStyle>;
  /** runs in place of closing */
  onClose?: () => void;
  children: ReactNode;
}

/** A panel with a title and a close button. */
export function Dialog({ picture, style, title, closeStyle, onClose, children }: DialogProps) {
  return (
    <Panel picture={picture} style={[styles.panel, style]}>
      {children}
      {title !== undefined && <TitleBanner title={title} />}
      <CloseButton style={closeStyle} onClick={onClose} />
    </Panel>
  );
}

/** Closes the overlay in whose upper right corner it lies. */
export function CloseButton({ style, onClick }: { style?: StyleProp<ViewStyle>; onClick?: () => void }) {
  const close = useCloseOverlay();
  return (
    <ImagePressable
      img={exchangeGiftImages.close}
      accessibilityLabel="关闭"
      onClick={onClick ?? close}
      pressAbleStyle={[styles.close, style]}
    />
  );
}

/** The button on which a dialog's work is done. */
export const ConfirmButton = ({ onClick, style }: { onClick: () => void; style?: StyleProp<ViewStyle> }) => (
  <ImagePressable
    img={exchangeGiftImages.confirm}
    textDesc="确认"
    onClick={onClick}
    pressAbleStyle={[styles.confirm, style]}
    textStyle={styles.confirmText}
  />
);

const styles = StyleSheet.create({
  panel: { alignItems: 'center' },
  close: { position: 'absolute', top: 40, right: 40, width: 98, height: 98 },
  confirm: { width: 498, height: 138 },
  confirmText: { fontSize: 50, fontWeight: 'bold', color: 'white' },
});
