/** The older messages to the world and to a room. */

import { list, message, record, str, u32, u8 } from '../schema';
import { LvUserInfo } from './users';

export class MessageItem extends record('MessageItem', {
  _user: LvUserInfo,
  _type: u8,
  _msg: str,
  _time: u32,
}) {}

export class WorldMessageReq extends message('WorldMessageReq', 'World_MESSAGE_REQ', {
  _msg: str,
}) {}

export class RoomMessageReq extends message('RoomMessageReq', 'Room_MESSAGE_REQ', {
  _msg: str,
}) {}

export class MessageNotify extends message('MessageNotify', 'MESSAGE_NOTIFY', {
  item: MessageItem,
  roomid: u32,
}) {}

export class MessagesNotify extends message('MessagesNotify', 'MESSAGES_NOTIFY', {
  item: list(MessageItem),
  roomid: u32,
}) {}
