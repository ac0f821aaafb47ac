/**
 * The ways into rooms: games, live lessons, races. Nothing is opened here: each way ends in the server's push of the room,
 * and the app-wide handlers open the screen.
 */
import { detachUserWithServerId, detectUserServerId } from '@/api/battle';
import { conn } from '@/api/conn';
import { enterRoomWb, zhanJiDetailApi } from '@/api/onLineBoard';
import { getUserBattleHistoryGlobalId, userEnterWithGlobalIdApi } from '@/api/users';
import { getSupportStr } from '@/platform/config';
import { type CommonAck, EnterRoomReq, ErrorCode, UserInfo } from '@/protocol';
import { updateUserInfo } from '@/store/features/loginAck';
import {
  getErrorDesc,
  removeWaitLayer,
  showAskBoxTs,
  showErrorToast,
  showToast,
  showWaitLayer,
} from '@/utils/feedback';
import { dialogs } from './dialogs';
import { getUserInfo } from './ownRecord';
import { dispatch } from './state';

const CONNECTING = '连接围棋服务器';

interface RoomEntry {
  /** by default the room where the user sits */
  serverId?: string | null;
  /** whose seat is freed when the room is gone: true for the own one, or the watched player's id */
  detachUid?: boolean | number;
  /** shows the stored game when the room is gone */
  tryOpenZhanJi?: boolean;
  /** says so when the room can't be entered */
  isShowTipBox?: boolean;
}

/** An HTTP call that nobody answered gives nothing. */
const orNothing = <T>(call: Promise<T>): Promise<T | undefined> => call.catch(() => undefined);

/** Enters a game room to play or to watch. Done once the request is out, or the entry is refused. */
export async function userEnterRoom(entry: RoomEntry = {}): Promise<void> {
  const own = getUserInfo();
  const serverId = entry.serverId ?? own._serverid;
  const seat = await orNothing(detectUserServerId(own._id));
  if (!seat || (seat.serverid && seat.serverid !== serverId)) {
    removeWaitLayer();
    showToast(seat ? '正在对弈,无法进入其它房间!' : getErrorDesc());
    return;
  }
  const settled = { detachUid: true, tryOpenZhanJi: true, isShowTipBox: true, ...entry, serverId };
  enterRoomWb({
    serverId,
    desc: settled.isShowTipBox ? CONNECTING : undefined,
    callBackFunc: (ack: CommonAck) => {
      removeWaitLayer();
      if (ack._error) void onRefused(ack, settled, own);
    },
  });
}

async function onRefused(ack: CommonAck, entry: Required<RoomEntry> & { serverId: string }, own: UserInfo) {
  if (ack._error === ErrorCode.error_serverid_notexit) {
    showAskBoxTs({
      content: '连接服务器失败，点击确定重新连接',
      callback: (confirmed) => confirmed && void userEnterRoom(entry),
    });
    return;
  }
  if (ack._error === ErrorCode.error_room_not_exist && (await hasReplay(ack, entry, own))) return;
  if (entry.isShowTipBox) showErrorToast(ack);
}

/** The room is gone: frees the stale seat and opens the game that was played there, if it is stored. */
export async function hasReplay(
  ack: CommonAck,
  entry: RoomEntry & { serverId: string },
  own: UserInfo,
): Promise<boolean> {
  const { serverId, detachUid, tryOpenZhanJi } = entry;
  if (serverId === own._serverid) dispatch(updateUserInfo({ _serverid: '' }));
  if (!detachUid) return false;

  const seat = { serverId, userId: detachUid === true ? own._id : detachUid };
  if (!ack._errmsg) await orNothing(detachUserWithServerId(seat));
  const game = tryOpenZhanJi ? await orNothing(getUserBattleHistoryGlobalId(seat)) : undefined;
  if (!game?.data) return false;
  replay(game.data);
  return true;
}

function replay(globalId: string, whenMissing?: string): void {
  showWaitLayer();
  zhanJiDetailApi(globalId, undefined, undefined, whenMissing);
}

/** Enters the room of a game, or replays the game when it is over. */
export async function userEnterRoomWidthGlobalId(globalId: string, detachUid: boolean | number): Promise<void> {
  const reply = await orNothing(userEnterWithGlobalIdApi(globalId));
  if (!reply || reply.errcode) return removeWaitLayer();
  if (reply.data) await userEnterRoom({ serverId: reply.data, detachUid });
  else replay(globalId, '对局信息不存在');
}

const passwordWanted = ['需要密码', '密码错误'];

/** Enters the room of a live lesson, or a race server. */
export function enterGameServer(serverId: string, wait = true): void {
  const _user = new UserInfo({ ...getUserInfo(), _serverid: serverId });
  const request = new EnterRoomReq(true, { _user, _extra: getSupportStr() });
  const onReply = (ack: CommonAck) => {
    if (!ack._error) return;
    if (passwordWanted.includes(ack._errmsg)) dialogs.askPassword(serverId, wait);
    else showErrorToast(ack);
  };
  conn.request(request, onReply, wait && CONNECTING);
}

/** A room's address with the password behind it, in place of an earlier one. */
export const withPassword = (serverId: string, password: string) =>
  `${serverId.split('?')[0]}?pwd=${encodeURIComponent(password)}`;

/** `serverId`: a race server's address that ends in "@0#gs://dislongconn". */
export function leaveLongServer(serverId: string): void {
  conn.notify(new EnterRoomReq(false, { _user: new UserInfo({ _serverid: serverId }) }));
}

/** Goes back to a game that isn't over; `silent` only tells whether there is one. */
export async function checkEnter(silent = false): Promise<boolean> {
  const serverId = getUserInfo()._serverid;
  if (!serverId) return false;
  if (!silent) void userEnterRoom({ serverId, detachUid: true });
  return true;
}
