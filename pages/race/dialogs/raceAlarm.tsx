import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { ImagePressable, ownSize } from '@/component/widgets';
import { getServerTime } from '@/models/session';
import { vibrateDevice } from '@/platform/native';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { commonImages } from '@/utils/image/commonImages';
import { raceImages } from '@/utils/image/raceImages';
import { minutesText } from '@/utils/texts';
import { tickTo } from './alarmTicks';

/** With no more seconds than these, nobody would make it. */
const TOO_LATE = 3;

let closeAlarm: (() => void) | undefined;

/** Calls the learner to get ready before `deadline`, in place of an earlier alarm. Gives the remover, if it opens. */
export function showAlarmView(deadline: number, callback: () => void): (() => void) | undefined {
  if (getServerTime() >= deadline - TOO_LATE) return undefined;
  closeAlarm?.();
  closeAlarm = showDialog(<AlarmView deadline={deadline} callback={callback} />);
  return closeAlarm;
}

/** The alarm's sounds alone, over an empty backdrop. */
export const showRaceAlarm = (deadline: number) => showDialog(null, tickTo(deadline));

export function AlarmView({ deadline, callback }: { deadline: number; callback: () => void }) {
  const close = useCloseOverlay();
  const [time, setTime] = useState('');

  useEffect(() => {
    return tickTo(deadline, (left) => {
      vibrateDevice();
      setTime(minutesText(left));
    });
  }, [deadline]);

  const getReady = () => {
    close();
    callback();
  };
  return (
    <Dialog picture={commonImages.askBoxBg1} title="鸮博士提醒" style={styles.panel}>
      <Image source={raceImages.startRace} accessibilityLabel="比赛即将开始" style={ownSize(raceImages.startRace)} />
      <CText style={styles.countdown}>
        准备倒计时 <CText style={[styles.countdown, styles.time]}>{time}</CText> 秒
      </CText>
      <ImagePressable
        img={commonImages.askConfirm}
        textDesc="准备比赛"
        onClick={getReady}
        pressAbleStyle={appStyles.btn_452_145}
        textStyle={styles.ready}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  panel: { paddingTop: 110, paddingBottom: 50, justifyContent: 'space-evenly' },
  countdown: { fontSize: 90, fontWeight: 'bold', color: colours.ink },
  time: { color: colours.accent, fontVariant: ['tabular-nums'] },
  ready: { fontSize: 50, fontWeight: 'bold', color: 'white' },
});
