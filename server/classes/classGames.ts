import type { ClassGame, ClassPlayer } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { classPage } from './notices';
import type { ClassParts } from './parts';

interface Row extends Pick<ClassGame, 'globalid' | 'time' | 'mainpos'> {
  seat0: number;
  seat1: number;
  type: number;
}

/** Nothing for an account that has been deleted. */
export function playerOf(accounts: Accounts, uid: number): ClassPlayer | undefined {
  const account = accounts.get(uid);
  return account && { uid, nick: account.nickname, photo: account.photo };
}

/** The games between two members, wherever they were played. */
export function classGames({ school, accounts, games, classes }: ClassParts) {
  games.ends.add(({ globalid, players: [first, second], blackSeat }, { type, isValid }) => {
    const keep = school.db.prepare('INSERT INTO classGames VALUES (NULL, ?, ?, ?, ?, ?, ?, ?)');
    for (const cid of classes.idsOf(first).filter((one) => classes.roleOf(one, second))) {
      keep.run(cid, isValid ? globalid : '', school.clock.seconds(), first, second, blackSeat, type);
    }
  });

  school.api('cls/zhanji', { body: classPage, reads: true }, ({ uid, body }) => {
    classes.permit(body.clsid, uid, 'takePart');
    const rows = school.db
      .prepare('SELECT * FROM classGames WHERE cid = @clsid ORDER BY id DESC LIMIT @count OFFSET @skip')
      .all(body) as Row[];
    const zhanji_result = rows.map(({ globalid, time, seat0, seat1, mainpos, type }): ClassGame => ({
      globalid,
      time,
      user: [seat0, seat1],
      mainpos,
      result: { type },
    }));
    const players = new Set(zhanji_result.flatMap(({ user }) => user));
    return {
      errcode: 0,
      data: { zhanji_result, user_list: [...players].flatMap((id) => playerOf(accounts, id) ?? []) },
    };
  });
}
