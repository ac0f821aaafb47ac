/** A game as the apps read it. */
import { type GameClock, type RecordEntry } from '@/go';
import {
  desk_state,
  PlayerInfo,
  role_state,
  WQEnterRoomAck,
  WQPlayItem,
  WQRecordItem,
  WQResultInfo,
  WQRoundEndNotify,
} from '@/protocol';
import { aiUid, getAIExp, NO_SEAT } from '@/school';
import { infoOf } from '../accounts/userRecords';
import { clocksAt, type Course, OFFLINE_TIMEOUT, ROOM_VERSION, SEATS, seatToMove } from './gameCourse';
import { komiOf } from './gameSettings';
import type { Table } from './table';
import type { Outcome } from './types';

const clockNow = ({ house, terms, course }: Table, seat: number): GameClock =>
  clocksAt(terms, course, house.school.clock.seconds())[seat];

function stateOf({ began, isOver }: Course): number {
  if (isOver) return desk_state.desk_state_over;
  return began ? desk_state.desk_state_playing : desk_state.desk_state_wait;
}

/** The whole room as of this second, for the user `uid`; without one, for the stored record. */
export function roomPacket(table: Table, uid?: number): WQEnterRoomAck {
  const { terms, course } = table;
  const seat = uid ? table.seatOf(uid) : -1;
  return new WQEnterRoomAck(false, {
    _type: 'weiqi',
    _roomid: terms.id,
    _creator: terms.players[0],
    _state: stateOf(course),
    _totalrounds: 1,
    _mypos: seat < 0 ? NO_SEAT : seat,
    _mainpos: terms.blackSeat,
    _activepos: seatToMove(terms, course),
    _players: SEATS.map((pos) => playerPacket(table, pos)),
    _extra: JSON.stringify({
      room_url: terms.serverid,
      globalid: terms.globalid,
      board_size: terms.settings.boardsize,
      offline_timeout: OFFLINE_TIMEOUT,
      deadline: terms.deadline,
      deadline_left: 0,
      ver: ROOM_VERSION,
    }),
    _common_extra: JSON.stringify({ komi: komiOf(terms.settings), extra: terms.cfg, slot_count: 2 }),
    _record: course.record.recordList.map(recordItem),
  });
}

const recordItem = ({ item, ko_x, ko_y }: RecordEntry) =>
  new WQRecordItem({ item: item.map(({ _x, _y, _v, _s }) => new WQPlayItem({ _x, _y, _v, _s })), ko_x, ko_y });

export function playerPacket(table: Table, seat: number): PlayerInfo {
  const { house, terms, course } = table;
  const uid = terms.players[seat];
  const user = Object.assign(infoOf(house.school, house.accounts, uid), { _serverid: terms.serverid });
  if (uid === aiUid) user._exp = getAIExp(terms.cfg);
  // Before the begin, who is on the way to the room is not shown as lost.
  const isHere = course.began ? house.rooms.placeOf(uid) === table : house.school.sessionOf(uid) !== undefined;
  return new PlayerInfo({
    _user: user,
    _is_online: isHere || uid === aiUid || course.isOver === true,
    _state: course.began ? role_state.role_state_playing : role_state.role_state_wait,
    _abspos: seat,
    _extra: JSON.stringify({
      ...clockNow(table, seat),
      stands: Math.max(course.turnSince - house.school.clock.seconds(), 0),
    }),
  });
}

/** `lead`: Black's, when the game was counted. */
export function endPacket(table: Table, { type, winner, loser }: Outcome, lead: number): WQRoundEndNotify {
  const _result = table.terms.players.map((uid, seat) => {
    const roundscore = Number(uid === winner) - Number(uid === loser);
    return new WQResultInfo({ uid, roundscore, extra: JSON.stringify(clockNow(table, seat)) });
  });
  return new WQRoundEndNotify(false, { _result, _extra: JSON.stringify({ type, S: lead }) });
}
