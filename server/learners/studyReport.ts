import { activities, aiUid, startOfDay, stringToMap } from '@/school';
import type { School } from '../core/school';
import type { AppLog, LogLine } from '../log/appLog';
import type { Games } from '../rooms/games';
import type { Learners } from './learners';
import type { StudyDays } from './studyDays';

interface ReportParts {
  learners: Learners;
  studyDays: StudyDays;
  appLog: AppLog;
  games: Games;
}

/** The activities that only the app can see being done, by the type of the line that tells of them. */
const SHARING = new Map([
  ['shareApp', activities.shareApp],
  ['daka', activities.shareStudy],
]);

/** Gathers the day's study from the apps' logs and from the games, and reports it to the learner. */
export function studyReport(school: School, { learners, studyDays, appLog, games }: ReportParts) {
  appLog.lines.add((line) => line.uid && count(line));

  /** A line counts for whose ticket came with it, whatever its text says. */
  function count({ uid, type, data }: LogLine) {
    const activity = SHARING.get(type);
    if (activity) return learners.countActivity(uid, activity);
    const { qid, result, secs } = stringToMap(data);
    if (!/^\d{1,9}(\.\d+)?$/.test(secs)) return;
    const seconds = Math.round(Number(secs));
    if (type === 'video') studyDays.countFilm(uid, seconds);
    if (type === 'test' && qid && /^[01]$/.test(result)) studyDays.countAnswer(uid, qid, result === '1', seconds);
  }

  games.ends.add(({ players }, { isValid, winner }) => {
    if (isValid) for (const uid of players) if (uid !== aiUid) studyDays.countGame(uid, uid === winner);
  });

  school.api('studyreport', { reads: true }, ({ uid }) => {
    const now = school.clock.seconds();
    const date = new Date(now * 1000);
    return {
      errcode: 0,
      ...studyDays.sum(uid, now, now),
      lesson: learners.stagesFinishedSince(uid, startOfDay(now)).map(({ lesson, stage }) => lesson * 10 + stage),
      day: date.getFullYear() * 10000 + (date.getMonth() + 1) * 100 + date.getDate(),
    };
  });
}
