import type { School } from '../core/school';
import { type Needs, noviceMatching } from './matching';
import { noviceResults } from './results';

/** Ranked games between beginners. */
export function noviceWar(school: School, needs: Needs) {
  noviceMatching(school, needs);
  noviceResults(school, needs.accounts, needs.learners, needs.games);
}
