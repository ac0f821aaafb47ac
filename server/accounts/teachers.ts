import { role_type } from '@/protocol';
import type { Database } from '../core/database';
import type { School } from '../core/school';
import type { Settings } from '../core/settings';

/** The settings alone say who teaches: who is taken off their list loses the role. */
export function appointTeachers({ db, settings }: School) {
  nameStrangers(settings, db);
  db.prepare('UPDATE accounts SET role = 0 WHERE role = ?').run(role_type.teacher);
  const appoint = db.prepare('UPDATE accounts SET role = ? WHERE uid = ?');
  for (const uid of settings.teachers) appoint.run(role_type.teacher, uid);
}

export function nameStrangers({ teachers, print }: Settings, db: Database) {
  const account = db.prepare('SELECT 1 FROM accounts WHERE uid = ?');
  for (const uid of teachers)
    if (!account.get(uid)) print(`SCHOOL_TEACHERS names ${uid}, but no account has this id, and none will get it.`);
}
