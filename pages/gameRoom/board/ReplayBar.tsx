import { Image, Pressable, StyleSheet, View } from 'react-native';
import type { ImageStyle } from 'react-native';
import { CText } from '@/component/CText';
import { shouCountOf, stoneCountOf } from '@/go';
import { clip } from '@/utils/data';
import { roomImages } from '@/utils/image/roomImages';
import type { Room } from '../game/room';
import { Scrubber } from '../Scrubber';
import { useRoom } from '../useRoom';

const [HEIGHT, THUMB, TRACK] = [70, 80, 24];
/** what the two step buttons and the count between them take */
const STEPS = 350;

interface ReplayBarProps {
  room: Room;
  /** of the board over whose lower edge it lies */
  side: number;
  onSlide: (position: number) => void;
  onStep: (step: number) => void;
}

export function ReplayBar({ room, side, onSlide, onStep }: ReplayBarProps) {
  const value = useRoom(room, ({ record }) => shouCountOf(record));
  const max = useRoom(room, ({ record }) => stoneCountOf(record));
  const width = 0.95 * side;
  const length = width - STEPS - THUMB;
  const passed = max && (value / max) * length;
  return (
    <View style={[styles.bar, { left: 0.03 * side, width }]}>
      <Scrubber
        style={styles.slider}
        label="手数进度"
        range={{ min: 0, max, now: value }}
        onScrub={(x) => onSlide(Math.round(clip((x - THUMB / 2) / length, 0, 1) * max))}
      >
        <View style={[styles.track, { width: length }]} />
        <View style={[styles.track, styles.passed, { width: passed }]} />
        <Image source={roomImages.sliderThumb} style={[styles.thumb, { transform: [{ translateX: passed }] }]} />
      </Scrubber>
      <StepButton img={roomImages.slideLeft} step={-1} size={styles.arrow} onStep={onStep} />
      <CText style={styles.count} numberOfLines={1}>{`第${value}手`}</CText>
      <StepButton img={roomImages.slideRight} step={1} size={styles.arrow} onStep={onStep} />
    </View>
  );
}

interface StepButtonProps {
  img: number;
  step: number;
  size: ImageStyle;
  onStep: (step: number) => void;
}

/** A small arrow in a place large enough for a finger. */
export function StepButton({ img, step, size, onStep }: StepButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={step > 0 ? '下一手' : '上一手'}
      style={({ pressed }) => [styles.step, pressed && styles.pressed]}
      onPress={() => onStep(step)}
    >
      <Image source={img} style={size} resizeMode="stretch" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: HEIGHT / 2,
    backgroundColor: 'rgba(255, 255, 255, 0.9)',
  },
  slider: { flex: 1, height: THUMB },
  track: {
    position: 'absolute',
    left: THUMB / 2,
    top: (THUMB - TRACK) / 2,
    height: TRACK,
    borderRadius: TRACK / 2,
    backgroundColor: '#f3e1b8',
  },
  passed: { backgroundColor: '#ffb347' },
  thumb: { width: THUMB, height: THUMB },
  count: { width: 180, fontSize: 34, fontWeight: 'bold', color: '#9b4d0b', textAlign: 'center' },
  step: { minWidth: 85, height: 86, justifyContent: 'center', alignItems: 'center' },
  pressed: { opacity: 0.5 },
  arrow: { width: 42, height: 57 },
});
