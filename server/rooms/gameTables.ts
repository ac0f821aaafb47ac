/*
 * Lists the steps that build the game tables and bring older data into their present form. Some
 * steps are SQL text, others are functions that work on the database. `games` has a row for each
 * game, `gamePlayers` one for each seat, and the two running tables hold what a restart needs.
 * Later steps use the columns that earlier ones add.
 */
import { readGameRecord } from '@/protocol';
import { gameTerms } from '@/school';
import { type Database, numberFrom } from '../core/database';
import type { Migration } from '../core/migrations';

/**
 * With AUTOINCREMENT, SQLite doesn't give the number of a deleted game to a new one, so a
 * cancelled room's number stays unused.
 */
const TABLES = `
  CREATE TABLE IF NOT EXISTS games (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    globalid TEXT NOT NULL UNIQUE,
    -- empty while the game runs
    serverid TEXT NOT NULL DEFAULT '',
    began INTEGER NOT NULL,
    ended INTEGER NOT NULL DEFAULT 0,
    resultType INTEGER NOT NULL DEFAULT 0,
    file BLOB
  );
  CREATE INDEX IF NOT EXISTS games_serverid ON games (serverid);
  CREATE TABLE IF NOT EXISTS gamePlayers (
    game INTEGER NOT NULL REFERENCES games (id) ON DELETE CASCADE,
    seat INTEGER NOT NULL,
    uid INTEGER NOT NULL,
    PRIMARY KEY (game, seat)
  );
  CREATE INDEX IF NOT EXISTS gamePlayers_uid ON gamePlayers (uid);
`;

/**
 * With the open games gone, the rows that remain are finished ones, and `fillFromFiles` can read
 * their files. The moves are keyed by game and place without a rowid, so one game's moves lie
 * together in playing order.
 */
const PLAY = `
  -- what was open then had no moves, and its terms were not kept
  DELETE FROM games WHERE ended = 0;
  ALTER TABLE games ADD COLUMN cfg TEXT NOT NULL DEFAULT '';
  ALTER TABLE games ADD COLUMN blackSeat INTEGER NOT NULL DEFAULT 0;
  ALTER TABLE games ADD COLUMN isValid INTEGER NOT NULL DEFAULT 0;
  CREATE TABLE runningGames (
    game INTEGER PRIMARY KEY REFERENCES games (id) ON DELETE CASCADE,
    terms TEXT NOT NULL,
    -- the round's begin, the clocks and the undos
    progress TEXT NOT NULL DEFAULT '{}'
  );
  CREATE TABLE runningMoves (
    game INTEGER NOT NULL REFERENCES runningGames (game) ON DELETE CASCADE,
    place INTEGER NOT NULL,
    _x INTEGER NOT NULL,
    _y INTEGER NOT NULL,
    _v INTEGER NOT NULL,
    _s INTEGER NOT NULL,
    PRIMARY KEY (game, place)
  ) WITHOUT ROWID;
`;

/** What the lists show of a game stood only in its file. */
function fillFromFiles(db: Database) {
  const fill = db.prepare('UPDATE games SET cfg = ?, blackSeat = ?, isValid = ? WHERE id = ?');
  // The rows are read completely before the first update, so the loop doesn't walk a table that it
  // is changing.
  for (const { id, file } of db.prepare('SELECT id, file FROM games').all() as { id: number; file: Buffer }[]) {
    const { ack } = readGameRecord(file);
    // A room number of 0 marks a game that was too short, just as `GameRecords.finish` writes it.
    // A file without an `ack` leaves the defaults.
    if (ack) fill.run(gameTerms(ack._common_extra).originExtra, ack._mainpos, Number(ack._roomid > 0), id);
  }
}

// A player's games in the order of their ends, each page without reading the others.
const BY_END = `
  ALTER TABLE gamePlayers ADD COLUMN ended INTEGER NOT NULL DEFAULT 0;
  UPDATE gamePlayers SET ended = (SELECT ended FROM games WHERE id = game);
  DROP INDEX gamePlayers_uid;
  CREATE INDEX gamePlayers_ended ON gamePlayers (uid, ended, game);
`;

/** Room numbers have six digits from the first one on. */
const FIRST_ROOM = 100_001;

/**
 * The order matters: `fillFromFiles` writes to columns that `PLAY` adds, and `BY_END` copies end
 * times from rows that `PLAY` has already thinned out.
 */
export const gameTables: Migration[] = [
  TABLES,
  (db) => numberFrom(db, 'games', FIRST_ROOM),
  PLAY,
  fillFromFiles,
  BY_END,
];
