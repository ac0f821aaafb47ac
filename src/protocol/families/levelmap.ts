/** The level map. */

import { message, record, u16, u32 } from '../schema';

/** The user's place on the level map. */
export class CGInfo extends record('CGInfo', {
  /** the outer level, from 1; above the last one when all are passed */
  point_out: u16,
  /** the inner level within it, from 1 */
  point_inner: u16,
  /** how many problems of that inner level are solved */
  point_tm: u16,
}) {}

/** Asks for a user's place on the level map; `CGInfoAck` answers. */
export class CGInfoReq extends message('CGInfoReq', 'cg_info_req', {
  _id: u32,
}) {}

/** Answers `CGInfoReq`. */
export class CGInfoAck extends message('CGInfoAck', 'cf_info_ack', {
  _cginfo: CGInfo,
}) {}
