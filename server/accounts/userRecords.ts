import { z } from 'zod';
import { ErrorCode, UserInfo, user_mask } from '@/protocol';
import { aiNickname, aiUid } from '@/school';
import type { UserRecord } from '@/wire';
import { flag, whole } from '../core/calls';
import { Refusal } from '../core/refusal';
import type { School } from '../core/school';
import type { Account, Accounts } from './accounts';

/** It has been here as long as the school's first child. */
const theComputer = (accounts: Accounts) =>
  new UserInfo({
    _id: aiUid,
    _nickname: aiNickname,
    _photo: 'icon_ai',
    _gate_id: 'gate1',
    _birthday: accounts.firstCreated(),
  });

export const hasFlag = ({ mask }: Account, bit: number) => (mask & (1 << bit)) !== 0;

/** A user as everybody may see it. */
export function publicInfo(school: School, account: Account): UserInfo {
  return new UserInfo({
    _id: account.uid,
    _nickname: account.nickname,
    _gender: account.gender,
    _photo: account.photo,
    _exp: account.exp,
    _win: account.win,
    _fail: account.fail,
    _score: account.score,
    _serverid: school.seats.get(account.uid),
    _birthday: account.created,
    _role: account.role,
    _gate_id: school.sessionOf(account.uid) && 'gate1',
    _coin: account.coin,
    // Of the flag bits, others learn only the lowest: that challenges are refused.
    _money: Number(hasFlag(account, user_mask.refuse_challenge)),
  });
}

/** The user's own record: also the phone and the kind of account behind it. */
export function ownInfo(school: School, account: Account): UserInfo {
  return Object.assign(publicInfo(school, account), {
    _location: account.location,
    _username: account.phone,
    _money: account.money,
    _gate_id: 'gate1',
  });
}

/** The public record behind a number, the computer player's too. */
export function infoOf(school: School, accounts: Accounts, uid: number): UserInfo {
  const account = accounts.get(uid);
  if (!account && uid !== aiUid) throw new Refusal(ErrorCode.error_user_notexist);
  return account ? publicInfo(school, account) : theComputer(accounts);
}

/** The class that a user's card names. */
export interface ClassOnCard {
  cid: number;
  name: string;
  desc: string;
  /** the place among its members this week, from 0 */
  rank: number | null;
}

/** Children type these ids themselves; what is no number is nobody's. */
const someone = z.object({ id: whole.catch(0) });

export function userRecords(
  school: School,
  accounts: Accounts,
  classOf: (uid: number) => ClassOnCard | undefined,
  raceRankOf: (uid: number) => number | undefined,
) {
  const find = (id: number) => {
    try {
      return infoOf(school, accounts, id);
    } catch {
      // The app knows a missing user by this code alone.
      throw new Refusal(1, '用户不存在');
    }
  };

  school.api('user/userinfo', { query: someone.extend({ cls: whole.optional() }), reads: true }, ({ query }) => {
    const info = find(query.id);
    const itsClass = query.cls ? classOf(info._id) : undefined;
    return {
      ...(info.toJson() as unknown as UserRecord),
      ...(itsClass && { cls_id: itsClass.cid, cls_name: itsClass.name, cls_desc: itsClass.desc }),
      cls_rank: itsClass?.rank ?? null,
      race_rank: raceRankOf(info._id) ?? null,
    };
  });

  school.api('user/simple/info', { query: someone, reads: true }, ({ query }) => {
    const { _win, _fail } = find(query.id);
    return { errcode: 0, win: _win, fail: _fail };
  });

  school.api('user/forbid/joincls', { body: z.object({ isforbidcls: flag }) }, ({ uid, body }) => {
    accounts.setFlag(uid, user_mask.forbid_join_cls, body.isforbidcls);
    return { errcode: 0 };
  });

  school.api('user/refuse/challenge', { body: z.object({ refuse: flag }) }, ({ uid, body }) => {
    accounts.setFlag(uid, user_mask.refuse_challenge, body.refuse);
    return { errcode: 0 };
  });
}
