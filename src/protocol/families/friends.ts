/** Friends, and the older rank lists. */

import { bool, i32, list, message, record, str, u32, u8 } from '../schema';
import { SimpleUserInfo } from './users';

/** Asks for the user's friends; `OnlineListAck` answers. */
export class FriendReq extends message('FriendReq', 'friend_req', {
  /** the logged-in user's own id */
  _uid: u32,
}) {}

/** Adds or removes a friend; `CommonAck` answers. */
export class MakeFriendReq extends message('MakeFriendReq', 'make_friend_req', {
  _uid: u32,
  _add: bool,
}) {}

// The app uses none of the classes below. The type of `RoomMessageReq` still reaches it as `_reqtype` of `ErrorNotify`.

export class RankReq extends message('RankReq', 'rank_req', {
  _type: u8,
}) {}

export class RankItem extends record('RankItem', {
  sui: SimpleUserInfo,
  val: i32,
}) {}

export class RankAck extends message('RankAck', 'rank_ack', {
  _myrank: i32,
  _items: list(RankItem),
}) {}

export class SetBlackListReq extends message('SetBlackListReq', 'set_black_list_req', {
  _uid: u32,
  _add: bool,
}) {}

export class BlackListReq extends message('BlackListReq', 'black_list_req', {
  _uid: u32,
  _add: bool,
}) {}

export class TaskReq extends message('TaskReq', 'task_req', {
  _type: str,
}) {}
