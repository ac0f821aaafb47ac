/** The lobby's lists, friends, and the way into a game room and out of it, over the long connection. */
import {
  type CommonAck,
  EnterRoomReq,
  filter_type,
  FriendReq,
  MakeFriendReq,
  type OnlineListAck,
  OnlineListReq,
  opration_type,
  OprationReq,
  UserInfo,
  WQPlayItem,
  WQPlayReq,
} from '@/protocol';
import { getSupportStr } from '@/platform/config';
import { showToast } from '@/utils/feedback';
import { conn, type ReplyHandler } from './conn';
import { ownUser } from './session';

export { getZhanjiDataApi, zhanJiDetailApi } from './gameRecord';

interface Asked<Answer = CommonAck> {
  callBackFunc: ReplyHandler<Answer>;
}

export function getAllOnlineUser({ callBackFunc }: Asked<OnlineListAck>): void {
  conn.request(new OnlineListReq(true, { _filter_type: filter_type.all }), callBackFunc);
}

export function getFriendUser({ callBackFunc }: Asked<OnlineListAck>): void {
  conn.request(new FriendReq(true, { _uid: ownUser()._id }), callBackFunc);
}

interface Friendship extends Asked {
  userId: number;
  isAdd: boolean;
}

export function userFriendAddOrDel({ userId, isAdd, callBackFunc }: Friendship): void {
  if (userId === ownUser()._id) return showToast('不能添加自己为好友');
  conn.request(new MakeFriendReq(true, { _uid: userId, _add: isAdd }), callBackFunc);
}

interface Entry extends Asked {
  serverId?: string;
  /** the wait text */
  desc?: string;
}

/** Without a `serverId` it enters the room in which the user sits. The room itself arrives as a push afterwards. */
export function enterRoomWb({ callBackFunc, serverId, desc }: Entry): void {
  const own = ownUser();
  const _user = new UserInfo({ ...own, _serverid: serverId || own._serverid });
  conn.request(new EnterRoomReq(true, { _user, _extra: getSupportStr() }), callBackFunc, desc);
}

/** `serverId`: a race server's address that ends in "@0#gs://dislongconn". */
export function leaveLongServer(serverId: string): void {
  conn.notify(new EnterRoomReq(false, { _user: new UserInfo({ _serverid: serverId }) }));
}

export function wqPlayNotifyWb({ x, y, s, v }: { x: number; y: number; s: number; v: number }): void {
  conn.notify(new WQPlayReq(false, { _play_item: new WQPlayItem({ _x: x, _y: y, _v: v, _s: s }) }));
}

/** Resigns the running game. */
export function forGoSurrenderWb(): void {
  conn.notify(new OprationReq(false, { _type: opration_type.renshu }));
}
