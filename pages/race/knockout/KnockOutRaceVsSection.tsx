import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useOfServerTime } from '@/hooks/useServerTime';
import type { RaceRound, RaceTiming } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showMsgBoxTs } from '@/utils/feedback';
import { raceImages } from '@/utils/image/raceImages';
import { countdownOf, playingTimeOf, roundTitleOf } from './looks';

interface RoundProps {
  round: RaceRound;
  timing: RaceTiming;
}

/** The head of a round's panel. */
export function KnockOutRaceVsSection({ round, timing, isOver }: RoundProps & { isOver: boolean }) {
  const title = roundTitleOf(round, timing);
  const [first] = round.data;
  return (
    <View style={styles.header}>
      <CText style={[appStyles.flex, styles.large]}>{`第${round.round}/${timing.max_round}轮`}</CText>
      <View style={styles.middle}>
        {title && <Image source={raceImages[title]} style={styles.title} />}
        {first && <CText style={styles.playingTime}>{playingTimeOf(first.deadline, timing)}</CText>}
      </View>
      <View style={styles.right}>{isOver ? <Over /> : first && <Countdown round={round} timing={timing} />}</View>
    </View>
  );
}

const Over = () => <CText style={styles.large}>本轮比赛已结束</CText>;

const explainCountdown = () =>
  showMsgBoxTs({
    title: '倒计时说明',
    content:
      '准备倒计时结束，选手未准备将被视为放弃比赛！本轮比赛倒计时结束，如对局还未结束，用时长的选手将被淘汰！具体请参考淘汰赛时间表',
  });

function Countdown({ round, timing }: RoundProps) {
  const text = useOfServerTime((now) => countdownOf(round, timing, now));
  if (!text) return <Over />;
  return (
    <Pressable accessibilityRole="button" onPress={explainCountdown} hitSlop={30} style={styles.pill}>
      <CText style={styles.countdown}>{text}</CText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  header: { height: 109, flexDirection: 'row', alignItems: 'center' },
  large: { fontSize: 50, fontWeight: 'bold', color: colours.ink },
  middle: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  title: { width: 300, height: 60 },
  playingTime: { fontSize: 34, fontWeight: 'bold', color: colours.ink, fontVariant: ['tabular-nums'] },
  right: { flex: 1, alignItems: 'flex-end' },
  pill: { paddingHorizontal: 26, paddingVertical: 12, borderRadius: 40, backgroundColor: '#d6331f' },
  countdown: { fontSize: 38, fontWeight: 'bold', color: 'white', fontVariant: ['tabular-nums'] },
});
