import { createHash, randomBytes } from 'node:crypto';
import type { Database } from '../core/database';

/** What the file keeps of a ticket: who reads it can log in as nobody. */
export const digest = (sid: string) => createHash('sha256').update(sid).digest('hex');

/** A ticket is the only key to an account without a binding, so old ones stay good. */
export function issueTicket(db: Database, uid: number): string {
  const sid = randomBytes(24).toString('hex');
  db.prepare('INSERT INTO tickets (sid, uid) VALUES (?, ?)').run(digest(sid), uid);
  return sid;
}

export const forgetTicket = (db: Database, sid: string) =>
  db.prepare('DELETE FROM tickets WHERE sid = ?').run(digest(sid));
