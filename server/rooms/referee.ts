import {
  BLACK,
  canPlay,
  captureStoneOf,
  type GameRecord,
  type Move,
  moveOf,
  PASS,
  passOf,
  playMove,
  type Point,
  PUT,
  renewPeriod,
} from '@/go';
import { WQPlayItem, WQPlayNotify, WQPlayReq } from '@/protocol';
import { whenDone } from '../core/later';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { clocksAt, colourOf, isInPlay, seatToMove, turnDeadline } from './gameCourse';
import { type Count, endingBy, type Estimates, leadOf } from './estimates';
import type { Games } from './games';
import { dropRequest, showForcedCount } from './requests';
import { Table } from './table';

/** Judges the moves, and sees when one ends the game. */
export class Referee {
  constructor(
    private readonly school: School,
    private readonly games: Games,
    private readonly estimates: Estimates,
  ) {
    school.on(WQPlayReq, ({ _play_item }, { uid }) => {
      const table = games.tableOf(uid) ?? games.house.rooms.placeOf(uid);
      if (!(table instanceof Table) || table.seatOf(uid) < 0) throw refused('你不在对局中');
      if (!table.course.began) throw refused('对局还没有开始');
      // A move that crossed the end on its way is nobody's fault.
      if (isInPlay(table.course)) this.play(table, table.seatOf(uid), _play_item);
    });
  }

  play(table: Table, seat: number, wanted: Move) {
    const { terms, course } = table;
    const move = judge(table, seat, wanted);
    dropRequest(table);

    const now = this.school.clock.seconds();
    const clocks = clocksAt(terms, course, now);
    clocks[seat] = renewPeriod(clocks[seat], terms.settings.sec);
    const record = playMove(course.record, move);
    table.change({ record, clocks, turnSince: now });
    const deadline = turnDeadline(terms, table.course);
    table.tell(new WQPlayNotify(false, { _play_item: new WQPlayItem(move), _pos: seat, ...clocks[seat], deadline }));

    if (winsByCaptures(record, move._v, terms.settings.chicount))
      this.games.finish(table, { seat: 1 - seat, by: 'beaten' });
    else this.countAfterPasses(table);
  }

  /** Also for a game that the school stopped in the middle of its count. */
  countAfterPasses(table: Table) {
    const lastTwo = table.course.record.recordList.slice(-2);
    if (lastTwo.length < 2 || lastTwo.some((entry) => moveOf(entry)._s !== PASS)) return;
    // Who passed first sees the count before the result, as when the other has forced it.
    const second = 1 - seatToMove(table.terms, table.course);
    this.countOut(table, (count) => count && showForcedCount(table, second, count));
  }

  /** Stops the clocks and ends the game by the count. `announce` gets it first; without one the game goes on. */
  countOut(table: Table, announce?: (count: Count | undefined) => void) {
    const { school, games } = this;
    table.change({ clocks: clocksAt(table.terms, table.course, school.clock.seconds()), isBeingCounted: true });
    const end = (count: Count | undefined) => {
      if (table.course.isOver) return;
      announce?.(count);
      if (count) games.finish(table, endingBy(table.terms, leadOf(count)));
      else table.change({ isBeingCounted: false, turnSince: school.clock.seconds() });
    };
    school.afterCommit(() => whenDone(school, this.estimates.count(table), end));
  }
}

/** The move as it enters the record. */
function judge({ terms, course }: Table, seat: number, { _x, _y, _v, _s }: Move): Move {
  if (seat !== seatToMove(terms, course)) throw refused('不是你的行棋权!');
  if (_v !== colourOf(terms, seat)) throw refused('棋子颜色不对');
  if (_s === PASS && terms.settings.chicount) throw refused('吃子模式不允许放弃一手!');
  if (_s === PASS) return passOf(_v);
  if (_s !== PUT || !canPlay(course.record, _x, _y, _v)) throw refused('这里不能落子');
  return { _x, _y, _v, _s };
}

/** Enough stones are captured, or the opponent, who may not pass, has nowhere to play. */
function winsByCaptures(record: GameRecord, colour: number, target: number): boolean {
  if (!target) return false;
  return captureStoneOf(record)[colour === BLACK ? 0 : 1] >= target || legalPoints(record).length === 0;
}

/** Where the side to move may play. */
export function legalPoints(record: GameRecord): Point[] {
  const points = record.stones.flatMap((column, x) => column.map((_, y) => ({ x, y })));
  return points.filter(({ x, y }) => canPlay(record, x, y));
}
