import { useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LayoutRectangle } from 'react-native';
import { TouchLayer } from '@/component/board';
import { live_status } from '@/live';
import type { LiveBoard } from '@/live';
import { useIsCreator, useLesson, useRoom, useRoomState } from '../room/room';
import { WaitView } from '../room/WaitView';
import { Board } from './Board';
import { Canvas } from './Canvas';
import { makeMouseTip, QiPanMouseTip } from './QiPanMouseTip';
import { squareIn } from './square';
import { onDrag, onTouch, pointAt } from './touches';

/** The room's board in the space that is left, and before the lesson the students' waiting card. */
export function BoardArea() {
  const [frame, setFrame] = useState<LayoutRectangle>();
  const [isWaitView, setWaitView] = useState(true);
  const isTeacher = useIsCreator();
  const hasBegun = useLesson(({ info }) => info._status !== live_status.none);
  return (
    // A screen that lies beneath another one has no size in a browser.
    <View style={styles.area} onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setFrame(layout)}>
      {frame && <Square {...squareIn(frame)} />}
      {frame && isWaitView && !isTeacher && !hasBegun && (
        <WaitView width={frame.width} clickClose={() => setWaitView(false)} />
      )}
    </View>
  );
}

function Square({ side, left, top }: ReturnType<typeof squareIn>) {
  const room = useRoom();
  const [tip] = useState(makeMouseTip);
  const size = useLesson(({ board }) => board.size);
  const hasPen = useLesson(({ board }) => board.is_canvas);
  return (
    <View style={[styles.wood, { left, top }]} testID="liveBoard">
      <Position side={side}>
        <QiPanMouseTip tip={tip} cell={side / (size + 1)} />
      </Position>
      {hasPen && <Canvas side={side} />}
      <TouchLayer
        side={side}
        onTouch={(place) => {
          tip.hide();
          onTouch(room, place, side);
        }}
        onDrag={(place) => onDrag(room, place, side)}
        onHover={(place) => tip.show(place && pointAt(place, side, size))}
      />
    </View>
  );
}

/** Gives the board as before while only its pen has changed. */
function ignoringPen() {
  let kept: LiveBoard | undefined;
  return (board: LiveBoard) => {
    const parts = Object.keys(board) as (keyof LiveBoard)[];
    if (!kept || parts.some((part) => part !== 'pen' && board[part] !== kept?.[part])) kept = board;
    return kept;
  };
}

function Position(props: { side: number; children: ReactNode }) {
  const [withoutPen] = useState(ignoringPen);
  const board = useLesson((lesson) => withoutPen(lesson.board));
  const forbidden = useRoomState((state) => state.forbidden);
  return <Board {...props} board={board} forbidden={forbidden} />;
}

const RIM = 8;

const styles = StyleSheet.create({
  // Where the board is as wide as its area, its rim has room beside it.
  area: { flex: 1, marginHorizontal: 2 * RIM },
  // As if the board lay on the grass.
  wood: {
    position: 'absolute',
    boxShadow: `0 0 0 ${RIM}px #c98a42, 0 22px 0 ${RIM}px #8f5723, 0 34px 0 ${RIM}px #1e4a0a40`,
  },
});
