import type { Operation } from '@/live';
import { numberFrom } from '../core/database';
import type { School } from '../core/school';

/** A lesson as its teacher has scheduled it. Moments are Unix seconds. */
export interface Plan {
  creator: number;
  /** the class; 0 for a public lesson */
  cid: number;
  about: string;
  fromlv: number;
  tolv: number;
  start: number;
  duration: number;
  /** the most students; 0 for any number */
  seats: number;
  /** a salt and a hash; empty for none */
  password: string;
  /** coins paid, which go back if it is never held */
  price: number;
}

export interface StoredLesson extends Plan {
  id: number;
  created: number;
  /** 0 until then */
  began: number;
  ended: number;
  swept: number;
}

/** Somebody who has been let in. */
export interface Member {
  mutedUntil: number;
  removed: number;
}

export interface StoredLine {
  id: number;
  type: number;
  uid: number;
  time: number;
  text: string;
}

const OF_LESSON = 'lesson INTEGER NOT NULL REFERENCES lessons (id) ON DELETE CASCADE';
const OF_ACCOUNT = 'uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE';

const TABLES = `
  CREATE TABLE lessons (
    id INTEGER PRIMARY KEY AUTOINCREMENT, creator INTEGER NOT NULL, cid INTEGER NOT NULL, about TEXT NOT NULL,
    fromlv INTEGER NOT NULL, tolv INTEGER NOT NULL, start INTEGER NOT NULL, duration INTEGER NOT NULL,
    seats INTEGER NOT NULL, password TEXT NOT NULL, price INTEGER NOT NULL, created INTEGER NOT NULL,
    began INTEGER NOT NULL DEFAULT 0, ended INTEGER NOT NULL DEFAULT 0,
    -- nothing but this row and the ratings is left of it
    swept INTEGER NOT NULL DEFAULT 0
  );
  CREATE INDEX lessons_creator ON lessons (creator, created);
  CREATE TABLE lesson_operations (
    ${OF_LESSON}, key TEXT NOT NULL, value TEXT NOT NULL, uid INTEGER NOT NULL, time INTEGER NOT NULL
  );
  CREATE INDEX lesson_operations_lesson ON lesson_operations (lesson);
  CREATE TABLE lesson_members (
    ${OF_LESSON}, ${OF_ACCOUNT}, mutedUntil INTEGER NOT NULL DEFAULT 0, removed INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (lesson, uid)
  );
  CREATE TABLE lesson_lines (
    ${OF_LESSON}, id INTEGER NOT NULL, type INTEGER NOT NULL, uid INTEGER NOT NULL, time INTEGER NOT NULL,
    text TEXT NOT NULL, PRIMARY KEY (lesson, id)
  );
  CREATE TABLE lesson_ratings (
    ${OF_LESSON}, ${OF_ACCOUNT}, star INTEGER NOT NULL, remark TEXT NOT NULL, PRIMARY KEY (lesson, uid)
  );
  CREATE TABLE lesson_rewards (${OF_ACCOUNT} PRIMARY KEY, day INTEGER NOT NULL, coins INTEGER NOT NULL);
`;

// Before, every operation of a lesson was kept.
const STATES = `
  CREATE TABLE lesson_states (
    lesson INTEGER PRIMARY KEY REFERENCES lessons (id) ON DELETE CASCADE,
    -- JSON of what its members share; lesson_operations holds what has been done since
    state TEXT NOT NULL
  );
  CREATE INDEX lessons_unswept ON lessons (id) WHERE NOT swept;
`;

// For an account that is deleted.
const BY_ACCOUNT = `
  CREATE INDEX lesson_members_uid ON lesson_members (uid);
  CREATE INDEX lesson_ratings_uid ON lesson_ratings (uid);
`;

/** Operations that may wait until the state is written anew, and their bytes. */
const [MOST_WAITING, MOST_WAITING_BYTES] = [200, 200_000];
/** The lines of a chat that are kept. */
const KEPT_LINES = 10_000;

/** All that a restart must find again. */
export class LessonTables {
  constructor(private readonly school: School) {
    school.migrate('live', [TABLES, (db) => numberFrom(db, 'lessons', 1001), STATES, BY_ACCOUNT]);
  }

  private sql(text: string) {
    return this.school.db.prepare(text);
  }

  add(plan: Plan): StoredLesson {
    return this.sql(
      `INSERT INTO lessons (creator, cid, about, fromlv, tolv, start, duration, seats, password, price, created)
       VALUES (@creator, @cid, @about, @fromlv, @tolv, @start, @duration, @seats, @password, @price, @created)
       RETURNING *`,
    ).get({ ...plan, created: this.school.clock.seconds() }) as StoredLesson;
  }

  get(id: number) {
    return this.sql('SELECT * FROM lessons WHERE id = ?').get(id) as StoredLesson | undefined;
  }

  unswept() {
    return this.sql('SELECT * FROM lessons WHERE NOT swept').all() as StoredLesson[];
  }

