import { startOfDay, type StudyFigures } from '@/school';
import type { School } from '../core/school';

const nothing: StudyFigures = {
  test_cnt: 0,
  test_err_cnt: 0,
  test_sec: 0,
  video_sec: 0,
  duiyi_cnt: 0,
  duiyi_succ_cnt: 0,
};
const columns = (each: (name: string) => string) => Object.keys(nothing).map(each).join();

const TABLES = `
  CREATE TABLE studyDays (
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    -- its first second
    day INTEGER NOT NULL,
    test_cnt INTEGER NOT NULL,
    test_err_cnt INTEGER NOT NULL,
    test_sec INTEGER NOT NULL,
    video_sec INTEGER NOT NULL,
    duiyi_cnt INTEGER NOT NULL,
    duiyi_succ_cnt INTEGER NOT NULL,
    PRIMARY KEY (uid, day)
  );
  CREATE TABLE lastAnswers (
    uid INTEGER PRIMARY KEY REFERENCES accounts (uid) ON DELETE CASCADE,
    qid TEXT NOT NULL,
    secs INTEGER NOT NULL
  );
`;

/** Whoever stays longer with one problem or film has gone away meanwhile, perhaps for a night. */
const LONGEST_STRETCH = 3600;
const studied = (secs: number) => (secs > LONGEST_STRETCH ? 0 : secs);

/** Each learner's figures, day by day. */
export class StudyDays {
  constructor(private readonly school: School) {
    school.migrate('studyDays', [TABLES]);
  }

  /** Of the days from that of `from` to that of `to`, both in Unix seconds. */
  sum(uid: number, from: number, to: number): StudyFigures {
    return this.school.db
      .prepare(
        `SELECT ${columns((name) => `TOTAL(${name}) AS ${name}`)} FROM studyDays WHERE uid = ? AND day BETWEEN ? AND ?`,
      )
      .get(uid, startOfDay(from), to) as StudyFigures;
  }

  /** `secs` runs on over the tries at one problem, so only what has come on top counts. */
  countAnswer(uid: number, qid: string, isRight: boolean, secs: number) {
    const { db } = this.school;
    const before = db
      .prepare('SELECT secs FROM lastAnswers WHERE uid = ? AND qid = ? AND secs <= ?')
      .get(uid, qid, secs);
    const fresh = secs - ((before as { secs: number } | undefined)?.secs ?? 0);
    db.prepare('INSERT OR REPLACE INTO lastAnswers VALUES (?, ?, ?)').run(uid, qid, secs);
    this.add(uid, { test_cnt: 1, test_err_cnt: isRight ? 0 : 1, test_sec: studied(fresh) });
  }

  countFilm(uid: number, secs: number) {
    this.add(uid, { video_sec: studied(secs) });
  }

  countGame(uid: number, isWon: boolean) {
    this.add(uid, { duiyi_cnt: 1, duiyi_succ_cnt: isWon ? 1 : 0 });
  }

  private add(uid: number, figures: Partial<StudyFigures>) {
    const { db, clock } = this.school;
    db.prepare(
      `INSERT INTO studyDays (uid, day, ${columns(String)}) VALUES (@uid, @day, ${columns((name) => `@${name}`)})
       ON CONFLICT DO UPDATE SET ${columns((name) => `${name} = ${name} + @${name}`)}`,
    ).run({ ...nothing, ...figures, uid, day: startOfDay(clock.seconds()) });
  }
}
