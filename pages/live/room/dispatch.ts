/** Operations as they arrive: the lesson takes them, and the screen adds its sounds, toasts and buttons. */
import { applyOperation, exclude_local_list, playsByRight } from '@/lesson';
import type { Lesson, Outcome } from '@/lesson';
import { getServerTime } from '@/models/session';
import { playAudio, playCapture } from '@/models/sounds';
import type { LiveOperateNotify } from '@/protocol';
import { showToast } from '@/utils/feedback';
import { throttle } from '@/utils/guards';
import { startTimer } from '@/utils/timers';
import { isMarkTool, moveColor } from '../tools/selection';
import { closeXingshi } from './influence';
import type { Room } from './room';

/** A burst of steps sounds once. */
const playAudioPiece = throttle((file: string) => playAudio(file), 0.1);

export function on_LiveOperateNotify(room: Room, notify: LiveOperateNotify): void {
  const { _is_local, _roomid, _uid, _op_key: key, _op_value: value } = notify;
  const before = room.lesson();
  const wasEchoed = _uid === room.uid && !exclude_local_list.has(key);
  if (!_is_local && (_roomid !== before.info._roomid || wasEchoed)) return;

  const outcome = applyOperation(before, { key, value, uid: _is_local ? room.uid : _uid, time: getServerTime() });
  if (!outcome) return;
  const { lesson, played, scrolled, loaded } = outcome;
  // The teacher may have gone on to a mark tool before the chosen colour came back.
  const isNewColour = key === 'rightset' || (key === 'setmovecolor' && !isMarkTool(room.state.get().selectMark));
  const isNewPosition =
    played || scrolled?.moved || loaded || key === 'reset_qp_size' || (key === 'shixia_switch' && value !== '1');
  room.update({
    lesson,
    ...(isNewPosition && { forbidden: undefined }),
    ...((isNewPosition || isNewColour) && { selectMark: moveColor(lesson.board) }),
    ...(key === 'delloaditem' && { active_loadlist_idx: activeRowAfter(room, before, Number(value)) }),
  });
  announce(room, outcome);
  if (key === 'rightset' && playsByRight(lesson, room.uid)) showToast('轮到你落子了');
  if (before.board.xs_data && (scrolled?.moved || loaded)) closeXingshi();
}

function announce(room: Room, { played, scrolled, loaded }: Outcome): void {
  if (played) playAudioPiece(played.v ? 'x_qimove.mp3' : 'x_pass.mp3');
  if (played?.captured) startTimer(0.5, playCapture);
  if (scrolled?.moved) playAudioPiece('x_click.mp3');
  else if (scrolled) showToast(scrolled.asked > 0 ? '已到最后' : '已到最前');
  if (loaded === false && room.isCreator()) showToast('无效的数据!');
}

/** The highlight stays on its item. */
function activeRowAfter(room: Room, { loadList = [] }: Lesson, removed: number): number {
  const active = room.state.get().active_loadlist_idx;
  if (!(removed in loadList) || active < removed) return active;
  return active === removed ? -1 : active - 1;
}
