import { Pressable, StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { commonImages } from '@/utils/image/commonImages';
import { CText } from '../CText';
import { SurePicture } from '../widgets/SurePicture';
import type { AskBoxProps } from './askBoxProps';

type AskButtonsProps = Pick<AskBoxProps, 'okButtonText' | 'cancelButtonText' | 'isMsgBox' | 'onConfirm' | 'onCancel'>;

/** The row of picture buttons of a box, cancel first. */
export function AskButtons({ style, ...box }: AskButtonsProps & { style?: StyleProp<ViewStyle> }) {
  const { okButtonText = '确认', cancelButtonText = '取消', isMsgBox, onConfirm, onCancel } = box;
  return (
    <View style={[styles.row, style]}>
      {!isMsgBox && (
        <Answer picture={commonImages.askCancel} colour="#3d9be9" text={cancelButtonText} onPress={onCancel} />
      )}
      <Answer picture={commonImages.askConfirm} colour="#f58a1f" text={okButtonText} onPress={onConfirm} />
    </View>
  );
}

function Answer({
  picture,
  colour,
  text,
  onPress,
}: {
  picture: number;
  colour: string;
  text: string;
  onPress?: () => void;
}) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={text}
      onPress={() => onPress?.()}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <SurePicture source={picture} plain={{ borderRadius: 72, backgroundColor: colour }} />
      <CText style={styles.label}>{text}</CText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', height: 150, flexDirection: 'row', justifyContent: 'space-evenly', alignItems: 'center' },
  // The middle of a glossy button lies a little above the middle of its picture.
  button: { width: 452, height: 145, paddingBottom: 12, justifyContent: 'center', alignItems: 'center' },
  pressed: { opacity: 0.5 },
  label: { color: 'white', fontWeight: 'bold', fontSize: 50 },
});
