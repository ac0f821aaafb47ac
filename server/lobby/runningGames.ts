import { OnlineVSAck, OnlineVSItem, SimpleLvUserInfo, UserScoreItem } from '@/protocol';
import { aiUid } from '@/school';
import type { Accounts } from '../accounts/accounts';
import type { School } from '../core/school';
import type { Games } from '../rooms/games';
import { GAME_SERVER } from '../rooms/serverId';
import type { Game } from '../rooms/types';

const MOST_LISTED = 100;

const itemOf = ({ id, players, blackSeat, cfg, began, stones }: Game) =>
  new OnlineVSItem({
    _roomid: id,
    _creator: players[0],
    _mainpos: blackSeat,
    _players: players.map((_uid) => new UserScoreItem({ _uid })),
    _cfg: cfg,
    _serverid: GAME_SERVER,
    _created_time: began,
    _result_cnt: stones,
  });

/** The games that anybody may watch. */
export function runningGames(school: School, accounts: Accounts, games: Games) {
  const userOf = (uid: number): SimpleLvUserInfo[] => {
    const user = uid !== aiUid && accounts.get(uid);
    return user
      ? [new SimpleLvUserInfo({ _id: uid, _nickname: user.nickname, _photo: user.photo, _exp: user.exp })]
      : [];
  };

  school.api('vs/list', { reads: true }, () => {
    const open = games.running().filter(({ password }) => !password);
    const listed = open.slice(0, MOST_LISTED);
    const _users = listed.flatMap(({ players }) => players.flatMap(userOf));
    return new OnlineVSAck(false, { _vs_items: listed.map(itemOf), _users });
  });
}
