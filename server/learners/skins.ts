import { z } from 'zod';
import { addSkin, boardSkins, ownsSkin, putSkinInUse } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import { whole } from '../core/calls';
import { refused } from '../core/refusal';
import type { School } from '../core/school';
import type { Learners } from './learners';

const choice = z.object({ qpid: whole });

/** Board skins: chosen once they are owned, bought with coins. Both answer with the learner's new `qpv`. */
export function skins(school: School, accounts: Accounts, learners: Learners) {
  school.api('user/qp/set', { body: choice }, ({ uid, body }) => {
    const { idx } = findSkin(body.qpid);
    const { qpv } = learners.get(uid).extra;
    if (!ownsSkin(qpv, idx)) throw refused('还没有解锁这个棋盘');
    return keep(uid, putSkinInUse(qpv, idx));
  });

  school.api('user/qp/buy', { body: choice }, ({ uid, body }) => {
    const { idx, price } = findSkin(body.qpid);
    const { qpv } = learners.get(uid).extra;
    // A second tap finds the skin bought already.
    if (ownsSkin(qpv, idx)) return keep(uid, putSkinInUse(qpv, idx));
    const coin = accounts.charge(uid, price);
    tellUser(school, uid, { coin });
    return keep(uid, addSkin(qpv, idx));
  });

  function keep(uid: number, qpv: number) {
    learners.change(uid, { qpv });
    return { errcode: 0, data: qpv };
  }
}

function findSkin(qpid: number) {
  const skin = boardSkins[qpid];
  if (!skin) throw refused('没有这个棋盘');
  return skin;
}
