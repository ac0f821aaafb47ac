import { randomInt } from 'node:crypto';
import { existsSync, readFileSync, realpathSync, rmSync, writeFileSync } from 'node:fs';
import type { Database } from './database';

/**
 * Each start leaves a new number in the data, and a note of it beside. No copy fits that note: SQLite's own ways of copying
 * change the schema's version, and a closed file that was copied by hand has the number of an earlier start.
 */
const MARK = `SELECT user_version || ' ' || schema_version FROM pragma_user_version, pragma_schema_version WHERE user_version`;

/** Empty for a new file, and for one that only earlier versions have opened. */
const markOf = (db: Database) => (db.prepare(MARK).pluck().get() as string | undefined) ?? '';
const noteBeside = (db: Database) => `${realpathSync(db.name)}-mark`;

/** Whether the data is a copy that was put back. Ask before any step changes the schema. */
export function isCopy(db: Database): boolean {
  const hasNumbers = db.prepare("SELECT 1 FROM sqlite_master WHERE name = 'sqlite_sequence'").get();
  if (db.memory || !hasNumbers) return false;
  const note = noteBeside(db);
  return markOf(db) !== (existsSync(note) ? readFileSync(note, 'utf8') : '');
}

/** Belongs to the first step of a start. What it returns writes the note, once that step holds. */
export function renewMark(db: Database): () => void {
  db.pragma(`user_version = ${randomInt(1, 2 ** 31)}`);
  return () => {
    if (db.memory) return;
    // After a start as root it is root's: the folder's owner may remove it, but not write into it.
    rmSync(noteBeside(db), { force: true });
    writeFileSync(noteBeside(db), markOf(db), { flush: true });
  };
}

/**
 * A copy doesn't know which accounts, lessons, games or orders came after it, but open pages and the office's notes still name
 * them. So it skips more numbers than a school gives out between two copies; how many is drawn, as it may be put back twice.
 */
export function skipNumbers(db: Database) {
  db.exec(`
    INSERT INTO sqlite_sequence (name, seq) SELECT name, 0 FROM sqlite_master
      WHERE sql LIKE '%AUTOINCREMENT%' AND name NOT IN (SELECT name FROM sqlite_sequence);
    UPDATE sqlite_sequence SET seq = seq + ${randomInt(1_000_000, 9_000_000)};
  `);
}
