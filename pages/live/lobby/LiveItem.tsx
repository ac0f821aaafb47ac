import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useSingleClick } from '@/component/widgets';
import { useOfServerTime } from '@/hooks/useServerTime';
import { audienceText, live_status } from '@/live';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { liveImages } from '@/utils/image/liveImages';
import { parsePhotoUrl } from '@/utils/photo';
import { getWeek } from '@/utils/time';
import { momentText } from '../room/clockTexts';
import { enterLesson } from '../room/enter';
import { countDownText } from './lessonList';
import type { ListedLesson } from './lessonList';

/** With the gap below it. */
export const CARD_HEIGHT = 530;

/** A lesson's card; a tap enters the lesson. */
export function LiveItem({ room, creator, isPublic }: ListedLesson & { isPublic: boolean }) {
  const { _roomid, _start_time: start } = room;
  const enter = useSingleClick(() => enterLesson(room));
  return (
    <Pressable role="button" style={({ pressed }) => [styles.card, pressed && styles.down]} onPress={enter}>
      <View style={styles.band}>
        {room._status === live_status.live ? (
          <CText style={[styles.state, styles.running]}>直播进行中</CText>
        ) : (
          <CountDown start={start} />
        )}
        <CText style={styles.text}>
          {momentText('MM月dd日', start)} {getWeek(start * 1000)} {momentText('hh:mm', start)}开始
        </CText>
      </View>
      <View style={styles.body}>
        <View style={styles.lines}>
          <Line label="讲课老师:" text={creator?._nickname} />
          <Line label="讲课内容:" text={room._desc.trim() || '无'} lines={2} />
          {isPublic && <Line label="适合人群:" text={audienceText(room._fromlv, room._tolv)} />}
          <View style={styles.facts}>
            <Image source={liveImages.liveIcon} style={styles.icon} />
            <CText style={styles.fact}>{_roomid}</CText>
            <Image source={liveImages.clock} style={styles.icon} />
            <CText style={styles.fact}>{room._duration / 60}分钟</CText>
          </View>
        </View>
        <View style={appStyles.fullCenter}>
          {creator && <Image source={parsePhotoUrl(creator._photo)} style={styles.photo} />}
          <Image source={liveImages.photoLabel} style={styles.label} />
        </View>
      </View>
      {room._need_pwd && <Image source={liveImages.lock} style={styles.lock} accessibilityLabel="需要密码" />}
    </Pressable>
  );
}

function CountDown({ start }: { start: number }) {
  return <CText style={styles.state}>{useOfServerTime((now) => countDownText(start, now))}</CText>;
}

const Line = ({ label, text, lines = 1 }: { label: string; text?: string; lines?: number }) => (
  <CText style={styles.text} numberOfLines={lines}>
    <CText style={[styles.text, styles.name]}>{label}</CText>
    {text}
  </CText>
);

const styles = StyleSheet.create({
  card: {
    height: CARD_HEIGHT - 24,
    marginBottom: 24,
    overflow: 'hidden',
    borderRadius: 44,
    borderWidth: 7,
    borderColor: '#f0ad55',
    backgroundColor: '#fffdf5',
  },
  down: { opacity: 0.7 },
  band: { ...appStyles.rowHSpVC, height: 92, paddingHorizontal: 44, backgroundColor: '#ffe9b8' },
  state: { fontSize: 50, fontWeight: 'bold', color: colours.accent },
  running: { color: '#1565d8' },
  body: { flex: 1, flexDirection: 'row', gap: 40, paddingLeft: 44, paddingRight: 110 },
  lines: { flex: 1, justifyContent: 'space-evenly' },
  text: { fontSize: 46, lineHeight: 66, color: colours.ink },
  name: { fontWeight: 'bold', color: colours.softInk },
  facts: { ...appStyles.rowHC, gap: 14 },
  icon: { width: 62, height: 62 },
  fact: { marginRight: 50, fontSize: 44, color: colours.softInk },
  photo: { width: 220, height: 220, borderRadius: 110 },
  label: { width: 208, height: 65, marginTop: -16 },
  lock: { position: 'absolute', right: 26, bottom: 24, width: 75, height: 90 },
});
