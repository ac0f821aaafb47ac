import { PacketType, readGameRecord, type WQEnterRoomAck } from '@/protocol';
import eventBus from '@/utils/event';
import { onCheckAckError, showMsgBoxTs, showToast, showWaitLayer } from '@/utils/feedback';
import { apiAddress } from './calls';
import { exchange } from './http';
import { logValue } from './traffic';

/** A stored game as the game room shows it. */
export type ReplayedRoom = WQEnterRoomAck & { isReply: true; result_type: number };

export interface DownloadedRecord {
  ack: WQEnterRoomAck;
  data: ArrayBuffer;
  globalid: string;
}

/** Calls back once: with the file's bytes, the server's JSON refusal, or nothing when the download failed. */
export function getZhanjiDataApi(globalid: string, callback: (reply: unknown) => void): void {
  const call = {
    method: 'GET',
    url: apiAddress(`record?name=${encodeURIComponent(globalid)}-1.rc`),
    headers: { 'Content-Type': 'application/json;' },
    asBytes: true,
  };
  void exchange(call, 3, 15).then((reply) => {
    logValue(`current api is ${call.url}, response is `, reply);
    onCheckAckError(reply);
    callback(reply);
  });
}

/**
 * Fetches a stored game and opens its replay, or hands it to the callback. Failures end with their message and no callback.
 */
export function zhanJiDetailApi(
  globalid?: string,
  _unused?: boolean,
  callback?: (record: DownloadedRecord) => void,
  whenMissing = '记录已经过期',
): void {
  if (!globalid) return;
  const endWait = showWaitLayer();
  getZhanjiDataApi(globalid, (data) => {
    if (!endWait()) return;
    if (!data) return showMsgBoxTs({ content: '网络错误!' });
    if ((data as { errcode?: number }).errcode) return showToast(whenMissing);

    const record = data instanceof ArrayBuffer ? readGameRecord(data) : undefined;
    if (record) logValue('game record ', { time: record.time, ver: record.ver, type: record.type });
    if (!record?.ack) return showMsgBoxTs({ content: '过时的数据格式！' });
    const { ack, result_type } = record;
    if (!ack._roomid) return showToast('棋子太少,对局没有被记录');

    if (callback) return callback({ ack, data: data as ArrayBuffer, globalid });
    const replay: ReplayedRoom = Object.assign(ack, { isReply: true as const, result_type });
    void eventBus.emit(PacketType.wq_enter_room_ack, replay);
  });
}
