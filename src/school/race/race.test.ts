import { expect, test } from 'vitest';
import { finalPlaces, nextRound, roundPhaseOf, type RacePair, type RaceRound } from './bracket';
import { coinsForRank, pointsForWin, raceFee, racePrizes } from './rules';
import { isMatchingHour, raceRoundTimes, raceTiming, raceWeekTimes } from './timetable';

/** 2 March 2026 is a Monday. */
const at = (day: number, time: string) => new Date(`2026-03-0${2 + day}T${time}`).getTime() / 1000;

test.each([
  [0, '18:59:59', false],
  [0, '19:00:00', true],
  [5, '20:59:59', true],
  [5, '21:00:00', false],
  [6, '19:30:00', false],
  [6, '22:00:00', false],
])('on day %d at %s children are matched: %s', (day, time, isOpen) => {
  expect(isMatchingHour(at(day, time))).toBe(isOpen);
});

test('a week has its moments, whichever of its days is asked', () => {
  for (const time of [at(0, '00:00'), at(6, '23:59:59')]) {
    expect(raceWeekTimes(time)).toEqual({ enrolmentEnds: at(5, '20:00'), payday: at(6, '21:00'), end: at(7, '00:00') });
    expect(raceRoundTimes(time, 1)).toEqual({ paired: at(6, '18:58'), deadline: at(6, '19:15') });
    expect(raceRoundTimes(time, 6)).toEqual({ paired: at(6, '20:38'), deadline: at(6, '20:55') });
  }
});

test('points, coins, fees and prizes', () => {
  expect([0, 1, 2, 3, 4, 5].map((day) => pointsForWin(at(day, '20:00')))).toEqual([1, 1, 2, 2, 3, 5]);
  expect([0, 9, 10, 99, 100].map(coinsForRank)).toEqual([150, 150, 140, 60, 0]);
  expect([raceFee({ race_enroll_coin: 0 }), raceFee({ race_enroll_coin: 80 }), raceFee({}, 2)]).toEqual([50, 80, 200]);
  expect([racePrizes({}), racePrizes({ race_rank: [] })]).toEqual([[100, 50, 30], []]);
});

/** A whole knockout in which the better placed always wins. */
function playOut(size: number): RaceRound[] {
  const field = Array.from({ length: size }, (_, place) => place + 1);
  const rounds: RaceRound[] = [];
  while (rounds.length < 6) {
    const { round, data } = nextRound(field, rounds, 0);
    rounds.push({ round, data: data.map((pair) => ({ ...pair, winner: pair.winner || pair.uid[0] })) });
  }
  return rounds;
}

test('the best meets the worst, nobody has two byes, and the last round decides four places', () => {
  const rounds = playOut(50);
  const pairs = rounds.map(({ data }) => data.map(({ uid }) => uid));
  expect(pairs.map(({ length }) => length)).toEqual([25, 13, 7, 4, 2, 2]);
  expect([pairs[0][0], pairs[0][24], pairs[1][0]].map(String)).toEqual(['1,50', '25,26', '2,25']);
  expect(pairs.flat().filter(({ length }) => length === 1)).toEqual([[1], [2], [3]]);
  expect(pairs[5].map(String)).toEqual(['1,2', '3,4']);
  expect(finalPlaces(rounds)).toEqual([1, 2, 3, 4]);
  rounds[5].data[0].winner = 0;
  expect(finalPlaces(rounds)).toEqual([]);
});

test.each([49, 20, 1])('a field that deleted accounts have shrunk to %d still finds its winner', (size) => {
  expect(finalPlaces(playOut(size))[0]).toBe(1);
});

const [waiting, playing, decided] = [{}, { globalid: 'g' }, { winner: 1 }];

test.each<[number, Partial<RacePair>[], number, string?, number?]>([
  [1, [waiting, playing], -1020, 'ready', 300],
  [1, [waiting], -720, 'match', 720],
  [1, [playing, decided], -900, 'match', 900],
  [1, [decided], -900, 'rest', 1080],
  [1, [playing], 0, 'rest', 180],
  [1, [decided], 180],
  [6, [decided, playing], -10, 'match', 10],
  [6, [decided, decided], -10],
  [1, [], -900],
])('round %d with %j, %d seconds from its deadline: %s %d', (round, pairs, now, name?, left?) => {
  const data = pairs.map((pair) => ({ uid: [1, 2], deadline: 5000, winner: 0, globalid: '', ...pair }));
  expect(roundPhaseOf({ round, data }, raceTiming, 5000 + now)).toEqual(name && { name, left });
});

test.each([
  [-1000, 280],
  [-500, 680],
  [-100, 1000],
])('a ready time that has begun anew %d seconds from the deadline ends after the usual time', (since, left) => {
  const round = { round: 1, data: [{ uid: [1, 2], deadline: 5000, winner: 0, globalid: '' }] };
  const timing = { ...raceTiming, readySince: 5000 + since };
  expect(roundPhaseOf(round, timing, 4000)).toEqual({ name: 'ready', left });
});
