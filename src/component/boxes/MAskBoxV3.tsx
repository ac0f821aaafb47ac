import { Pressable, StyleSheet, View } from 'react-native';
import { exchangeGiftImages } from '@/utils/image/exchangeGiftImages';
import { Image } from '../Image';
import type { AskBoxProps } from './askBoxProps';
import { LargePanel } from './MAskBoxV2';

/** The large box without buttons: its close picture is the only way out, and no answer. */
export function MAskBoxV3({ title, content, onClose }: AskBoxProps) {
  return (
    <View style={styles.enlarged}>
      <LargePanel title={title} content={content} />
      <Pressable style={styles.close} onPress={onClose} accessibilityRole="button" accessibilityLabel="关闭">
        <Image source={exchangeGiftImages.close} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  enlarged: { transform: [{ scale: 1.2 }] },
  close: { position: 'absolute', top: '4%', right: '4%' },
});
