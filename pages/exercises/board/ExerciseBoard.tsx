import { useEffect, useImperativeHandle, useState } from 'react';
import type { Ref } from 'react';
import { View } from 'react-native';
import { BoardFrame, gridPictures, MarkedPoints, PointPicture, TouchLayer } from '@/component/board';
import { useMSafeAreaInsets, useMWindowDimension } from '@/component/canvas';
import { ImagePressable } from '@/component/widgets/ImagePressable';
import { getBoard } from '@/go';
import { useAppSelector } from '@/hooks/store';
import { getQiPanInfo } from '@/models/boardSkin';
import { isTablet } from '@/platform/device';
import * as khlxInfo from '@/store/features/khlxInfo';
import * as questionBankInfo from '@/store/features/questionBankInfo';
import { boardTipImages } from '@/utils/image/boardTipImages';
import { confirmTouch, onClick } from './answering';
import { handleOf, start } from './handle';
import type { BoardHandle } from './handle';
import { boardSide, css } from './layout';
import { resize } from './position';
import { newSession } from './session';
import type { BoardKind, BoardProps, Session } from './session';
import { getTmInfo } from './slice';

type ExerciseBoardProps = BoardProps & { ref?: Ref<BoardHandle> };

const course: BoardKind = { slice: khlxInfo, isQuestionBank: false };
const questionBank: BoardKind = { slice: questionBankInfo, isQuestionBank: true };

/** The problem board of the course's practices. */
export const ExerciseBoard = (props: ExerciseBoardProps) => <ProblemBoard kind={course} {...props} />;

/** The same board for the question bank, with a part of the store to itself. */
export const QuestionBankBoard = (props: ExerciseBoardProps) => <ProblemBoard kind={questionBank} {...props} />;

function ProblemBoard({ kind, ref, ...props }: ExerciseBoardProps & { kind: BoardKind }) {
  const { width, height } = useMWindowDimension();
  const side = boardSide({ width, height, inset: useMSafeAreaInsets().bottom });
  const [session] = useState(() => newSession(kind, props, side));
  const [handle] = useState(() => handleOf(session));
  useImperativeHandle(ref, () => handle, [handle]);
  useEffect(() => void Object.assign(session, { props }));
  useEffect(() => resize(session, side), [session, side]);
  useEffect(() => start(session), [session]);

  return (
    <View style={isTablet() ? css.board_pannle : css.board_pannle_phone}>
      <Position session={session} side={side} />
      <TouchLayer side={side} onTouch={(place) => onClick(session, place)} />
      <Tip session={session} side={side} />
    </View>
  );
}

function useGeometry({ slice }: Session, side: number) {
  const type = useAppSelector((state) => getTmInfo(slice.selectKhlxInfo(state))?._boardtype);
  return getBoard(type ?? 0, side);
}

function Position({ session: { slice }, session, side }: { session: Session; side: number }) {
  const stones = useAppSelector((state) => slice.selectKhlxInfo(state).board_data);
  const marks = useAppSelector((state) => slice.selectKhlxInfo(state).mark_data);
  const skin = useAppSelector(getQiPanInfo());
  const board = useGeometry(session, side);
  const { padding, cnt, refpt } = board;
  return (
    <BoardFrame side={side} margin={padding} skin={skin.x_qp} grid={gridPictures[board.get_file()]}>
      <MarkedPoints stones={stones} marks={marks} cnt={cnt} refpt={refpt} cell={padding} skin={skin} />
    </BoardFrame>
  );
}

/** What a tap on a whole 19-line board brings up: the button that places the stone, or the sign that none may stand there. */
function Tip({ session, side }: { session: Session; side: number }) {
  const touchPos = useAppSelector((state) => session.slice.selectKhlxInfo(state).touchPos);
  const { padding } = useGeometry(session, side);
  if (!touchPos) return null;
  const [x, y, allowed] = touchPos;
  // Counted from the board's corner: the first line lies one space inside.
  const at = { x: x + 1, y: y + 1 };
  if (!allowed) {
    return (
      <View style={[css.tip_touch, { width: side, height: side }]} pointerEvents="none">
        <PointPicture {...at} cell={padding} img={boardTipImages.x_forbid} testID="forbidden" />
      </View>
    );
  }
  return (
    <ImagePressable
      img={boardTipImages.x_fangwudian}
      accessibilityLabel="落子"
      pressAbleStyle={[css.tip_touch, confirmButton, { left: at.x * padding - 33.75, bottom: at.y * padding }]}
      onClick={() => confirmTouch(session)}
    />
  );
}

const confirmButton = { width: 75, height: 85.5 };
