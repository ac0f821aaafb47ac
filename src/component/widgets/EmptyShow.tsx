import { StyleSheet, View } from 'react-native';
import { onlineListImages } from '@/utils/image/onlineListImages';
import { CText } from '../CText';
import { Image } from '../Image';

/** Stands in an empty list. */
export function EmptyShow({ isAbsolute = false }: { isAbsolute?: boolean }) {
  return (
    <View style={[styles.room, isAbsolute && styles.absolute]}>
      <Image source={onlineListImages.empty} resizeMode="stretch" style={styles.picture} />
      <CText style={styles.text}>空空如也~</CText>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { width: '100%', height: '100%', justifyContent: 'center', alignItems: 'center', gap: 20 },
  absolute: { position: 'absolute' },
  picture: { width: 526, height: 360 },
  text: { fontSize: 40, fontWeight: 'bold', color: '#994e0b' },
});
