import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { GlossyButton, ImagePressable, Tabs } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { chessHouseImages } from '@/utils/image/chessHouseImages';
import { commonImages } from '@/utils/image/commonImages';
import { parsePhotoUrl } from '@/utils/photo';
import { fitted, look } from './look';

interface AvatarProps {
  /** without one the seat is free */
  photo?: string;
  size: number;
  isRound?: boolean;
  /** lies on the picture */
  children?: ReactNode;
}

export const Avatar = ({ photo, size, isRound, children }: AvatarProps) => (
  <View style={[styles.avatar, { width: size, height: size, borderRadius: isRound ? size : size / 5 }]}>
    <Image source={photo === undefined ? chessHouseImages.freeAvatar : parsePhotoUrl(photo)} style={styles.photo} />
    {children}
  </View>
);

interface ButtonProps {
  img?: number;
  text: string;
  onClick?: () => void;
}

/** At the foot of a dialog. */
export const ClassButton = ({
  img = chessHouseImages.addTeacher,
  text,
  onClick,
}: Required<Omit<ButtonProps, 'img'>> & ButtonProps) => (
  <GlossyButton img={img} text={text} onClick={onClick} style={styles.button} />
);

/** Beside one thing of a dialog; it fades when it has nothing to do. */
export const SmallButton = ({ img = chessHouseImages.clickSet, text, onClick }: ButtonProps) => (
  <View style={!onClick && styles.faded}>
    <ImagePressable
      img={img}
      textDesc={text}
      onClick={onClick}
      isDisable={!onClick}
      pressAbleStyle={styles.smallButton}
      textStyle={[look.label, look.white]}
    />
  </View>
);

interface SideTabsProps {
  names: string[];
  current: number;
  onChoose: (index: number) => void;
}

/** Tabs that stick out of a dialog's left edge. */
export const SideTabs = (tabs: SideTabsProps) => (
  <Tabs
    {...tabs}
    pictures={{ selected: commonImages.leftUnSelected, unSelected: commonImages.leftSelected }}
    fontSize={42}
    style={styles.sideTabs}
    tabStyle={styles.sideTab}
  />
);

/** A label at the left, and at the right its value or what sets it. */
export const WeekInfoView = ({
  prefix,
  value,
  children,
}: {
  prefix: string;
  value?: string | number;
  children?: ReactNode;
}) => (
  <View style={[styles.infoRow, look.underlined]}>
    <CText style={[look.label, styles.prefix]}>{prefix}</CText>
    {children ?? (
      <CText style={[look.name, styles.value, fitted(value, 9)]} numberOfLines={2}>
        {value}
      </CText>
    )}
  </View>
);

const styles = StyleSheet.create({
  avatar: { overflow: 'hidden', borderWidth: 6, borderColor: colours.line, backgroundColor: 'white' },
  photo: { width: '100%', height: '100%' },
  button: { width: 450, height: 136 },
  smallButton: { width: 320, height: 120 },
  faded: { opacity: 0.4 },
  sideTabs: { position: 'absolute', left: -262, top: 190, flexDirection: 'column', gap: 24 },
  sideTab: { width: 270, height: 140 },
  // In a panel that leaves them room, the rows take it.
  infoRow: {
    minHeight: 116,
    maxHeight: 190,
    flexGrow: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    gap: 20,
  },
  prefix: { flexShrink: 0 },
  value: { flexShrink: 1, textAlign: 'right' },
});
