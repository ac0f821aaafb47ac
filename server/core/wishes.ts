import { DataObject, decodePacket } from '@/protocol';
import { startOfDay } from '@/school';
import { misfit, Refusal } from './refusal';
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

const DAY = 86_400;
/** of each account, so that nobody fills the disk with them */
const MOST_KEPT = 50;
const LONGEST_NUMBER = 100;

/**
 * A call that changes something, and comes again because its answer was lost, gets that answer: for 24 hours, or for the
 * same day where each day brings it anew, or only when it would be refused, where somebody may have undone it since.
 */
export type Once = true | 'today' | 'refused';

interface Wish {
  uid: number;
  /** the call's name */
  call: string;
  /** the device's own number for it; empty for none */
  number: string;
  once?: Once;
}

/** Does something and answers. Slow work may end in a function: the step that changes the data. */
export type Act<Answer> = () => Answer | Promise<Answer | (() => Answer)>;

/** Nothing is done twice because an answer was lost. */
export class Wishes {
  private readonly underWay = new Map<string, Promise<unknown>>();

  constructor(private readonly school: School) {}

  migrate() {
    this.school.migrate('answers', [TABLE]);
  }

  /** Runs inside a step. While slow work goes on, its repetition waits. */
  fulfil<Answer>(wish: Wish, act: Act<Answer>): Answer | Promise<Answer> {
    const { uid, call, number, once } = wish;
    if (number.length > LONGEST_NUMBER) throw misfit();
    const key = once && number ? `${uid} ${call} ${number}` : '';
    const first = this.underWay.get(key);
    if (first) return first.then(() => this.school.atOnce(() => this.fulfil(wish, act)));

    const grant = <T>(deed: () => T) => (key ? this.grant(wish, deed) : deed());
    const answer = grant(act);
    if (!(answer instanceof Promise)) return answer;
    const end = answer.then((last) => (last instanceof Function ? this.school.atOnce(() => grant(last)) : last));
    const forget = () => this.underWay.delete(key);
    if (key) this.underWay.set(key, end.then(forget, forget));
    return end;
  }

  private grant<T>(wish: Wish, act: () => T): T {
    const known = this.find(wish) as T | undefined;
    if (known && wish.once !== 'refused') return known;
    try {
      const answer = this.school.atOnce(act);
      if (!(answer instanceof Promise)) this.keep(wish, answer);
      return answer;
    } catch (error) {
      if (known && error instanceof Refusal) return known;
      throw error;
    }
  }

  private find({ uid, call, number, once }: Wish): unknown {
    const { db, clock } = this.school;
    const now = clock.seconds();
    db.prepare('DELETE FROM answers WHERE time <= ?').run(now - DAY);
    const answer = db
      .prepare('SELECT answer FROM answers WHERE uid = ? AND call = ? AND number = ? AND time >= ?')
      .pluck()
      .get(uid, call, number, once === 'today' ? startOfDay(now) : 0) as Buffer | string | undefined;
    return Buffer.isBuffer(answer) ? this.withBalances(uid, answer) : answer && JSON.parse(answer);
  }

  /** Whatever else has been earned and spent since, a packet's totals are those of now. */
  private withBalances(uid: number, answer: Buffer): DataObject {
    const { packet } = decodePacket(answer)!;
    const totals = this.school.db.prepare('SELECT coin _coin, exp _exp, score _score FROM accounts WHERE uid = ?');
    for (const [name, total] of Object.entries(totals.get(uid)!))
      if (name in packet) Object.assign(packet, { [name]: total });
    return packet;
  }

  private keep({ uid, call, number }: Wish, answer: unknown) {
    const { db, clock } = this.school;
    db.prepare('REPLACE INTO answers (uid, call, number, answer, time) VALUES (?, ?, ?, ?, ?)').run(
      uid,
      call,
      number,
      answer instanceof DataObject ? bytesOf(answer) : JSON.stringify(answer),
      clock.seconds(),
    );
    db.prepare(
      'DELETE FROM answers WHERE id IN (SELECT id FROM answers WHERE uid = ? ORDER BY id DESC LIMIT -1 OFFSET ?)',
    ).run(uid, MOST_KEPT);
  }
}
