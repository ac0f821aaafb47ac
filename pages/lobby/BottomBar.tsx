import { StyleSheet, View } from 'react-native';
import { css } from 'react-native-reanimated';
import { AnimatedImage } from '@/component/Image';
import { ImagePressable, ownSize } from '@/component/widgets';
import { quadratic } from '@/component/widgets/quadratic';
import { turning } from '@/component/widgets/turning';
import { showAiChallengePopup } from '@/modals/aiChallengePlay';
import { showMatchCondition } from '@/modals/matchCondition';
import { startBattle } from '@/models/challenges';
import { logStep } from '@/models/waiting';
import { getConnectGSServer } from '@/platform/config';
import { aiUid } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { onlineListImages as images } from '@/utils/image/onlineListImages';

const playDrOwl = () =>
  showAiChallengePopup({ callback: (settings) => void startBattle(aiUid, settings + getConnectGSServer()) });

function handleGoChess() {
  logStep('handleGoChess');
  showMatchCondition();
}

export function BottomBar({ isRefreshing, onRefresh }: { isRefreshing: boolean; onRefresh: () => void }) {
  return (
    <View style={styles.band}>
      <View style={styles.side}>
        <ImagePressable
          img={images.aiPlay}
          accessibilityLabel="鸮博士"
          pressAbleStyle={styles.square}
          onClick={playDrOwl}
        />
      </View>
      <View style={styles.middle}>
        <ImagePressable
          img={images.goClick}
          textDesc="我要下棋"
          textStyle={[appStyles.btn_font, styles.go]}
          pressAbleStyle={ownSize(images.goClick)}
          onClick={handleGoChess}
        />
      </View>
      <View style={styles.side}>
        <ImagePressable
          img={images.refreshO}
          accessibilityLabel="刷新"
          pressAbleStyle={styles.square}
          innerStackStyle={styles.arrows}
          onClick={onRefresh}
        >
          <AnimatedImage source={images.refreshI} style={[ownSize(images.refreshI), isRefreshing && moving.arrows]} />
        </ImagePressable>
      </View>
    </View>
  );
}

const moving = css.create({ arrows: { ...turning(500), animationTimingFunction: quadratic } });

const styles = StyleSheet.create({
  band: { flex: 1.2, flexDirection: 'row' },
  side: { flex: 1, alignItems: 'center' },
  middle: { flex: 4, alignItems: 'center' },
  square: { width: 165, height: 165 },
  go: { fontSize: 60 },
  arrows: { justifyContent: 'flex-end', bottom: '22%' },
});
