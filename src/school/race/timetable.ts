/** When what happens in the race's week. Times are Unix seconds; days and hours are local to whoever asks. */
import { dayAfter, startOfWeek } from '../calendar';

/** In minutes, under the names by which they travel. */
export const raceTiming = {
  /** from a round's start to its deadline */
  round_limit_time: 15,
  round_rest_time: 5,
  /** before a round's start, its pairs are made */
  roundgen_before_time: 2,
  /** after a round's start, the players must be ready */
  ready_after_time: 3,
  max_round: 6,
};

export type RaceTiming = typeof raceTiming & {
  /** when the running round's ready time has begun anew, in Unix seconds: a restart of the server forgets who was ready */
  readySince?: number;
};

/** The hours of every race evening, and the one on Saturday at which enrolment closes. */
export const raceHours = { opens: 19, closes: 21, enrolmentEnds: 20 };

const MINUTE = 60;
const [SATURDAY, SUNDAY] = [5, 6];

/** 0 for Monday. */
export const raceDayOf = (time: number) => (new Date(time * 1000).getDay() + 6) % 7;
export const isKnockoutDay = (time: number) => raceDayOf(time) === SUNDAY;

const hourOn = (day: number, hour: number) => new Date(day * 1000).setHours(hour, 0, 0, 0) / 1000;

/** The evening that is running, or else the next one. */
export function raceEvening(now: number): { opens: number; closes: number } {
  const day = now < hourOn(now, raceHours.closes) ? now : dayAfter(now, 1);
  return { opens: hourOn(day, raceHours.opens), closes: hourOn(day, raceHours.closes) };
}

export const isMatchingHour = (now: number) => !isKnockoutDay(now) && now >= raceEvening(now).opens;

/** Of the week in which `time` lies. */
export function raceWeekTimes(time: number) {
  const monday = startOfWeek(time);
  return {
    enrolmentEnds: hourOn(dayAfter(monday, SATURDAY), raceHours.enrolmentEnds),
    payday: hourOn(dayAfter(monday, SUNDAY), raceHours.closes),
    end: dayAfter(monday, 7),
  };
}

/** Minutes from the evening's opening to the start of a round; rounds count from 1. */
export const roundOffset = (round: number) => (round - 1) * (raceTiming.round_limit_time + raceTiming.round_rest_time);

/** Of a round in the week in which `time` lies. */
export function raceRoundTimes(time: number, round: number) {
  const start = hourOn(dayAfter(startOfWeek(time), SUNDAY), raceHours.opens) + roundOffset(round) * MINUTE;
  const deadline = start + raceTiming.round_limit_time * MINUTE;
  return { paired: start - raceTiming.roundgen_before_time * MINUTE, deadline };
}

export const roundStartOf = (deadline: number, timing: RaceTiming) => deadline - timing.round_limit_time * MINUTE;

export const readyEndOf = (deadline: number, timing: RaceTiming) =>
  Math.min(deadline, readyStartOf(deadline, timing) + timing.ready_after_time * MINUTE);

const readyStartOf = (deadline: number, timing: RaceTiming) =>
  Math.max(roundStartOf(deadline, timing), timing.readySince ?? 0);

/** The rest is counted down until the next round is paired. */
export const restEndOf = (deadline: number, timing: RaceTiming) =>
  deadline + (timing.round_rest_time - timing.roundgen_before_time) * MINUTE;
