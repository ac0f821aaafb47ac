import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { commonFiles } from '@/utils/image/commonFiles';
import { schedule, unSchedule } from '@/utils/timers';

/** A text with moving dots, or a percentage. */
export function StatusBar({ status }: { status: string | number }) {
  return (
    <View style={styles.bar}>
      {typeof status === 'number' ? <Progress percent={status} /> : <Waiting text={status} />}
    </View>
  );
}

function Waiting({ text }: { text: string }) {
  const [dots, setDots] = useState('...');
  useEffect(() => {
    const timer = schedule(0.4, () => setDots((now) => '.'.repeat((now.length + 1) % 4)), true);
    return () => unSchedule(timer);
  }, []);
  // The dots that don't show keep their room, so that the text stands still.
  return (
    <CText style={styles.text} accessibilityLabel={text}>
      {text + dots}
      <CText style={[styles.text, styles.hidden]}>{'.'.repeat(3 - dots.length)}</CText>
    </CText>
  );
}

function Progress({ percent }: { percent: number }) {
  const [width, setWidth] = useState(0);
  return (
    <>
      <CText style={[styles.text, styles.percentage]}>{`加载进度:${percent}/100`}</CText>
      <View style={styles.track} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        <View style={[styles.fill, { width: `${percent}%` }]} />
        <Image source={commonFiles.progress_icon} style={[styles.marker, { left: ((width - 64) * percent) / 100 }]} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    height: 200,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    justifyContent: 'center',
    alignItems: 'center',
  },
  text: { color: 'white', fontWeight: 'bold', fontSize: 45 },
  hidden: { opacity: 0 },
  // Between the text and the bar rides the marker.
  percentage: { position: 'absolute', top: 0 },
  track: { position: 'absolute', bottom: 4, width: '80%', height: 20, backgroundColor: '#2d2d2d' },
  fill: { height: '100%', backgroundColor: '#14e41a' },
  marker: { position: 'absolute', width: 129, height: 143, top: -113 },
});
