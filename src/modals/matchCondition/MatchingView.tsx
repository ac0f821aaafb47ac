import { StyleSheet } from 'react-native';
import { css } from 'react-native-reanimated';
import { playChessCancel } from '@/api/battle';
import { Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { AnimatedImage } from '@/component/Image';
import { turning } from '@/component/widgets/turning';
import { addRefuseLock } from '@/models/challenges';
import { onConnectionLost } from '@/models/waiting';
import { type ErrorNotify, PacketType } from '@/protocol';
import { appStyles } from '@/utils/appStyles';
import eventBus from '@/utils/event';
import { getErrorDesc, showToast } from '@/utils/feedback';
import { commonImages } from '@/utils/image/commonImages';
import { useSecondsLeft } from '../common/useSecondsLeft';

interface Wait {
  /** where the countdown starts; it is the server that ends a wait in vain */
  time?: number;
  /** the game has opened, and the view is gone */
  onMatched?: () => void;
}

/** For a learner whom the server has just taken into a queue. However the view closes, the wait ends with it. */
export function showMatchingView({ time = 60, onMatched }: Wait = {}): () => void {
  let isInQueue = true;
  const end = (toast?: string) => {
    isInQueue = false;
    close();
    if (toast) showToast(toast);
  };
  const leaveQueue = () => playChessCancel().catch(() => undefined);
  const cancel = async () => {
    if (!isInQueue) return;
    end();
    showToast((await leaveQueue())?.errcode === 0 ? '取消匹配成功!' : '取消失败!');
  };
  const onError = (error: ErrorNotify) => {
    if (error._reqtype !== PacketType.challenge_req) return;
    const text = getErrorDesc(error);
    if (text.includes('匹配超时')) end(text);
    else showToast(text);
  };
  const removers = [
    addRefuseLock(),
    eventBus.on(PacketType.wq_enter_room_ack, () => {
      end();
      onMatched?.();
    }),
    eventBus.on(PacketType.ERROR_NOTIFY, onError),
    onConnectionLost(end),
  ];
  const close = showDialog(<MatchingView time={time} onCancel={() => void cancel()} />, () => {
    removers.forEach((remove) => remove());
    if (isInQueue) void leaveQueue();
  });
  return close;
}

function MatchingView({ time, onCancel }: { time: number; onCancel: () => void }) {
  const left = useSecondsLeft(time);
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
