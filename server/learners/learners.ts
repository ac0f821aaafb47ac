import {
  activities,
  countActivity,
  type ExtraData,
  loadStudy,
  longTasks,
  newExtraData,
  type RemoteConfig,
  startOfDay,
  type StudyInfo,
} from '@/school';
import type { UserNews } from '@/wire';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import { readStored } from '../core/migrations';
import type { School } from '../core/school';
import { renewCodes, unusedCode } from './invitationCodes';

/** A learner's place on the course path, with the progress from 0 to 10000, and everything else that is kept of the study. */
export interface Learner extends StudyInfo {
  uid: number;
  extra: ExtraData;
}

const TABLES = `
  CREATE TABLE IF NOT EXISTS learners (
    uid INTEGER PRIMARY KEY REFERENCES accounts (uid) ON DELETE CASCADE,
    lesson INTEGER NOT NULL DEFAULT 1,
    stage INTEGER NOT NULL DEFAULT 0,
    progress INTEGER NOT NULL DEFAULT 0,
    unlockTime INTEGER NOT NULL DEFAULT 0,
    extra TEXT NOT NULL,
    -- the day for which the activities are counted, by its first second
    day INTEGER NOT NULL
  );
  CREATE TABLE IF NOT EXISTS finishedStages (
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    lesson INTEGER NOT NULL,
    stage INTEGER NOT NULL,
    time INTEGER NOT NULL,
    PRIMARY KEY (uid, lesson, stage)
  );
`;

interface Row {
  lesson: number;
  stage: number;
  progress: number;
  unlockTime: number;
  extra: string;
  day: number;
}

export class Learners {
  constructor(
    private readonly school: School,
    private readonly accounts: Accounts,
    /** the remote configuration, as far as it concerns the course path */
    readonly rules: RemoteConfig,
  ) {
    school.migrate('learners', [TABLES, renewCodes]);
    this.waitForMidnight();
  }

  get(uid: number): Learner {
    const row = this.school.db.prepare('SELECT * FROM learners WHERE uid = ?').get(uid) as Row | undefined;
    if (!row) return this.begin(uid);
    const { lesson, stage, progress, unlockTime, day } = row;
    const learner = { uid, index: lesson, subIdx: stage, progress, unlockTime, extra: readExtra(row.extra) };
    return day === this.today() ? learner : this.beginDay(learner);
  }

  /** The place as the app sees it, also for who has not begun yet. */
  study(uid: number): StudyInfo {
    return loadStudy(this.get(uid), this.school.clock.now(), this.rules);
  }

  move(uid: number, { index, subIdx, progress, unlockTime }: StudyInfo) {
    this.get(uid);
    this.school.db
      .prepare('UPDATE learners SET lesson = ?, stage = ?, progress = ?, unlockTime = ? WHERE uid = ?')
      .run(index, subIdx, progress, unlockTime, uid);
  }

  /** Changes the extra data and tells the app what it would not learn from a reply. */
  change(uid: number, changes: Partial<ExtraData>, { quietly = false } = {}) {
    const { extra } = this.get(uid);
    const changed = { ...extra, ...changes };
    this.school.db.prepare('UPDATE learners SET extra = ? WHERE uid = ?').run(JSON.stringify(changed), uid);
    if (!quietly) for (const news of newsIn(extra, changed)) tellUser(this.school, uid, news);
  }

  /** Counts towards an activity of the day. */
  countActivity(uid: number, id: number, times = 1) {
    this.change(uid, { activityInfo: countActivity(this.get(uid).extra.activityInfo, id, times) });
  }

  /** Adds to a task that counts: invited friends, right answers. */
  countTask(uid: number, id: number, times = 1) {
    const { taskInfo } = this.get(uid).extra;
    const state = taskInfo[id];
    if (Array.isArray(state)) this.change(uid, { taskInfo: { ...taskInfo, [id]: [state[0], state[1] + times] } });
  }

  countRightAnswers(uid: number, times: number) {
    this.countActivity(uid, activities.rightAnswers, times);
    this.countTask(uid, longTasks.rightAnswers, times);
  }

  /** False when the learner had finished that stage before. */
  finishStage(uid: number, lesson: number, stage: number): boolean {
    const { changes } = this.school.db
      .prepare('INSERT OR IGNORE INTO finishedStages (uid, lesson, stage, time) VALUES (?, ?, ?, ?)')
      .run(uid, lesson, stage, this.school.clock.seconds());
    return changes > 0;
  }

  stagesFinishedSince(uid: number, time: number) {
    const stages = this.school.db.prepare('SELECT lesson, stage FROM finishedStages WHERE uid = ? AND time >= ?');
    return stages.all(uid, time) as { lesson: number; stage: number }[];
  }

  /** Whose account was made today, and who has finished nothing yet: anybody can be many of these. */
  isNewcomer(uid: number): boolean {
    const today = this.today();
    return (this.accounts.get(uid)?.created ?? 0) >= today && !this.stagesFinishedSince(uid, today).length;
  }

  private begin(uid: number): Learner {
    const ctime = this.accounts.get(uid)?.created ?? 0;
    const defaults = newExtraData();
    // The app's own value for a missing ladder of the path skips its first steps.
    const taskInfo = { ...defaults.taskInfo, 1: 0 };
    const extra = { ...defaults, taskInfo, ctime, code: unusedCode(this.school.db) };
    this.school.db
      .prepare('INSERT INTO learners (uid, extra, day) VALUES (?, ?, ?)')
      .run(uid, JSON.stringify(extra), this.today());
    return { uid, index: 1, subIdx: 0, progress: 0, unlockTime: 0, extra };
  }

  /** The activities count anew each day; rewards that nobody fetched are gone. */
  private beginDay(learner: Learner): Learner {
    this.school.db.prepare('UPDATE learners SET day = ? WHERE uid = ?').run(this.today(), learner.uid);
    const { activityInfo } = newExtraData();
    this.change(learner.uid, { activityInfo });
    return { ...learner, extra: { ...learner.extra, activityInfo } };
  }

  private today() {
    return startOfDay(this.school.clock.seconds());
  }

  /** Who is online at midnight learns of the new day at once. */
  private waitForMidnight() {
    const midnight = new Date(this.school.clock.now()).setHours(24, 0, 0, 0);
    this.school.at(midnight, () => {
      for (const uid of this.school.online()) this.get(uid);
      this.waitForMidnight();
    });
  }
}

function readExtra(json: string): ExtraData {
  const defaults = newExtraData();
  const extra = readStored(json, defaults);
  // Not so the activities: a missing one has been claimed.
  return { ...extra, taskInfo: { ...defaults.taskInfo, ...extra.taskInfo } };
}

/** The app takes one task or activity at a time. */
function newsIn(before: ExtraData, after: ExtraData): UserNews[] {
  const isNew = (old: unknown, value: unknown) => JSON.stringify(old) !== JSON.stringify(value);
  const news: UserNews[] = [];
  for (const key of ['taskInfo', 'activityInfo'] as const) {
    for (const [id, value] of Object.entries(after[key])) {
      if (isNew(before[key][id], value)) news.push({ [key]: { [id]: value } });
    }
  }
  const limits = after.limits.flatMap((left, i) => (left === before.limits[i] ? [] : [[i + 1, left]]));
  if (limits.length) news.push({ limits: Object.fromEntries(limits) });
  if (isNew(before.novicewar, after.novicewar)) news.push({ novicewar: after.novicewar });
  const newEmail = after.unreadEmail - before.unreadEmail;
  if (newEmail) news.push({ newEmail });
  return news;
}
