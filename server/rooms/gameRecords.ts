/*
 * Keeps games in SQL tables. A game enters through `open`, which writes its terms beside its row.
 * While it runs, `keepProgress` follows each begin, move and undo, so that `unfinished` can
 * rebuild it after a restart. `finish` swaps the running rows for a record file and an end time,
 * and `forget` drops a game altogether. The lookups of past games go by `ended`, which is 0 until
 * `finish` sets it.
 */
import { type Move, moveOf, playAll } from '@/go';
import { type WQEnterRoomAck, writeGameRecord } from '@/protocol';
import { readStored } from '../core/migrations';
import type { School } from '../core/school';
import { newProgress, type Progress, type Terms } from './gameCourse';
import { gameTables } from './gameTables';
import { GAME_SERVER, serverIdOf } from './serverId';
import type { Outcome } from './types';

export interface FinishedGame {
  id: number;
  globalid: string;
  /** by seat */
  players: number[];
  /**
   * An index into `players`, so 0 or 1.
   */
  blackSeat: number;
  cfg: string;
  /** Unix seconds */
  ended: number;
  /** a `duiju_result_type` */
  resultType: number;
  /**
   * False for a game that was too short to count; its file then has room number 0 and no moves.
   */
  isValid: boolean;
}

/**
 * As the table holds it: `isValid` is 0 or 1, and the players stand in `gamePlayers`.
 * `withPlayers` turns it into a `FinishedGame`.
 */
type FinishedRow = Omit<FinishedGame, 'players' | 'isValid'> & { isValid: number };

/**
 * `ended` needs its table's name because `page` joins `gamePlayers`, which has a column of that
 * name too.
 */
const FINISHED = 'id, globalid, blackSeat, cfg, games.ended, resultType, isValid';
const PAGE = 20;

/** Every game in the data file: a running one move by move, a finished one with its record file. */
export class GameRecords {
  constructor(private readonly school: School) {
    school.migrate('games', gameTables);
  }

  /** Gives the game its number, which is its room's too. */
  open(wanted: Omit<Terms, 'id' | 'serverid'>): Terms {
    const { db, clock } = this.school;
    const { lastInsertRowid } = db
      .prepare('INSERT INTO games (globalid, began, cfg, blackSeat) VALUES (?, ?, ?, ?)')
      .run(wanted.globalid, clock.seconds(), wanted.cfg, wanted.blackSeat);
    // The room's name derives from this number, so the row has to exist before the terms are
    // complete. `games.serverid` stays empty until `finish`.
    const id = Number(lastInsertRowid);
    const terms = { ...wanted, id, serverid: serverIdOf(GAME_SERVER, id) };
    const seat = db.prepare('INSERT INTO gamePlayers (game, seat, uid) VALUES (?, ?, ?)');
    terms.players.forEach((uid, pos) => seat.run(id, pos, uid));
    // `progress` keeps its default of `{}` until the round begins or a move is made.
    db.prepare('INSERT INTO runningGames (game, terms) VALUES (?, ?)').run(id, JSON.stringify(terms));
    return terms;
  }

  /** Stores what has changed: the begin, a move, or an undo. */
  keepProgress(id: number, { began, record, clocks, undos }: Progress, before: Progress) {
    // Records are compared by identity, so a move or an undo has to bring a new record object. A
    // change of the clocks or of a request alone is not written.
    if (began === before.began && record === before.record) return;
    const { db } = this.school;
    db.prepare('UPDATE runningGames SET progress = ? WHERE game = ?').run(JSON.stringify({ began, clocks, undos }), id);
    // The moves that both records have in common stay as they are. From 5 moves to 6, `kept` is 5
    // and one row is added at place 5. An undo from 6 to 4 gives 4: places 4 and 5 go, and nothing
    // is added. This relies on the shorter record being the start of the longer one.
    const kept = Math.min(record.recordList.length, before.record.recordList.length);
    db.prepare('DELETE FROM runningMoves WHERE game = ? AND place >= ?').run(id, kept);
    const add = db.prepare('INSERT INTO runningMoves VALUES (@id, @place, @_x, @_y, @_v, @_s)');
    record.recordList.slice(kept).forEach((entry, at) => add.run({ ...moveOf(entry), id, place: kept + at }));
  }

