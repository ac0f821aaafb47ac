/**
 * The ways into rooms: games, live lessons, races. Nothing is opened here: each way ends in the server's push of the room,
 * and the app-wide handlers open the screen.
 */
import type { ReplyHandler } from '@/api/conn';
import { zhanJiDetailApi } from '@/api/gameRecord';
import { enterRoomWb } from '@/api/onLineBoard';
import { getUserBattleHistoryGlobalId, userEnterWithGlobalIdApi } from '@/api/users';
import { type CommonAck, ErrorCode } from '@/protocol';
import eventBus from '@/utils/event';
import { coverWhile, showAskBoxTs, showErrorToast, showToast } from '@/utils/feedback';
import { dialogs } from './dialogs';
import { completeLeftGame } from './lessonGame';
import { getUid, getUserInfo } from './ownRecord';
import { forgetSeatIn, freeSeat, rememberSeat, type Seat, whyKeptOut } from './seats';

export { leaveLongServer } from '@/api/onLineBoard';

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

type GivenEntry = RoomEntry & { serverId: string };

/** Enters a game room to play or to watch. Done once the request is out, or the entry is refused. */
export async function userEnterRoom(entry: RoomEntry = {}): Promise<void> {
  const ownSeat = getUserInfo()._serverid;
  const serverId = entry.serverId ?? ownSeat;
  const isOwnSeat = serverId === ownSeat;
  const refusal = isOwnSeat ? undefined : await coverWhile(whyKeptOut(serverId), CONNECTING);
  if (refusal) return showToast(refusal);
  const settled = { detachUid: true, tryOpenZhanJi: true, isShowTipBox: true, ...entry, serverId };
  enterRoomWb({
    serverId,
    desc: settled.isShowTipBox ? CONNECTING : undefined,
    callBackFunc: (ack, isWanted) => {
      if (ack._error === ErrorCode.error_room_not_exist) void eventBus.emit('room.gone', serverId);
      if (ack._error && (isWanted || isOwnSeat)) void onRefused(ack, settled, isOwnSeat);
    },
  });
}

/** Enters the game in which the server has just given the learner a seat. */
export function enterOwnGame(entry: GivenEntry): void {
  rememberSeat(entry.serverId);
  void userEnterRoom(entry);
}

async function onRefused(ack: CommonAck, entry: GivenEntry, isOwnSeat: boolean): Promise<void> {
  switch (ack._error) {
    case ErrorCode.error_room_not_exist:
      if (isOwnSeat) void completeLeftGame();
      if (await hasReplay(ack, entry)) return;
      break;
    case ErrorCode.error_connection_not_avaliable:
      // The login on the next connection leads back to the own seat.
      break;
    case ErrorCode.error_connection_timeout:
      if (isOwnSeat) return userEnterRoom(entry);
      break;
    default:
      // Nobody loses a running game by a door that stays shut.
      if (isOwnSeat || ack._error === ErrorCode.error_serverid_notexit) return askToEnterAgain(entry);
  }
  if (entry.isShowTipBox) showErrorToast(ack);
}

function askToEnterAgain(entry: GivenEntry): void {
  showAskBoxTs({
    content: '连接服务器失败，点击确定重新连接',
    callback: (confirmed) => confirmed && void userEnterRoom(entry),
  });
}

/** The room is gone: frees the seat there, and opens the game that was played on it if that is stored. */
export async function hasReplay(ack: CommonAck, { serverId, detachUid, tryOpenZhanJi }: GivenEntry): Promise<boolean> {
  forgetSeatIn(serverId);
  if (!detachUid) return false;
  const seat = { serverId, userId: detachUid === true ? getUid() : detachUid };
  if (!ack._errmsg) await coverWhile(freeSeat(seat));
  return Boolean(tryOpenZhanJi) && replayLastGame(seat);
}

/** Shows a stored game in a room of its own. */
const replay = (globalId: string, whenMissing?: string) => zhanJiDetailApi(globalId, undefined, undefined, whenMissing);

/** The same for the game that was played last on a seat; false when none is stored. */
async function replayLastGame(seat: Seat): Promise<boolean> {
  const game = await coverWhile(getUserBattleHistoryGlobalId(seat)).catch(() => undefined);
  if (game?.data) replay(game.data);
  return Boolean(game?.data);
}

/** Enters the room of a game, or replays the game when it is over. */
export async function userEnterRoomWidthGlobalId(globalId: string, detachUid: boolean | number): Promise<void> {
  const reply = await coverWhile(userEnterWithGlobalIdApi(globalId)).catch(() => undefined);
  if (!reply || reply.errcode) return;
  if (reply.data) await userEnterRoom({ serverId: reply.data, detachUid });
  else replay(globalId, '对局信息不存在');
}

/** Enters the room of a live lesson, or a race server. */
export function enterGameServer(serverId: string, wait = true, onRefused: ReplyHandler = showErrorToast): void {
  const onReply: ReplyHandler = (ack, isWanted) => {
    if (!ack._error || !isWanted) return;
    const isWrong = ack._errmsg === '密码错误';
    if (isWrong) showErrorToast(ack);
    if (isWrong || ack._errmsg === '需要密码') dialogs.askPassword(serverId, wait, onRefused);
    else onRefused(ack, isWanted);
  };
  enterRoomWb({ serverId, desc: wait ? CONNECTING : undefined, callBackFunc: onReply });
}

/** A room's address with the password behind it, in place of an earlier one. */
export const withPassword = (serverId: string, password: string) =>
  `${serverId.split('?')[0]}?pwd=${encodeURIComponent(password)}`;

/** Goes back to a game that isn't over; `silent` only tells whether there is one. */
export async function checkEnter(silent = false): Promise<boolean> {
  const serverId = getUserInfo()._serverid;
  if (!serverId) return false;
  if (!silent) void userEnterRoom({ serverId, detachUid: true });
  return true;
}

/** After a login: back into the game that still runs, or on from the one that was won meanwhile. */
export async function resumeGame(): Promise<void> {
  if (!(await checkEnter())) await completeLeftGame();
}
