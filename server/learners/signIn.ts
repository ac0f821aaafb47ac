import { SignAck, SignReq } from '@/protocol';
import { activities, signInCoins, signInfo, signRun } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import type { Learners } from './learners';

/** The daily sign-in and its coins. */
export function signIn(school: School, accounts: Accounts, learners: Learners) {
  school.on(
    SignReq,
    (_, { uid }) => {
      const now = school.clock.seconds();
      const { signStart, signCount } = accounts.get(uid)!;
      const run = signRun(signStart, signCount, now);
      if (run.count && signInfo(run.start, run.count, now).isSign) {
        throw refused('已经签到过了');
      }
      const count = run.count + 1;
      accounts.update(uid, { signStart: run.start || now, signCount: count });
      learners.countActivity(uid, activities.signIn);
      return new SignAck(0, { _coin: accounts.pay(uid, signInCoins(count)) });
    },
    { once: 'daily' },
  );
}
