import { ErrorCode, SignAck, SignReq } from '@/protocol';
import { signInfo } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { signRun } from '../accounts/login';
import { Refusal } from '../core/refusal';
import type { School } from '../core/school';
import type { Learners } from './learners';

const MOST_COINS = 7;

/** Each day of an unbroken run pays a coin more, up to the seventh. */
export function signIn(school: School, accounts: Accounts, learners: Learners) {
  school.on(SignReq, (_, { uid }) => {
    const now = school.clock.seconds();
    const run = signRun(accounts.get(uid)!, now);
    if (run.count && signInfo(run.start, run.count, now).isSign) {
      throw new Refusal(ErrorCode.error_fail, '已经签到过了');
    }
    const count = run.count + 1;
    accounts.update(uid, { signStart: run.start || now, signCount: count });
    learners.countActivity(uid, 1);
    return new SignAck(0, { _coin: accounts.pay(uid, Math.min(count, MOST_COINS)) });
  });
}
