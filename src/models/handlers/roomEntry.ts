/**
 * The only way into a game room: the server says that the user is in.
 *
 * Pushes name no room, and the round's begin follows the room at once. So they are held until the room's screen listens,
 * and only one live room listens at a time.
 */
import { conn } from '@/api/conn';
import { myBase64Encode } from '@/cipher';
import type { WQEnterRoomAck } from '@/protocol';
import { gameTerms } from '@/school';
import { getRouter } from '@/store';
import { toMyHref } from '@/utils/routeParams';
import { startTimer } from '@/utils/timers';
import { dialogs } from '../dialogs';
import { getUid } from '../ownRecord';
import { endWaits } from '../waiting';
import { readNotice } from './notices';

const ROOM = '/pages/practise/newGoRoom/';
const RACE = '/pages/race/';

/** Seconds after which the pushes go on although no screen has come. */
const LONGEST_HOLD = 15;

type RoomPacket = WQEnterRoomAck & { isReply?: boolean };

/** A room by its server id, or by the global id of its game. */
export interface RoomName {
  serverId?: string;
  globalId?: string;
}

let claims: { name: RoomName; take(room: RoomPacket): void }[] = [];
let releasePushes: (() => void) | undefined;
let liveRoom: { close(): void } | undefined;
/** The address of the last live room that was opened here. */
let livePath: string | undefined;

/** Has the packets of one room come to a screen that shows it itself. Returns the remover. */
export function claimRoom(name: RoomName, take: (room: RoomPacket) => void): () => void {
  const claim = { name, take };
  claims = [claim, ...claims];
  return () => void (claims = claims.filter((other) => other !== claim));
}

/**
 * What lay over the screen belongs to the past when a room opens: a game, a lesson or a replay. The waits end first: a
 * box that closes over one would give up the game that was just found.
 */
export function clearScreen(isOwnGame = false): void {
  endWaits(isOwnGame);
  dialogs.closeAll();
}

export function onEnterRoom(room: RoomPacket): void {
  const router = getRouter();
  const name = nameOf(room);
  if (!router || !name) return;
  const claim = claims.find((other) => isSameRoom(other.name, name));
  // The former room takes its questions back; closed with all the rest, they would be answered with "no".
  if (!room.isReply) makeWay();
  const isOwnGame = !room.isReply && room._players.some(({ _user }) => _user._id === getUid());
  clearScreen(isOwnGame);
  if (claim) return claim.take(room);

  // A room that comes anew, after a reconnection or as its replay, takes the place of its own screen.
  const path = ROOM + myBase64Encode(name.serverId);
  const top = dialogs.screenOnTop();
  if (top === path || (top === livePath && !room.isReply)) router.back();
  if (!room.isReply) livePath = path;
  const open = () => router.push(toMyHref(path, { data: room }));
  // Under a race's game lies the race: it calls to the next round, and looks for the next game.
  if (isOwnGame && gameTerms(room._common_extra).isRace) dialogs.withScreen(RACE, open);
  else open();
}

function makeWay(): void {
  releasePushes = conn.hold();
  startTimer(LONGEST_HOLD, releasePushes);
  liveRoom?.close();
  liveRoom = undefined;
}

/** A live room's screen says that it listens, and what closes it when another one comes. Returns the remover. */
export function roomListens(close: () => void): () => void {
  const own = { close };
  liveRoom = own;
  releasePushes?.();
  return () => {
    if (liveRoom === own) liveRoom = undefined;
  };
}

function nameOf({ _extra, _players }: WQEnterRoomAck) {
  const extra = _extra ? readNotice<{ room_url?: string; globalid?: string }>(_extra) : {};
  const seated = _players.find(({ _user }) => _user._serverid)?._user._serverid;
  return extra && { serverId: extra.room_url || seated || '', globalId: extra.globalid };
}

/** A claimed address may carry the room's password. */
const isSameRoom = (claimed: RoomName, name: RoomName) =>
  (!!claimed.serverId && claimed.serverId.split('?')[0] === name.serverId) ||
  (!!claimed.globalId && claimed.globalId === name.globalId);
