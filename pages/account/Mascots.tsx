import { StyleSheet } from 'react-native';
import { Image } from '@/component/Image';
import { commonFiles } from '@/utils/image/commonFiles';

/** Dr. Owl and the cat, in the lower corners of the login. */
export const Mascots = () => (
  <>
    <Image source={commonFiles.owl} style={styles.owl} />
    <Image source={commonFiles.cat} style={styles.cat} />
  </>
);

const styles = StyleSheet.create({
  owl: { position: 'absolute', left: '3%', bottom: 50, width: 380, height: 366 },
  cat: { position: 'absolute', right: '4%', bottom: 40, width: 300, height: 360 },
});
