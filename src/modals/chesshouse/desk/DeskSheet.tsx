import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Dialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { chessHouseImages } from '@/utils/image/chessHouseImages';
import { fitted, look } from '../parts/look';
import { Avatar } from '../parts/pieces';

interface DeskSheetProps {
  title: string;
  seat: (index: 0 | 1) => ReactNode;
  settings: ReactNode;
  button?: ReactNode;
  tabs?: ReactNode;
}

/** The dialog of a desk, planned or standing: its two seats beside its settings. */
export const DeskSheet = ({ title, seat, settings, button, tabs }: DeskSheetProps) => (
  <Dialog picture={chessHouseImages.userInfoBg1} title={title} style={[look.panel, styles.panel]}>
    {tabs}
    <View style={styles.columns}>
      <View style={styles.seats}>
        {seat(0)}
        {seat(1)}
      </View>
      <View style={[look.inset, styles.settings]}>{settings}</View>
    </View>
    <View style={look.buttons}>{button}</View>
  </Dialog>
);

interface SeatSlotProps {
  photo?: string;
  name?: string;
  /** what the button below a free seat does */
  onTake?: () => void;
  children?: ReactNode;
}

export const SeatSlot = ({ photo, name, onTake, children }: SeatSlotProps) => (
  <View style={styles.seat}>
    <Pressable accessible={false} disabled={!onTake} onPress={onTake} style={styles.seat}>
      <Avatar photo={photo} size={240} />
      {name !== undefined && (
        <CText style={[look.label, styles.name, fitted(name, 20)]} numberOfLines={2}>
          {name}
        </CText>
      )}
    </Pressable>
    {children}
  </View>
);

const styles = StyleSheet.create({
  panel: { height: 1400, paddingTop: 130, paddingBottom: 92 },
  columns: { flex: 1, flexDirection: 'row', gap: 30 },
  seats: { width: 520, justifyContent: 'space-around' },
  seat: { alignItems: 'center', gap: 10 },
  name: { textAlign: 'center', fontSize: 40 },
  settings: { flex: 1, justifyContent: 'center', paddingHorizontal: 44 },
});