  stamp(id: number, event: 'began' | 'ended') {
    this.sql(`UPDATE lessons SET ${event} = ? WHERE id = ?`).run(this.school.clock.seconds(), id);
  }

  sweep(id: number) {
    for (const table of ['lesson_states', 'lesson_operations', 'lesson_members', 'lesson_lines']) {
      this.sql(`DELETE FROM ${table} WHERE lesson = ?`).run(id);
    }
    this.sql('UPDATE lessons SET swept = 1 WHERE id = ?').run(id);
  }

  publicWithPassword(creator: number, since: number) {
    const count = "SELECT count(*) FROM lessons WHERE creator = ? AND created >= ? AND cid = 0 AND password <> ''";
    return this.sql(count).pluck().get(creator, since) as number;
  }

  addOperation(lesson: number, operation: Operation) {
    this.sql('INSERT INTO lesson_operations VALUES (@lesson, @key, @value, @uid, @time)').run({ lesson, ...operation });
  }

  /** Those since the state was written, one by one: an older file may hold more than fit into memory. */
  operations(lesson: number) {
    const inOrder = this.sql('SELECT * FROM lesson_operations WHERE lesson = ? ORDER BY rowid');
    return inOrder.iterate(lesson) as IterableIterator<Operation>;
  }

  areOperationsMany(lesson: number): boolean {
    const waiting = 'SELECT count(*) > ? OR total(octet_length(value)) > ? FROM lesson_operations WHERE lesson = ?';
    return !!this.sql(waiting).pluck().get(MOST_WAITING, MOST_WAITING_BYTES, lesson);
  }

  state(lesson: number) {
    return this.sql('SELECT state FROM lesson_states WHERE lesson = ?').pluck().get(lesson) as string | undefined;
  }

  /** In place of the operations that led to it. */
  keepState(lesson: number, state: string) {
    this.sql('REPLACE INTO lesson_states VALUES (?, ?)').run(lesson, state);
    this.sql('DELETE FROM lesson_operations WHERE lesson = ?').run(lesson);
  }

  member(lesson: number, uid: number) {
    return this.sql('SELECT * FROM lesson_members WHERE lesson = ? AND uid = ?').get(lesson, uid) as Member | undefined;
  }

  keepMember(lesson: number, uid: number, change: Partial<Member> = {}) {
    const member = { mutedUntil: 0, removed: 0, ...this.member(lesson, uid), ...change, lesson, uid };
    this.sql('REPLACE INTO lesson_members VALUES (@lesson, @uid, @mutedUntil, @removed)').run(member);
  }

  lineCount(lesson: number) {
    return this.sql('SELECT ifnull(max(id) + 1, 0) FROM lesson_lines WHERE lesson = ?').pluck().get(lesson) as number;
  }

  addLine(lesson: number, line: StoredLine) {
    this.sql('INSERT INTO lesson_lines VALUES (@lesson, @id, @type, @uid, @time, @text)').run({ lesson, ...line });
    this.sql('DELETE FROM lesson_lines WHERE lesson = ? AND id <= ?').run(lesson, line.id - KEPT_LINES);
  }

  /** The newest ones between two ids that have no more than these bytes. */
  lines(lesson: number, from: number, before: number, bytes: number) {
    const between = `SELECT *, sum(octet_length(text)) OVER (ORDER BY id DESC) AS bytes FROM lesson_lines
      WHERE lesson = ? AND id >= ? AND id < ?`;
    const page = `SELECT id, type, uid, time, text FROM (${between}) WHERE bytes <= ? ORDER BY id`;
    return this.sql(page).all(lesson, from, before, bytes) as StoredLine[];
  }

  /** What the lines of a kind take. */
  bytesOfLines(lesson: number, type: number) {
    const bytes = 'SELECT total(octet_length(text)) FROM lesson_lines WHERE lesson = ? AND type = ?';
    return this.sql(bytes).pluck().get(lesson, type) as number;
  }

  /** The lines stay, empty, for their ids must rise by one. */
  forgetWordsOf(uid: number) {
    this.sql("UPDATE lesson_lines SET text = '', type = 0 WHERE uid = ?").run(uid);
  }

  rate(lesson: number, uid: number, star: number, remark: string) {
    this.sql('REPLACE INTO lesson_ratings VALUES (?, ?, ?, ?)').run(lesson, uid, star, remark);
  }

  ratings(lesson: number) {
    return this.sql('SELECT uid, star, remark FROM lesson_ratings WHERE lesson = ?').all(lesson);
  }

  /** Adds to what a child has been given on a day, and gives that sum. */
  addReward(uid: number, day: number, coins: number) {
    return this.sql(
      `INSERT INTO lesson_rewards VALUES (@uid, @day, @coins)
       ON CONFLICT (uid) DO UPDATE SET coins = iif(day = @day, coins, 0) + @coins, day = @day RETURNING coins`,
    )
      .pluck()
      .get({ uid, day, coins }) as number;
  }
}
