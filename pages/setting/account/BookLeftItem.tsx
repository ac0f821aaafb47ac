import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { platConfig } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { ImagePressable } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { userSettingImages as pictures } from '@/utils/image/userSettingImages';
import { grounds } from '../grounds';

export type RowSize = 'small' | 'normal' | 'big';

interface BookLeftItemProps {
  /** the label, and the value */
  prefix: string;
  suffix?: string | number;
  smallType?: RowSize;
  /** stands before the label */
  headImage?: number;
  /** an info icon of this name follows the label */
  remark?: string;
  remarkClick?: () => void;
  button?: ReactNode;
  style?: ViewStyle;
}

const heights = { small: 70, normal: 96, big: 126 };

/** A row about the learner: a label, a value, and perhaps something to press. */
export function BookLeftItem({ smallType = 'normal', remark, ...row }: BookLeftItemProps) {
  const text = [rowStyles.text, smallType === 'small' && styles.darker];
  return (
    <View style={[rowStyles.panel, { height: heights[smallType] + platConfig.useBookLeftItemAddHeight }, row.style]}>
      <View style={styles.label}>
        {row.headImage !== undefined && <Image source={row.headImage} style={styles.icon} />}
        <CText style={text}>{row.prefix}</CText>
        {remark && <InfoMark name={remark} onPress={row.remarkClick} />}
      </View>
      <View style={styles.value}>
        <CText style={text}>{row.suffix}</CText>
      </View>
      <View style={styles.end}>{row.button}</View>
    </View>
  );
}

/** A row that leads to another screen. */
export const JumpItem = ({ onPress, ...row }: BookLeftItemProps & { onPress: () => void }) => (
  <Pressable accessibilityRole="button" onPress={onPress} style={({ pressed }) => pressed && rowStyles.pressed}>
    <BookLeftItem {...row} button={<Arrow />} style={grounds.pressable} />
  </Pressable>
);

export const Arrow = () => <Image source={pictures.enter} style={styles.arrow} />;

export const InfoMark = ({ name, onPress }: { name: string; onPress?: () => void }) => (
  <ImagePressable img={pictures.lMark} accessibilityLabel={name} onClick={onPress} pressAbleStyle={styles.mark} />
);

interface RowButtonProps {
  text: string;
  name: string;
  onPress: () => void;
  takesAway?: boolean;
}

/** The small button at a row's end. */
export const RowButton = ({ text, name, onPress, takesAway }: RowButtonProps) => (
  <ImagePressable
    img={takesAway ? pictures.unbind : pictures.copy}
    textDesc={text}
    accessibilityLabel={name}
    onClick={onPress}
    pressAbleStyle={styles.button}
    textStyle={[styles.buttonText, takesAway && styles.warning]}
  />
);

export const rowStyles = StyleSheet.create({
  panel: {
    ...grounds.flat,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 26,
    paddingRight: 14,
    borderRadius: 28,
  },
  text: { fontSize: 36 * platConfig.usFontScale, fontWeight: 'bold', color: colours.softInk },
  pressed: { opacity: 0.6 },
});

const scale = platConfig.imageButtonScale;

const styles = StyleSheet.create({
  darker: { color: colours.ink },
  label: { flex: 1.3, flexDirection: 'row', alignItems: 'center', gap: 12 },
  value: { flex: 0.8 },
  end: { flex: 0.5, alignItems: 'flex-end' },
  icon: { width: 80, height: 80, marginRight: 10 },
  mark: { width: 60 * scale, height: 60 * scale },
  arrow: { width: 50, height: 64, marginRight: 14 },
  button: { width: 150 * scale, height: 74 * scale },
  buttonText: { fontSize: 34, fontWeight: 'bold', color: colours.softInk },
  warning: { color: colours.warning },
});
