import { type BoardPeriod, type ClassBoard, periodOf, startOfDay } from '@/school';
import type { School } from '../core/school';
import type { Classes } from './classes';

export interface Standing {
  cid: number;
  score: number;
}

export interface Share {
  uid: number;
  score: number;
}

const THERE = 'board = @board AND period = @period';
const IN_ORDER = 'ORDER BY score DESC, id';

/** The classes' scores by day and by week, and each member's share in them. */
export class Boards {
  constructor(
    private readonly school: School,
    private readonly classes: Classes,
  ) {}

  add(at: BoardPeriod, cid: number, uid: number, more: number) {
    const values = { ...at, cid, uid };
    this.school.db
      .prepare('INSERT OR REPLACE INTO classScores (cid, board, period, score) VALUES (@cid, @board, @period, @score)')
      .run({ ...values, score: (this.rowOf(at, cid)?.score ?? 0) + more });
    this.school.db
      .prepare('INSERT OR REPLACE INTO classShares VALUES (NULL, @cid, @board, @period, @uid, @score)')
      .run({ ...values, score: this.shareOf(at, cid, uid) + more });
  }

  /** True once a day for each board and pair; the pair's order counts. */
  isFirstToday(board: ClassBoard, uid: number, other: number): boolean {
    const note = this.school.db.prepare('INSERT OR IGNORE INTO countedPairs VALUES (?, ?, ?, ?)');
    return note.run(startOfDay(this.school.clock.seconds()), board, uid, other).changes > 0;
  }

  /** In the order of their places; without a number all of them. */
  first(at: BoardPeriod, count = -1): Standing[] {
    const query = `SELECT cid, score FROM classScores WHERE ${THERE} ${IN_ORDER} LIMIT @count`;
    return this.school.db.prepare(query).all({ ...at, count }) as Standing[];
  }

  /** The place counts from 0; it is -1 without a score. */
  standingOf(at: BoardPeriod, cid: number): Standing & { place: number } {
    const row = this.rowOf(at, cid);
    if (!row) return { cid, score: 0, place: -1 };
    const ahead = `SELECT COUNT(*) FROM classScores WHERE ${THERE} AND score >= @score AND (score > @score OR id < @id)`;
    return {
      cid,
      score: row.score,
      place: this.school.db
        .prepare(ahead)
        .pluck()
        .get({ ...at, ...row }) as number,
    };
  }

  /** Best first, former members too. */
  sharesIn(at: BoardPeriod, cid: number): Share[] {
    const query = `SELECT uid, score FROM classShares WHERE cid = @cid AND ${THERE} ${IN_ORDER}`;
    return this.school.db.prepare(query).all({ ...at, cid }) as Share[];
  }

  shareOf(at: BoardPeriod, cid: number, uid: number): number {
    const query = `SELECT score FROM classShares WHERE cid = @cid AND ${THERE} AND uid = @uid`;
    return (
      (this.school.db
        .prepare(query)
        .pluck()
        .get({ ...at, cid, uid }) as number | undefined) ?? 0
    );
  }

  /** Those who scored for a class and still belong to it, best first. */
  scorersOf(at: BoardPeriod, cid: number): number[] {
    return this.sharesIn(at, cid).flatMap(({ uid }) => (this.classes.roleOf(cid, uid) ? [uid] : []));
  }

  /** What a user's card says of the active class: also the place among its members this week, from 0. */
  classOnCard(uid: number) {
    const [cid] = this.classes.idsOf(uid);
    if (!cid) return undefined;
    const place = this.scorersOf(periodOf('week', this.school.clock.seconds()), cid).indexOf(uid);
    return { ...this.classes.known(cid), rank: place < 0 ? null : place };
  }

  /** Hands each day and week that has ended to `pay`, once, even if it comes twice; then forgets what no board shows. */
  closePeriods(pay: (at: BoardPeriod) => void) {
    const { db, clock } = this.school;
    const now = clock.seconds();
    for (const [present, past] of [
      ['today', 'yesterday'],
      ['week', 'lastweek'],
    ] as const) {
      const [running, shown] = [periodOf(present, now), periodOf(past, now)];
      const earlier = 'board = @board AND period < @period';
      const ended = db.prepare(`SELECT DISTINCT board, period FROM classScores WHERE ${earlier}`);
      const note = db.prepare('INSERT OR IGNORE INTO paidBoards VALUES (@board, @period)');
      for (const at of ended.all(running) as BoardPeriod[]) if (note.run(at).changes) pay(at);
      db.prepare(`DELETE FROM classScores WHERE ${earlier}`).run(shown);
      db.prepare(`DELETE FROM classShares WHERE ${earlier}`).run(shown);
    }
    db.prepare('DELETE FROM countedPairs WHERE day < ?').run(startOfDay(now));
  }

  private rowOf(at: BoardPeriod, cid: number) {
    const query = `SELECT id, score FROM classScores WHERE cid = @cid AND ${THERE}`;
    return this.school.db.prepare(query).get({ ...at, cid }) as { id: number; score: number } | undefined;
  }
}
