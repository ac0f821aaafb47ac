/** The still position of a problem for the lists of the question bank. */
import { addMark, newBoard, addNode, putStone } from './board';
import type { Board, MarkGrid } from './board';
import { getBoard, type Point } from './geometry';
import { isStone, type Mark, parse_desc } from './marks';
import { isRecordProblem } from './problem';
import type { Problem } from './problem';
import type { Grid } from './rules';

export interface Thumbnail {
  boardData: Grid;
  markData: MarkGrid;
  /** lines shown */
  boardSize: number;
  boardType: number;
  /** the data point at the window's lower left */
  refPt: readonly [number, number];
}

/** A record problem shows its game played to the end, with move numbers. */
export function loadTm(problem: Pick<Problem, '_desc' | '_answers' | '_boardtype' | '_status'>): Thumbnail {
  const window = getBoard(problem._boardtype, 0);
  const board = newBoard(window.get_width());
  for (const mark of parse_desc(problem._desc)) {
    const { x, y } = window.fix_xy(mark._x, mark._y);
    if (isStone(mark)) addNode(board, x, y, mark._v);
    else addMark(board, x, y, mark.getKey());
  }
  if (isRecordProblem(problem)) {
    parse_desc(problem._answers[0]).forEach((mark, i) => addValue(board, window.fix_xy(mark._x, mark._y), mark, i + 1));
  }
  return {
    boardData: board.data,
    markData: board.mark,
    boardSize: window.cnt,
    boardType: problem._boardtype,
    refPt: window.refpt,
  };
}

/** Lays one step of the answer; a stone carries its number. */
function addValue(board: Board, { x, y }: Point, mark: Mark, number: number): void {
  if (!isStone(mark)) addMark(board, x, y, mark.getKey());
  else if (putStone(board, x, y, mark._v)) addMark(board, x, y, number);
}
