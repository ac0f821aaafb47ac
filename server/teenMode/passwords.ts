import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import { z } from 'zod';
import { user_mask } from '@/protocol';
import { TEEN_MODE_IS_ON, TEEN_PASSWORD_LENGTH } from '@/school';
import { text } from '../core/calls';
import type { Database } from '../core/database';
import { fewForAll } from '../core/fewAtOnce';
import { AlreadySo, refused } from '../core/refusal';
import type { School } from '../core/school';
import type { TeenTime } from './teenTime';

const TABLE = `
  CREATE TABLE teenPasswords (
    uid INTEGER PRIMARY KEY REFERENCES accounts (uid) ON DELETE CASCADE,
    salt BLOB NOT NULL,
    hash BLOB NOT NULL,
    tries INTEGER NOT NULL DEFAULT 0,
    lockedUntil INTEGER NOT NULL DEFAULT 0
  )`;

interface Password {
  salt: Buffer;
  hash: Buffer;
  tries: number;
  lockedUntil: number;
}

const WRONG_TRIES = 5;
const LOCKED_MINUTES = 5;

/** A hash keeps one of four threads busy, and these read all files. */
const MOST_HASHES = 2;
const hashOf = (pwd: string, salt: Buffer) => promisify(scrypt)(pwd, salt, 32) as Promise<Buffer>;

/** A parent turns teen mode on with a password, and off with the same. */
export function teenPasswords(school: School, teenTime: TeenTime) {
  const { db, clock } = school;
  school.migrate('teenPasswords', [TABLE]);
  const body = z.object({ pwd: text(100) });
  const inTurn = fewForAll(MOST_HASHES);

  school.api('teenager/mode/open', { body, once: 'settling' }, async ({ uid, body: { pwd } }) => {
    if (pwd.length !== TEEN_PASSWORD_LENGTH) throw refused(`密码必须是${TEEN_PASSWORD_LENGTH}位`);
    const salt = randomBytes(16);
    const hash = await inTurn(uid, async () => (teenTime.isOn(uid) ? undefined : hashOf(pwd, salt)));
    return () => {
      // Said any earlier, it would take the place of an answer that was lost.
      if (!hash || teenTime.isOn(uid)) throw new AlreadySo(TEEN_MODE_IS_ON, '青少年模式已经开启，密码以之前设置的为准');
      db.prepare('INSERT OR REPLACE INTO teenPasswords (uid, salt, hash) VALUES (?, ?, ?)').run(uid, salt, hash);
      teenTime.turn(uid, true);
      return { errcode: 0, data: teenTime.secondsToday(uid) };
    };
  });

  school.api('teenager/mode/close', { body }, async ({ uid, body: { pwd } }) => {
    // The office may have ended the mode while the app still shows it.
    if (!teenTime.isOn(uid)) return { errcode: 0 };
    const { salt, hash } = takeTry(uid);
    if (!timingSafeEqual(await inTurn(uid, () => hashOf(pwd, salt)), hash)) throw refused('密码错误');
    return () => {
      endTeenMode(db, uid);
      teenTime.turn(uid, false);
      return { errcode: 0 };
    };
  });

  /** A try counts before it is judged, or many at once would all be let through. */
  function takeTry(uid: number): Password {
    const password = db.prepare('SELECT * FROM teenPasswords WHERE uid = ?').get(uid) as Password | undefined;
    if (!password) throw refused('密码错误');
    if (password.lockedUntil > clock.seconds()) throw refused(`密码错误次数太多，请${LOCKED_MINUTES}分钟后再试`);
    const tries = (password.tries + 1) % WRONG_TRIES;
    const lockedUntil = tries ? 0 : clock.seconds() + LOCKED_MINUTES * 60;
    db.prepare('UPDATE teenPasswords SET tries = ?, lockedUntil = ? WHERE uid = ?').run(tries, lockedUntil, uid);
    return password;
  }
}

/** False when the mode wasn't on. */
export function endTeenMode(db: Database, uid: number): boolean {
  db.prepare('DELETE FROM teenPasswords WHERE uid = ?').run(uid);
  const clear = db.prepare('UPDATE accounts SET mask = mask & ~@flag WHERE uid = @uid AND mask & @flag');
  return clear.run({ uid, flag: 1 << user_mask.teenager_mode }).changes > 0;
}
