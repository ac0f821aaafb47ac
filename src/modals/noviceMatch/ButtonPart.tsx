import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { playClick } from '@/models/sounds';
import { appStyles } from '@/utils/appStyles';
import { noviceMatchImages } from '@/utils/image/noviceMatchImages';
import { startTimer, stopTimer } from '@/utils/timers';
import { useSecondsLeft } from '../common/useSecondsLeft';
import { type Match, matchStates } from './matching';
import { confirmMatch } from './useNoviceMatch';

const SEARCH = 60;
const CONFIRM_AFTER = 5;

/** The button's words, and the seconds that it counts down behind them. */
function labelOf({ state, userStatus: [isReady], time }: Match): [label: string, seconds: number] {
  if (state === 'initState') return [matchStates.initState, 0];
  if (state === 'matching') return ['匹配中 ', SEARCH];
  if (state === 'acquire') return ['匹配成功,等待开局!', 0];
  return isReady ? ['已准备,等待对方确定 ', time] : ['匹配成功,倒计时 ', CONFIRM_AFTER];
}

interface ButtonPartProps {
  match: Match;
  onJoin: () => void;
  onNobody: () => void;
}

/** One tap is all it takes: a found match is confirmed by itself. */
export function ButtonPart({ match, onJoin, onNobody }: ButtonPartProps) {
  const { state } = match;
  const [label, seconds] = labelOf(match);
  useEffect(() => {
    if (state !== 'waitAcquire') return;
    const timer = startTimer(CONFIRM_AFTER, confirmMatch);
    return () => stopTimer(timer);
  }, [state]);

  const handleClick = useSingleClick(() => {
    if (state !== 'initState') return;
    playClick();
    onJoin();
  }, 0.3);
  return (
    <View style={styles.area}>
      <ImagePressable
        img={noviceMatchImages.startMatch}
        textDesc={label}
        textStyle={[appStyles.btn_font, styles.label]}
        innerIsRow="row"
        pressAbleStyle={appStyles.btn_786_156}
        isDisable={state === 'matching'}
        onClick={handleClick}
      >
        <TimeLeftText key={label} time={seconds} onTimeoutFunc={state === 'matching' ? onNobody : undefined} />
      </ImagePressable>
    </View>
  );
}

function TimeLeftText({ time, onTimeoutFunc }: { time: number; onTimeoutFunc?: () => void }) {
  const left = useSecondsLeft(time, onTimeoutFunc);
  return left > 0 && <CText style={styles.seconds}>{left}s</CText>;
}

const styles = StyleSheet.create({
  area: { height: '18%', alignItems: 'center', paddingTop: 10 },
  label: { fontSize: 48 },
  seconds: { fontSize: 60, fontWeight: 'bold', color: 'yellow', fontVariant: ['tabular-nums'] },
});
