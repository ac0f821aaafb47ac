import { StyleSheet, View } from 'react-native';
import { colours } from '@/utils/colours';
import { commonImages } from '@/utils/image/commonImages';
import { CText } from '../CText';
import { Ground } from '../Image';
import type { AskBoxProps } from './askBoxProps';
import { AskButtons } from './AskButtons';
import { useCountdown } from './useCountdown';
import { TITLE_END, TitleBanner } from './TitleBanner';

/** The standard box; with `sec` it counts down on its cancel button and then cancels itself. */
export function MAskBox({ title, content, sec, cancelButtonText = '取消', ...box }: AskBoxProps) {
  const left = useCountdown(sec, box.onCancel);
  const cancelLabel = left > 0 ? `${cancelButtonText}(${left})` : cancelButtonText;
  return (
    <View style={styles.panel}>
      <Ground source={commonImages.askBoxBg} />
      <TitleBanner title={title} />
      <View style={styles.content}>
        <CText style={styles.text}>{content}</CText>
      </View>
      <AskButtons {...box} cancelButtonText={cancelLabel} style={styles.buttons} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { width: 1186, height: 690 },
  content: {
    flex: 1,
    marginTop: TITLE_END,
    paddingHorizontal: 60,
    justifyContent: 'center',
    alignItems: 'center',
  },
  text: { color: colours.ink, fontWeight: 'bold', fontSize: 50 },
  buttons: { marginBottom: 80, paddingHorizontal: 60 },
});
