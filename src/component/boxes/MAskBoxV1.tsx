import { StyleSheet } from 'react-native';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';
import { commonImages } from '@/utils/image/commonImages';
import { CText } from '../CText';
import type { AskBoxProps } from './askBoxProps';
import { AskButtons } from './AskButtons';
import { GrowingPanel } from './GrowingPanel';

/** Grows with a long text. */
export function MAskBoxV1({ title, content, ...box }: AskBoxProps) {
  const factor = isTablet() ? 1 : 1.1;
  return (
    <GrowingPanel
      picture={commonImages.askBoxBg}
      width={1186 * factor}
      minHeight={690 * factor}
      maxHeight={1400}
      title={title}
      margin={{ horizontal: 80, vertical: 20 }}
      footer={{ element: <AskButtons {...box} />, height: 150, below: 60 }}
    >
      <CText style={styles.text}>{content}</CText>
    </GrowingPanel>
  );
}

const styles = StyleSheet.create({
  text: { color: colours.ink, fontWeight: 'bold', fontSize: 35 },
});
