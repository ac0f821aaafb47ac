/** Try mode: stones of both colours on the problem's position, without a verdict. */
import { answersOf, firstTryColour } from '@/go';
import { playClick } from '@/models/sounds';
import { showToast } from '@/utils/feedback';
import {
  get_his_count,
  infoOf,
  next_val,
  type Practice,
  reset,
  getTmInfo,
  shixia_back,
  update_jiaocuobtn,
  updateInfo,
} from '../board';

/** Enters or leaves try mode, each time from the problem's start. */
export function shixiaClick(practice: Practice) {
  const info = infoOf(practice);
  const problem = getTmInfo(info);
  if (!problem) return;
  if (info._disable_touch) return showToast('试下请稍等!');
  playClick();
  const answers = answersOf(problem);
  // A record must not begin to play between the learner's own stones.
  if (answers.dapu) practice.reader.cancelPlayText(false);
  const hasMoves = get_his_count(practice) + info.danNodeList.length > 0;
  if (hasMoves || answers.dapu) reset(practice);
  const isOn = !info._is_shixia;
  updateInfo(practice, {
    touchPos: undefined,
    _is_shixia: isOn,
    shi_xia_btn: isOn ? '0' : '1',
    isShixiaBack: false,
    ...(hasMoves && update_jiaocuobtn(firstTryColour(answers, problem._content))),
  });
}

export function updateJiaocuoClick(practice: Practice) {
  if (!infoOf(practice)._is_shixia) return;
  playClick();
  next_val(practice);
}

/** Takes the newest try back; its colour comes next. */
export function shixiaBackClick(practice: Practice) {
  const { _is_shixia, shixiaCount } = infoOf(practice);
  const undone = _is_shixia && shixia_back(practice);
  if (!undone || !undone[0]) return;
  playClick();
  const left = shixiaCount - 1;
  updateInfo(practice, {
    ...update_jiaocuobtn(undone[1]),
    shixiaCount: left,
    ...(left < 1 && { isShixiaBack: false }),
  });
}
