// Runs before there are packages, so it is plain JavaScript.
import { closeSync, existsSync, openSync, readFileSync, realpathSync, statSync } from 'node:fs';
import { dirname } from 'node:path';

/** Where SQLite locks a file that it wants for itself. */
const LOCKED_FROM = 2 ** 30;

/**
 * Whether a school is open on this data, as far as Linux lists its lock (`claim` in database.ts). Elsewhere `claim` finds
 * out. Where the list leaves a doubt the answer is no, since a wrong yes would keep a school shut for good.
 */
export function isSchoolOpen(data, locks = '/proc/locks') {
  if (!existsSync(locks) || !existsSync(data)) return false;
  const lock = `${realpathSync(data)}-lock`;
  const inode = statSync(lock, { throwIfNoEntry: false })?.ino;
  return readFileSync(locks, 'utf8').includes(` ${volumeOf(dirname(lock))}:${inode} ${LOCKED_FROM} `);
}

/** By the name that Linux gives it in that list; on some volumes `stat` has another. */
function volumeOf(folder) {
  const opened = openSync(folder);
  const [, mount] = /^mnt_id:\s*(\d+)/m.exec(readFileSync(`/proc/self/fdinfo/${opened}`, 'utf8')) ?? [];
  closeSync(opened);
  const row = new RegExp(`^${mount} \\d+ (\\d+):(\\d+) `, 'm').exec(readFileSync('/proc/self/mountinfo', 'utf8'));
  return row
    ?.slice(1)
    .map((number) => Number(number).toString(16).padStart(2, '0'))
    .join(':');
}
