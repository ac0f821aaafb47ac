/** The ways into a room. */
import { conn } from '@/api/conn';
import { requestWaitAsync } from '@/api/http';
import type { UserRecord } from '@/api/users';
import { add_user, live_status, newLesson, writeEnterReply } from '@/lesson';
import { clearScreen } from '@/models/handlers/roomEntry';
import { getUid, getUserInfo } from '@/models/ownRecord';
import { enterGameServer } from '@/models/rooms';
import { LeaveRoomReq, LiveRoomInfo, LiveUserInfo, PacketType, UserInfo } from '@/protocol';
import { getRouter } from '@/store';
import eventBus from '@/utils/event';
import { showErrorToast } from '@/utils/feedback';
import { toMyHref } from '@/utils/routeParams';
import { startTimer } from '@/utils/timers';
import { set__dapu } from '../operate';
import { stateFrom } from './room';
import type { EnterReply, Room } from './room';

export interface RoomParams {
  ack: EnterReply;
  creatorInfo?: UserRecord;
}

/** There is one at most. */
let openRoom: Room | undefined;
/** Ends the hold on the pushes that follow an enter reply. */
let release: (() => void) | undefined;
let isListening = false;

// The reply stays in memory: its voice tokens must not stand in the address bar.
function openScreen(params: RoomParams): void {
  clearScreen();
  getRouter()?.push(toMyHref('/pages/live/newLiveRoom', params, true));
}

/** The multimedia classroom: the user teaches on this device alone. */
export function enterLocalRoom(): void {
  const user = new LiveUserInfo({ _user: new UserInfo(getUserInfo()), _is_handup: false });
  const lesson = add_user(newLesson(new LiveRoomInfo({ _creator: getUid() })), user);
  openScreen({ ack: Object.assign(writeEnterReply(lesson), { __dapu: true }) });
}

/** From the first call on, every enter reply of the server opens its room. */
export function listenForLessons(): void {
  if (!isListening) eventBus.on(PacketType.live_enter_room_ack, show, 'live_enter_room_ack');
  isListening = true;
}

async function show(ack: EnterReply): Promise<void> {
  release = conn.hold();
  if (openRoom) return initWithAck(openRoom, ack);
  const api = `user/userinfo?id=${ack._roominfo._creator}`;
  const creatorInfo = await requestWaitAsync<UserRecord>({ api, data: {} });
  if (creatorInfo && !creatorInfo.errcode) return openScreen({ ack, creatorInfo });
  showErrorToast(creatorInfo);
  conn.notify(new LeaveRoomReq());
  release();
}

/** Asks for a new enter reply, when the server may no longer count the user in. */
export function enterAgain(room: Room): void {
  const { isLocal, __ask_exit, not_reconnect, lesson } = room.state.get();
  const { _status, _serverid, _roomid } = lesson.info;
  if (isLocal || __ask_exit || not_reconnect || _status === live_status.over) return;
  enterGameServer(`${_serverid}://${_roomid}`, false, () => enterAgain(room));
}

function initWithAck(room: Room, ack: EnterReply): void {
  room.update(stateFrom(ack));
  room.chat.catchUp();
  settle(room);
}

function settle(room: Room): void {
  set__dapu(room.state.get().isLocal);
  if (release) startTimer(0.3, release);
  release = undefined;
}

/** Makes a room whose screen has opened the one that takes enter replies; returns what ends that. */
export function takeEnterReplies(room: Room): () => void {
  openRoom = room;
  // A browser's forward button opens the screen with the reply of an earlier visit.
  if (!release) enterAgain(room);
  settle(room);
  return () => {
    if (openRoom === room) openRoom = undefined;
  };
}
