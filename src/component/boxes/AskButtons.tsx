import { StyleSheet, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { appStyles } from '@/utils/appStyles';
import { commonImages } from '@/utils/image/commonImages';
import { ImagePressable } from '../widgets/ImagePressable';
import type { AskBoxProps } from './askBoxProps';

type AskButtonsProps = Pick<AskBoxProps, 'okButtonText' | 'cancelButtonText' | 'isMsgBox' | 'onConfirm' | 'onCancel'>;

/** The row of picture buttons of a box, cancel first. */
export function AskButtons({ style, ...box }: AskButtonsProps & { style?: StyleProp<ViewStyle> }) {
  const { okButtonText = '确认', cancelButtonText = '取消', isMsgBox, onConfirm, onCancel } = box;
  return (
    <View style={[styles.row, style]}>
      {!isMsgBox && <Answer img={commonImages.askCancel} text={cancelButtonText} onClick={onCancel} />}
      <Answer img={commonImages.askConfirm} text={okButtonText} onClick={onConfirm} />
    </View>
  );
}

const Answer = ({ img, text, onClick }: { img: number; text: string; onClick?: () => void }) => (
  <ImagePressable
    img={img}
    textDesc={text}
    onClick={onClick}
    pressAbleStyle={appStyles.btn_452_145}
    textStyle={styles.label}
  />
);

const styles = StyleSheet.create({
  row: { width: '100%', height: 150, flexDirection: 'row', justifyContent: 'space-evenly', alignItems: 'center' },
  label: { color: 'white', fontWeight: 'bold', fontSize: 50 },
});
