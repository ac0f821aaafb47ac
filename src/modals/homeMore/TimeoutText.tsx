import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { getLeftSec } from '@/models/user';
import { getMsec } from '@/utils/time';
import { schedule, unSchedule } from '@/utils/timers';
import { countdownText } from './countdownText';

interface TimeoutTextProps {
  timeoutSec: number;
  /** runs once when the time is up */
  onTimeout?: () => void;
}

/** Counts down on the lower part of a picture button. */
export function TimeoutText({ timeoutSec, onTimeout }: TimeoutTextProps) {
  const [left, setLeft] = useState(timeoutSec);
  const end = useEffectEvent(() => onTimeout?.());
  useEffect(() => {
    const start = getMsec();
    const timer = schedule(1, () => {
      const now = getLeftSec(timeoutSec, start);
      setLeft(now);
      if (now > 0) return;
      unSchedule(timer);
      end();
    });
    return () => unSchedule(timer);
  }, [timeoutSec]);
  return (
    <View style={styles.box}>
      <CText style={styles.text}>{countdownText(left)}</CText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    top: 10,
    paddingHorizontal: 14,
    paddingVertical: 4,
    borderRadius: 16,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  text: { fontSize: 30, color: '#fefdf9' },
});
