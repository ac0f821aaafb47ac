import { StyleSheet } from 'react-native';
import { css } from 'react-native-reanimated';
import { Dialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { AnimatedImage } from '@/component/Image';
import { turning } from '@/component/widgets/turning';
import { appStyles } from '@/utils/appStyles';
import { commonImages } from '@/utils/image/commonImages';
import { useSecondsLeft } from '../common/useSecondsLeft';

/** Where the countdown starts. It is the server that ends a wait in vain. */
const SECONDS = 60;

export function MatchingView({ onCancel }: { onCancel: () => void }) {
  const left = useSecondsLeft(SECONDS);
  return (
    <Dialog picture={commonImages.askBoxBg} onClose={onCancel} style={styles.panel}>
      <AnimatedImage source={commonImages.refreshLoaing} style={moving.spinner} />
      <CText style={[appStyles.title_font, styles.text]}>匹配中({left})</CText>
    </Dialog>
  );
}

const moving = css.create({ spinner: { width: 200, height: 200, ...turning(1500) } });

const styles = StyleSheet.create({
  panel: { justifyContent: 'center', gap: 50 },
  text: { fontSize: 64, fontVariant: ['tabular-nums'] },
});
