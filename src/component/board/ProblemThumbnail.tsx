import { getBoard, ParseDescUtils } from '@/go';
import type { Problem } from '@/go';
import qpdata from '@/models/qpdata';
import { BoardFrame } from './BoardFrame';
import { gridPictures } from './boardPictures';
import { MarkedPoints } from './MarkedPoints';

interface ProblemThumbnailProps {
  problem: Pick<Problem, '_desc' | '_answers' | '_boardtype' | '_status'>;
  /** of the square board */
  side: number;
  /** large enough for labels in the colours of a real board */
  isPreview?: boolean;
}

/** A problem as a small still board. */
export function ProblemThumbnail({ problem, side, isPreview }: ProblemThumbnailProps) {
  const { boardData, markData, boardSize, refPt } = ParseDescUtils.loadTm(problem);
  const board = getBoard(problem._boardtype, side);
  const [skin] = qpdata;
  return (
    <BoardFrame side={side} margin={board.padding} skin={skin.x_qp} grid={gridPictures[board.get_file()]}>
      <MarkedPoints
        stones={boardData}
        marks={markData}
        cnt={boardSize}
        refpt={refPt}
        cell={board.padding}
        skin={skin}
        isThumbnail={!isPreview}
        isInOrder
      />
    </BoardFrame>
  );
}
