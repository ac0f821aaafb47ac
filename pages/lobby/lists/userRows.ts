import type { ReplyHandler } from '@/api/conn';
import { OnlineListAck, type UserInfo } from '@/protocol';
import { getErrorDesc } from '@/utils/feedback';
import type { Loaded } from './useRows';

/** A player as the lists show one. */
export interface UserRow extends Pick<
  UserInfo,
  '_id' | '_nickname' | '_photo' | '_exp' | '_win' | '_fail' | '_serverid'
> {
  state: 'offline' | 'refusing' | 'playing' | 'free';
}

/** Who sits in a game can be watched, whatever they think of challenges. */
function stateOf({ _gate_id, _serverid, _money }: UserInfo): UserRow['state'] {
  if (!_gate_id) return 'offline';
  if (_serverid) return 'playing';
  return _money & 1 ? 'refusing' : 'free';
}

function rowOf(user: UserInfo): UserRow {
  const { _id, _nickname, _photo, _exp, _win, _fail, _serverid } = user;
  return { _id, _nickname, _photo, _exp, _win, _fail, _serverid, state: stateOf(user) };
}

/** Sends one of the requests that a list of users answers. */
export const askForUsers = (request: (asked: { callBackFunc: ReplyHandler<OnlineListAck> }) => void) =>
  new Promise<Loaded<UserRow>>((resolve) => {
    const callBackFunc = (reply: unknown) =>
      resolve(reply instanceof OnlineListAck ? reply._userinfo_list.map(rowOf) : getErrorDesc(reply));
    request({ callBackFunc });
  });

export const idOf = ({ _id }: UserRow) => _id;
