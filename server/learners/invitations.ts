import { z } from 'zod';
import { INVITATION_COINS, longTasks } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import { text } from '../core/calls';
import { AlreadySo, Refusal } from '../core/refusal';
import type { School } from '../core/school';
import { ownerOfCode } from './invitationCodes';
import type { Learners } from './learners';

const TABLE = `
  CREATE TABLE invitations (
    id INTEGER PRIMARY KEY,
    uid INTEGER NOT NULL UNIQUE REFERENCES accounts (uid) ON DELETE CASCADE,
    inviter INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE
  );
  CREATE INDEX invitations_inviter ON invitations (inviter);
`;

/** A learner enters a friend's code once: that pays the one, and counts towards the other's task. */
export function invitations(school: School, accounts: Accounts, learners: Learners) {
  const { db } = school;
  school.migrate('invitations', [TABLE]);

  school.api('user/setinvite', { body: z.object({ code: text(20) }), once: 'settling' }, ({ uid, body }) => {
    if (learners.get(uid).extra.invitorUid) throw new AlreadySo(1, '已经填写过邀请码了');
    const inviter = ownerOfCode(db, body.code);
    if (!inviter) throw new Refusal(1, '邀请码不存在');
    if (inviter === uid) throw new Refusal(1, '不能填写自己的邀请码');

    db.prepare('INSERT INTO invitations (uid, inviter) VALUES (?, ?)').run(uid, inviter);
    learners.change(uid, { invitorUid: inviter });
    learners.countTask(inviter, longTasks.inviting);
    tellUser(school, uid, { coin: accounts.pay(uid, INVITATION_COINS) });
    return { errcode: 0, invitorUid: inviter };
  });

  school.api('user/invite/info', { reads: true }, ({ uid }) => ({
    errcode: 0,
    data: db
      .prepare(
        'SELECT photo, nickname AS nick FROM invitations JOIN accounts USING (uid) WHERE inviter = ? ORDER BY id DESC',
      )
      .all(uid) as { photo: string; nick: string }[],
  }));
}
