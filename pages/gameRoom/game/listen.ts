/** What a live room hears from the server and of its connection. */
import { conn, loginEvent, statusEvent } from '@/api/conn';
import { zhanJiDetailApi } from '@/api/gameRecord';
import { PacketCtrl, type PacketHandlers } from '@/api/packetCtrl';
import { playLessonGame } from '@/models/lessonGame';
import { userEnterRoom } from '@/models/rooms';
import { desk_state, type EnterRoomNotify, ErrorCode, ErrorNotify, type LoginAck, PacketType } from '@/protocol';
import eventBus from '@/utils/event';
import { getErrorDesc, showToast } from '@/utils/feedback';
import { handleOprationNotify } from './answers';
import { clearInfluence, endRequest } from './estimate';
import { handlePlayNotifyData, handleWQRoundBeginNotify } from './moves';
import { ask, closeOverlays } from './overlays';
import { change, isHeldBack, type Room, slotOf } from './room';
import { completeStage, handleWQRoundEndNotify, lessonGameOf } from './roundEnd';

export const gameHandlers = (room: Room): PacketHandlers => ({
  [PacketType.ENTERROOM_NOTIFY]: (notice) => seatPlayer(room, notice),
  [PacketType.wq_roundbegin_notify]: (notice) => handleWQRoundBeginNotify(room, notice),
  [PacketType.wq_play_notify]: (notice) => handlePlayNotifyData(room, notice),
  [PacketType.opration_notify]: (notice) => handleOprationNotify(room, notice),
  [PacketType.wq_roundend_notify]: (notice) => handleWQRoundEndNotify(room, notice),
});

function seatPlayer(room: Room, { _info }: EnterRoomNotify): void {
  const slot = slotOf(room, _info._abspos);
  change(room, { players: room.state.get().players.map((player, at) => (at === slot ? _info : player)) });
}

/** Returns what closes the room. A stored game hears nothing. */
export function listen(room: Room, handlers = gameHandlers(room)): () => void {
  const removers = room.facts.isReply ? [] : subscribe(room, handlers);
  room.isClosed = false;
  return () => {
    if (room.isClosed) return;
    room.isClosed = true;
    for (const remove of removers) remove();
    closeOverlays(room);
    room.releaseChallenges?.();
    conn.resume();
  };
}

function subscribe(room: Room, handlers: PacketHandlers): (() => void)[] {
  const lessonGame = lessonGameOf(room);
  const queue = new PacketCtrl(room, handlers, () => !isHeldBack(room.state.get()));
  queue.onLoad();
  queue.resume();
  return [
    ...(lessonGame ? [playLessonGame(lessonGame, () => completeStage(room, room.wantsReplay))] : []),
    () => queue.onUnload(),
    eventBus.on(PacketType.wq_roundend_notify, () => onEnd(room)),
    eventBus.on(PacketType.ERROR_NOTIFY, (notice) => handleErrorNotify(room, notice)),
    eventBus.on(statusEvent, () => onStatus(room)),
    eventBus.on(loginEvent, (ack) => onLogin(room, ack)),
    eventBus.on('room.gone', (serverId) => serverId === room.facts.serverId && onGone(room)),
  ];
}

/** Before the queue shows it: nobody can lose any more, or ask for anything, and no look at the territory goes on. */
function onEnd(room: Room): void {
  change(room, { roomState: desk_state.desk_state_over });
  if (room.state.get().isLooking) clearInfluence(room);
}

/** No answer will come on another connection. */
function onStatus(room: Room): void {
  if (conn.isConnected()) return;
  room.isCutOff = true;
  endRequest(room);
}

/** A player who still has the seat is taken back there by the login itself. */
async function onLogin(room: Room, { _user_info }: LoginAck): Promise<void> {
  const { isObserver, serverId, globalId } = room.facts;
  const { isGameOver, players } = room.state.get();
  // A room that has come since the login's reply knows more than that reply.
  if (!room.isCutOff || _user_info._serverid) return;
  room.isCutOff = false;
  if (isGameOver) return;
  if (isObserver) return serverId ? userEnterRoom({ serverId, detachUid: players[0]?._user._id }) : undefined;

  closeOverlays(room);
  change(room, { isGameOver: true });
  room.wantsReplay = ask(room, { content: '对局已经结束,是否查看对局' });
  if (await room.wantsReplay) zhanJiDetailApi(globalId);
}

/** The end was missed on the way back into the room. One that came before still shows its result. */
function onGone(room: Room): void {
  if (room.state.get().roomState === desk_state.desk_state_over) return;
  closeOverlays(room);
  change(room, { isGameOver: true });
}

async function handleErrorNotify(room: Room, notice: unknown): Promise<void> {
  if (!(notice instanceof ErrorNotify)) return;
  const description = getErrorDesc(notice);
  const isGone = notice._error === ErrorCode.error_serverid_notexit;
  switch (notice._reqtype) {
    case PacketType.wq_play_req:
      await ask(room, { content: description, isMsgBox: true });
      // The board shows a move that was never made: the new entry puts it right.
      return conn.restart();
    case PacketType.DISSOLVE_REQ:
      if (isGone) change(room, { isGameOver: true, isDissolved: true });
      return;
    case PacketType.TALK_REQ:
      // Who was cut off from a running game is in no room either, until the way back there is done.
      if (notice._error === ErrorCode.error_room_not_exist && !room.isCutOff) showToast('对局已经结束!');
      return;
    case PacketType.Room_MESSAGE_REQ:
      if (isGone) showToast('对局已经结束!');
      else if (notice._error === ErrorCode.error_fail) showToast(description);
      return;
    case PacketType.opration_req:
      if (!description.includes('强制点目')) return;
      endRequest(room);
      return showToast(description);
  }
}
