/*
 * Handles the requests by which players ask for an undo, a draw or a counting, answer each other,
 * withdraw or resign. The sender's table is looked up first, and the packet's type chooses the
 * function. A table has one open request at a time in `course.request`, and asking, answering and
 * withdrawing all turn on it. Countings run in the background, so their results are checked
 * against the request that is open by then.
 */
import { encodePayload } from '@/cipher';
import { canQzDm, getQzDmMinCount } from '@/go';
import { ErrorCode, ErrorNotify, opration_type, OprationReq } from '@/protocol';
import { GameSource } from '@/school';
import { ECHO, FORCED_COUNT, gameRequests } from '@/wire/gameRequests';
import { whenDone } from '../core/later';
import { readPayload } from '../core/payload';
import { misfit, refused, succeeded } from '../core/refusal';
import type { School } from '../core/school';
import { isInPlay, type Request, seatToMove } from './gameCourse';
import { type Estimates, leadOf } from './estimates';
import type { Games } from './games';
import type { Referee } from './referee';
import { agreeToRequest, beginRequest, endRequest, lapseOf, notice, refuseRequest, showForcedCount } from './requests';
import type { Table } from './table';

const { undo, draw, count: counting } = gameRequests;
/** The data of a counting on 19 lines has a tenth of this. */
const LONGEST_DATA = 16_000;

