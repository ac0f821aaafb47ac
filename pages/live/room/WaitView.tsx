import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Icon } from '@/component/Icon';
import { ImageBackground } from '@/component/Image';
import { useServerTime } from '@/hooks/useServerTime';
import { isTablet } from '@/platform/device';
import { liveImages } from '@/utils/image/liveImages';
import { countdownText, plannedSpan } from './clockTexts';
import { useLesson, useRoom } from './room';

const waitcontent = { width: 964, height: 685 };
const SCALE = 1.6;
/** A phone's larger letters reach to the close button: there they begin below it. */
const TOP = isTablet() ? 40 : 62;

/** What a student reads before the lesson. It shrinks only where its `width` would cut it off. */
export function WaitView({ width, clickClose }: { width: number; clickClose: () => void }) {
  const { creatorInfo } = useRoom();
  const info = useLesson((lesson) => lesson.info);
  const scale = Math.min(SCALE, (width - 40) / waitcontent.width);
  return (
    <View style={styles.layer} pointerEvents="box-none">
      <ImageBackground source={liveImages.waitCard} style={[waitcontent, { transform: [{ scale }] }]}>
        <View style={styles.texts}>
          <CText style={styles.text}>开课时间：{plannedSpan(info)}</CText>
          <CountDownView start_time={info._start_time} />
          <Line label="讲师：" color="#ffe94a" text={creatorInfo?._nickname} />
          <View style={styles.content}>
            <ScrollView>
              <Line label="讲课内容：" color="#ffc2da" text={info._desc} />
            </ScrollView>
          </View>
          <CText style={styles.note}>课堂将准时开始，请合理安排好时间。</CText>
        </View>
        <Pressable role="button" aria-label="关闭" style={styles.close} onPress={clickClose}>
          <Icon name="close" size={60} color="#3aa655" />
        </Pressable>
      </ImageBackground>
    </View>
  );
}

const Line = ({ label, color, text }: { label: string; color: string; text?: string }) => (
  <CText style={styles.text}>
    <CText style={[styles.text, { color }]}>{label}</CText>
    {text}
  </CText>
);

function CountDownView({ start_time }: { start_time: number }) {
  const now = useServerTime();
  return <CText style={[styles.text, styles.countdown]}>倒计时：{countdownText(start_time, now)}</CText>;
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, justifyContent: 'center', alignItems: 'center' },
  texts: { position: 'absolute', left: 130, top: 45, width: 785, height: 588, paddingTop: TOP, gap: 14 },
  text: { color: 'white', fontWeight: 'bold', fontSize: 35 },
  countdown: { color: '#9dff8a' },
  content: { width: 600, height: 230, flexShrink: 1 },
  note: { marginTop: 'auto', marginBottom: 30, alignSelf: 'flex-end', color: 'white', fontSize: 26 },
  close: {
    position: 'absolute',
    right: 0,
    top: 0,
    width: 100,
    height: 100,
    borderRadius: 50,
    justifyContent: 'center',
    alignItems: 'center',
    backgroundColor: 'white',
  },
});
