import { Pressable, StyleSheet, View } from 'react-native';
import type { ImageStyle, ViewStyle } from 'react-native';
import { Patch, Picture, Word } from '@/component/board';
import { Image } from '@/component/Image';
import { shouCountOf, stoneCountOf } from '@/go';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';
import { clip } from '@/utils/data';
import { roomImages } from '@/utils/image/roomImages';
import type { Room } from '../game/room';
import { Scrubber } from '../Scrubber';
import { useRoom, useRoomLater } from '../useRoom';

const [HEIGHT, THUMB, TRACK, END] = [70, 80, 24, 12];
/** of the bar; the two step buttons share the rest, with the count between their arrows */
const SLIDER_SHARE = 0.8;

interface ReplayBarProps {
  room: Room;
  /** of the board over whose lower edge it lies */
  side: number;
  /** what the board leaves free below its stones: the bar hangs over the edge rather than cover them */
  free: number;
  onSlide: (position: number) => void;
  onStep: (step: number) => void;
}

export function ReplayBar({ room, side, free, onSlide, onStep }: ReplayBarProps) {
  const width = 0.95 * side;
  const slider = SLIDER_SHARE * width;
  return (
    <View style={[styles.bar, { left: 0.03 * side, width, bottom: Math.min(free - (HEIGHT + THUMB) / 2, 0) }]}>
      <Slider room={room} length={slider - THUMB} onSlide={onSlide} />
      <View style={styles.steps}>
        <Count room={room} width={width - slider - END} />
        <StepButton img={roomImages.slideLeft} step={-1} size={styles.arrow} style={styles.back} onStep={onStep} />
        <StepButton img={roomImages.slideRight} step={1} size={styles.arrow} style={styles.forth} onStep={onStep} />
      </View>
    </View>
  );
}

/** In the middle of the bar's height. */
const placeAt = (left: number, width: number, height = THUMB) =>
  ({ position: 'absolute', left, bottom: (THUMB - height) / 2, width, height }) as const;

function Slider({ room, length, onSlide }: Pick<ReplayBarProps, 'room' | 'onSlide'> & { length: number }) {
  const now = useRoomLater(room, ({ record }) => shouCountOf(record));
  const max = useRoom(room, ({ record }) => stoneCountOf(record));
  return (
    <Scrubber
      style={{ width: length + THUMB, height: THUMB }}
      label="手数进度"
      range={{ min: 0, max, now }}
      onScrub={(x) => onSlide(Math.round(clip((x - THUMB / 2) / length, 0, 1) * max))}
    >
      <Rail room={room} length={length} max={max} />
    </Scrubber>
  );
}

/** It changes with each move of the finger, so it is drawn with the board's light things. */
function Rail({ room, length, max }: Pick<ReplayBarProps, 'room'> & { length: number; max: number }) {
  const value = useRoom(room, ({ record }) => shouCountOf(record));
  const passed = max && (value / max) * length;
  return (
    <Patch place={placeAt(0, length + THUMB)}>
      <Patch place={placeAt(THUMB / 2, length, TRACK)} color={colours.track} isRound />
      <Patch place={placeAt(THUMB / 2, passed, TRACK)} color={colours.passed} isRound />
      <Picture place={placeAt(passed, THUMB)} img={roomImages.sliderThumb} />
    </Patch>
  );
}

function Count({ room, width }: { room: Room; width: number }) {
  const value = useRoom(room, ({ record }) => shouCountOf(record));
  return (
    <Word
      place={placeAt(0, width)}
      text={`第${value}手`}
      fontSize={isTablet() ? 34 : 40}
      color={colours.softInk}
      bold
    />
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
  steps: { flex: 1, height: THUMB, marginRight: END, flexDirection: 'row', alignItems: 'center' },
  step: { justifyContent: 'center' },
  back: { flex: 1, height: THUMB, alignItems: 'flex-start' },
  forth: { flex: 1, height: THUMB, alignItems: 'flex-end' },
  pressed: { opacity: 0.5 },
  arrow: { width: 42, height: 57 },
});
