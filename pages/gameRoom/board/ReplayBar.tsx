import { Image, Pressable, StyleSheet, View } from 'react-native';
import type { ImageStyle, ViewStyle } from 'react-native';
import { CText } from '@/component/CText';
import { shouCountOf, stoneCountOf } from '@/go';
import { clip } from '@/utils/data';
import { roomImages } from '@/utils/image/roomImages';
import type { Room } from '../game/room';
import { Scrubber } from '../Scrubber';
import { useRoom } from '../useRoom';

const [HEIGHT, THUMB, TRACK] = [70, 80, 24];
/** of the bar; the two step buttons share the rest, with the count between their arrows */
const SLIDER_SHARE = 0.8;

interface ReplayBarProps {
  room: Room;
  /** of the board over whose lower edge it lies */
  side: number;
  /** what the board leaves free below its stones: the bar hangs over the edge rather than cover them */
  free?: number;
  onSlide: (position: number) => void;
  onStep: (step: number) => void;
}

export function ReplayBar({ room, side, free = THUMB, onSlide, onStep }: ReplayBarProps) {
  const value = useRoom(room, ({ record }) => shouCountOf(record));
  const max = useRoom(room, ({ record }) => stoneCountOf(record));
  const width = 0.95 * side;
  const length = SLIDER_SHARE * width - THUMB;
  const passed = max && (value / max) * length;
  return (
    <View style={[styles.bar, { left: 0.03 * side, width, bottom: Math.min(free - (HEIGHT + THUMB) / 2, 0) }]}>
      <Scrubber
        style={{ width: length + THUMB, height: THUMB }}
        label="手数进度"
        range={{ min: 0, max, now: value }}
        onScrub={(x) => onSlide(Math.round(clip((x - THUMB / 2) / length, 0, 1) * max))}
      >
        <View style={[styles.track, { width: length }]} />
        <View style={[styles.track, styles.passed, { width: passed }]} />
        <Image source={roomImages.sliderThumb} style={[styles.thumb, { transform: [{ translateX: passed }] }]} />
      </Scrubber>
      <View style={styles.steps}>
        <CText style={styles.count} numberOfLines={1}>{`第${value}手`}</CText>
        <StepButton img={roomImages.slideLeft} step={-1} size={styles.arrow} style={styles.back} onStep={onStep} />
        <StepButton img={roomImages.slideRight} step={1} size={styles.arrow} style={styles.forth} onStep={onStep} />
      </View>
    </View>
  );
}

interface StepButtonProps {
  img: number;
  step: number;
  /** of the arrow */
  size: ImageStyle;
  style: ViewStyle;
  onStep: (step: number) => void;
}

/** A small arrow in a place large enough for a finger. */
export function StepButton({ img, step, size, style, onStep }: StepButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={step > 0 ? '下一手' : '上一手'}
      style={({ pressed }) => [styles.step, style, pressed && styles.pressed]}
      onPress={() => onStep(step)}
    >
      <Image source={img} style={size} resizeMode="stretch" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: HEIGHT / 2,
    backgroundColor: 'rgba(255, 255, 255, 0.9)',
  },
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
  steps: { flex: 1, height: THUMB, marginRight: 12, flexDirection: 'row', alignItems: 'center' },
  count: {
    position: 'absolute',
    width: '100%',
    fontSize: 34,
    fontWeight: 'bold',
    color: '#9b4d0b',
    textAlign: 'center',
  },
  step: { justifyContent: 'center' },
  back: { flex: 1, height: THUMB, alignItems: 'flex-start' },
  forth: { flex: 1, height: THUMB, alignItems: 'flex-end' },
  pressed: { opacity: 0.5 },
  arrow: { width: 42, height: 57 },
});
