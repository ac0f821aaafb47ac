import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

/** Light enough for the main thread, where a whole class comes in at once. */
const COST = { N: 1024 };

const hashOf = (password: string, salt: string) => scryptSync(password, salt, 32, COST);

/** What is kept of a password; empty for none. */
export function sealPassword(password: string): string {
  const salt = randomBytes(16).toString('hex');
  return password && `${salt}:${hashOf(password, salt).toString('hex')}`;
}

export function fitsPassword(sealed: string, password: string): boolean {
  const [salt, hash] = sealed.split(':');
  return timingSafeEqual(hashOf(password, salt), Buffer.from(hash, 'hex'));
}
