import { z } from 'zod';
import { text } from '../core/calls';
import { Listeners } from '../core/listeners';
import type { School } from '../core/school';

export interface LogLine {
  /** whose ticket came along, 0 for none */
  uid: number;
  type: string;
  data: string;
}

const TABLE = `
  CREATE TABLE appLog (
    id INTEGER PRIMARY KEY,
    time INTEGER NOT NULL,
    uid INTEGER NOT NULL,
    type TEXT NOT NULL,
    data TEXT NOT NULL
  )`;

export const KEPT_LINES = 10_000;
/** An error's stack may be longer; its beginning is what tells. */
const LONGEST_LINE = 2000;

const line = z.object({ type: text(40), data: z.string().transform((data) => data.slice(0, LONGEST_LINE)) });

/** What the apps want remembered. On a phone, this is the only place where a caught error shows. */
export class AppLog {
  readonly lines = new Listeners<[line: LogLine]>();

  constructor(private readonly school: School) {
    school.migrate('appLog', [TABLE]);
    school.api('log', { body: line, open: true, largest: 64 * 1024 }, ({ uid, body }) => {
      this.keep({ uid, ...body });
      return { errcode: 0 };
    });
  }

  forget(uid: number) {
    this.school.db.prepare('DELETE FROM appLog WHERE uid = ?').run(uid);
  }

  private keep(line: LogLine) {
    const { db, clock } = this.school;
    const { lastInsertRowid } = db
      .prepare('INSERT INTO appLog (time, uid, type, data) VALUES (@time, @uid, @type, @data)')
      .run({ ...line, time: clock.seconds() });
    db.prepare('DELETE FROM appLog WHERE id <= ?').run(Number(lastInsertRowid) - KEPT_LINES);
    if (line.type === 'jserror') this.school.printRarely('An app reports an error, which the table appLog keeps.');
    this.lines.tell(line);
  }
}
