import { ScrollView, StyleSheet } from 'react-native';
import { showDialog } from '@/component/boxes';
import { ImageBackground } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { Banner, ImagePressable } from '@/component/widgets';
import { getState } from '@/models/state';
import { Appcfg } from '@/utils/appcfg';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { commonImages } from '@/utils/image/commonImages';
import { taskImages } from '@/utils/image/taskImages';
import { MarkupText } from '../agreements/MarkupText';
import { coinText } from './coinText';

export const showCoinDescription = () =>
  showDialog(<CoinDescription text={coinText(Appcfg, getState().extraInfo.limits)} />);

function CoinDescription({ text }: { text: string }) {
  const close = useCloseOverlay();
  return (
    <ImageBackground source={taskImages.modal} resizeMode="stretch" style={styles.panel}>
      <Banner text="围棋币说明" picture={commonImages.titleBg} style={styles.title} />
      <ScrollView style={appStyles.fullW}>
        <MarkupText fragment={text} blockStyles={blocks} />
      </ScrollView>
      <ImagePressable
        img={commonImages.askConfirm}
        textDesc="知道了"
        onClick={close}
        pressAbleStyle={appStyles.btn_452_145}
        textStyle={appStyles.btn_font}
      />
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  panel: {
    width: 1386,
    height: 1440,
    alignItems: 'center',
    gap: 24,
    paddingTop: 56,
    paddingBottom: 70,
    paddingHorizontal: 110,
  },
  title: { width: 640, height: 150 },
});

const blocks = StyleSheet.create({
  h: { fontSize: 50, fontWeight: 'bold', color: colours.ink },
  p: { fontSize: 48, lineHeight: 70, color: colours.softInk },
});
