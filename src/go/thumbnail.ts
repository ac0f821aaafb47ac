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

/** A part of a board: its lower left point within what is shown, and its lines each way. */
export interface Area {
  x: number;
  y: number;
  columns: number;
  rows: number;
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

/** The square around all that lies on the board, with a line to spare and never less than five lines. */
export function busyArea({ boardData, markData, boardSize, refPt: [left, low] }: Thumbnail): Area {
  const lines = Array.from({ length: boardSize }, (_, line) => line);
  const isBusy = (x: number, y: number) => !!boardData[x + left][y + low] || !!markData[x + left]?.[y + low]?.length;
  const columns = lines.filter((x) => lines.some((y) => isBusy(x, y)));
  const rows = lines.filter((y) => lines.some((x) => isBusy(x, y)));
  if (!columns.length) return { x: 0, y: 0, columns: boardSize, rows: boardSize };
  const length = (busy: number[]) => busy.at(-1)! - busy[0] + 1;
  const side = Math.min(boardSize, Math.max(5, length(columns) + 2, length(rows) + 2));
  const from = (busy: number[]) =>
    Math.max(0, Math.min(boardSize - side, Math.floor((busy[0] + busy.at(-1)! + 1 - side) / 2)));
  return { x: from(columns), y: from(rows), columns: side, rows: side };
}
