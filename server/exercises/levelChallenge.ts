import { CGInfo, CGInfoAck, CGInfoReq, CommitExerciseResultAck, CommitExerciseResultReq } from '@/protocol';
import { type BreakThrough, challengeCoins, findInnerLevel, innerLevelState, nextInnerLevel } from '@/school';
import type { Accounts } from '../accounts/accounts';
import type { Database } from '../core/database';
import { readSaved } from '../core/payload';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import { bytesOf } from '../core/session';
import type { Learners } from '../learners/learners';
import { findProblem, problemSet } from '../problems';

const TABLES = `
  CREATE TABLE IF NOT EXISTS challengers (
    uid INTEGER PRIMARY KEY REFERENCES accounts (uid) ON DELETE CASCADE,
    pointOut INTEGER NOT NULL,
    pointInner INTEGER NOT NULL,
    pointTm INTEGER NOT NULL
  );
  -- what each result was answered with, for when it comes again
  CREATE TABLE IF NOT EXISTS challengeResults (
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    reqkey TEXT NOT NULL,
    _exp INTEGER NOT NULL,
    _score INTEGER NOT NULL,
    _coin INTEGER NOT NULL,
    PRIMARY KEY (uid, reqkey)
  );
`;

/** The totals are read anew whenever an answer is given again. */
function joinAnswers(db: Database) {
  db.prepare(
    `INSERT INTO answers (uid, call, number, answer, time)
    SELECT uid, 'CommitExerciseResultReq', reqkey, ?, unixepoch() FROM challengeResults`,
  ).run(bytesOf(new CommitExerciseResultAck()));
  db.exec('DROP TABLE challengeResults');
}

const START: BreakThrough = { pointOut: 1, pointInner: 1, pointTm: 0 };

interface Result {
  /** the same when the result comes again */
  reqkey: string;
  subject_id: string;
  question_id: string;
  /** the solved problem's number, from 1 */
  cursor: number;
}

/** The learners' places on the map of levels. */
export class LevelChallenge {
  constructor(private readonly school: School) {
    school.migrate('levelChallenge', [TABLES, joinAnswers]);
  }

  placeOf(uid: number): BreakThrough {
    const row = this.school.db.prepare('SELECT pointOut, pointInner, pointTm FROM challengers WHERE uid = ?').get(uid);
    return (row as BreakThrough | undefined) ?? START;
  }

  moveTo(uid: number, place: BreakThrough) {
    this.school.db
      .prepare('INSERT OR REPLACE INTO challengers VALUES (@uid, @pointOut, @pointInner, @pointTm)')
      .run({ uid, ...place });
  }
}

export function challengeResults(school: School, accounts: Accounts, learners: Learners, challenge: LevelChallenge) {
  school.onQuery(CGInfoReq, ({ _id }) => {
    const { pointOut, pointInner, pointTm } = challenge.placeOf(_id);
    return new CGInfoAck(0, {
      _cginfo: new CGInfo({ point_out: pointOut, point_inner: pointInner, point_tm: pointTm }),
    });
  });

  school.on(CommitExerciseResultReq, ({ data }, { uid }) => {
    const result = readResult(school, data);
    const wish = { uid, call: CommitExerciseResultReq.name, number: result.reqkey, once: 'lasting' } as const;
    return school.wishes.grant(wish, () => record(uid, result));
  });

  function record(uid: number, { subject_id, question_id, cursor }: Result): CommitExerciseResultAck {
    const place = challenge.placeOf(uid);
    const level = findInnerLevel(subject_id);
    if (!level || innerLevelState(level.outer, level.inner, place) !== 'current') {
      throw refused('这不是你正在闯的关卡');
    }
    const total = problemSet(subject_id)!.problems.length;
    // It may have been withdrawn since the level was opened.
    if (cursor < 1 || cursor > total || !findProblem(question_id)) throw unreadable();

    // A problem that is solved once more brings nothing; one whose result was never saved is paid with the next.
    if (cursor > place.pointTm) {
      challenge.moveTo(uid, cursor === total ? nextInnerLevel(place) : { ...place, pointTm: cursor });
      for (let solved = place.pointTm + 1; solved <= cursor; solved++) {
        accounts.pay(uid, challengeCoins(level.outer, level.inner, solved, total));
      }
      learners.countRightAnswers(uid, cursor - place.pointTm);
    }
    const { exp, score, coin } = accounts.get(uid)!;
    return new CommitExerciseResultAck(0, { _exp: exp, _score: score, _coin: coin });
  }
}

function readResult(school: School, data: string): Result {
  const { reqkey, subject_id, question_id, cursor } = readSaved(school, data);
  const isText = (value: unknown): value is string => typeof value === 'string' && value !== '' && value.length < 100;
  if (!isText(reqkey) || !isText(subject_id) || !isText(question_id) || !Number.isInteger(cursor)) throw unreadable();
  return { reqkey, subject_id, question_id, cursor: cursor as number };
}

const unreadable = () => refused('闯关数据错误');
