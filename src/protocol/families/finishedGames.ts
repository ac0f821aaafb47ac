/** Lists of a user's finished games. */

import { bool, list, message, record, str, u32, u8 } from '../schema';
import { LvUserInfo, SimpleUserInfo } from './users';

/** Asks for one page of a user's finished games; `WQZhanjiListAck` answers. */
export class WQZhanjiListReq extends message('WQZhanjiListReq', 'WQGAMEHISTORY_REQ', {
  _uid: u32,
  /** 4294967295 for the first page, then the `time` of the last game held */
  _start: u32,
}) {}

/** One finished game. */
export class WQZhanjiItem extends record('WQZhanjiItem', {
  id: str,
  /** the name of the stored game record */
  globalid: str,
  /** the two players */
  user: list(SimpleUserInfo),
  /** when the game was played, in Unix seconds */
  time: u32,
  /** JSON text with the key "type", a value of `duiju_result_type` */
  result: str,
  /** the game's settings string */
  extra: str,
  /** which entry of `user` played black */
  mainpos: u8,
}) {}

/** One page of finished games, newest first; answers `WQZhanjiListReq`. */
export class WQZhanjiListAck extends message('WQZhanjiListAck', 'WQWQGAMEHISTORY_ACK', {
  _items: list(WQZhanjiItem),
  _is_end: bool,
}) {}

// The app uses none of the classes below.

export class WQDuiyiListReq extends message('WQDuiyiListReq', 'WQ_duiyi_list_REQ', {
  _type: u8,
  _start: u32,
}) {}

export class WQDuiyiItem extends record('WQDuiyiItem', {
  id: str,
  serverid: str,
  user: list(LvUserInfo),
  time: u32,
  result: str,
  extra: str,
}) {}

export class WQDuiyiListAck extends message('WQDuiyiListAck', 'WQ_duiyi_list_ack', {
  _items: list(WQDuiyiItem),
  _is_end: bool,
}) {}
