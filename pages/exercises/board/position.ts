/** The position of the current problem: how it gets into the store, is played on, and goes back to its start. */
import { add_value, answersOf, changesOf, getBoard, isChoicePoint, openPlay, set_chess_pieces } from '@/go';
import type { BoardHelp, Mark, Play, Point } from '@/go';
import { playCapture } from '@/models/sounds';
import getStore from '@/store';
import { later, stopReplay } from './practice';
import type { Practice } from './practice';
import { type Fields, infoOf, getTmInfo, updateInfo } from './slice';

/** The grid and the window of the current problem's board, whatever size it is drawn in. */
export const windowOf = (practice: Practice): BoardHelp => getBoard(getTmInfo(infoOf(practice))?._boardtype ?? 0, 0);

/** The position on grids of its own, for the verbs of `@/go`; `keep` writes back what they changed. */
export function open(practice: Practice): Play {
  const info = infoOf(practice);
  return openPlay(info, answersOf(getTmInfo(info)!), info._his_list ?? []);
}

/** Writes back the points that a move has changed, with its history and the fields that go with it. */
export function keep(practice: Practice, play: Play, more: Fields = {}) {
  const { board, marks, fields } = changesOf(infoOf(practice), play);
  const { _his_list } = play;
  const move = { board_data: board, mark_data: marks, fields: { ...fields, _his_list, ...more } };
  getStore().dispatch(practice.slice.updateMove(move));
}

/** Places a step; a capture is heard a moment after the stone. */
export function place(practice: Practice, play: Play, at: Point, mark: Mark, numbered = false): boolean {
  const placed = add_value(play, at, mark, numbered);
  hearCapture(practice, placed);
  return placed !== false;
}

export function hearCapture(practice: Practice, placed: number | boolean) {
  if (typeof placed === 'number') later(practice, 0.5, playCapture);
}

/** Places the step of an answer on its own point. */
export const placeStep = (practice: Practice, play: Play, mark: Mark, numbered = false) =>
  place(practice, play, windowOf(practice).fix_xy(mark._x, mark._y), mark, numbered);

/** Everything that was played or begun on a problem. */
const untouched: Fields = {
  _his_list: [],
  backData: undefined,
  solved: undefined,
  danNodeList: [],
  touchPos: undefined,
  answerClick: false,
  hasLooked: false,
  _is_shixia: false,
  shi_xia_btn: '1',
  isShixiaBack: false,
  shixiaCount: 0,
  qiz_cnt: 0,
};

/** The problem as it came, without a trace of what was played on it. */
export function showStart(practice: Practice, fields: Fields = {}) {
  const problem = getTmInfo(infoOf(practice));
  if (!problem) return;
  const board = windowOf(practice);
  const size = board.get_width();
  const { data: board_data, mark: mark_data } = set_chess_pieces(problem._desc, size, board);
  updateInfo(practice, { ...untouched, size, board_data, mark_data, tmDesc: problem._content, ...fields });
}

/** Sets the current problem up. */
export function initQp(practice: Practice) {
  reset(practice);
  if (infoOf(practice).is_choise_type && !isChoice(practice)) updateInfo(practice, { is_choise_type: false });
}

/** Whether every step of the answer lies on a letter that can be chosen. */
function isChoice(practice: Practice): boolean {
  const { refMarkMax } = answersOf(getTmInfo(infoOf(practice))!);
  return !!refMarkMax?.every(({ _x, _y }) => is_choise_grid(practice, { x: _x, y: _y }));
}

/** Whether a point of the window holds a lone letter. */
export function is_choise_grid(practice: Practice, { x, y }: Point): boolean {
  const { board_data: data, mark_data: mark } = infoOf(practice);
  const at = windowOf(practice).fix_xy(x, y);
  return isChoicePoint({ data, mark }, at.x, at.y);
}

/** Puts the problem back to its start and ends try mode. */
export function reset(practice: Practice) {
  stopReplay(practice);
  showStart(practice);
}
