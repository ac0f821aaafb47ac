import { useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TouchLayer } from '@/component/board';
import { useMWindowDimension } from '@/component/canvas';
import { useLiveValue } from '@/component/liveValue';
import { ImagePressable } from '@/component/widgets';
import { BLACK, type Point, WHITE } from '@/go';
import { isTablet } from '@/platform/device';
import { throttleTs } from '@/utils/guards';
import { commonFiles } from '@/utils/image/commonFiles';
import { GameBoard } from '../board/GameBoard';
import { Crosshair, PreviewStone } from '../board/Preview';
import { ReplayBar } from '../board/ReplayBar';
import { Stones } from '../board/Stones';
import { affirmLuoZi, type PreviewInput, usePreview } from '../board/usePreview';
import { Arrows } from '../buttons/ConfirmPad';
import { canPutNode } from '../game/moves';
import { useRoom } from '../useRoom';
import { useDesk } from './GoRoomContext';

/** Of the board's side: what the lines take, and how far they lie right of and below the middle. */
const [GRID, SHIFT] = [0.845, 0.01];
/** The height of the bar below the lowest stones. */
const BAR = isTablet() ? 110 : 150;
/** A dragged marker lies this many rows above the finger, where it can be seen. */
const ABOVE_FINGER = 2;
const PAN_MS = 60;

/** The older room's board. `beside`: the width that the rest of the room takes. */
export function CreateGoChess({ beside }: { beside: number }) {
  const { room, buttonAreaFunc: actions } = useDesk();
  const { boardSize, isObserver } = room.facts;
  const { width, height } = useMWindowDimension();
  // Of the board's side, what lies free below the lowest stones: the bar begins there, and reaches beyond the board.
  const free = (1 - GRID) / 2 - SHIFT - GRID / (boardSize - 1) / 2;
  const side = Math.min(0.99 * (width - 550), width - beside, (0.99 * height - BAR) / (1 - free));
  const beyond = BAR - free * side;
  const [margin, shift] = [(side * (1 - GRID)) / 2, side * SHIFT];
  const cell = (side * GRID) / (boardSize - 1);
  const line = (place: number) => Math.round((place - margin - shift) / cell);
  const pointAt = ({ x, y }: Point, up = 0) => ({ x: line(x), y: boardSize - 1 - line(y) + up });

  const input = usePreview(room, actions.input);
  // After a pass or at the game's end, a marker would look like a stone.
  useEffect(() => room.state.subscribe(() => canPutNode(room) || input.cancel()), [room, input]);
  const [pan] = useState(() => throttleTs(input.drag, PAN_MS));
  const hasReplayBar = useRoom(room, (state) => isObserver || state.isGameOver);
  return (
    <View style={{ marginBottom: beyond }}>
      <GameBoard size={boardSize} {...{ side, margin, shift }} fontSize={34} bold>
        <Marker input={input} cell={cell} layer="behind" />
        <Position cell={cell} />
        <Marker input={input} cell={cell} layer="above" />
      </GameBoard>
      <TouchLayer
        {...{ side, cell }}
        onTap={(at) => input.tap(pointAt(at))}
        onDrag={(at) => pan(pointAt(at, ABOVE_FINGER))}
      />
      {hasReplayBar ? (
        <ReplayBar
          room={room}
          side={side}
          free={free * side}
          onSlide={actions.handleScrollBoardData}
          onStep={actions.handleLRClick}
        />
      ) : (
        <ConfirmBar input={input} bottom={-beyond} />
      )}
    </View>
  );
}

function Position({ cell }: { cell: number }) {
  const { room, boardRef } = useDesk();
  const record = useRoom(room, (state) => state.record);
  const xsData = useRoom(room, (state) => state.estimate?.xsData);
  const showChessNum = useRoom(room, (state) => state.isShouChessNum);
  const hasDot = useRoom(room, () => !showChessNum && boardRef.lastpos !== undefined);
  // The estimate takes the place of the tried stones' numbers.
  const numbersFrom = showChessNum ? 0 : xsData ? undefined : record.editBkCache?.startNumber;
  return <Stones {...{ record, xsData, numbersFrom, hasDot, cell }} />;
}

/** Its lines and ring lie behind the stones, its own stone above them. */
function Marker({ input, cell, layer }: { input: PreviewInput; cell: number; layer: 'behind' | 'above' }) {
  const { room } = useDesk();
  const marker = useLiveValue(input.preview);
  const colour = useRoom(room, ({ mainPos }) => (mainPos === 0 ? BLACK : WHITE));
  if (!marker || !affirmLuoZi()) return null;
  if (layer === 'above') return <PreviewStone {...marker} colour={colour} cell={cell} />;
  return marker.isWaiting && <Crosshair {...marker} cell={cell} />;
}

function ConfirmBar({ input, bottom }: { input: PreviewInput; bottom: number }) {
  const isShown = useDeferredValue(useLiveValue(input.preview)?.isWaiting);
  return (
    <View style={[styles.bar, { bottom }, !isShown && styles.hidden]}>
      <Arrows input={input}>
        <ImagePressable
          img={commonFiles.btn_orange_390_128}
          textDesc="确认落子"
          pressAbleStyle={styles.confirm}
          textStyle={styles.words}
          onClick={input.confirm}
        />
      </Arrows>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: BAR,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    alignItems: 'center',
  },
  hidden: { display: 'none' },
  confirm: { width: 390, height: '92%' },
  words: { fontSize: 42, fontWeight: 'bold', color: 'white' },
});
