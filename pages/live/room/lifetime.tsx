/** What a room holds and listens to while its screen is open. */
import { conn, statusEvent } from '@/api/conn';
import { add_user, live_status, remove_user, withInfo } from '@/live';
import { addRefuseLock, getServerTime, holdMusic } from '@/models/user';
import { PacketType } from '@/protocol';
import type * as Packets from '@/protocol';
import eventBus from '@/utils/event';
import { showMsgBoxTs } from '@/utils/feedback';
import { Appraise } from '../dialogs/Appraise';
import { allowDialogs, showDialog } from '../dialogs/showDialog';
import { followVoice } from '../voice/followVoice';
import { on_LiveOperateNotify, onError } from './dispatch';
import { stayIn } from './enter';
import type { Room } from './room';
import { tellTurn } from './turn';

/** Returns what closes the room. */
export function runRoom(room: Room): () => void {
  const releaseMusic = holdMusic();
  const removers = [allowDialogs(), stayIn(room), addRefuseLock(), tellTurn(room), ...subscribe(room)];
  const endVoice = followVoice(room);
  return () => {
    room.exit();
    removers.forEach((remove) => remove());
    endVoice();
    releaseMusic();
  };
}

function subscribe(room: Room): (() => void)[] {
  const { on } = eventBus;
  const ofThisRoom =
    <Notify extends { _roomid: number }>(handle: (room: Room, notify: Notify) => void) =>
    (notify: Notify) =>
      notify._roomid === room.lesson().info._roomid && handle(room, notify);
  return [
    on(PacketType.LIVE_ENTERROOM_NOTIFY, ({ _user }) => room.changeLesson((lesson) => add_user(lesson, _user))),
    on(PacketType.LIVE_LEAVEROOM_NOTIFY, ({ _uid }) => room.changeLesson((lesson) => remove_user(lesson, _uid))),
    on(PacketType.token_renew_notify, ofThisRoom(onTokens)),
    on(PacketType.LIVE_CHAT_NOTIFY, ({ _msg }) => room.chat.on_chatMsg(_msg)),
    on(PacketType.live_operate_notify, (notify) => on_LiveOperateNotify(room, notify)),
    on(PacketType.LIVE_ROOMSTART_Notify, ofThisRoom(onStart)),
    on(PacketType.LIVE_ROOMEND_Notify, ofThisRoom(onEnd)),
    on(PacketType.ERROR_NOTIFY, (error) => onError(room, error)),
    on(statusEvent, () => conn.isConnected() && room.forgetUnderWay()),
  ];
}

function onTokens(room: Room, { _publisher_token, _subscriber_token }: Packets.TokenRenewNotify): void {
  room.update({ voice: { ...room.state.get().voice, _publisher_token, _subscriber_token } });
}

function onStart(room: Room): void {
  const started = { _status: live_status.live, _real_start_time: getServerTime() };
  room.changeLesson((lesson) => ({ ...withInfo(lesson, started), is_microphone: true }));
}

function onEnd(room: Room, { _roomid, _reason }: Packets.LiveRoomEndNotify): void {
  room.changeLesson((lesson) => withInfo(lesson, { _status: live_status.over }));
  if (room.isCreator()) return void showMsgBoxTs({ content: _reason || '课堂已结束!', callback: room.exit });
  const teacher = { creator: room.lesson().info._creator, creatorName: room.creatorInfo?._nickname ?? '' };
  showDialog(<Appraise roomid={_roomid} {...teacher} reason={_reason} callback={room.exit} />);
}