  /**
   * Rebuilds each running game from its terms, its stored progress and its moves. The progress
   * JSON has no record in it, so the board comes from playing the moves again, and their order by
   * `place` matters.
   */
  unfinished(): { terms: Terms; progress: Progress }[] {
    const { db } = this.school;
    const rows = db.prepare('SELECT terms, progress FROM runningGames').all() as Record<'terms' | 'progress', string>[];
    return rows.map((row) => {
      const terms: Terms = JSON.parse(row.terms);
      const progress = readStored(row.progress, newProgress(terms));
      const moves = db.prepare('SELECT * FROM runningMoves WHERE game = ? ORDER BY place').all(terms.id) as Move[];
      return { terms, progress: { ...progress, record: playAll(progress.record, moves) } };
    });
  }

  /**
   * Ends the running state and stores the result. For a game that doesn't count, the packet in
   * `room` is itself changed, so the caller has to be done with sending it.
   */
  finish({ id, serverid }: Terms, { type, isValid }: Outcome, room: WQEnterRoomAck) {
    const { db, clock } = this.school;
    const time = clock.seconds();
    // Replays know a game that was too short by its missing room number.
    const ack = isValid ? room : Object.assign(room, { _roomid: 0, _record: [] });
    const file = writeGameRecord({ time, ver: '1', type: 'weiqi', result_type: type, ack });
    const update = 'UPDATE games SET serverid = ?, ended = ?, resultType = ?, isValid = ?, file = ? WHERE id = ?';
    db.prepare(update).run(serverid, time, type, Number(isValid), Buffer.from(file), id);
    // The same second as in `games`, repeated here so that `page` can select and sort by the index
    // on `gamePlayers`.
    db.prepare('UPDATE gamePlayers SET ended = ? WHERE game = ?').run(time, id);
    // The rows in `runningMoves` go with it by the cascade of their foreign key.
    db.prepare('DELETE FROM runningGames WHERE game = ?').run(id);
  }

  /**
   * Players, terms and moves follow by cascade.
   */
  forget(id: number) {
    this.school.db.prepare('DELETE FROM games WHERE id = ?').run(id);
  }

  /**
   * Gives undefined for a running game as well as for an unknown one.
   */
  finished(globalid: string): FinishedGame | undefined {
    const row = this.school.db.prepare(`SELECT ${FINISHED} FROM games WHERE globalid = ? AND ended > 0`).get(globalid);
    return row ? this.withPlayers(row as FinishedRow) : undefined;
  }

  /**
   * The file is null until `finish` writes it, so a running game has none to give.
   */
  fileOf(globalid: string): Buffer | undefined {
    const row = this.school.db.prepare('SELECT file FROM games WHERE globalid = ?').get(globalid);
    return (row as { file: Buffer | null } | undefined)?.file ?? undefined;
  }

  /** A user's games that ended before a time, newest first. The next page goes by time alone, so none ends inside a second. */
  page(uid: number, before: number): { games: FinishedGame[]; isLast: boolean } {
    const own = `SELECT ${FINISHED} FROM gamePlayers AS own JOIN games ON id = game
      WHERE uid = ? AND own.ended > 0 AND own.ended < ? ORDER BY own.ended DESC, game DESC`;
    const rows: FinishedRow[] = [];
    let isLast = true;
    for (const row of this.school.db.prepare(own).iterate(uid, before) as Iterable<FinishedRow>) {
      // After 20 rows, only games of the same second as the last one still join. If the 20th and
      // 21st both ended at 500 and the 22nd at 499, the page has 21 games and the next one starts
      // below 500. If the rows run out first, `isLast` stays true, also for an empty list.
      isLast = rows.length < PAGE || row.ended === rows.at(-1)!.ended;
      if (!isLast) break;
      rows.push(row);
    }
    return { games: rows.map((row) => this.withPlayers(row)), isLast };
  }

  /** The last finished game of a player in a room; empty for none. */
  lastOf(uid: number, serverid: string): string {
    const row = this.school.db
      .prepare(
        `SELECT globalid FROM games WHERE serverid = ? AND ended > 0
        AND ? IN (SELECT uid FROM gamePlayers WHERE game = id) ORDER BY ended DESC LIMIT 1`,
      )
      .get(serverid, uid);
    return (row as { globalid: string } | undefined)?.globalid ?? '';
  }

  /**
   * The order by seat makes a position in `players` equal to the seat, which `blackSeat` relies
   * on.
   */
  private withPlayers(row: FinishedRow): FinishedGame {
    const seats = this.school.db.prepare('SELECT uid FROM gamePlayers WHERE game = ? ORDER BY seat').all(row.id);
    return { ...row, isValid: row.isValid === 1, players: (seats as { uid: number }[]).map(({ uid }) => uid) };
  }
}
