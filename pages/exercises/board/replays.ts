/** What the board plays by itself: an answer that was asked for, and a record before it is answered. */
import { showComment } from '@/go';
import type { Commentary, Mark } from '@/go';
import { playAudio } from '@/models/sounds';
import getStore from '@/store';
import { showToast } from '@/utils/feedback';
import { schedule, stopTimer } from '@/utils/timers';
import { keep, open, placeStep, showStart, writeGrids } from './position';
import { clearScheduleId, clearTicker, later, stopReplays } from './session';
import type { Backup, Session } from './session';
import { type Fields, infoOf, getTmInfo, updateInfo } from './slice';

function replayStep(session: Session, mark: Mark, numbered: boolean, fields?: Fields) {
  const play = open(session);
  placeStep(session, play, mark, numbered);
  playAudio('x_click.mp3');
  keep(session, play, fields);
}

/** Shows the first accepted answer from the problem's start, and goes back there. */
export function replayAnswer(session: Session) {
  const { replayed: answer, dapu } = session.props.khlxThiz;
  const { tj_is_seeanswer } = infoOf(session);
  showStart(session, { answerClick: true, _disable_touch: true, tj_is_seeanswer });
  let step = 0;
  clearScheduleId(session);
  session.schedule_id = schedule(dapu ? 2 : 1, () => {
    if (step < answer.length) return replayStep(session, answer[step++], answer.length > 1);
    clearScheduleId(session);
    later(session, 1, () => {
      showStart(session, { _disable_touch: false, tj_is_seeanswer });
      if (session.props.type !== 'tms') showToast('开始答题');
    });
  });
}

/** Seconds that a character takes a silent reader. */
const READING_PAUSE = 0.2;

/** Lets a record problem play its game once its text has been read; other problems have none. */
export function loadtm(session: Session, cancelled: boolean, start: boolean) {
  const problem = getTmInfo(infoOf(session));
  if (!problem || !start || !session.props.khlxThiz.dapu) return;
  const { isSoundOn } = getStore().getState().userPersistModelState;
  if (isSoundOn || !cancelled) return replayRecord(session);
  stopTimer(session.dbHandler);
  session.dbHandler = later(session, problem._content.length * READING_PAUSE, () => replayRecord(session));
}

/** Plays the game from the position on the board; `recoverGo` brings that back when the learner is ready. */
export function replayRecord(session: Session) {
  stopReplays(session);
  // One that begins anew starts from where the first one did.
  if (session.backData) writeGrids(session, session.backData);
  else session.backData = saveGo(session);
  updateInfo(session, { _disable_touch: true, touchPos: undefined, qiz_cnt: session.backData.qiz_cnt });

  const { replayed: answer } = session.props.khlxThiz;
  const commentary: Commentary = { step: 0, text: '' };
  const step = () => {
    const mark = answer[commentary.step];
    if (mark) {
      const tmDesc = showComment(commentary, mark);
      return replayStep(session, mark, false, tmDesc === undefined ? {} : { tmDesc });
    }
    clearTicker(session);
    updateInfo(session, { isVisible: false, ...(commentary.text && { tmDesc: commentary.text }) });
  };
  session.ticker = schedule(2, step, true);
}

function saveGo(session: Session): Backup {
  const { board_data, mark_data, qiz_cnt } = infoOf(session);
  return { his: session._his_list, data: board_data, mark: mark_data, qiz_cnt };
}

/** From here on the learner answers. */
export function recoverGo(session: Session) {
  const { backData } = session;
  if (!backData) return;
  clearTicker(session);
  session._his_list = backData.his;
  session.backData = undefined;
  writeGrids(session, backData);
  const tmDesc = getTmInfo(infoOf(session))?._content;
  updateInfo(session, { tmDesc, qiz_cnt: backData.qiz_cnt, _disable_touch: false, isVisible: true });
}
