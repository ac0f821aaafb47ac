import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Dialog } from '@/component/boxes';
import { Wrap } from '@/component/overlay';
import { Banner } from '@/component/widgets';
import { appStyles } from '@/utils/appStyles';
import { liveImages } from '@/utils/image/liveImages';
import { Key } from '../Key';
import type { KeyProps } from '../Key';

interface LiveDialogProps {
  title: string;
  /** the import menu's panel in place of the small one */
  tall?: boolean;
  style?: StyleProp<ViewStyle>;
  closeStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The frame that the room's dialogs share: a panel, a raised title plate and a close button. */
export const LiveDialog = ({ title, tall, style, closeStyle = closePlaces.close_btn, children }: LiveDialogProps) => (
  <Wrap>
    <Dialog
      picture={tall ? liveImages.menu : liveImages.dialog}
      style={[styles.panel, tall ? styles.recordContent : styles.select_qp, style]}
      closeStyle={closeStyle}
    >
      {children}
      <Banner
        text={title}
        picture={liveImages.dialogTitle}
        style={[styles.select_qp_title_bg, tall && styles.widePlate]}
      />
    </Dialog>
  </Wrap>
);

/** On it a dialog's work is done. */
export const DialogButton = ({ text = '确定', style, ...key }: Omit<KeyProps, 'text'> & { text?: string }) => (
  <Key look="orange" {...key} text={text} style={[appStyles.btn_452_145, style]} />
);

export const closePlaces = StyleSheet.create({
  close_btn: { ...appStyles.close_btn, right: 20, top: 10 },
  close_btn1: { ...appStyles.close_btn, right: 35, top: 30 },
  ofList: { ...appStyles.close_btn, right: 75, top: 30 },
  ofPreview: { ...appStyles.close_btn, right: 10, top: 10 },
  ofCorner: { ...appStyles.close_btn, right: -40, top: -40 },
});

const styles = StyleSheet.create({
  panel: { paddingTop: 100, paddingBottom: 30, justifyContent: 'space-evenly' },
  select_qp: { width: 1058, height: 850 },
  recordContent: { width: 1058, height: 1204 },
  select_qp_title_bg: { position: 'absolute', alignSelf: 'center', top: -80, width: 538, height: 180 },
  widePlate: { top: '-8%', width: 750 },
});
