import {
  isRoundDecided,
  isWaitingPair,
  raceEvening,
  raceRoundTimes,
  RaceStage,
  raceTiming,
  raceWeekTimes,
  startOfWeek,
} from '@/school';
import type { Game } from '../rooms/types';
import type { Knockout } from './knockout';
import { isRaceGame, type RaceParts } from './parts';
import { payday } from './payday';
import type { PointsRace } from './pointsRace';
import type { Week } from './weeks';

/** When, in Unix seconds, and what. */
type Due = [at: number, step: () => void];

/** The week runs by itself: at the start, at its moments and after each of Sunday's games, all that is due is done. */
export function schedule(parts: RaceParts, points: PointsRace, knockout: Knockout) {
  const { school, games, weeks, room } = parts;
  let stopTimer = () => {};

  const afterGame = (game: Game) => isRaceGame(game, RaceStage.knockout) && advance();
  games.ends.add(afterGame);
  games.cancellations.add(afterGame);
  advance();

  function advance() {
    const now = school.clock.seconds();
    let due = nextDue(weeks.latest());
    for (; due && due[0] <= now; due = nextDue(weeks.latest())) due[1]();
    points.sendAwayWhenClosed();
    wakeAt(Math.min(due?.[0] ?? Infinity, raceEvening(now).closes));
  }

  function wakeAt(time: number) {
    const former = stopTimer;
    former();
    stopTimer = school.at(time * 1000, advance);
    school.onRollback(() => (stopTimer = former));
  }

  function nextDue(week: Week | undefined): Due | undefined {
    if (!week) return [0, openWeek];
    const times = raceWeekTimes(week.monday);
    if (!week.isEnrolmentOver) return [times.enrolmentEnds, () => points.closeEnrolment()];
    if (week.stage === RaceStage.points) return [raceRoundTimes(week.monday, 1).paired, () => knockout.begin()];
    if (week.stage === RaceStage.knockout) return dueInKnockout(week);
    if (week.stage === RaceStage.over && !week.isPaid) return [times.payday, () => payday(parts)];
    return [times.end, openWeek];
  }

  /** Nothing while only games are left: each has its own deadline. */
  function dueInKnockout({ monday, rounds }: Week): Due | undefined {
    const round = rounds.at(-1)!;
    const waiting = round.data.find(isWaitingPair);
    if (waiting) return [knockout.readyEnd(waiting), () => knockout.endReadyTime()];
    if (!isRoundDecided(round)) return undefined;
    if (round.round === raceTiming.max_round) return [0, () => knockout.end()];
    return [raceRoundTimes(monday, round.round + 1).paired, () => knockout.pairNextRound()];
  }

  function openWeek() {
    weeks.open(startOfWeek(school.clock.seconds()));
    room.describeTo();
  }
}
