/** Undo, draw and counting: one player asks, the other answers, and only one request is open at a time. */
import { encodePayload } from '@/cipher';
import { takeBack } from '@/go';
import { EnterRoomNotify, opration_type, OprationNotify } from '@/protocol';
import { FORCED_COUNT, gameRequests } from '@/wire/gameRequests';
import { type Request, withoutRequest, withRequest } from './gameCourse';
import { type Count, endingBy } from './estimates';
import { playerPacket } from './gamePackets';
import type { Games } from './games';
import type { Table } from './table';

const { undo, count: counting } = gameRequests;

/** Seconds for an answer that is on its way when the question runs out. */
const GRACE = 5;

export const lapseOf = (kind: Request['kind'], now: number) => now + (gameRequests[kind].sec + GRACE) * 1000;

/** What the player in `_pos` has done, as the room hears it. */
export const notice = (_pos: number, _type: number, req = '', _data = '') =>
  new OprationNotify(false, { _pos, _type, _command: req && JSON.stringify({ req }), _data });

/** Shows the other player the count that this seat has forced. The app agrees by itself, to a number that no request has. */
export const showForcedCount = (table: Table, seat: number, count: Count) =>
  table.tellSeat(1 - seat, notice(seat, FORCED_COUNT, counting.yes, encodePayload({ ...count, n: 0 })));

/** Everybody sees the clock of who asks stand. */
export function beginRequest(table: Table, request: Request) {
  table.change(withRequest(table.terms, table.course, request, table.house.school.clock.seconds()));
  tellPlayer(table, request.seat);
}

/** However that came. */
export function endRequest(table: Table, { seat }: Request) {
  table.change(withoutRequest(table.terms, table.course, table.house.school.clock.seconds()));
  tellPlayer(table, seat);
}

/** The player's record again, from which the apps take the clock. */
const tellPlayer = (table: Table, seat: number) =>
  table.tell(new EnterRoomNotify(false, { _info: playerPacket(table, seat) }));

/** The open request, if there is one, ends as refused. */
export function refuseRequest(table: Table) {
  const { request } = table.course;
  if (!request) return;
  const { answers, no } = gameRequests[request.kind];
  endRequest(table, request);
  table.tellSeat(request.seat, notice(1 - request.seat, answers, no));
}

/** The same without an answer, by a move or by time: the question is taken off the other's screen. */
export function dropRequest(table: Table) {
  const { request } = table.course;
  if (!request) return;
  refuseRequest(table);
  table.tellSeat(1 - request.seat, notice(request.seat, opration_type.cancel));
}

export function agreeToRequest(games: Games, table: Table) {
  const { request, record, undos } = table.course;
  if (request?.kind === 'draw') {
    games.finish(table, 'draw');
  } else if (request?.kind === 'undo') {
    endRequest(table, request);
    table.change({ record: takeBack(record), undos: undos + 1 });
    table.tell(notice(1 - request.seat, undo.answers, undo.yes));
  } else if (request?.lead !== undefined) {
    games.finish(table, endingBy(table.terms, request.lead));
  }
}
