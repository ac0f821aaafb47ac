import { DataObject, decodePacket } from '@/protocol';
import { startOfDay } from '@/school';
import type { Database } from './database';
import { Listeners } from './listeners';
import { AlreadySo, misfit, Refusal } from './refusal';
import type { School } from './school';
import { bytesOf } from './session';

const TABLE = `
  -- what each wish was answered with, for when it comes again
  CREATE TABLE answers (
    id INTEGER PRIMARY KEY,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    call TEXT NOT NULL,
    number TEXT NOT NULL,
    -- a packet's bytes, or JSON
    answer NOT NULL,
    time INTEGER NOT NULL
  );
  CREATE UNIQUE INDEX answers_wish ON answers (uid, call, number);
  CREATE INDEX answers_time ON answers (time);
`;

const KINDS = "ALTER TABLE answers ADD kind TEXT NOT NULL DEFAULT ''";

const SUBJECTS = `
  ALTER TABLE answers DROP COLUMN kind;
  -- what an answer tells of, such as "desk 5" or "user 100004"
  CREATE TABLE answerSubjects (
    subject TEXT NOT NULL,
    answer INTEGER NOT NULL REFERENCES answers (id) ON DELETE CASCADE,
    PRIMARY KEY (subject, answer)
  ) WITHOUT ROWID;
  CREATE INDEX answerSubjects_answer ON answerSubjects (answer);
`;

const MINUTE = 60;
const DAY = 86_400;
/** of each account, so that nobody fills the disk with them */
const MOST_KEPT = 50;
const LONGEST_NUMBER = 100;

/**
 * What a call does. When it comes again because its answer was lost, it gets that answer for as long as it is the same wish,
 * which depends on its kind.
 */
export type Once =
  /** Makes something new, and may soon be meant anew: for a minute after the last try, while that is there (`noteMade`). */
  | 'making'
  /** The same at a price, and rarely meant twice in a row: for ten minutes. */
  | 'buying'
  /** Takes something away, or out of a class: for a day, but only where it would be refused. */
  | 'removing'
  /** Brings about what others may undo: as long, but only where it is so already. */
  | 'settling'
  /** Takes what is due, and may be due again soon: on the same day, but only where nothing is. */
  | 'daily'
  /** Is about one thing for good, such as a game or a result: for a day. */
  | 'lasting';

/** seconds, where it isn't a day */
const PATIENCE: Partial<Record<Once, number>> = { making: MINUTE, buying: 10 * MINUTE };

/** These are done anew where that is possible. */
const TRIED_FIRST: Once[] = ['removing', 'settling', 'daily'];

interface Wish {
  uid: number;
  /** the call's name */
  call: string;
  /** the device's own number for it; empty for none */
  number: string;
  once?: Once;
}

/** Nothing is done twice because an answer was lost. */
export class Wishes {
  /** A packet is about to be given again: who has put totals into it renews them. */
  readonly repetitions = new Listeners<[uid: number, packet: DataObject]>();
  private readonly underWay = new Map<string, Promise<unknown>>();
  /** what the running call has made */
  private made = '';
  private isIdle = false;

  constructor(private readonly school: School) {}

  migrate() {
    this.school.migrate('answers', [TABLE, KINDS, SUBJECTS]);
  }

  /** Runs inside a step, and slow work's last function in one of its own. While that goes on, its repetition waits. */
  fulfil<Answer>(wish: Wish, act: () => Answer | Promise<Answer | (() => Answer)>): Answer | Promise<Answer> {
    const key = wish.once && wish.number ? `${wish.uid} ${wish.call} ${wish.number}` : '';
    const first = this.underWay.get(key);
    if (first) return first.then(() => this.school.atOnce(() => this.fulfil(wish, act)));

    const answer = this.grant(wish, act);
    if (!(answer instanceof Promise)) return answer;
    const end = answer.then((last) =>
      last instanceof Function ? this.school.atOnce(() => this.grant(wish, last)) : last,
    );
    const forget = () => this.underWay.delete(key);
    if (key) this.underWay.set(key, end.then(forget, forget));
    return end;
  }

  /** The same for what is never slow. */
  grant<Answer>(wish: Wish, act: () => Answer): Answer {
    const { number, once } = wish;
    if (number.length > LONGEST_NUMBER) throw misfit();
    if (!once) return act();
    const known = this.find(wish) as Answer | undefined;
    if (known && !TRIED_FIRST.includes(once)) return known;
    try {
      this.made = '';
      this.isIdle = false;
      const answer = this.school.atOnce(act);
      // Slow work has done nothing yet.
      if (answer instanceof Promise) return answer;
      if (known && this.isIdle) return known;
      if (number) this.keep(wish, answer);
      return answer;
    } catch (error) {
      if (known && error instanceof (once === 'settling' ? AlreadySo : Refusal)) return known;
      throw error;
    }
  }

  /** The running call finds nothing to do, and says so in its own words, not by a refusal. */
  noteIdle() {
    this.isIdle = true;
  }

  /** The running call has made this, such as "desk 5". Whatever removes it calls `forgetAnswersAbout`. */
  noteMade(subject: string) {
    this.made = subject;
  }

  private find({ uid, call, number, once }: Wish): unknown {
    const { db, clock } = this.school;
    const now = clock.seconds();
    db.prepare('DELETE FROM answers WHERE time <= ?').run(now - DAY);
    const kept = db
      .prepare('SELECT id, answer, time FROM answers WHERE uid = ? AND call = ? AND number = ?')
      .get(uid, call, number) as { id: number; answer: Buffer | string; time: number } | undefined;
    // The clock may have been set back since.
    if (!kept || Math.abs(now - kept.time) > (PATIENCE[once!] ?? Infinity)) return undefined;
    if (once === 'daily' && kept.time < startOfDay(now)) return undefined;

    db.prepare('UPDATE answers SET time = ? WHERE id = ?').run(now, kept.id);
    if (!Buffer.isBuffer(kept.answer)) return JSON.parse(kept.answer);
    const { packet } = decodePacket(kept.answer)!;
    this.repetitions.tell(uid, packet);
    return packet;
  }

  private keep({ uid, call, number }: Wish, answer: unknown) {
    const { db, clock } = this.school;
    const content = answer instanceof DataObject ? bytesOf(answer) : JSON.stringify(answer);
    const write = db.prepare('REPLACE INTO answers (uid, call, number, answer, time) VALUES (?, ?, ?, ?, ?)');
    const { lastInsertRowid: id } = write.run(uid, call, number, content, clock.seconds());
    if (this.made) db.prepare('INSERT INTO answerSubjects VALUES (?, ?)').run(this.made, id);
    // People are named by their numbers.
    const numbers = (content.toString().match(/\d+/g) ?? []).map(Number);
    db.prepare(
      "INSERT INTO answerSubjects SELECT 'user ' || uid, ? FROM accounts WHERE uid IN (SELECT value FROM json_each(?))",
    ).run(id, JSON.stringify(numbers));
    db.prepare(
      'DELETE FROM answers WHERE id IN (SELECT id FROM answers WHERE uid = ? ORDER BY id DESC LIMIT -1 OFFSET ?)',
    ).run(uid, MOST_KEPT);
  }
}

/** Something that was made, or an account, is gone: nobody is told of it once more. */
export function forgetAnswersAbout(db: Database, subject: string) {
  db.prepare('DELETE FROM answers WHERE id IN (SELECT answer FROM answerSubjects WHERE subject = ?)').run(subject);
}
