import type { RaceRound } from '@/school';
import type { Accounts } from '../accounts/accounts';
import type { School } from '../core/school';

const TABLES = `
  CREATE TABLE raceWeeks (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    monday INTEGER NOT NULL,
    stage INTEGER NOT NULL DEFAULT 0,
    isEnrolmentOver INTEGER NOT NULL DEFAULT 0,
    isPaid INTEGER NOT NULL DEFAULT 0,
    rounds TEXT NOT NULL DEFAULT '[]'
  );
  CREATE TABLE raceEntrants (
    week INTEGER NOT NULL REFERENCES raceWeeks (id),
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    fee INTEGER NOT NULL,
    score INTEGER NOT NULL DEFAULT 0,
    -- counts the week's changes: of equal scores the lower stands first
    reached INTEGER NOT NULL,
    barredUntil INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (week, uid)
  );
  CREATE INDEX raceEntrants_uid ON raceEntrants (uid);
  -- who plays the knockout, with the name and level of that day
  CREATE TABLE raceFields (
    week INTEGER NOT NULL REFERENCES raceWeeks (id),
    place INTEGER NOT NULL,
    _id INTEGER NOT NULL,
    _nick TEXT NOT NULL,
    _photo TEXT NOT NULL,
    _exp INTEGER NOT NULL,
    -- the money that the school owes for the final place
    prize REAL NOT NULL DEFAULT 0,
    PRIMARY KEY (week, place)
  );
`;

export interface Week {
  /** the race room's number */
  id: number;
  /** its first second */
  monday: number;
  stage: number;
  isEnrolmentOver: boolean;
  isPaid: boolean;
  /** the first one first */
  rounds: RaceRound[];
}

type WeekRow = Record<Exclude<keyof Week, 'rounds'>, number> & { rounds: string };

export interface Entrant {
  uid: number;
  fee: number;
  score: number;
  reached: number;
  /** Unix seconds */
  barredUntil: number;
}

export interface Seed {
  _id: number;
  _nick: string;
  _photo: string;
  _exp: number;
}

const NEXT_CHANGE = '(SELECT coalesce(max(reached), 0) + 1 FROM raceEntrants WHERE week = @week)';

/** The race's weeks in the data file. */
export class Weeks {
  constructor(
    private readonly school: School,
    accounts: Accounts,
  ) {
    school.migrate('race', [TABLES]);
    accounts.deletions.add((uid) => this.run("UPDATE raceFields SET _nick = '已注销', _photo = '' WHERE _id = ?", uid));
  }

  latest(): Week | undefined {
    return this.find('ORDER BY id DESC');
  }

  /** The schedule has opened one before anybody asks. */
  current(): Week {
    return this.latest()!;
  }

  get(id: number): Week | undefined {
    return this.find('WHERE id = ?', id);
  }

  beginningOn(monday: number): Week | undefined {
    return this.find('WHERE monday = ?', monday);
  }

  open(monday: number) {
    this.run('INSERT INTO raceWeeks (monday) VALUES (?)', monday);
  }

  /** Changes the current week. */
  change(changes: Partial<Week>): Week {
    const week = { ...this.current(), ...changes };
    const values = [week.stage, Number(week.isEnrolmentOver), Number(week.isPaid), JSON.stringify(week.rounds)];
    this.run(
      'UPDATE raceWeeks SET stage = ?, isEnrolmentOver = ?, isPaid = ?, rounds = ? WHERE id = ?',
      ...values,
      week.id,
    );
    return week;
  }

  enrol({ id: week }: Week, uid: number, fee: number) {
    this.run(`INSERT INTO raceEntrants (week, uid, fee, reached) VALUES (@week, @uid, @fee, ${NEXT_CHANGE})`, {
      week,
      uid,
      fee,
    });
  }

  score({ id: week }: Week, uid: number, points: number) {
    const change = `score = score + @points, reached = ${NEXT_CHANGE}`;
    this.run(`UPDATE raceEntrants SET ${change} WHERE week = @week AND uid = @uid`, { week, uid, points });
  }

  bar({ id }: Week, uid: number, until: number) {
    this.run('UPDATE raceEntrants SET barredUntil = ? WHERE week = ? AND uid = ?', until, id, uid);
  }

  entrant({ id }: Week, uid: number): Entrant | undefined {
    return this.all<Entrant>('SELECT * FROM raceEntrants WHERE week = ? AND uid = ?', id, uid)[0];
  }

  entrantCount({ id }: Week): number {
    return this.all<{ count: number }>('SELECT count(*) AS count FROM raceEntrants WHERE week = ?', id)[0].count;
  }

  /** The best first; all of them without `most`. */
  ranking({ id }: Week, most = -1): Entrant[] {
    return this.all('SELECT * FROM raceEntrants WHERE week = ? ORDER BY score DESC, reached LIMIT ?', id, most);
  }

  /** From 0; nothing for who has not enrolled. */
  rankOf(week: Week, uid: number): number | undefined {
    const own = this.entrant(week, uid);
    const ahead = 'SELECT count(*) AS count FROM raceEntrants WHERE week = ? AND (-score, reached) < (?, ?)';
    return own && this.all<{ count: number }>(ahead, week.id, -own.score, own.reached)[0].count;
  }

  /** The first of the ranking go on to the knockout. */
  seed({ id }: Week, size: number) {
    const first = `SELECT week, row_number() OVER (ORDER BY raceEntrants.score DESC, reached) AS place, uid, nickname, photo, exp
      FROM raceEntrants JOIN accounts USING (uid) WHERE week = ? ORDER BY place LIMIT ?`;
    this.run(`INSERT INTO raceFields (week, place, _id, _nick, _photo, _exp) ${first}`, id, size);
  }

  field({ id }: Week): Seed[] {
    return this.all('SELECT _id, _nick, _photo, _exp FROM raceFields WHERE week = ? ORDER BY place', id);
  }

  award({ id }: Week, uid: number, prize: number) {
    this.run('UPDATE raceFields SET prize = ? WHERE week = ? AND _id = ?', prize, id, uid);
  }

  private find(condition: string, ...values: number[]): Week | undefined {
    const [row] = this.all<WeekRow>(`SELECT * FROM raceWeeks ${condition} LIMIT 1`, ...values);
    return (
      row && { ...row, isEnrolmentOver: !!row.isEnrolmentOver, isPaid: !!row.isPaid, rounds: JSON.parse(row.rounds) }
    );
  }

  private all<Row>(sql: string, ...values: unknown[]): Row[] {
    return this.school.db.prepare(sql).all(...values) as Row[];
  }

  private run(sql: string, ...values: unknown[]) {
    this.school.db.prepare(sql).run(...values);
  }
}
