import { Linking, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { useCloseOverlay, Wrap } from '@/component/overlay';
import { GlossyButton } from '@/component/widgets';
import { appName } from '@/platform/device';
import { deviceInfo } from '@/platform/deviceInfo';
import { host } from '@/platform/host';
import { brandOpenURL } from '@/utils/constants';
import { commonFiles } from '@/utils/image/commonFiles';

const APPLICATION_ID = 'com.corvel.stonejoy';
const APP_STORE = `https://apps.apple.com/cn/search?term=${encodeURIComponent(appName)}`;

const news = ['- 调整学习课程', '- 调整题库分类', '- 修复其它已知问题'];

interface NewVersionProps {
  /** gets true when the learner goes on without the new version, or with its store page open */
  clickFunc?: (goesOn: boolean) => void;
}

/** The new-version dialog, to be pushed as an overlay. */
export const updatePointOut = (props: NewVersionProps) => <NewVersion {...props} />;

function NewVersion({ clickFunc }: NewVersionProps) {
  const close = useCloseOverlay();
  const goOn = () => {
    close();
    clickFunc?.(true);
  };
  const openStore = async () => {
    const page = storePage();
    try {
      if (!page) return;
      // Fails where no store takes the address; asking beforehand needs a permission on Android.
      await Linking.openURL(page);
      goOn();
    } catch (error) {
      console.warn('the store page does not open', error);
    }
  };
  return (
    <Wrap>
      <ImageBackground source={commonFiles.pannle_bg} resizeMode="stretch" style={styles.panel}>
        <View style={styles.title}>
          <CText style={styles.titleText}>发现新版本</CText>
        </View>
        <View style={styles.news}>
          {news.map((line) => (
            <CText key={line} style={styles.line}>
              {line}
            </CText>
          ))}
        </View>
        <View style={styles.buttons}>
          <GlossyButton img={commonFiles.btn_blue_498_160} text="暂不更新" onClick={goOn} />
          <GlossyButton img={commonFiles.btn_orange_498_160} text="立即更新" onClick={openStore} />
        </View>
      </ImageBackground>
    </Wrap>
  );
}

/** The app's page in the store that the device uses; nothing where there is none. */
function storePage(): string | undefined {
  if (host.os === 'ios') return APP_STORE;
  if (host.os !== 'android') return undefined;
  const template = (brandOpenURL as Record<string, string>)[deviceInfo.brand.toLowerCase()];
  return template?.replace('xxxxx', APPLICATION_ID) ?? `market://details?id=${APPLICATION_ID}`;
}

const styles = StyleSheet.create({
  panel: { width: 1598, height: 1191, paddingVertical: 80, alignItems: 'center', justifyContent: 'space-between' },
  title: {
    width: '70%',
    height: 150,
    borderRadius: 75,
    backgroundColor: '#FECD6C',
    justifyContent: 'center',
    alignItems: 'center',
  },
  titleText: { fontSize: 70, fontWeight: 'bold', color: '#6B1800' },
  news: { gap: 30 },
  line: { fontSize: 55, color: '#6B1800' },
  buttons: { flexDirection: 'row', gap: 100 },
});
