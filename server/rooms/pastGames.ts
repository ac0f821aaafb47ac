/*
 * Answers questions about games by user, by room or by global id. Lists and record files come from
 * `GameRecords`, and the room of a running game comes from `Games`. Stored games stay as they were
 * written: teachers' reviews and deleted accounts are worked in each time a game is sent out. The
 * lists and the files thus show the same present state.
 */
import { z } from 'zod';
import {
  ErrorCode,
  readGameRecord,
  SimpleUserInfo,
  WQZhanjiItem,
  WQZhanjiListAck,
  WQZhanjiListReq,
  writeGameRecord,
} from '@/protocol';
import { aiUid } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { infoOf } from '../accounts/userRecords';
import { text } from '../core/calls';
import { Refusal } from '../core/refusal';
import type { School } from '../core/school';
import { seatShape } from './entry';
import type { FinishedGame, GameRecords } from './gameRecords';
import type { Games } from './games';

interface PastGamesParts {
  accounts: Accounts;
  games: Games;
  records: GameRecords;
  /** the players for whom a teacher's film of a game exists */
  reviewedFor(globalid: string): number[];
}

/** Finding games again: a user's list, a game's room while it runs, and its record afterwards. */
export function pastGames(school: School, { accounts, games, records, reviewedFor }: PastGamesParts) {
  school.onQuery(WQZhanjiListReq, ({ _uid, _start }) => {
    // `_start` is a time in Unix seconds, and the page has games that ended before it.
    const { games: page, isLast } = records.page(_uid, _start);
    return new WQZhanjiListAck(0, { _items: page.map(listItem), _is_end: isLast });
  });

  school.api('record', { query: z.object({ name: text(100) }), reads: true }, ({ query }) => {
    // The name is the global id with a fixed ending: `abc-1.rc` asks for the game `abc`.
    const globalid = /^(.+)-1\.rc$/.exec(query.name)?.[1] ?? '';
    const file = records.fileOf(globalid);
    if (!file) throw new Refusal(ErrorCode.error_expired, '记录已经过期');
    const reviews = reviewsOf(globalid);
    // A game with a file is also a finished one, since `GameRecords.finish` sets both in one
    // update.
    const leavers = records.finished(globalid)!.players.filter(hasLeft);
    // The stored bytes go out untouched unless there is something to add or a name to replace.
    return reviews || leavers.length ? asOfNow(file, reviews, leavers) : file;
  });

  school.api('user/zhanji/globalid', { body: seatShape, reads: true }, ({ body: { uid, serverid } }) => {
    return { errcode: 0, data: records.lastOf(uid, serverid) };
  });

  school.api('enter/globalid', { body: z.object({ globalid: text(100) }), reads: true }, ({ body }) => {
    // Knows running games only; once a game is over, the answer is empty.
    return { errcode: 0, data: games.get(body.globalid)?.serverid ?? '' };
  });

  // Reviews are appended to the settings text, so reviews for players 12 and 15 add
  // `|review_video=12,15`.
  function listItem({ id, globalid, players, ended, resultType, cfg, blackSeat }: FinishedGame): WQZhanjiItem {
    return new WQZhanjiItem({
      id: String(id),
      globalid,
      user: players.map(playerOf),
      time: ended,
      result: JSON.stringify({ type: resultType }),
      extra: cfg + reviewsOf(globalid),
      mainpos: blackSeat,
    });
  }

  // The computer doesn't count as having left, whether or not it has an account.
  const hasLeft = (uid: number) => uid !== aiUid && !accounts.get(uid);

  function playerOf(_id: number): SimpleUserInfo {
    if (hasLeft(_id)) return new SimpleUserInfo({ _id, ...nobody });
    const { _nickname, _photo, _role } = infoOf(school, accounts, _id);
    return new SimpleUserInfo({ _id, _nickname, _photo, _role });
  }

  /** What joins a game's settings once a teacher has reviewed it. */
  function reviewsOf(globalid: string): string {
    const ids = reviewedFor(globalid);
    return ids.length ? `|review_video=${ids.join(',')}` : '';
  }
}

/** In place of a deleted account. */
const nobody = { _nickname: '已注销', _photo: '' };

/**
 * Unpacks a record, changes it and packs it again. The settings lie in JSON text inside the
 * packet, so that has to be parsed and written anew as well. A player who left keeps the user id
 * and loses name and photo.
 */
function asOfNow(file: Buffer, reviews: string, leavers: number[]): Buffer {
  const record = readGameRecord(file);
  const ack = record.ack!;
  const common = JSON.parse(ack._common_extra);
  ack._common_extra = JSON.stringify({ ...common, extra: common.extra + reviews });
  for (const { _user } of ack._players) if (leavers.includes(_user._id)) Object.assign(_user, nobody);
  return Buffer.from(writeGameRecord({ ...record, ack }));
}
