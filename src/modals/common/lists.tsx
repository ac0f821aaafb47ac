import { StyleSheet, View } from 'react-native';
import { Image } from '@/component/Image';
import { onlineListImages } from '@/utils/image/onlineListImages';

/** The colour of a list's row: the chosen one is green, the others keep their own. */
export const bgColor = (flag: unknown, off = 'white', on = '#DEF0E9') => ({ backgroundColor: flag ? on : off });

/** What a list shows that has no rows. */
export const emptyComponent = () => (
  <View style={styles.room}>
    <Image source={onlineListImages.empty} style={styles.picture} />
  </View>
);

const styles = StyleSheet.create({
  room: { flex: 1, alignItems: 'center' },
  picture: { width: 526, height: 360, marginTop: 100 },
});
