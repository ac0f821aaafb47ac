/** Try mode: stones of both colours on the problem's position, without a verdict. */
import { firstTryColour } from '@/go';
import { playAudio } from '@/models/sounds';
import { showToast } from '@/utils/feedback';
import { infoOf, getTmInfo, update_jiaocuobtn, updateInfo } from '../board';
import type { Practice } from './practice';

const get_jiaocuobtn_data = (practice: Practice) => infoOf(practice)._jiaocuobtnData ?? [1, true];

/** The colour of the next try stone; the one after it gets the other colour. */
export function next_val(practice: Practice): number {
  const [colour, alternate] = get_jiaocuobtn_data(practice);
  if (alternate) updateInfo(practice, update_jiaocuobtn(-colour));
  return colour;
}

/** Enters or leaves try mode, each time from the problem's start. */
export function shixiaClick(practice: Practice) {
  const { khlxThiz, reader } = practice;
  const info = infoOf(practice);
  const [board, problem] = [practice.board, getTmInfo(info)];
  if (!board || !problem) return;
  if (info._disable_touch) return showToast('试下请稍等!');
  playAudio('x_click.mp3');
  // A record must not begin to play between the learner's own stones.
  if (khlxThiz.dapu) reader.cancelPlayText(false);
  const hasMoves = board.get_his_count() + info.danNodeList.length > 0;
  if (hasMoves || khlxThiz.dapu) board.reset();
  const isOn = !info._is_shixia;
  updateInfo(practice, {
    touchPos: undefined,
    _is_shixia: isOn,
    shi_xia_btn: isOn ? '0' : '1',
    isShixiaBack: false,
    ...(hasMoves && update_jiaocuobtn(firstTryColour(khlxThiz, problem._content))),
  });
}

export function updateJiaocuoClick(practice: Practice) {
  if (!infoOf(practice)._is_shixia) return;
  playAudio('x_click.mp3');
  next_val(practice);
}

/** Takes the newest try back; its colour comes next. */
export function shixiaBackClick(practice: Practice) {
  const { _is_shixia, shixiaCount } = infoOf(practice);
  const undone = _is_shixia && practice.board?.shixia_back();
  if (!undone || !undone[0]) return;
  playAudio('x_click.mp3');
  const left = shixiaCount - 1;
  updateInfo(practice, {
    ...update_jiaocuobtn(undone[1]),
    shixiaCount: left,
    ...(left < 1 && { isShixiaBack: false }),
  });
}
