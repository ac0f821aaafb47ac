/** The position of the current problem: how it gets into the store, is played on, and goes back to its start. */
import { add_value, changesOf, getBoard, isChoicePoint, openPlay, set_chess_pieces } from '@/go';
import type { Mark, Play, Point } from '@/go';
import { playCapture } from '@/models/sounds';
import getStore from '@/store';
import { later, stopReplays } from './session';
import type { Backup, Session } from './session';
import { type Fields, infoOf, getTmInfo, updateInfo } from './slice';

/** The position on grids of its own, for the verbs of `@/go`; `keep` writes back what they changed. */
export const open = (session: Session): Play => openPlay(infoOf(session), session.props.khlxThiz, session._his_list);

/** Writes back the points that a move has changed, with the fields that go with it. */
export function keep(session: Session, play: Play, more: Fields = {}) {
  const { board, marks, fields } = changesOf(infoOf(session), play);
  session._his_list = play._his_list;
  const move = { board_data: board, mark_data: marks, fields: { ...fields, ...more } };
  getStore().dispatch(session.slice.updateMove(move));
}

/** Places a step; a capture is heard a moment after the stone. */
export function place(session: Session, play: Play, at: Point, mark: Mark, numbered = false): boolean {
  const placed = add_value(play, at, mark, numbered);
  hearCapture(session, placed);
  return placed !== false;
}

export function hearCapture(session: Session, placed: number | boolean) {
  if (typeof placed === 'number') later(session, 0.5, playCapture);
}

/** Places the step of an answer on its own point. */
export const placeStep = (session: Session, play: Play, mark: Mark, numbered = false) =>
  place(session, play, session.board.fix_xy(mark._x, mark._y), mark, numbered);

export function writeGrids({ slice }: Session, { data, mark }: Pick<Backup, 'data' | 'mark'>) {
  const { dispatch } = getStore();
  dispatch(slice.updateData({ board_data: data }));
  dispatch(slice.updateMake({ mark_data: mark }));
}

/** Everything that was played or begun on a problem. */
const untouched: Fields = {
  danNodeList: [],
  touchPos: undefined,
  answerClick: false,
  tj_is_seeanswer: 0,
  _is_shixia: false,
  shi_xia_btn: '1',
  isShixiaBack: false,
  shixiaCount: 0,
  qiz_cnt: 0,
};

/** The problem as it came, without a trace of what was played on it. */
export function showStart(session: Session, fields: Fields = {}) {
  const { board } = session;
  const problem = getTmInfo(infoOf(session));
  if (!problem) return;
  session._his_list = [];
  session.backData = undefined;
  session.solved = undefined;
  writeGrids(session, set_chess_pieces(problem._desc, board.get_width(), board));
  updateInfo(session, { ...untouched, tmDesc: problem._content, ...fields });
}

/** Sets the current problem up. */
export function initQp(session: Session) {
  const info = infoOf(session);
  const problem = getTmInfo(info);
  stopReplays(session);
  session.shown = problem && session.props.khlxThiz.refMarks;
  session.cursor = info.cursor;
  if (!problem) return;
  session.board = getBoard(problem._boardtype, session.side);
  const { padding, refpt } = session.board;
  const geometry = {
    padding,
    refpt: [...refpt],
    size: session.board.get_width(),
    boardFileName: session.board.get_file(),
  };
  showStart(session, geometry);
  if (info.is_choise_type && !isChoice(session)) updateInfo(session, { is_choise_type: false });
}

/** Whether every step of the answer lies on a letter that can be chosen. */
function isChoice(session: Session): boolean {
  return !!session.props.khlxThiz.refMarkMax?.every(({ _x, _y }) => is_choise_grid(session, { x: _x, y: _y }));
}

/** Whether a point of the window holds a lone letter. */
export function is_choise_grid(session: Session, { x, y }: Point): boolean {
  const { board_data: data, mark_data: mark } = infoOf(session);
  const at = session.board.fix_xy(x, y);
  return isChoicePoint({ data, mark }, at.x, at.y);
}

export function reset(session: Session, after?: () => void) {
  stopReplays(session);
  showStart(session);
  after?.();
}

/** The window has changed, the position stays. */
export function resize(session: Session, side: number) {
  if (side === session.side) return;
  session.side = side;
  session.board = getBoard(session.board._board_type, side);
  if (session.shown) updateInfo(session, { padding: session.board.padding });
}
