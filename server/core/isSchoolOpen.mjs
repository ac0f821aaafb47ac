// Runs before there are packages, so it is plain JavaScript.
import { existsSync, readFileSync, realpathSync, statSync } from 'node:fs';

/** Where SQLite locks a file that it wants for itself. */
const LOCKED_FROM = 2 ** 30;

/** Whether a school is open on this data, as far as Linux lists its lock (`claim` in database.ts). Elsewhere `claim` finds out. */
export function isSchoolOpen(data) {
  if (!existsSync('/proc/locks') || !existsSync(data)) return false;
  const lock = statSync(`${realpathSync(data)}-lock`, { throwIfNoEntry: false });
  return readFileSync('/proc/locks', 'utf8').includes(`:${lock?.ino} ${LOCKED_FROM} `);
}
