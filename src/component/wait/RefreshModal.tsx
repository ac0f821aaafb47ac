import { StyleSheet } from 'react-native';
import { commonImages } from '@/utils/image/commonImages';
import { CText } from '../CText';
import { ImageBackground } from '../Image';

export function RefreshModal() {
  return (
    <ImageBackground source={commonImages.refreshModal} style={styles.panel}>
      <CText style={styles.text}>网络加载中，请稍后</CText>
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  panel: { width: 979, height: 550, justifyContent: 'center', alignItems: 'center' },
  text: { color: '#994e0b', fontSize: 50 },
});
