import { type DataObject, role_type } from '@/protocol';
import { startOfDay } from '@/school';
import { numberFrom } from '../core/database';
import { Listeners } from '../core/listeners';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { forgetAnswersAbout } from '../core/wishes';
import { digest, issueTicket } from './tickets';

/** An account as the table holds it; the app's packets are made from it. */
export interface Account {
  uid: number;
  nickname: string;
  gender: number;
  photo: string;
  /** the kind of outside account, "_", and a place; may be empty */
  location: string;
  exp: number;
  win: number;
  fail: number;
  score: number;
  /** "qtxyi:" and the phone number, or empty */
  phone: string;
  /** Unix seconds */
  created: number;
  /** a `role_type` */
  role: number;
  coin: number;
  money: number;
  /** bits by `user_mask` */
  mask: number;
  /** first day of the run of sign-ins, Unix seconds */
  signStart: number;
  signCount: number;
  /** logged-in seconds in teen mode, and the first second of the day on which they were counted */
  teenSeconds: number;
  teenDay: number;
}

const TABLES = `
  CREATE TABLE IF NOT EXISTS accounts (
    uid INTEGER PRIMARY KEY AUTOINCREMENT,
    nickname TEXT NOT NULL DEFAULT '',
    gender INTEGER NOT NULL DEFAULT 0,
    photo TEXT NOT NULL DEFAULT '',
    location TEXT NOT NULL DEFAULT '',
    exp INTEGER NOT NULL DEFAULT 0,
    win INTEGER NOT NULL DEFAULT 0,
    fail INTEGER NOT NULL DEFAULT 0,
    score INTEGER NOT NULL DEFAULT 0,
    phone TEXT NOT NULL DEFAULT '',
    created INTEGER NOT NULL DEFAULT 0,
    role INTEGER NOT NULL DEFAULT 0,
    coin INTEGER NOT NULL DEFAULT 0,
    money INTEGER NOT NULL DEFAULT 0,
    mask INTEGER NOT NULL DEFAULT 0,
    signStart INTEGER NOT NULL DEFAULT 0,
    signCount INTEGER NOT NULL DEFAULT 0,
    teenSeconds INTEGER NOT NULL DEFAULT 0
  );
  CREATE UNIQUE INDEX IF NOT EXISTS accounts_phone ON accounts (phone) WHERE phone <> '';
  CREATE TABLE IF NOT EXISTS tickets (
    -- the ticket's digest: who reads this file can log in as nobody
    sid TEXT PRIMARY KEY,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    expired INTEGER NOT NULL DEFAULT 0
  );
  CREATE INDEX IF NOT EXISTS tickets_uid ON tickets (uid);
`;

/** Numbers below belong to the school itself: the computer player has 1. */
const FIRST_UID = 100_001;

export class Accounts {
  /** An account is about to be deleted; whoever keeps something of it lets go. */
  readonly deletions = new Listeners<[uid: number]>();

  constructor(private readonly school: School) {
    school.migrate('accounts', [
      TABLES,
      (db) => numberFrom(db, 'accounts', FIRST_UID),
      'ALTER TABLE accounts ADD teenDay INTEGER NOT NULL DEFAULT 0',
    ]);
    school.wishes.repetitions.add((uid, packet) => this.renewTotals(uid, packet));
    school.budget.isSettled = (uid) => this.isSettled(uid);
  }

  create(values: Partial<Account> = {}): Account {
    const account: Partial<Account> = { uid: this.nextUid(), created: this.school.clock.seconds(), ...values };
    const columns = Object.keys(account).filter(isColumn);
    const { lastInsertRowid } = this.school.db
      .prepare(`INSERT INTO accounts (${columns.join()}) VALUES (${columns.map((name) => `@${name}`).join()})`)
      .run(account);
    const uid = Number(lastInsertRowid);
    if (!account.nickname) this.update(uid, { nickname: `小棋手${uid}` });
    return this.get(uid)!;
  }

  /** Never one that had an account, nor one that the settings make a teacher: a mistyped id would appoint a newcomer. */
  private nextUid(): number {
    const last = this.school.db.prepare("SELECT seq FROM sqlite_sequence WHERE name = 'accounts'").pluck();
    let uid = (last.get() as number) + 1;
    while (this.school.settings.teachers.includes(uid)) uid += 1;
    return uid;
  }

