import { StyleSheet, View } from 'react-native';
import { TouchLayer } from '@/component/board';
import { platConfig, useMWindowDimension } from '@/component/canvas';
import { useLiveValue } from '@/component/liveValue';
import { canPlay, getCurClr, type Point } from '@/go';
import { isTablet } from '@/platform/device';
import { ButtonColumn } from '../buttons/ButtonColumn';
import { GoButtonPartNew } from '../buttons/GoButtonPartNew';
import { clearInfluence } from '../game/estimate';
import { sendWQPlayNotify } from '../game/moves';
import { hasPassed, type Room } from '../game/room';
import { useRoom } from '../useRoom';
import { CountDownDeadLine } from './CountDownDeadLine';
import { GameBoard } from './GameBoard';
import { MoveSlider, SLIDER_COLUMN } from './MoveSlider';
import { Crosshair, PreviewStone } from './Preview';
import { ReviewMarks } from './ReviewMarks';
import { Stones } from './Stones';
import { type Input, type PreviewInput, usePreview } from './usePreview';

/** What lies beside the board: the player panel, the button column and, on phones, the slider. */
const BESIDE = 548 * platConfig.pgUserPartImageScale + 240 + (isTablet() ? 0 : SLIDER_COLUMN);

/** The wood around the board's picture, and its front edge. */
const [RIM, THICKNESS] = [6, 20];

const inputOf = (room: Room): Input => ({
  isValidFunc: ({ x, y }) => canPlay(room.state.get().record, x, y),
  updatePosIfValid(point) {
    clearInfluence(room);
    sendWQPlayNotify(room, point);
  },
});

/** The board with its touches, the column of buttons beside it, and the move slider. */
export function CreateGoQiZi({ room }: { room: Room }) {
  const { boardSize, deadlineSecond } = room.facts;
  const { width, height } = useMWindowDimension();
  const side = Math.min(width - BESIDE, height);
  const roomAbove = (height - side) / 2;
  const cell = side / (boardSize + 2);
  const margin = 1.5 * cell;
  const line = (place: number) => Math.round((place - margin) / cell);
  const pointAt = ({ x, y }: Point) => ({ x: line(x), y: boardSize - 1 - line(y) });

  const input = usePreview(room, inputOf(room));
  return (
    <View style={styles.block}>
      <View style={styles.board}>
        <View style={[styles.rim, { bottom: -Math.min(roomAbove, RIM + THICKNESS) }]} pointerEvents="none" />
        <GameBoard size={boardSize} side={side} margin={margin} fontSize={cell / 3}>
          <Position room={room} cell={cell} />
          <ReviewMarks room={room} cell={cell} />
          <Waiting room={room} input={input} cell={cell} />
        </GameBoard>
        <TouchLayer
          {...{ side, cell }}
          onTap={(at) => input.tap(pointAt(at))}
          onDrag={(at) => input.drag(pointAt(at))}
        />
        {deadlineSecond > 0 && <CountDownDeadLine room={room} roomAbove={roomAbove} />}
        {isTablet() && <MoveSlider room={room} side={side} cell={cell} />}
      </View>
      <ButtonColumn side={side} input={input}>
        <GoButtonPartNew room={room} />
      </ButtonColumn>
      {!isTablet() && <MoveSlider room={room} side={side} cell={cell} />}
    </View>
  );
}

function Position({ room, cell }: { room: Room; cell: number }) {
  const record = useRoom(room, (state) => state.record);
  const xsData = useRoom(room, (state) => state.estimate?.xsData);
  const isShowChessNum = useRoom(room, (state) => state.isShouChessNum);
  const numbersFrom = isShowChessNum ? 0 : record.editBkCache?.startNumber;
  const isAfterPass = useRoom(room, hasPassed);
  const hasDot = numbersFrom === undefined && !isAfterPass;
  return <Stones {...{ record, xsData, numbersFrom, hasDot, cell }} />;
}

function Waiting({ room, input, cell }: { room: Room; input: PreviewInput; cell: number }) {
  const preview = useLiveValue(input.preview);
  const curClr = useRoom(room, ({ record }) => preview && getCurClr(record));
  if (!preview?.isWaiting || !curClr) return null;
  return (
    <>
      <Crosshair {...preview} cell={cell} />
      <PreviewStone {...preview} colour={curClr} cell={cell} />
    </>
  );
}

const styles = StyleSheet.create({
  block: { flexDirection: 'row', alignItems: 'center' },
  // The column's panel is tucked under the board's edge.
  board: { zIndex: 1 },
  rim: {
    position: 'absolute',
    top: -RIM,
    left: -RIM,
    right: -RIM,
    borderRadius: 16,
    borderBottomWidth: THICKNESS,
    borderColor: '#8f4f14',
    backgroundColor: '#b96d1f',
  },
});
