/*
 * Shows the lesson's clock text, worked out anew from the server time and the lesson's info. A
 * second value from the same time source says whether the teacher is past the end; when it turns
 * true, the effect shows the message and starts the blinking, and when it turns false, the
 * blinking stops.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { withDelay, withRepeat, withSequence, withTiming } from 'react-native-reanimated';
import { CText } from '@/component/CText';
import { useOfServerTime } from '@/hooks/useServerTime';
import { OVERTIME_MINUTES } from '@/live';
import { showMsgBoxTs } from '@/utils/feedback';
import { looks } from '../Key';
import { clockText, isOvertime } from './clockTexts';
import { useIsCreator, useLesson } from './room';

/** The lesson's clock. When the time is up it tells the teacher once, and blinks. */
export function RealDuration() {
  const info = useLesson((lesson) => lesson.info);
  const isTeacher = useIsCreator();
  const text = useOfServerTime((now) => clockText(info, now));
  // Stays false for students, so they get neither the message nor the blinking.
  const isLate = useOfServerTime((now) => isTeacher && isOvertime(info, now));
  // Outlives a change of `isLate`: if the lesson becomes late a second time, the clock blinks
  // again without another message.
  const hasWarned = useRef(false);
  const opacity = useSharedValue(1);

  useEffect(() => {
    if (!isLate) return;
    if (!hasWarned.current) showMsgBoxTs({ content: `下课时间已到，超时${OVERTIME_MINUTES}分钟之后课堂将自动结束!` });
    hasWarned.current = true;
    const fade = (to: number) => withTiming(to, { duration: 200, easing: Easing.in(Easing.back()) });
    // One round takes 700 ms: 300 fully visible, 200 fading out, 200 fading in. The -1 repeats it
    // without end.
    opacity.set(withRepeat(withSequence(withDelay(300, fade(0)), fade(1)), -1));
    // Setting a plain value cancels the endless animation and leaves the clock fully visible
    // instead of stuck half faded.
    return () => opacity.set(1);
  }, [isLate, opacity]);

  const blink = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return (
    <Animated.View style={[styles.durationView, blink]} testID="lessonClock">
      <CText style={styles.label}>开课时间：</CText>
      <CText style={styles.time} numberOfLines={1}>
        {text}
      </CText>
    </Animated.View>
  );
}

/**
 * Digits of equal width keep the centred text from shifting as the time counts.
 */
const styles = StyleSheet.create({
  durationView: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    paddingVertical: 8,
    borderRadius: 16,
    backgroundColor: looks.blue.face.backgroundColor,
  },
  label: { color: '#ffe94a', fontWeight: 'bold', fontSize: 45 },
  time: { color: 'white', fontSize: 45, fontVariant: ['tabular-nums'] },
});