  get(uid: number): Account | undefined {
    return this.school.db.prepare('SELECT * FROM accounts WHERE uid = ?').get(uid) as Account | undefined;
  }

  isTeacher(uid: number): boolean {
    return this.get(uid)?.role === role_type.teacher;
  }

  /** Has a phone, or was made before today. */
  private isSettled(uid: number): boolean {
    const { phone, created } = this.get(uid)!;
    return phone !== '' || created < startOfDay(this.school.clock.seconds());
  }

  /** When the oldest account was made, in Unix seconds. */
  firstCreated(): number | undefined {
    return this.school.db.prepare('SELECT created FROM accounts ORDER BY uid LIMIT 1').pluck().get() as
      number | undefined;
  }

  byPhone(phone: string): Account | undefined {
    return this.school.db.prepare("SELECT * FROM accounts WHERE phone = ? AND phone <> ''").get(phone) as
      Account | undefined;
  }

  update(uid: number, changes: Partial<Account>) {
    const columns = Object.keys(changes).filter(isColumn);
    if (!columns.length) return;
    const assignments = columns.map((name) => `${name} = @${name}`).join();
    this.school.db.prepare(`UPDATE accounts SET ${assignments} WHERE uid = @uid`).run({ ...changes, uid });
  }

  /** The rows that other tables hold of an account go with it. */
  delete(uid: number) {
    this.deletions.tell(uid);
    forgetAnswersAbout(this.school.db, `user ${uid}`);
    this.school.db.prepare('DELETE FROM accounts WHERE uid = ?').run(uid);
  }

  /** Sets or clears a flag by its number in `user_mask`. */
  setFlag(uid: number, bit: number, on = true) {
    const change = on ? 'mask | @flag' : 'mask & ~@flag';
    this.school.db.prepare(`UPDATE accounts SET mask = ${change} WHERE uid = @uid`).run({ uid, flag: 1 << bit });
  }

  /** Adds coins and gives the new total. */
  pay(uid: number, coins: number): number {
    const row = this.school.db.prepare('UPDATE accounts SET coin = coin + ? WHERE uid = ? RETURNING coin');
    return (row.get(coins, uid) as { coin: number }).coin;
  }

  /** Takes coins and gives the new total; refuses who has too few. */
  charge(uid: number, coins: number): number {
    const row = this.school.db.prepare(
      'UPDATE accounts SET coin = coin - @coins WHERE uid = @uid AND coin >= @coins RETURNING coin',
    );
    const left = row.get({ uid, coins }) as { coin: number } | undefined;
    if (!left) throw refused('围棋币不足');
    return left.coin;
  }

  /** Whatever else has been earned and spent since, an answer that is given again has the totals of now. */
  private renewTotals(uid: number, packet: DataObject) {
    const { coin, exp, score } = this.get(uid)!;
    for (const [name, total] of Object.entries({ _coin: coin, _exp: exp, _score: score }))
      if (name in packet) Object.assign(packet, { [name]: total });
  }

  issueTicket(uid: number): string {
    return issueTicket(this.school.db, uid);
  }

  expireTicket(sid: string) {
    this.school.db.prepare('UPDATE tickets SET expired = 1 WHERE sid = ?').run(digest(sid));
  }

  /** 0 for an unknown or expired ticket. */
  ownerOf(sid: string): number {
    if (!sid) return 0;
    const row = this.school.db.prepare('SELECT uid FROM tickets WHERE sid = ? AND expired = 0').get(digest(sid));
    return (row as { uid: number } | undefined)?.uid ?? 0;
  }
}

const columnNames: Record<keyof Account, true> = {
  uid: true,
  nickname: true,
  gender: true,
  photo: true,
  location: true,
  exp: true,
  win: true,
  fail: true,
  score: true,
  phone: true,
  created: true,
  role: true,
  coin: true,
  money: true,
  mask: true,
  signStart: true,
  signCount: true,
  teenSeconds: true,
  teenDay: true,
};

/** Names are put into SQL, so only those of the table pass. */
const isColumn = (name: string) => Object.hasOwn(columnNames, name);
