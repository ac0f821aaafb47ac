import { z } from 'zod';
import {
  HTTPRaceRankAck,
  RaceOperateReq,
  RaceRankItem,
  RaceStage1Ack,
  RoundItem,
  TinyUserInfo,
  UserRaceRound,
  UserRequest,
} from '@/protocol';
import { dayAfter, finalPlaces, RaceStage, raceTiming } from '@/school';
import { whole } from '../core/calls';
import { loginExpired, misfit, refused, succeeded } from '../core/refusal';
import type { Knockout } from './knockout';
import { type RaceParts } from './parts';
import type { PointsRace } from './pointsRace';
import { noSuchRace } from './raceRoom';
import type { Week } from './weeks';

const LISTED = 100;
/** No school is a hundred years old. */
const MOST_WEEKS_BACK = 5200;

/** What the race's screens ask. */
export function raceCalls({ school, accounts, weeks, room }: RaceParts, points: PointsRace, knockout: Knockout) {
  const operations = new Map<string, (uid: number) => RaceStage1Ack | void>([
    ['enrollin', (uid) => points.enrol(uid)],
    ['startmatch', (uid) => points.wait(uid)],
    ['readymatch', (uid) => knockout.setReady(uid, true)],
    ['unreadymatch', (uid) => knockout.setReady(uid, false)],
    ['loadStage1Info', loadBracket],
  ]);

  school.on(RaceOperateReq, ({ _type, _data }, { uid }) => {
    const operation = operations.get(_type);
    if (!operation || !isJson(_data)) throw misfit();
    if (!room.has(uid)) throw refused('请先进入比赛房间');
    return operation(uid) ?? succeeded();
  });

  school.on(UserRequest, ({ _type }, { uid }) => {
    if (_type !== 'leavedesk') throw misfit();
    points.stopWaiting(uid);
    knockout.withdraw(uid);
    return succeeded();
  });

  school.api('race/stage0/rank', { body: z.object({ roomid: whole }), reads: true }, ({ uid, body }) => {
    const week = weeks.get(body.roomid);
    if (!week) throw noSuchRace();
    return new HTTPRaceRankAck(false, {
      _my_rank: rankItem(uid, weeks.rankOf(week, uid) ?? -1, weeks.entrant(week, uid)?.score ?? 0),
      _ranks: weeks.ranking(week, LISTED).map((entrant, rank) => rankItem(entrant.uid, rank, entrant.score)),
    });
  });

  const weeksBack = z.object({ dayBefore: whole.pipe(z.int().min(1).max(MOST_WEEKS_BACK)) });
  school.page('/race/history', { body: weeksBack, misfit: bracketOf(undefined) }, ({ uid, body }) => {
    if (!uid) throw loginExpired();
    return bracketOf(weeks.beginningOn(dayAfter(weeks.current().monday, -7 * body.dayBefore)));
  });

  function loadBracket(uid: number): RaceStage1Ack {
    knockout.tellReadyTime(uid);
    return bracketOf(weeks.current());
  }

  function rankItem(uid: number, rank: number, score: number): RaceRankItem {
    const { nickname: nick, photo } = accounts.get(uid)!;
    return new RaceRankItem({ uid, nick, photo, rank, score, online: school.sessionOf(uid) !== undefined });
  }

  function bracketOf(week: Week | undefined): RaceStage1Ack {
    if (!week) return new RaceStage1Ack(0, raceTiming);
    const isReadyIn = (round: number) => (uid: number) =>
      week.stage === RaceStage.knockout && round === week.rounds.length && knockout.isReady(uid);
    const _rounds = week.rounds.map(({ round, data }) => {
      const pairs = data.map((pair) => new RoundItem({ ...pair, ready: pair.uid.filter(isReadyIn(round)) }));
      return new UserRaceRound({ round, data: pairs });
    });
    const _users = weeks.field(week).map((seed) => new TinyUserInfo(seed));
    return new RaceStage1Ack(0, { _rounds, _users, _result_uids: finalPlaces(week.rounds), ...raceTiming });
  }
}

function isJson(text: string): boolean {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}
