import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';
import { videoImages } from '@/utils/image/videoImages';
import { GestureView, useDesignTouch } from '../canvas';
import { Image } from '../Image';
import { timeText } from './film';

interface SeekBarProps {
  position: number;
  duration: number;
  /** while the finger moves; the film follows when it lifts */
  onDrag: (position: number) => void;
  onSeek: (position: number) => void;
}

/** Where a film stands; a tap or a drag takes it elsewhere. */
export function SeekBar({ position, duration, onDrag, onSeek }: SeekBarProps) {
  const [dragged, setDragged] = useState<number>();
  const touch = useDesignTouch();
  const positionAt = (event: { x: number; y: number }) => {
    'worklet';
    return Math.min(Math.max(touch.point(event).x / LENGTH, 0), 1) * duration;
  };
  const follow = (next: number) => {
    setDragged(next);
    onDrag(next);
  };
  const letGo = (next: number) => {
    setDragged(undefined);
    onSeek(next);
  };
  const pan = Gesture.Pan()
    .enabled(duration > 0)
    .minDistance(0)
    .onBegin((event) => scheduleOnRN(follow, positionAt(event)))
    .onUpdate((event) => scheduleOnRN(follow, positionAt(event)))
    .onFinalize((event) => scheduleOnRN(letGo, positionAt(event)));

  const shown = dragged ?? position;
  const filled = duration > 0 ? Math.min(shown / duration, 1) * LENGTH : 0;
  return (
    <GestureView
      gesture={pan}
      style={styles.bar}
      accessibilityRole="adjustable"
      accessibilityLabel="播放进度"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round((filled / LENGTH) * 100)}
      aria-valuetext={timeText(shown)}
    >
      <View style={styles.track} />
      <View style={[styles.track, styles.played, { width: filled }]} />
      <Image source={videoImages.thumb} style={[styles.thumb, { left: filled - THUMB / 2 }]} />
    </GestureView>
  );
}

const LENGTH = 1000;
const HEIGHT = 100;
const TRACK = 24;
const THUMB = 80;

const styles = StyleSheet.create({
  bar: { width: LENGTH, height: HEIGHT },
  track: {
    position: 'absolute',
    top: (HEIGHT - TRACK) / 2,
    width: LENGTH,
    height: TRACK,
    borderRadius: TRACK / 2,
    backgroundColor: 'rgba(255, 255, 255, 0.45)',
  },
  played: { backgroundColor: '#ff9601' },
  thumb: { position: 'absolute', top: (HEIGHT - THUMB) / 2, width: THUMB, height: THUMB },
});
