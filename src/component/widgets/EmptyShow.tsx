import { Pressable, StyleSheet } from 'react-native';
import { colours } from '@/utils/colours';
import { onlineListImages } from '@/utils/image/onlineListImages';
import { CText } from '../CText';
import { Image } from '../Image';

export const TAP_TO_RETRY = '加载出错,点击重试!';

interface EmptyShowProps {
  isAbsolute?: boolean;
  /** The list isn't empty, its rows didn't come: a tap asks for them again. */
  retry?: () => void;
  words?: string;
  /** Without a panel the cat sits on the meadow: its words' height above the lower edge. */
  onMeadow?: number;
}

/** Stands in a list without rows. */
export const EmptyShow = ({ isAbsolute = false, retry, words = '空空如也~', onMeadow }: EmptyShowProps) => (
  <Pressable
    role={retry && 'button'}
    onPress={retry}
    disabled={!retry}
    style={[
      styles.room,
      isAbsolute && styles.absolute,
      onMeadow !== undefined && [styles.low, { paddingBottom: onMeadow }],
    ]}
  >
    <Image source={onlineListImages.empty} resizeMode="stretch" style={styles.picture} />
    <CText style={[styles.text, onMeadow !== undefined && styles.onGrass]}>{retry ? TAP_TO_RETRY : words}</CText>
  </Pressable>
);

const styles = StyleSheet.create({
  room: { width: '100%', height: '100%', justifyContent: 'center', alignItems: 'center', gap: 20 },
  absolute: { position: 'absolute' },
  low: { justifyContent: 'flex-end' },
  picture: { width: 526, height: 360 },
  text: { fontSize: 40, fontWeight: 'bold', color: '#994e0b' },
  onGrass: { fontSize: 50, color: colours.ink },
});
