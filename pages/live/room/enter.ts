/** The ways into a room. The server's enter replies name no request, so each is taken for the visit that is on. */
import { conn } from '@/api/conn';
import { lessonPatience } from '@/api/live';
import { userFriendSearch } from '@/api/users';
import type { UserRecord } from '@/wire';
import { add_user, live_status, newLesson, writeEnterReply } from '@/live';
import { clearScreen } from '@/models/handlers/roomEntry';
import { getUid, getUserInfo } from '@/models/ownRecord';
import { enterGameServer } from '@/models/rooms';
import { ErrorCode, LeaveRoomReq, LiveRoomInfo, LiveUserInfo, PacketType, UserInfo } from '@/protocol';
import type { CommonAck } from '@/protocol';
import { getRouter } from '@/store';
import eventBus from '@/utils/event';
import { getErrorDesc, showErrorToast, showMsgBoxTs, showWaitLayer } from '@/utils/feedback';
import { toMyHref } from '@/utils/routeParams';
import { startTimer } from '@/utils/timers';
import { set__dapu } from '../operate';
import { stateFrom } from './room';
import type { EnterReply, Room } from './room';

export interface RoomParams {
  ack: EnterReply;
  creatorInfo?: UserRecord;
}

/** From the tap on a lesson's card until its room has closed. */
interface Visit {
  info: LiveRoomInfo;
  /** once its screen is open */
  room?: Room;
  /** before that: the connection on which the user was let in, and what ends the hold on its pushes */
  entered?: { on: typeof conn.socketTask; release: () => void };
}

/** There is one at most. */
let visit: Visit | undefined;

/** Seconds for which a room that has just been set up hears of nothing new. */
const SETTLING = 0.3;

/** What a room hears. Nothing else has to wait for it, least of all a game of the user's own. */
const roomPushes = [
  PacketType.LIVE_ENTERROOM_NOTIFY,
  PacketType.LIVE_LEAVEROOM_NOTIFY,
  PacketType.token_renew_notify,
  PacketType.LIVE_CHAT_NOTIFY,
  PacketType.live_operate_notify,
  PacketType.LIVE_ROOMSTART_Notify,
  PacketType.LIVE_ROOMEND_Notify,
  PacketType.ERROR_NOTIFY,
];

/** No refusals: the next login asks again. */
const CUT_OFF: readonly number[] = [ErrorCode.error_connection_not_avaliable, ErrorCode.error_no_right];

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

export const enterLesson = (info: LiveRoomInfo) => ask({ info });

/** Asks for a new enter reply, when the server may no longer count the user in. */
export function enterAgain(room: Room): void {
  const { isLocal, __ask_exit, lesson } = room.state.get();
  if (!isLocal && !__ask_exit && lesson.info._status !== live_status.over) ask({ info: lesson.info, room });
}

function ask(own: Visit): void {
  visit = own;
  const { _serverid, _roomid } = own.info;
  enterGameServer(`${_serverid}://${_roomid}`, !own.room, (ack) => own === visit && onRefused(own, ack));
}

/** Who can't come in stays outside; who can't come back leaves. */
function onRefused({ room }: Visit, ack: CommonAck): void {
  if (!room) {
    visit = undefined;
    showErrorToast(ack);
  } else if (ack._error === ErrorCode.error_connection_timeout) {
    enterAgain(room);
  } else if (!CUT_OFF.includes(ack._error)) {
    showMsgBoxTs({ content: getErrorDesc(ack) });
    room.exit();
  }
}

eventBus.on(PacketType.live_enter_room_ack, show, 'live_enter_room_ack');

function show(ack: EnterReply): void {
  const own = visit;
  // The user has given up or left meanwhile, for good or for another lesson.
  if (!own) return conn.notify(new LeaveRoomReq());
  if (own.info._roomid !== ack._roominfo._roomid) return;

  const release = conn.hold(roomPushes);
  if (own.room) {
    own.room.update(stateFrom(ack, own.room.state.get().underWay));
    own.room.lesson().board_msgs.forEach(own.room.written.see);
    void own.room.written.settle(own.room.chat.catchUp);
    startTimer(SETTLING, release);
    return;
  }
  own.entered = { on: conn.socketTask, release };
  const endWait = showWaitLayer();
  const teacher = userFriendSearch(ack._roominfo._creator, lessonPatience).catch(() => undefined);
  void teacher.then((creatorInfo) => {
    const isWanted = endWait();
    if (isWanted && creatorInfo && !creatorInfo.errcode) return openScreen({ ack, creatorInfo });
    release();
    if (isWanted) showErrorToast(creatorInfo);
    if (own !== visit) return;
    visit = undefined;
    conn.notify(new LeaveRoomReq());
  });
}

/** The screen of a room has opened: from now on the visit is this room's. Returns what ends it. */
export function stayIn(room: Room): () => void {
  const { isLocal, lesson } = room.state.get();
  set__dapu(isLocal);
  if (isLocal) return () => set__dapu(false);

  const entered = visit?.entered;
  visit = { info: lesson.info, room };
  if (entered) startTimer(SETTLING, entered.release);
  // A browser's forward button opens the screen with the reply of an earlier visit.
  if (entered?.on !== conn.socketTask) enterAgain(room);
  return () => {
    // Who has tapped a lesson's card meanwhile is on the way in again.
    if (visit?.room !== room) return;
    visit = undefined;
    conn.notify(new LeaveRoomReq());
  };
}
