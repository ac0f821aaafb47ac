import type { Accounts } from '../accounts/accounts';
import type { School } from '../core/school';
import type { Learners } from '../learners/learners';
import { explanations } from './explanations';
import { favourites } from './favourites';
import { helpPage } from './helpPage';
import { challengeResults, LevelChallenge } from './levelChallenge';
import { problemSets } from './problemCalls';

/** Problems to practise on, the help with them, and the level challenge. */
export function exercises(school: School, accounts: Accounts, learners: Learners): LevelChallenge {
  const levelChallenge = new LevelChallenge(school);
  challengeResults(school, accounts, learners, levelChallenge);
  problemSets(school, learners);
  favourites(school);
  explanations(school);
  helpPage(school);
  return levelChallenge;
}
