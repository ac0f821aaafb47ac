import { StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { useOfServerTime } from '@/hooks/useServerTime';
import { raceFee } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { coverWhile, showAskBoxTs, showErrorToast, showToast } from '@/utils/feedback';
import { raceImages } from '@/utils/image/raceImages';
import { wideButton } from '../RaceGround';
import { getRequestAck } from '../raceServer';
import { matchTimeoutText } from './matchTimeout';

export function EnrolButton({ onEnrolled }: { onEnrolled: () => void }) {
  async function enrol() {
    const enrolled = getRequestAck('enrollin').then((reply) => {
      if (!reply._error) onEnrolled();
      return reply;
    });
    const reply = await coverWhile(enrolled, '正在报名');
    if (reply._error) showErrorToast(reply);
    else showToast('报名成功');
  }
  const handleEnrollInClick = () =>
    showAskBoxTs({
      title: '温馨提示',
      content: '报名成功后，将无法取消，是否确认报名',
      callback: (confirmed) => confirmed && void enrol(),
    });
  return (
    <ImagePressable
      img={raceImages.confirm}
      textDesc={`比赛报名(${raceFee(Appcfg)})币`}
      onClick={handleEnrollInClick}
      pressAbleStyle={wideButton}
      textStyle={[styles.text, styles.price]}
    />
  );
}

/** It can be pressed at every hour; the server says why not. */
export function StartButton({ onStart }: { onStart: () => void }) {
  const start = useSingleClick(() => onStart());
  return (
    <ImagePressable img={raceImages.confirm} onClick={start} pressAbleStyle={wideButton}>
      <MatchTimeoutText />
    </ImagePressable>
  );
}

export function MatchTimeoutText({ raceType }: { raceType?: number }) {
  const text = useOfServerTime((now) => matchTimeoutText(now, raceType));
  return <CText style={styles.text}>{text}</CText>;
}

const styles = StyleSheet.create({
  text: { fontSize: 50, fontWeight: 'bold', color: 'white', fontVariant: ['tabular-nums'] },
  price: { fontSize: 60 },
});
