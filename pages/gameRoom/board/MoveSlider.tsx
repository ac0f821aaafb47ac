import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { VerticalSlider } from '@/component/widgets';
import { shouCountOf, stoneCountOf } from '@/go';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';
import { throttleTs } from '@/utils/guards';
import { roomImages } from '@/utils/image/roomImages';
import { clearInfluence } from '../game/estimate';
import { scrollBoard } from '../game/moves';
import { isEditOf, type Room } from '../game/room';
import { useRoom } from '../useRoom';
import { ReplayBar, StepButton } from './ReplayBar';

export const SLIDER_COLUMN = 120;

/** An estimate belongs to the position that it was asked for. */
export function handleScrollBoard(room: Room, position: number): void {
  const shown = room.state.get().record;
  scrollBoard(room, position);
  if (room.state.get().record !== shown) clearInfluence(room);
}

const handleLRClick = (room: Room, step: number) =>
  handleScrollBoard(room, shouCountOf(room.state.get().record) + step);

/** For a watcher, after the game and in try mode: a bar over the board's lower edge, on phones a column beside it. */
export function MoveSlider({ room, side, cell }: { room: Room; side: number; cell: number }) {
  const isShowSlider = useRoom(room, (state) => room.facts.isObserver || state.isGameOver || isEditOf(state));
  if (!isTablet()) {
    return <View style={[styles.column, isShowSlider && styles.white]}>{isShowSlider && <Upright room={room} />}</View>;
  }
  if (!isShowSlider) return null;
  return (
    <ReplayBar
      room={room}
      side={side}
      free={cell}
      onSlide={(position) => handleScrollBoard(room, position)}
      onStep={(step) => handleLRClick(room, step)}
    />
  );
}

function Upright({ room }: { room: Room }) {
  const slideValue = useRoom(room, ({ record }) => shouCountOf(record));
  const maxSlideValue = useRoom(room, ({ record }) => stoneCountOf(record));
  const [slideValueChange] = useState(() => throttleTs((position: number) => handleScrollBoard(room, position), 200));
  const step = { size: styles.step, style: styles.reach, onStep: (by: number) => handleLRClick(room, by) };
  return (
    <>
      <CText style={styles.count}>{`第\n${slideValue}\n手`}</CText>
      <StepButton img={roomImages.phoneUp} step={1} {...step} />
      <VerticalSlider
        width={50}
        height={900}
        borderRadius={25}
        max={maxSlideValue}
        value={slideValue}
        showIndicator
        onComplete={slideValueChange}
        minimumTrackTintColor={colours.passed}
        maximumTrackTintColor={colours.track}
        accessibilityLabel="手数进度"
      />
      <StepButton img={roomImages.phoneDown} step={-1} {...step} />
    </>
  );
}

const styles = StyleSheet.create({
  column: {
    width: SLIDER_COLUMN,
    height: 1400,
    justifyContent: 'space-evenly',
    alignItems: 'center',
    borderRadius: SLIDER_COLUMN / 2,
  },
  white: { backgroundColor: 'rgba(255, 255, 255, 0.9)' },
  count: { fontSize: 38, lineHeight: 54, fontWeight: 'bold', color: colours.softInk, textAlign: 'center' },
  reach: { width: SLIDER_COLUMN, height: 110, alignItems: 'center' },
  step: { width: 85.5, height: 63 },
});
