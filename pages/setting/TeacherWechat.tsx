import { StyleSheet, View } from 'react-native';
import { DESIGN_SIZE } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Backdrop } from '@/component/widgets';
import { SchoolCode } from '@/modals/scanQRCode';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { userSettingImages } from '@/utils/image/userSettingImages';

/** The school's code on a page of its own. */
export const TeacherWechat = () => (
  <View style={styles.screen}>
    <Backdrop source={userSettingImages.bg} resizeMode="cover" />
    <View style={styles.card}>
      <SchoolCode side={0.6 * DESIGN_SIZE.height} />
      <CText style={appStyles.font_comm}>有问题可以随时咨询</CText>
      <CText style={appStyles.font_comm}>工作时间早上 9 点到晚 9 点!</CText>
    </View>
  </View>
);

const SIDE = 0.8 * DESIGN_SIZE.height;

const styles = StyleSheet.create({
  screen: { ...appStyles.center, backgroundColor: colours.meadow },
  card: { ...appStyles.fullCenter, width: SIDE, height: SIDE, gap: 20, borderRadius: 60, backgroundColor: 'white' },
});
