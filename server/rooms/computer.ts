import { randomInt } from 'node:crypto';
import { canPlay, getCurClr, type GameRecord, type Move, moveOf, PASS, passOf, stoneAt } from '@/go';
import { aiUid, getAIExp } from '@/school';
import { whenDone } from '../core/later';
import type { School } from '../core/school';
import type { Engine, GameSoFar, Opinion, Side } from '../engine/types';
import { colourOf, isInPlay, isValidGame, type Request, seatToMove } from './gameCourse';
import type { Games } from './games';
import { komiOf } from './gameSettings';
import { legalPoints, type Referee } from './referee';
import { agreeToRequest, refuseRequest } from './requests';
import type { Table } from './table';

/** ms before it moves or answers: a child must see the own stone land first. */
const PAUSE = 1000;
const UNDOS = 3;

/** What the computer has to react to: a request, else the position in which it is to move. */
type Matter = Request | GameRecord;

/** Dr. Owl's manners at the board. */
export function computer(school: School, games: Games, referee: Referee, engine: Engine) {
  const thoughts = new WeakMap<Table, { matter: Matter; stop: AbortController }>();

  games.house.changes.add((table) => {
    if (table.seatOf(aiUid) >= 0) school.afterCommit(() => reconsider(table));
  });

  /** A thought belongs to its matter, and is dropped when that has changed. */
  function reconsider(table: Table) {
    const [matter, former] = [matterAt(table), thoughts.get(table)];
    if (matter === former?.matter) return;
    former?.stop.abort();
    thoughts.delete(table);
    if (!matter) return;

    const stop = new AbortController();
    thoughts.set(table, { matter, stop });
    const soonest = school.clock.now() + PAUSE;
    whenDone(school, think(table, matter, stop.signal), (opinion) => {
      school.after(Math.max(soonest - school.clock.now(), 0), () => {
        if (stop.signal.aborted) return;
        if ('kind' in matter) answer(table, matter, opinion);
        else move(table, opinion);
      });
    });
  }

  async function think({ terms, course, seated }: Table, matter: Matter, signal: AbortSignal) {
    if ('kind' in matter && matter.kind === 'undo') return undefined;
    const game = gameSoFar(course.record, komiOf(terms.settings), terms.settings.chicount);
    return engine.move(game, getAIExp(terms.cfg), { player: seated[0], signal });
  }

  function answer(table: Table, { kind }: Request, opinion?: Opinion) {
    const isAgreed = {
      undo: table.course.undos < UNDOS,
      count: opinion?.isFinished,
      draw: opinion?.isFinished && opinion.ahead !== colourOf(table.terms, table.seatOf(aiUid)),
    }[kind];
    if (isAgreed) agreeToRequest(games, table);
    else refuseRequest(table);
  }

  function move(table: Table, opinion?: Opinion) {
    const seat = table.seatOf(aiUid);
    const { settings, stones } = table.game;
    const mayEnd = isValidGame(settings.boardsize, stones);
    if (opinion?.isHopeless && mayEnd) return games.finish(table, { seat, by: 'resigned' });
    referee.play(table, seat, chooseMove(table.course.record, opinion, mayEnd && !settings.chicount));
  }
}

function matterAt(table: Table): Matter | undefined {
  const { terms, course } = table;
  const { request, record } = course;
  if (!isInPlay(course)) return undefined;
  // Like a child, it hears of a counting when the estimate is there.
  if (request) return request.kind === 'count' && request.lead === undefined ? undefined : request;
  return terms.players[seatToMove(terms, course)] === aiUid ? record : undefined;
}

/** Where the search has failed, any legal move will do. */
function chooseMove(record: GameRecord, opinion: Opinion | undefined, mayPass: boolean): Move {
  const colour = getCurClr(record);
  if (opinion && mayPass && (opinion.isFinished || !opinion.point)) return passOf(colour);
  if (opinion?.point && canPlay(record, opinion.point.x, opinion.point.y)) {
    return stoneAt(opinion.point.x, opinion.point.y, colour);
  }
  const points = legalPoints(record);
  if (points.length === 0) return passOf(colour);
  const { x, y } = points[randomInt(points.length)];
  return stoneAt(x, y, colour);
}

/** A record as the engine is asked about it. */
export function gameSoFar(record: GameRecord, komi: number, target = 0): GameSoFar {
  const moves = record.recordList.map(moveOf);
  return {
    size: record.size,
    komi,
    setup: record.setup.map(([x, y, colour]) => ({ x, y, colour: colour as Side })),
    moves: moves.map(({ _x, _y, _v, _s }) => ({ colour: _v as Side, point: _s === PASS ? null : { x: _x, y: _y } })),
    toPlay: getCurClr(record) as Side,
    target,
  };
}
