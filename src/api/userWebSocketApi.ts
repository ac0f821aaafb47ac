import { type DuihuanAck, DuihuanReq, type WQZhanjiListAck, WQZhanjiListReq } from '@/protocol';
import { conn, type ReplyHandler } from './conn';

interface HistoryPage {
  /** where the page starts, as `_start` of the request */
  lastItem: number;
  userId: number;
  callBackFunc: ReplyHandler<WQZhanjiListAck>;
}

export function getBattleHistory({ lastItem, userId, callBackFunc }: HistoryPage): void {
  conn.request(new WQZhanjiListReq(true, { _start: lastItem, _uid: userId }), callBackFunc);
}

interface Exchange {
  /** the gift's number */
  idx: number;
  /** the postal address */
  address: string;
  callBackFunc: ReplyHandler<DuihuanAck>;
}

export function exchangeGiftWb({ idx, address, callBackFunc }: Exchange): void {
  conn.request(new DuihuanReq(true, { _idx: idx, _location: address }), callBackFunc);
}
