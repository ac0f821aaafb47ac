import type { Accounts } from '../accounts/accounts';
import { remoteConfigOf } from '../config/remoteConfig';
import type { School } from '../core/school';
import { gifts } from './gifts';
import { invitations } from './invitations';
import { Learners } from './learners';
import { profileEdits } from './profile';
import { rewards } from './rewards';
import { signIn } from './signIn';
import { skins } from './skins';
import { study } from './study';
import { StudyDays } from './studyDays';

/** A learner's record: the way along the course, and what is earned and spent on it. */
export function learnerRecords(school: School, accounts: Accounts) {
  const learners = new Learners(school, accounts, remoteConfigOf(school.settings));
  study(school, accounts, learners);
  gifts(school, learners);
  signIn(school, accounts, learners);
  rewards(school, accounts, learners);
  skins(school, accounts, learners);
  invitations(school, accounts, learners);
  profileEdits(school, accounts, learners);
  return { learners, studyDays: new StudyDays(school) };
}
