/** The four ways in which the older room comes by its packet. */
import { enterRoomWb, zhanJiDetailApi } from '@/api/onLineBoard';
import { claimRoom, type RoomName } from '@/models/handlers/roomEntry';
import { dispatchUserInfo, getUid, getUserInfo } from '@/models/ownRecord';
import { hasReplay } from '@/models/rooms';
import { ErrorCode } from '@/protocol';
import { roomFacts } from '@/school';
import type { RoomEntry } from '../game/room';
import type { RoomType } from './desk';

export interface RoomParams extends RoomName {
  type: RoomType;
  /** for "battleRoom": the packet that the caller holds already */
  initPacket?: RoomEntry;
  /** whose stored game replaces a room that is gone; true for the learner's */
  userId?: number | true;
}

/** Claims the room and asks for it; `onPacket` also gets every later packet of it. Returns what ends that. */
export function enter(params: RoomParams, onPacket: (packet: RoomEntry) => void): () => void {
  const { type, initPacket, serverId, globalId } = params;
  const unclaim = claimRoom(initPacket ? roomFacts(initPacket, getUid()) : { serverId, globalId }, onPacket);
  if (type === 'battleHistoryRoom') zhanJiDetailApi(globalId);
  if (type !== 'watchRoom' && type !== 'restoreBattleRoom') return unclaim;

  const own = getUserInfo();
  const putBack = () => getUserInfo()._serverid === serverId && dispatchUserInfo('_serverid', own._serverid);
  let isOpen = true;
  dispatchUserInfo('_serverid', serverId);
  enterRoomWb({
    callBackFunc(ack) {
      if (ack._error) putBack();
      if (!isOpen || ack._error !== ErrorCode.error_room_not_exist) return;
      void hasReplay(ack, { serverId: serverId ?? '', detachUid: params.userId, tryOpenZhanJi: true });
    },
  });
  return () => {
    isOpen = false;
    unclaim();
    // Whoever has left this room has no seat in it to be taken back to.
    putBack();
  };
}
