import { randomBytes } from 'node:crypto';
import { z } from 'zod';
import { user_mask } from '@/protocol';
import { tellUser } from '../accounts/news';
import type { Database } from '../core/database';
import { fewAtOnce } from '../core/fewAtOnce';
import { sendBytes } from '../core/files';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { ringOffice } from './bell';
import { LARGEST_PHOTO, toAvatar } from './toAvatar';

const TABLE = `
  CREATE TABLE photos (
    -- never used twice: the office accepts the very photo that it has looked at
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    jpeg BLOB NOT NULL,
    -- none until it has been accepted
    path TEXT UNIQUE,
    -- its owner's app has not heard of it yet
    isNews INTEGER NOT NULL DEFAULT 1
  );
  CREATE INDEX photos_uid ON photos (uid);
  CREATE INDEX photos_news ON photos (isNews);
`;

const FOLDER = '/photos/';
const LOOK_EVERY_MS = 5000;

/** Photos that children upload as their avatar. Nobody is served one before the office has accepted it. */
export function photos(school: School) {
  const { db } = school;
  school.migrate('photos', [TABLE]);

  // A large one takes 200 MB while it is decoded.
  const oneByOne = fewAtOnce(1);
  const upload = { body: z.object({ imgBase: z.string() }), largest: 2 * LARGEST_PHOTO };
  school.api('uploadPhoto', upload, async ({ uid, body }) => {
    const jpeg = await oneByOne(() => toAvatar(Buffer.from(body.imgBase, 'base64')));
    if (!jpeg) throw refused('只支持4MB以内的JPEG、PNG或WebP图片');
    return () => {
      db.prepare('DELETE FROM photos WHERE uid = ? AND path IS NULL').run(uid);
      db.prepare('INSERT INTO photos (uid, jpeg) VALUES (?, ?)').run(uid, jpeg);
      ringOffice(school);
      watch();
      return { errcode: 0 };
    };
  });

  school.page(FOLDER, {}, ({ path, request, response }) => {
    const photo = db.prepare('SELECT jpeg FROM photos WHERE path = ?').get(path) as { jpeg: Buffer } | undefined;
    if (photo) sendBytes(photo.jpeg, 'image/jpeg', request, response);
    else response.writeHead(404).end();
  });

  let stopWatching: (() => void) | undefined;
  watch();

  /** The office is another process. While a photo waits there, the file is looked at for what has been decided. */
  function watch() {
    stopWatching?.();
    const told = db
      .prepare('UPDATE photos SET isNews = 0 WHERE isNews = 1 AND path IS NOT NULL RETURNING uid, path')
      .all();
    for (const { uid, path } of told as { uid: number; path: string }[]) tellUser(school, uid, { photo: path });
    if (db.prepare('SELECT 1 FROM photos WHERE isNews = 1').get()) stopWatching = school.after(LOOK_EVERY_MS, watch);
  }
}

export const waitingPhotos = (db: Database) =>
  db.prepare('SELECT * FROM photos WHERE path IS NULL ORDER BY id').all() as {
    id: number;
    uid: number;
    jpeg: Buffer;
  }[];

/** Makes a waiting photo its owner's avatar, in the place of an earlier one. */
export function acceptPhoto(db: Database, id: number): boolean {
  const path = `${FOLDER}${randomBytes(16).toString('hex')}.jpg`;
  const accept = db.prepare('UPDATE photos SET path = ? WHERE id = ? AND path IS NULL RETURNING uid');
  const photo = accept.get(path, id) as { uid: number } | undefined;
  if (!photo) return false;
  db.prepare('DELETE FROM photos WHERE uid = ? AND id <> ?').run(photo.uid, id);
  db.prepare('UPDATE accounts SET photo = ?, mask = mask | ? WHERE uid = ?').run(
    path,
    1 << user_mask.photo_setted,
    photo.uid,
  );
  return true;
}

export const rejectPhoto = (db: Database, id: number): boolean =>
  db.prepare('DELETE FROM photos WHERE id = ? AND path IS NULL').run(id).changes > 0;
