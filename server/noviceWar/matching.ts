import { z } from 'zod';
import { ErrorCode, getErrorCodeDesc, novice_war_match_status as status } from '@/protocol';
import { aiUid, configured, getMaxRoomID, noviceRooms, unlockTip } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { infoOf } from '../accounts/userRecords';
import { remoteConfigOf } from '../config/remoteConfig';
import { whole } from '../core/calls';
import { Refusal } from '../core/refusal';
import type { School } from '../core/school';
import { StepMap } from '../core/stepMap';
import type { Learners } from '../learners/learners';
import type { Line, Queue } from '../matching/queue';
import type { Games } from '../rooms/games';
import type { Rooms } from '../rooms/rooms';
import { type Novice, Pairs, statusOf } from './pairs';

export interface Needs {
  accounts: Accounts;
  learners: Learners;
  rooms: Rooms;
  games: Games;
  queue: Queue;
}

/** The app shows the words of a refused entry only under this code. */
const REFUSED = 1;

/** The way into a novice game: waiting, being found, confirming. */
export function noviceMatching(school: School, { accounts, learners, rooms, games, queue }: Needs) {
  const barredFor = configured(remoteConfigOf(school.settings), 'matchTimeout') * 1000;
  /** until when, in ms */
  const barred = new StepMap<number, number>(school);
  const pairs = new Pairs(school, games, (uid) => {
    const until = school.clock.now() + barredFor;
    barred.set(uid, until);
    school.after(barredFor, () => barred.get(uid) === until && barred.delete(uid));
  });
  school.onDeparture((uid) => pairs.leave(uid));
  school.takeovers.add((uid) => pairs.leave(uid));
  rooms.seatings.add((uid) => pairs.leave(uid));
  queue.joinings.add((uid) => pairs.leave(uid));

  const levelOf = (uid: number) => learners.get(uid).extra.novicewar.level;
  const noviceOf = (uid: number, level = levelOf(uid)): Novice => {
    const { _nickname, _photo } = infoOf(school, accounts, uid);
    return { uid, nickname: _nickname, photo: _photo, level };
  };
  const lines = noviceRooms.map((_, roomId): Line => ({
    // The dialog gives up after 60 s and says so; this is for the page that has no countdown.
    patience: 65,
    hasOwl: true,
    pair: (first, second) =>
      pairs.open(roomId, [noviceOf(first), noviceOf(second, levelOf(second === aiUid ? first : second))]),
    sendAway: (uid) => school.push(uid, statusOf(status.room_timeout)),
  }));

  function enter(uid: number, roomId: number) {
    if (!lines[roomId]) throw new Refusal(ErrorCode.error_room_not_exist);
    if (roomId > getMaxRoomID(levelOf(uid))) throw new Refusal(REFUSED, `等级到达${unlockTip[roomId]}解锁`);
    const left = Math.ceil(((barred.get(uid) ?? 0) - school.clock.now()) / 1000);
    if (left > 0) throw new Refusal(REFUSED, `刚才的对局没有开始，请${left}秒后再匹配`);
    if (!pairs.remind(uid)) queue.join(uid, lines[roomId]);
  }

  const entry = { body: z.object({ roomid: whole }), misfit: { errcode: REFUSED, errmsg: '参数错误' } };
  school.api('novice/enter', entry, ({ uid, body }) => {
    try {
      enter(uid, body.roomid);
      return { errcode: 0 };
    } catch (error) {
      throw error instanceof Refusal ? new Refusal(REFUSED, error.message || getErrorCodeDesc(error.code)) : error;
    }
  });

  school.api('novice/start', {}, ({ uid }) => {
    pairs.confirm(uid);
    return { errcode: 0 };
  });

  school.api('novice/cancel', {}, ({ uid }) => {
    const wasIn = lines.some((line) => queue.leave(uid, line)) || pairs.leave(uid, { isOwnWish: true });
    return { errcode: 0, data: { status: wasIn } };
  });
}
