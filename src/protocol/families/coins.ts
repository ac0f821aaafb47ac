/** The daily sign-in, and the exchange of coins for gifts. */

import { list, message, record, secret, str, u16, u32, u8 } from '../schema';

/** Signs the user in for the day; `SignAck` answers. */
export class SignReq extends message('SignReq', 'sign_req', {}) {}

/** Answers `SignReq`. */
export class SignAck extends message('SignAck', 'sign_ack', {
  /** the user's new total, not the coins gained */
  _coin: u32,
}) {}

/** Exchanges coins for a gift sent by post; `DuihuanAck` answers. */
export class DuihuanReq extends message('DuihuanReq', 'duihuan_req', {
  /** the gift's number */
  _idx: u16,
  /** the postal address as typed */
  _location: secret,
}) {}

/** Answers `DuihuanReq`. */
export class DuihuanAck extends message('DuihuanAck', 'duihuan_ack', {
  /** the user's new total */
  _coin: u32,
}) {}

/** Asks for the user's past exchanges; `DuihuanRecordAck` answers. */
export class DuihuanRecordReq extends message('DuihuanRecordReq', 'duihuan_record_req', {}) {}

/** One past exchange. */
export class DuihuanRecordItem extends record('DuihuanRecordItem', {
  id: str,
  /** the gift's number */
  idx: u16,
  /** a value of `duihuan_status` */
  status: u8,
  /** Unix seconds */
  time: u32,
  location: secret,
  phone: str,
}) {}

/** Answers `DuihuanRecordReq`. */
export class DuihuanRecordAck extends message('DuihuanRecordAck', 'duihuan_record_ack', {
  data: list(DuihuanRecordItem),
}) {}
