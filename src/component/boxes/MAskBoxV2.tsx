import { StyleSheet, View } from 'react-native';
import type { ReactNode } from 'react';
import { colours } from '@/utils/colours';
import { commonImages } from '@/utils/image/commonImages';
import { CText } from '../CText';
import type { AskBoxProps, AskBoxTexts } from './askBoxProps';
import { AskButtons } from './AskButtons';
import { GrowingPanel } from './GrowingPanel';

interface LargePanelProps extends Pick<AskBoxTexts, 'title' | 'content'> {
  buttons?: ReactNode;
}

/** The large panel: a text in its own style, or any element as it is. */
export function LargePanel({ title, content, buttons }: LargePanelProps) {
  return (
    <GrowingPanel
      title={title}
      picture={commonImages.askBoxBg1}
      width={1437}
      minHeight={835}
      maxHeight={1160}
      margin={{ horizontal: 100, vertical: 50 }}
      footer={buttons ? { element: buttons, height: 150, below: 80 } : undefined}
    >
      {typeof content === 'string' ? <CText style={styles.text}>{content}</CText> : content}
    </GrowingPanel>
  );
}

export function MAskBoxV2({ title, content, ...box }: AskBoxProps) {
  return (
    <View style={styles.enlarged}>
      <LargePanel title={title} content={content} buttons={<AskButtons {...box} />} />
    </View>
  );
}

const styles = StyleSheet.create({
  enlarged: { transform: [{ scale: 1.2 }] },
  text: { color: colours.ink, fontSize: 45, lineHeight: 80 },
});
