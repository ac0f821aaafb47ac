import { activities } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import type { School } from '../core/school';
import type { Learners } from '../learners/learners';
import type { Games } from './games';

/** A valid game adds to its players' wins or losses, and to the day's activity. */
export function tally(school: School, accounts: Accounts, learners: Learners, games: Games) {
  games.ends.add(({ players }, { winner, loser, isValid }) => {
    if (!isValid) return;
    for (const account of players.flatMap((uid) => accounts.get(uid) ?? [])) {
      const { uid } = account;
      const totals = { win: account.win + Number(uid === winner), fail: account.fail + Number(uid === loser) };
      accounts.update(uid, totals);
      tellUser(school, uid, totals);
      learners.countActivity(uid, activities.playing);
    }
  });
}
