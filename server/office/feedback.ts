import { z } from 'zod';
import { feedbackLengths } from '@/school';
import type { Database } from '../core/database';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { ringOffice } from './bell';

const TABLE = `
  CREATE TABLE feedback (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    time INTEGER NOT NULL,
    text TEXT NOT NULL,
    contact TEXT NOT NULL,
    isRead INTEGER NOT NULL DEFAULT 0,
    UNIQUE (uid, text)
  )`;

export interface Feedback {
  id: number;
  uid: number;
  /** the account's own, or empty */
  phone: string;
  time: number;
  text: string;
  contact: string;
}

// Their lengths are checked below, where the writer can be told of them.
const letter = z.object({ text: z.string(), concat: z.string().default('') });

/** Complaints and suggestions. */
export function feedback(school: School) {
  const { db, clock } = school;
  school.migrate('feedback', [TABLE]);

  school.api('feedback', { body: letter, largest: 64 * 1024 }, ({ uid, request, body }) => {
    const { text, concat } = body;
    const { shortest, longest, contact } = feedbackLengths;
    if (text.length < shortest) throw refused('请详细描述你问题');
    if (text.length > longest) throw refused(`问题描述最多${longest}个字`);
    if (concat.length > contact) throw refused(`联系方式最多${contact}个字`);

    // The same text comes again after a second tap, or with the contact that had been forgotten.
    const again = db.prepare(
      "UPDATE feedback SET contact = COALESCE(NULLIF(?, ''), contact) WHERE uid = ? AND text = ?",
    );
    if (!again.run(concat, uid, text).changes) {
      school.budget.spend('feedback', { uid, request });
      const insert = db.prepare('INSERT INTO feedback (uid, time, text, contact) VALUES (?, ?, ?, ?)');
      insert.run(uid, clock.seconds(), text, concat);
      ringOffice(school);
    }
    return { errcode: 0 };
  });
}

export const unreadFeedback = (db: Database) =>
  db
    .prepare('SELECT feedback.*, phone FROM feedback JOIN accounts USING (uid) WHERE NOT isRead ORDER BY id')
    .all() as Feedback[];

export const markRead = (db: Database, id: number): boolean =>
  db.prepare('UPDATE feedback SET isRead = 1 WHERE id = ? AND NOT isRead').run(id).changes > 0;
