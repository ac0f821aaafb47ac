import {
  ErrorCode,
  filter_type,
  FriendReq,
  MakeFriendReq,
  OnlineListAck,
  OnlineListReq,
  type UserInfo,
} from '@/protocol';
import type { Accounts } from '../accounts/accounts';
import { publicInfo } from '../accounts/userRecords';
import { Refusal, refused, succeeded } from '../core/refusal';
import type { School } from '../core/school';

const TABLE = `
  CREATE TABLE IF NOT EXISTS friends (
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    friend INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    PRIMARY KEY (uid, friend)
  )`;

const MOST_LISTED = 300;

export class Friends {
  constructor(private readonly school: School) {
    school.migrate('friends', [TABLE, 'CREATE INDEX friends_friend ON friends (friend)']);
  }

  of(uid: number): number[] {
    const rows = this.school.db.prepare('SELECT friend FROM friends WHERE uid = ? ORDER BY rowid').all(uid);
    return (rows as { friend: number }[]).map(({ friend }) => friend);
  }

  add(uid: number, friend: number) {
    this.school.db.prepare('INSERT OR IGNORE INTO friends (uid, friend) VALUES (?, ?)').run(uid, friend);
  }

  remove(uid: number, friend: number) {
    this.school.db.prepare('DELETE FROM friends WHERE uid = ? AND friend = ?').run(uid, friend);
  }
}

export function userLists(school: School, accounts: Accounts, friends: Friends) {
  school.onQuery(FriendReq, (_, { uid }) => listOf(friends.of(uid)));

  school.onQuery(OnlineListReq, ({ _filter_type }, { uid }) => {
    const online = school.online();
    if (_filter_type === filter_type.all) return listOf(online);
    const known = new Set(_filter_type === filter_type.friend ? friends.of(uid) : []);
    return listOf(online.filter((other) => known.has(other)));
  });

  school.on(MakeFriendReq, ({ _uid: friend, _add }, { uid }) => {
    if (friend === uid) throw refused('不能添加自己为好友');
    if (!_add) friends.remove(uid, friend);
    else if (accounts.get(friend)) friends.add(uid, friend);
    else throw new Refusal(ErrorCode.error_user_notexist);
    return succeeded();
  });

  function listOf(uids: number[]): OnlineListAck {
    const found = uids.slice(0, MOST_LISTED).flatMap((uid): UserInfo[] => {
      const account = accounts.get(uid);
      return account ? [publicInfo(school, account)] : [];
    });
    return new OnlineListAck(0, { _userinfo_list: found });
  }
}
