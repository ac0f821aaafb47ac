import { StyleSheet, View } from 'react-native';
import type { AskBoxProps } from './askBoxProps';
import { LargePanel } from './MAskBoxV2';
import { CloseButton } from './Dialog';

/** The large box without buttons: its close picture is the only way out, and no answer. */
export function MAskBoxV3({ title, content, onClose }: AskBoxProps) {
  return (
    <View style={styles.enlarged}>
      <LargePanel title={title} content={content} />
      <CloseButton style={styles.close} onClick={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  enlarged: { transform: [{ scale: 1.2 }] },
  close: { position: 'absolute', top: '4%', right: '4%' },
});
