import type { Accounts } from '../accounts/accounts';
import { remoteConfigOf } from '../config/remoteConfig';
import type { School } from '../core/school';
import type { Engine } from '../engine/types';
import type { GameRecords } from '../rooms/gameRecords';
import { analysis } from './analysis';
import { reviewCalls } from './reviewCalls';
import { TeacherReviews } from './teacherReviews';

/** Looking back at a game, with the computer or with a teacher. */
export function gameReviews(school: School, accounts: Accounts, records: GameRecords, engine: Engine): TeacherReviews {
  const rules = remoteConfigOf(school.settings);
  const reviews = new TeacherReviews(school, accounts);
  analysis(school, accounts, engine, rules);
  reviewCalls(school, { accounts, records, reviews, rules });
  return reviews;
}
