/** What the board plays by itself: an answer that was asked for, and a record before it is answered. */
import { answersOf, showComment } from '@/go';
import type { Commentary, Mark } from '@/go';
import { playClick } from '@/models/sounds';
import { showToast } from '@/utils/feedback';
import { keep, open, placeStep, reset, showStart } from './position';
import { later, startReplay, stopReplay } from './practice';
import type { Practice } from './practice';
import { type Fields, infoOf, getTmInfo, updateInfo } from './slice';

function replayStep(practice: Practice, mark: Mark, numbered: boolean, fields?: Fields) {
  const play = open(practice);
  placeStep(practice, play, mark, numbered);
  playClick();
  keep(practice, play, fields);
}

/** Shows the first accepted answer from the problem's start, and goes back there. */
export function replayAnswer(practice: Practice) {
  const { replayed: answer, dapu } = answersOf(getTmInfo(infoOf(practice))!);
  showStart(practice, { answerClick: true, hasLooked: true, _disable_touch: true, tj_is_seeanswer: 1 });
  let step = 0;
  startReplay(practice, dapu ? 2 : 1, () => {
    if (step < answer.length) return replayStep(practice, answer[step++], answer.length > 1);
    stopReplay(practice);
    later(practice, 1, () => {
      showStart(practice, { _disable_touch: false, hasLooked: true });
      if (practice.showsAnswer !== 'always') showToast('开始答题');
    });
  });
}

/** Lets a record problem play its game from the start; others have none. `recoverGo` goes back when the learner is ready. */
export function loadtm(practice: Practice) {
  const { replayed: answer, dapu } = answersOf(getTmInfo(infoOf(practice))!);
  if (!dapu) return;
  reset(practice);
  const { board_data, mark_data, qiz_cnt, _his_list } = infoOf(practice);
  updateInfo(practice, { backData: { board_data, mark_data, qiz_cnt, _his_list }, _disable_touch: true });

  const commentary: Commentary = { step: 0, text: '' };
  const step = () => {
    const mark = answer[commentary.step];
    if (mark) {
      const tmDesc = showComment(commentary, mark);
      return replayStep(practice, mark, false, tmDesc === undefined ? {} : { tmDesc });
    }
    stopReplay(practice);
    updateInfo(practice, { isVisible: false, ...(commentary.text && { tmDesc: commentary.text }) });
  };
  startReplay(practice, 2, step, true);
}

/** From here on the learner answers. */
export function recoverGo(practice: Practice) {
  const info = infoOf(practice);
  if (!info.backData) return;
  stopReplay(practice);
  const tmDesc = getTmInfo(info)?._content;
  updateInfo(practice, { ...info.backData, backData: undefined, tmDesc, _disable_touch: false, isVisible: true });
}
