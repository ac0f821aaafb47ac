/** Operations as they leave and are answered: the lesson takes them, the screen adds its sounds, toasts and buttons. */
import { lessonAhead, sendOwn, takeRefusal, takeRelay } from '@/live';
import type { Lesson, Outcome } from '@/live';
import { getServerTime } from '@/models/session';
import { playAudio, playCapture } from '@/models/sounds';
import { PacketType } from '@/protocol';
import type { ErrorNotify, LiveOperateNotify } from '@/protocol';
import { getErrorDesc, showMsgBoxTs, showToast } from '@/utils/feedback';
import { throttle } from '@/utils/guards';
import { startTimer } from '@/utils/timers';
import { isMarkTool, moveColor } from '../tools/selection';
import { closeXingshi } from './influence';
import type { Room } from './room';

/** A burst of steps sounds once. */
const playAudioPiece = throttle((file: string) => playAudio(file), 0.1);

export function on_LiveOperateNotify(room: Room, notify: LiveOperateNotify): void {
  const { _is_local, _roomid, _uid, _op_key: key, _op_value: value } = notify;
  const before = room.state.get();
  if (!_is_local && _roomid !== before.lesson.info._roomid) return;

  const isLeaving = _is_local && !before.isLocal;
  const operation = { key, value, uid: _is_local ? room.uid : _uid, time: getServerTime() };
  const outcome = isLeaving ? sendOwn(before, operation) : takeRelay(before, operation);
  if (!outcome) return;
  const { played, scrolled, loaded, ...seen } = outcome;
  const isNewPosition =
    played || scrolled?.moved || loaded || key === 'reset_qp_size' || (key === 'shixia_switch' && value !== '1');
  // The buttons follow the user's own operations when these leave: until they are back, other buttons may be chosen.
  const isBack = seen.underWay.length < before.underWay.length;
  const resync = !isBack && {
    ...(isNewPosition && { forbidden: undefined }),
    ...((isNewPosition || key === 'rightset') && { selectMark: moveColor(lessonAhead(seen).board) }),
  };
  room.update({ ...seen, ...resync });
  if (isLeaving) return;
  if (key === 'addboardmsg') room.written.see(value);
  if (key === 'delloaditem') room.update({ active_loadlist_idx: activeRowAfter(room, before.lesson, Number(value)) });
  announce(room, outcome);
  // An estimate that the teacher has sent meanwhile is of the former stones.
  if (before.lesson.board.xs_data && (played || scrolled?.moved || loaded)) closeXingshi();
}

/** A refusal without words comes under the type of the relays, as does the removal. */
export function onError(room: Room, error: ErrorNotify): void {
  const text = getErrorDesc(error);
  switch (error._reqtype) {
    case PacketType.TALK_REQ:
      room.written.refuse();
      return showToast(text);
    case PacketType.live_operate_req:
      onRefusal(room);
      return showToast(text);
    case PacketType.live_operate_notify:
      if (text !== '踢出') return onRefusal(room);
      showMsgBoxTs({ content: '你被踢出教室!' });
      room.exit();
  }
}

/** The board goes back, and with it the colour that the buttons show. */
function onRefusal(room: Room): void {
  const seen = takeRefusal(room.state.get());
  const isMarking = isMarkTool(room.state.get().selectMark);
  room.update({ ...seen, ...(!isMarking && { selectMark: moveColor(lessonAhead(seen).board) }) });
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
