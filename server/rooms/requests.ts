/** Undo, draw and counting: one player asks, the other answers, and only one request is open at a time. */
import { encodePayload } from '@/cipher';
import { takeBack } from '@/go';
import { EnterRoomNotify, opration_type, OprationNotify } from '@/protocol';
import { type Request, withoutRequest, withRequest } from './course';
import { type Count, endingBy } from './estimates';
import { playerPacket } from './gamePackets';
import type { Games } from './games';
import type { Table } from './table';

const { shengqianghuiqi, tongyihuiqi, shengqingheqi, tongyiheqi, tongyidianmu } = opration_type;

export const FORCED_COUNT = tongyidianmu | 0x100;

/** The operations that ask and answer, the word for no, and the seconds that the other's box stays open. */
export const requestKinds = {
  undo: { asks: shengqianghuiqi, answers: tongyihuiqi, no: 'bty', box: 20 },
  draw: { asks: shengqingheqi, answers: tongyiheqi, no: 'bty', box: 20 },
  count: { asks: tongyidianmu, answers: tongyidianmu, no: 'btydm', box: 15 },
};

/** Seconds for an answer that is on its way when the box runs out. */
const GRACE = 5;

export const lapseOf = (kind: Request['kind'], now: number) => now + (requestKinds[kind].box + GRACE) * 1000;

/** What the player in `_pos` has done, as the room hears it. */
export const notice = (_pos: number, _type: number, req = '', _data = '') =>
  new OprationNotify(false, { _pos, _type, _command: req && JSON.stringify({ req }), _data });

/** Shows the other player the count that this seat has forced. The app agrees by itself, to a number that no request has. */
export const showForcedCount = (table: Table, seat: number, count: Count) =>
  table.tellSeat(1 - seat, notice(seat, FORCED_COUNT, 'tydm', encodePayload({ ...count, n: 0 })));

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
  const { answers, no } = requestKinds[request.kind];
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
    table.tell(notice(1 - request.seat, tongyihuiqi, 'ty'));
  } else if (request?.lead !== undefined) {
    games.finish(table, endingBy(table.terms, request.lead));
  }
}
