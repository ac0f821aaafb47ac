import { accessSync, chmodSync, constants, existsSync, mkdirSync, realpathSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import Sqlite from 'better-sqlite3';
import { alreadyOpen, SetupFault } from './settings';

export type Database = Sqlite.Database;

export function openDatabase(file: string): Database {
  const db = new Sqlite(file);
  db.pragma('journal_mode = WAL');
  db.pragma('foreign_keys = ON');
  return keepStatements(db);
}

/** For the school itself: no other opens on this file until it is closed or its process ends, however that does. */
export function openAlone(file: string): Database {
  const release = claim(file);
  try {
    const db = openDatabase(file);
    const close = db.close.bind(db);
    return Object.assign(db, { close: () => (close(), release(), db) });
  } catch (error) {
    release();
    throw error;
  }
}

/** The rights of a folder that holds children's data: it is for the school's own user alone. */
export const OWN_FOLDER = 0o700;

/** Makes the file where there is none, and closes it to others, with what lies beside it since a crash. Gives its real place. */
function ownFile(file: string): string {
  mkdirSync(dirname(file), { recursive: true, mode: OWN_FOLDER });
  if (!existsSync(file)) writeFileSync(file, '');
  const place = realpathSync(file);
  for (const part of [place, `${place}-wal`, `${place}-shm`]) if (existsSync(part)) chmodSync(part, 0o600);
  return place;
}

/** What is locked is a file beside the data, which the office and backups go on using. */
function claim(file: string): () => void {
  if (file === ':memory:') return () => {};
  try {
    const place = ownFile(file);
    const lockFile = `${place}-lock`;
    // Somebody may have deleted the lock of a school that runs.
    if (!mayWrite(lockFile)) clearLock(place, lockFile);
    const lock = new Sqlite(lockFile, { timeout: 0 });
    lock.exec('BEGIN EXCLUSIVE');
    return () => lock.close();
  } catch (error) {
    if (codeOf(error) === 'SQLITE_BUSY') throw alreadyOpen(file);
    const reason = (error as Error).message;
    throw new SetupFault(`The school can't keep its data in ${file} (${reason}); choose a place in SCHOOL_DATA.`);
  }
}

/** A lock that a start as root has left can only be read: SQLite would open it all the same, and lock nothing. */
function mayWrite(lockFile: string): boolean {
  try {
    accessSync(lockFile, constants.W_OK);
    return true;
  } catch {
    return false;
  }
}

/**
 * Deletes a lock that can't be written, and fails while any program has the data open. Both at once: the lock that lies there
 * next may be held. Whatever else is wrong with the data shows when the school opens it.
 */
function clearLock(place: string, lockFile: string) {
  const db = new Sqlite(place, { timeout: 0 });
  try {
    db.pragma('locking_mode = EXCLUSIVE');
    db.exec('BEGIN EXCLUSIVE; COMMIT');
    if (existsSync(lockFile) && !mayWrite(lockFile)) rmSync(lockFile);
  } catch (error) {
    if (['SQLITE_BUSY', ''].includes(codeOf(error))) throw error;
  } finally {
    db.close();
  }
}

export const codeOf = (error: unknown) => (error instanceof Sqlite.SqliteError ? error.code : '');

/** What is wrong with the file itself is said in a sentence; any other fault stays what it is. */
export function explain(error: unknown): unknown {
  const { message } = error as Error;
  if (/^SQLITE_(CORRUPT|NOTADB)/.test(codeOf(error)))
    return new SetupFault(`The file in SCHOOL_DATA is damaged (${message}); put a backup in its place.`);
  if (/^SQLITE_(BUSY|CANTOPEN|FULL|IOERR|PERM|READONLY)/.test(codeOf(error)))
    return new SetupFault(`The file in SCHOOL_DATA can't be used (${message}).`);
  return error;
}

/** Compiling a statement takes longer than running it, so each is compiled once. */
function keepStatements(db: Database): Database {
  const statements = new Map<string, Sqlite.Statement>();
  const compile = db.prepare.bind(db);
  const prepare = (sql: string) => {
    const known = statements.get(sql) ?? compile(sql);
    statements.set(sql, known);
    return known;
  };
  return Object.assign(db, { prepare });
}

/** Gives the first row of a new table this number; its key must be AUTOINCREMENT. */
export function numberFrom(db: Database, table: string, first: number) {
  const isKnown = db.prepare('SELECT 1 FROM sqlite_sequence WHERE name = ?').get(table);
  if (!isKnown) db.prepare('INSERT INTO sqlite_sequence (name, seq) VALUES (?, ?)').run(table, first - 1);
}
