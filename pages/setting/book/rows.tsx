/** The three kinds of rows on the book's right page. */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { platConfig, returnSingleLineExtraHeight } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { GenderSwitchButton, SwitchButton, useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { getRouter } from '@/store';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { Arrow, rowStyles } from '../account/BookLeftItem';
import { CHOSEN, grounds } from '../grounds';
import { keep, type SwitchKey } from './switches';

interface RowProps {
  headImage: number;
  title: string;
  /** follows the title */
  mark?: ReactNode;
}

interface SwitchProps extends RowProps {
  handleKey: SwitchKey;
  /** gets the present value, and sees to the change itself */
  handleSwitch?: (isOn: boolean) => unknown;
}

export function SwitchComponent({ handleKey, handleSwitch, ...row }: SwitchProps) {
  const isOn = useAppSelector((state) => state.userPersistModelState[handleKey]);
  const toggle = () => {
    if (handleSwitch) return handleSwitch(isOn);
    keep({ [handleKey]: !isOn });
    showToast('切换成功');
  };
  return (
    <Row {...row}>
      <SwitchButton isOpen={isOn} toggle={toggle} accessibilityLabel={row.title} />
    </Row>
  );
}

/** Leads to the screen `nav` of the settings, or does what `handleFunc` does. */
export function JumpLine({ nav, handleFunc, ...row }: RowProps & { nav?: string; handleFunc?: () => void }) {
  const press = useSingleClick(() => (nav ? getRouter()?.push(`/pages/setting/${nav}`) : handleFunc?.()));
  return (
    <Pressable accessibilityRole="button" onPress={press} style={({ pressed }) => pressed && rowStyles.pressed}>
      <Row {...row} style={grounds.pressable}>
        <Arrow />
      </Row>
    </Pressable>
  );
}

export function VoiceChoice(row: RowProps) {
  const isFemale = useAppSelector((state) => state.userPersistModelState.readSoundSex === '1');
  return (
    <Row {...row}>
      <GenderSwitchButton
        bgColor={CHOSEN}
        isOpen={isFemale}
        toggle={() => keep({ readSoundSex: isFemale ? '0' : '1' })}
      />
    </Row>
  );
}

const Row = ({ headImage, title, mark, style, children }: RowProps & { style?: ViewStyle; children: ReactNode }) => (
  <View style={[rowStyles.panel, styles.row, style]}>
    <Image source={headImage} style={styles.icon} />
    <CText style={styles.title}>{title}</CText>
    {mark}
    <View style={styles.end}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    height: 215 + returnSingleLineExtraHeight(),
    marginVertical: 10,
    paddingLeft: 60,
    paddingRight: 60,
    gap: 36,
    borderRadius: 50,
  },
  icon: { width: 88, height: 88 },
  title: { fontSize: 50 * platConfig.usFontScale, fontWeight: 'bold', color: colours.softInk },
  end: { flex: 1, alignItems: 'flex-end' },
});
