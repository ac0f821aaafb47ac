import { role_type } from '@/protocol';
import type { School } from '../core/school';
import type { Accounts } from './accounts';

/** The settings alone say who teaches: who is taken off their list loses the role. */
export function appointTeachers(school: School, accounts: Accounts) {
  school.db.prepare('UPDATE accounts SET role = 0 WHERE role = ?').run(role_type.teacher);
  for (const uid of school.settings.teachers) {
    if (accounts.get(uid)) accounts.update(uid, { role: role_type.teacher });
    else school.print(`SCHOOL_TEACHERS names ${uid}, but no account has this id, and none will get it.`);
  }
}
