/** Sending operations. What each one does, and who may send it, stands in the table of `src/live`. */
import { canReachServer, conn } from '@/api/conn';
import { exclude_local_list, markString, penText } from '@/live';
import type { LabelledPoint, LoadItem, MoveColor, OperationKey, PenPoint } from '@/live';
import { LiveOperateNotify, LiveOperateReq, PacketType } from '@/protocol';
import eventBus from '@/utils/event';

/** The multimedia classroom has no server: nothing is sent, and everything applies at once. */
let __dapu = false;

export function set__dapu(isLocal: boolean): void {
  __dapu = isLocal;
}

/** Whether what is sent now reaches the room. If not, the user reads it. */
export const canSend = () => __dapu || canReachServer();

type Value = string | number | boolean | object;

const textOf = (value: Value) =>
  typeof value === 'object' ? JSON.stringify(value) : String(typeof value === 'boolean' ? Number(value) : value);

export function send_LiveOperateReq(_op_key: OperationKey, value: Value = ''): void {
  const operation = { _op_key, _op_value: textOf(value) };
  const isSent = canSend();
  if (isSent && !__dapu) conn.notify(new LiveOperateReq(false, operation));
  // It would show when it comes back, and never will.
  if (!isSent && exclude_local_list.has(_op_key)) return;
  const echo = Object.assign(new LiveOperateNotify(false, operation), { _is_local: true });
  void eventBus.emit(PacketType.live_operate_notify, echo);
}

const send = send_LiveOperateReq;

export const operate_move = (x: number, y: number, v: number) => send('move', { x, y, v });
export const operate_scroll = (steps: number) => send('scroll', steps);
export const operate_startTry = () => send('shixia_switch', 1);
export const operate_stopTry = (restart = false) => send('shixia_switch', restart ? '0,1' : '0,0');
export const operate_setmovecolor = ({ is_alternate, color }: MoveColor) =>
  send('setmovecolor', { is_alternate, color });
export const operate_reset_qp_size = (size: number) => send('reset_qp_size', size);

export const operate_startVote = () => send('isvote', true);
export const operate_cancelVote = () => send('isvote', false);
export const operate_vote = (x: number, y: number) => send('vote', [x, y]);
export const operate_addMark = (mark: LabelledPoint) => send('mark', markString(mark));
export const operate_delMark = (mark: LabelledPoint) => send('mark_cancel', markString(mark));
export const operate_clearMark = () => send('clearmark');
export const operate_canvas = (on: boolean) => send('canvas_switch', on);
export const operate_appendCanvasData = (point: PenPoint) => send('canvas_data', penText(point));
export const operate_showLots = (on: boolean) => send('show_lots', on);
export const operate_showRuler = (on: boolean) => send('show_ruler', on);
export const operate_loadxingshi = (text: string) => send('xingshi_data', text);

export const loadItemValue = ({ type, data, title }: LoadItem, immediatelyLoad = true, addToLoadList = false) =>
  JSON.stringify({ type, data, title, immediatelyLoad, addToLoadList });
export const operate_addloaditem = (...order: Parameters<typeof loadItemValue>) =>
  send('addloaditem', loadItemValue(...order));
export const operate_selectloaditem = (item: LoadItem) => operate_addloaditem(item);
export const operate_delloaditem = (index: number) => send('delloaditem', index);
export const operate_addboardmsg = (text: string) => send('addboardmsg', text);
export const operate_delboardmsg = (index: number) => send('delboardmsg', index);

export const operate_give_right = (_uid: number, _right: number, _param: number) =>
  send('rightset', { _uid, _right, _param });
export const operate_cancel_right = () => send('rightset');
export const operate_handup = (up: boolean) => send('handup', up);
export const operate_microphone = (is_open: boolean) => send('microphone', { is_open });
export const operate_forbidtalk = (nick: string, uid: number, duration: number) =>
  send('forbid_talk', { uid, nick, duration });
export const operate_forbiduid = (uid: number, nick: string) => send('forbiduid', { uid, nick });
export const operate_addsysmsg = (text: string) => send('addsysmsg', text);
