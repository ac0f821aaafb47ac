import { defeats } from '@/protocol';
import {
  CARELESS_BAR,
  isMatchingHour,
  LOSS_POINTS,
  pointsForWin,
  RACE_FIELD,
  raceFee,
  raceGameSettings,
  RaceStage,
  raceWeekTimes,
} from '@/school';
import { tellUser } from '../accounts/news';
import { refused } from '../core/refusal';
import { type Line, matchingTimeout, type Queue } from '../matching/queue';
import type { Game, Outcome } from '../rooms/types';
import { isRaceGame, raceKeys, type RaceParts } from './parts';

/** From Monday to Saturday: enrolment, matching in the evenings, and the points. */
export class PointsRace {
  private readonly line: Line;

  constructor(
    private readonly parts: RaceParts,
    private readonly queue: Queue,
  ) {
    const { school, games, room } = parts;
    this.line = {
      patience: 60,
      hasOwl: false,
      pair: (first, second) =>
        games.sendIn(games.start(first, second, raceGameSettings, { keys: raceKeys(RaceStage.points) })),
      sendAway: (uid) => school.push(uid, matchingTimeout()),
    };
    room.leavings.add((uid) => this.stopWaiting(uid));
    games.ends.add((game, outcome) => isRaceGame(game, RaceStage.points) && this.score(game, outcome));
  }

  enrol(uid: number) {
    const { school, accounts, weeks, room, config } = this.parts;
    const week = weeks.current();
    if (weeks.entrant(week, uid)) return;
    if (school.clock.seconds() >= raceWeekTimes(week.monday).enrolmentEnds) throw refused('本周报名已经截止');
    const fee = raceFee(config);
    tellUser(school, uid, { coin: accounts.charge(uid, fee) });
    weeks.enrol(week, uid, fee);
    room.tellCounts();
  }

  /** With too few entrants the week is void, and each gets back what it has paid. */
  closeEnrolment() {
    const { school, accounts, weeks, room } = this.parts;
    const week = weeks.change({ isEnrolmentOver: true });
    if (weeks.entrantCount(week) >= RACE_FIELD) return;
    weeks.change({ stage: RaceStage.void });
    for (const { uid, fee } of weeks.ranking(week)) tellUser(school, uid, { coin: accounts.pay(uid, fee) });
    room.tellStage();
  }

  wait(uid: number) {
    const { school, weeks } = this.parts;
    const entrant = weeks.entrant(weeks.current(), uid);
    if (!entrant) throw refused('请先报名');
    const closed = this.whyClosed();
    if (closed) throw refused(closed);
    const barredFor = entrant.barredUntil - school.clock.seconds();
    if (barredFor > 0) throw refused(`先休息一下，${Math.ceil(barredFor / 60)}分钟后再来匹配吧`);
    this.queue.join(uid, this.line);
  }

  stopWaiting(uid: number) {
    this.queue.leave(uid, this.line);
  }

  /** Nobody goes on waiting once no more games are made. */
  sendAwayWhenClosed() {
    if (this.whyClosed()) this.queue.sendAway(this.line);
  }

  private whyClosed(): string | undefined {
    const { stage } = this.parts.weeks.current();
    if (stage === RaceStage.void) return '报名人数不足，本周比赛无效';
    if (stage !== RaceStage.points) return '本周积分赛已经结束';
    return isMatchingHour(this.parts.school.clock.seconds()) ? undefined : '积分赛在周一至周六晚19:00~21:00进行';
  }

  private score({ began }: Game, { type, winner, loser, isValid }: Outcome) {
    const { school, weeks } = this.parts;
    const week = weeks.current();
    // A game that the stopped school has carried past the knockout's begin can change no place any more.
    if (!winner || !loser || began < week.monday || week.rounds.length > 0) return;
    weeks.score(week, winner, pointsForWin(began));
    weeks.score(week, loser, LOSS_POINTS);
    const isCareless = !isValid && !defeats.beaten.includes(type);
    if (isCareless) weeks.bar(week, loser, school.clock.seconds() + CARELESS_BAR * 60);
  }
}
