import { z } from 'zod';
import { user_mask } from '@/protocol';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import type { Accounts } from './accounts';
import type { OutsideAccounts } from './outsideAccounts';

/** Giving up an own picture, a key to the account, or the account itself. */
export function leaving(school: School, accounts: Accounts, outside: OutsideAccounts) {
  school.api('user/reset/photo', {}, ({ uid }) => {
    outside.wishPhotoBack(accounts.get(uid)!);
    return { errcode: 0 };
  });

  school.api('user/unbind', {}, ({ uid }) => {
    outside.release(uid);
    return unbound(uid);
  });

  school.api('user/unbindphone', {}, ({ uid }) => {
    accounts.update(uid, { phone: '' });
    return unbound(uid);
  });

  /** With its last binding an account is anonymous again. */
  function unbound(uid: number) {
    accounts.setFlag(uid, user_mask.account_binded, accounts.get(uid)!.phone !== '' || outside.isBound(uid));
    return { errcode: 0 };
  }

  school.api('user/unreg', { query: z.object({ by: z.literal('office').optional() }) }, async ({ uid, query }) => {
    if (school.seats.has(uid)) throw refused('正在对局中，不能注销');
    const session = school.sessionOf(uid);
    if (session) school.admit(session, 0);
    // The first step ends here: rooms and queues see the user leave while the account is still there.
    await Promise.resolve();
    return () => {
      accounts.delete(uid);
      // An app that hasn't asked for it learns of it when it connects again.
      if (query.by && session) school.afterCommit(() => session.close());
      return { errcode: 0 };
    };
  });
}
