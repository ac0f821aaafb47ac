import { randomInt } from 'node:crypto';
import { INVITATION_CODE_LENGTH } from '@/school';
import type { Database } from '../core/database';

/** Without 0, O, 1 and I: a child copies the code by eye. */
const SIGNS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

export function ownerOfCode(db: Database, code: string): number | undefined {
  const row = db.prepare("SELECT uid FROM learners WHERE extra ->> '$.code' = ?").get(code);
  return (row as { uid: number } | undefined)?.uid;
}

export function unusedCode(db: Database): string {
  const code = Array.from({ length: INVITATION_CODE_LENGTH }, () => SIGNS[randomInt(SIGNS.length)]).join('');
  return ownerOfCode(db, code) ? unusedCode(db) : code;
}

/** The first learners' codes were too short to be entered. */
export function renewCodes(db: Database) {
  db.exec("CREATE UNIQUE INDEX learners_code ON learners (extra ->> '$.code')");
  for (const { uid } of db.prepare('SELECT uid FROM learners').all() as { uid: number }[]) {
    db.prepare("UPDATE learners SET extra = json_set(extra, '$.code', ?) WHERE uid = ?").run(unusedCode(db), uid);
  }
}
