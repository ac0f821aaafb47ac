import { ScrollView, StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { Text } from '@/component/Text';
import { ImagePressable } from '@/component/widgets';
import { appName } from '@/platform/device';
import { TEEN_MINUTES_A_DAY, teenNightText } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { studyReportImages } from '@/utils/image/studyReportImages';

/** What teen mode promises. `places`: where it is switched. */
export const TeenRules = ({ places }: { places: string }) => (
  <ScrollView contentContainerStyle={styles.rules}>
    <CText style={styles.rule}>1、在开启青少年模式中，我们将只为您保留学习、下棋、做题、复盘等基本功能；</CText>
    <CText style={styles.rule}>
      2、开启青少年模式后，将为您开启时间锁，单日使用时间不超过{TEEN_MINUTES_A_DAY}分钟，{teenNightText}无法使用
      {appName}；
    </CText>
    <CText style={styles.rule}>3、开启青少年模式需要设置独立密码；</CText>
    <CText style={styles.rule}>4、青少年模式可在{places}界面设置开启或关闭；</CText>
    <CText style={styles.rule}>
      5、关闭青少年模式需要输入开启时设置的密码，如果忘记可
      <Text style={styles.contact}>联系客服微信{Appcfg.kefuwx}</Text>
      进行语音验证重置。
    </CText>
  </ScrollView>
);

export const TeenModeButton = ({ isOn, onPress }: { isOn: boolean; onPress: () => void }) => (
  <ImagePressable
    img={studyReportImages.share}
    textDesc={isOn ? '关闭青少年模式' : '开启青少年模式'}
    onClick={onPress}
    pressAbleStyle={styles.button}
    textStyle={appStyles.btn_font}
  />
);

const styles = StyleSheet.create({
  rules: { gap: 28 },
  rule: { fontSize: 46, lineHeight: 76, color: colours.ink },
  contact: { fontWeight: 'bold', color: colours.warning },
  button: { width: 858, height: 152, alignSelf: 'center' },
});
