import { useEffect } from 'react';
import { View } from 'react-native';
import { BoardFrame, gridPictures, MarkedPoints, PointPicture, TouchLayer } from '@/component/board';
import { useMSafeAreaInsets, useMWindowDimension } from '@/component/canvas';
import { ImagePressable } from '@/component/widgets/ImagePressable';
import { getBoard } from '@/go';
import type { BoardHelp, Point } from '@/go';
import { useAppSelector } from '@/hooks/store';
import { getQiPanInfo } from '@/models/boardSkin';
import { isTablet } from '@/platform/device';
import { boardTipImages } from '@/utils/image/boardTipImages';
import { confirmTouch, onClick } from './answering';
import { Cheer } from './Cheer';
import { boardSide, css } from './layout';
import type { Practice } from './practice';
import { getTmInfo, updateInfo } from './slice';

interface PartProps {
  practice: Practice;
  board: BoardHelp;
}

/** The board on which a practice's problems are answered. */
export function ExerciseBoard({ practice }: { practice: Practice }) {
  const { width, height } = useMWindowDimension();
  const side = boardSide({ width, height, inset: useMSafeAreaInsets().bottom });
  const { selectKhlxInfo } = practice.slice;
  const type = useAppSelector((state) => getTmInfo(selectKhlxInfo(state))?._boardtype ?? 0);
  const loaded = useAppSelector((state) => selectKhlxInfo(state).loaded);
  const board = getBoard(type, side);

  // How the problem is drawn, for whoever reads the slice.
  useEffect(() => {
    const { padding, refpt } = getBoard(type, side);
    if (loaded) updateInfo(practice, { padding, refpt: [...refpt], boardFileName: getBoard(type, side).get_file() });
  }, [practice, type, side, loaded]);

  // A touch's place is counted from the upper left corner, the board's lines from the lower one.
  const touch = ({ x, y }: Point) => onClick(practice, board.pos_2_xy({ x, y: side - y }));
  return (
    <View style={isTablet() ? css.board_pannle : css.board_pannle_phone}>
      <Position practice={practice} board={board} />
      <TouchLayer side={side} onTouch={touch} />
      <Tip practice={practice} board={board} />
      <Cheers practice={practice} board={board} />
    </View>
  );
}

/** The question bank's practices bring their own slice and manners. */
export const QuestionBankBoard = ExerciseBoard;

function Position({ practice: { slice }, board }: PartProps) {
  const stones = useAppSelector((state) => slice.selectKhlxInfo(state).board_data);
  const marks = useAppSelector((state) => slice.selectKhlxInfo(state).mark_data);
  const skin = useAppSelector(getQiPanInfo());
  const { padding, cnt, refpt, qipan_height } = board;
  return (
    <BoardFrame side={qipan_height} margin={padding} skin={skin.x_qp} grid={gridPictures[board.get_file()]}>
      <MarkedPoints stones={stones} marks={marks} cnt={cnt} refpt={refpt} cell={padding} skin={skin} />
    </BoardFrame>
  );
}

/** What a tap on a whole 19-line board brings up: the button that places the stone, or the sign that none may stand there. */
function Tip({ practice, board }: PartProps) {
  const touchPos = useAppSelector((state) => practice.slice.selectKhlxInfo(state).touchPos);
  const { padding, qipan_height: side } = board;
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
      onClick={() => confirmTouch(practice)}
    />
  );
}

/** A right answer is cheered where its last stone lies. */
function Cheers({ practice: { slice }, board: { padding } }: PartProps) {
  const answered = useAppSelector((state) => {
    const { status, danNodeList } = slice.selectKhlxInfo(state);
    return status === 1 ? danNodeList.at(-1) : undefined;
  });
  return answered && <Cheer left={(answered._x + 1) * padding} bottom={(answered._y + 1) * padding} />;
}

const confirmButton = { width: 75, height: 85.5 };