/** All that a player does in a game besides moving and talking. */
export function operations(school: School, games: Games, referee: Referee, estimates: Estimates) {
  // Counted on from the time, so that no number of before a restart comes again.
  let lastNumber = school.clock.now();

  school.on(OprationReq, ({ _type, _command, _data }, { uid }) => {
    // Checked before anything parses the data.
    if (_data.length > LONGEST_DATA) throw misfit();
    // Undefined for a user who isn't seated in a game; each function below deals with that itself.
    const table = games.tableOf(uid);
    switch (_type) {
      case undo.asks:
        return ask(table, uid, 'undo');
      case draw.asks:
        return ask(table, uid, 'draw');
      case undo.answers:
        return answer(table, uid, 'undo', _command === undo.yes);
      case draw.answers:
        return answer(table, uid, 'draw', _command === draw.yes);
      case counting.asks:
        // One packet type serves both sides of a counting: "yes" asks or agrees, and whatever else
        // comes refuses.
        return _command === counting.yes ? askOrAgreeToCount(table, uid, _data) : answer(table, uid, 'count', false);
      case FORCED_COUNT:
        return forceCount(table, uid);
      case opration_type.cancel:
        return withdraw(table, uid);
      case opration_type.renshu:
        return resign(table, uid);
      default:
        throw misfit();
    }
  });

  // Makes the request the table's open one. Callers have to make sure first that no other is open.
  function open(table: Table, seat: number, kind: Request['kind']): Request {
    const request = { kind, seat, number: ++lastNumber, lapses: lapseOf(kind, school.clock.now()) };
    beginRequest(table, request);
    return request;
  }

  // Asks the opponent for an undo or a draw. Each hindrance is reported to the asker as a refusal,
  // and the opponent hears of the request only once it is open.
  function ask(table: Table | undefined, uid: number, kind: 'undo' | 'draw') {
    if (!table || !isInPlay(table.course)) throw refused('对局不在进行中');
    const { request, record } = table.course;
    if (table.terms.keys.src === GameSource.race) throw refused(`比赛场不能申请${gameRequests[kind].name}!`);
    if (request) throw refused('请先等待上一个申请的结果');
    // An undo needs at least two moves on the record.
    if (kind === 'undo' && record.recordList.length < 2) throw refused('现在还不能悔棋');
    const { seat } = open(table, table.seatOf(uid), kind);
    table.tellSeat(1 - seat, notice(seat, gameRequests[kind].asks));
    return succeeded();
  }

  // Does nothing if the request is gone, is of another kind or is the sender's own, so a late
  // answer has no effect and nobody can agree with himself.
  function answer(table: Table | undefined, uid: number, kind: Request['kind'], isAgreed: boolean) {
    const request = table?.course.request;
    if (!table || request?.kind !== kind || request.seat === table.seatOf(uid)) return;
    if (isAgreed) agreeToRequest(games, table);
    else refuseRequest(table);
  }

  /** Both say the same. An agreement brings back our own data, and in it the number of the request that it means. */
  function askOrAgreeToCount(table: Table | undefined, uid: number, data: string) {
    const number = readPayload(data).n;
    if (number === undefined) return askToCount(table, uid);
    // An agreement to an older counting is dropped. If request 7 was withdrawn and 8 is open, data
    // with 7 in it changes nothing.
    if (number === table?.course.request?.number) answer(table, uid, 'count', true);
  }

  function askToCount(table: Table | undefined, uid: number) {
    // Here the asker gets a "no" to his counting instead of an error.
    if (!table || hindranceToCount(table, uid)) return void school.push(uid, notice(0, counting.answers, counting.no));

    // Opened before the count is there, so that no second request can come in between.
    const request = open(table, table.seatOf(uid), 'count');
    whenDone(school, estimates.count(table), (count) => {
      // The request may have been withdrawn, or replaced by another, while the engine was
      // counting. The comparison is by identity, so the object must not be swapped before this
      // point.
      if (table.course.request !== request) return;
      if (!count) return refuseRequest(table);
      // The time to answer starts again now, so the counting doesn't use it up. The lead is kept
      // with the request.
      table.change({ request: { ...request, lead: leadOf(count), lapses: lapseOf('count', school.clock.now()) } });
      // The number travels in the data as `n`, where `askOrAgreeToCount` finds it when the
      // opponent agrees.
      const { seat, number: n } = request;
      table.tellSeat(1 - seat, notice(seat, counting.asks, counting.yes, encodePayload({ ...count, n })));
    });
  }

  /** The app knows these refusals by the word "强制点目" in them. */
  function forceCount(table: Table | undefined, uid: number) {
    if (!table) throw refused('对局不在进行中，不能强制点目');
    const hindrance = hindranceToCount(table, uid);
    if (hindrance) throw refused(`${hindrance}，不能强制点目`);
    const { record } = table.course;
    if (!canQzDm(record)) throw refused(`达到${getQzDmMinCount(record.size)}手才可以强制点目!`);

    const seat = table.seatOf(uid);
    // Goes to the asker before the counting starts; the result follows later from the callback.
    table.tellSeat(seat, notice(seat, FORCED_COUNT, ECHO));
    referee.countOut(table, (count) => {
      // Without a count, only the player who forced it is told.
      if (!count) return table.tellSeat(seat, countFailed());
      showForcedCount(table, seat, count);
    });
  }

  // Works for each kind of request, but just for the one who asked. Without an open request the
  // seat is undefined and matches nobody.
  function withdraw(table: Table | undefined, uid: number) {
    const request = table?.course.request;
    if (!table || request?.seat !== table.seatOf(uid)) return;
    endRequest(table, request);
    table.tellSeat(1 - request.seat, notice(request.seat, opration_type.cancel));
  }

  /** It counts from the moment in which both are in, even where the round waits a little longer. */
  function resign(table: Table | undefined, uid: number) {
    if (!table) return;
    const { began, awaySince } = table.course;
    // If the round hasn't begun and a seat is still empty, the game is cancelled: no loser, no
    // record, and a fee is paid back.
    if (!began && awaySince.some((since) => since !== undefined)) return games.cancel(table);
    // Both are in, so the round begins at once; listeners thus hear of a begin before the end.
    if (!began) games.begin(table);
    games.finish(table, { seat: table.seatOf(uid), by: 'resigned' });
  }
}

/**
 * Says in words why this player can't ask for a counting now, or gives undefined if he can.
 * `forceCount` puts the words at the start of its refusal, while `askToCount` just needs to know
 * whether there are any.
 */
function hindranceToCount(table: Table, uid: number): string | undefined {
  const { terms, course } = table;
  if (!isInPlay(course)) return '对局不在进行中';
  if (terms.settings.chicount) return '吃子模式';
  if (table.seatOf(uid) !== seatToMove(terms, course)) return '不是你的行棋权';
  return course.request && '还有申请没有结果';
}

const countFailed = () =>
  new ErrorNotify(false, {
    _reqtype: OprationReq.packetType,
    _error: ErrorCode.error_fail,
    _errmsg: '强制点目失败，请再试一次',
  });
