import { expect, test } from 'vitest';
import { RaceStage1Ack, RoundItem, UserRaceRound } from '@/protocol';
import { raceTiming } from '@/school';
import type { RaceNotice } from '../raceServer';
import { type Bracket, bracketHandlers, emptyBracket, loadBracket, modifyRoundUser, pastBracket } from './bracket';
import { resultMarkOf, roundTitleOf, statusOf } from './looks';

const round = (number: number, ...pairs: number[][]) =>
  new UserRaceRound({ round: number, data: pairs.map((uid) => new RoundItem({ uid })) });

const _rounds = [round(1, [1, 9], [2, 8]), round(2, [1, 2], [3, 4], [5])];
const loaded = loadBracket(emptyBracket, new RaceStage1Ack(0, { _rounds, ...raceTiming }));

const after = (...notices: RaceNotice[]): Bracket =>
  notices.reduce((bracket, [type, notice]) => bracketHandlers[type]!.apply(bracket, notice as never), loaded);

test('a learner is ready once, however often it is told', () => {
  const told = (ready: boolean): RaceNotice => ['match_ready', { uid: 2, ready }];
  expect(after(told(true), told(true)).rounds[0].data[0].ready).toEqual([2]);
  expect(after(told(true), told(true), told(false)).rounds[0].data[0].ready).toEqual([]);
});

test('notifies change the pairs that they name in the newest round, and leave all else as it is', () => {
  const { rounds } = after(['pk_begin', { uid: 4, globalid: 'g' }], ['pk_over', { winner: [1, 4] }]);
  expect(rounds[0].data.map(statusOf)).toEqual(['准备超时', '对局结束', '等待开局']);
  expect(rounds[0].data[2]).toBe(loaded.rounds[0].data[2]);
  expect(rounds[1]).toBe(loaded.rounds[1]);
  expect(after(['pk_over', { winner: [9] }])).toBe(loaded);
});

test('a round that is held is replaced, a new one comes first', () => {
  const { rounds } = after(['round_begin', { round: round(2, [7]) }], ['round_begin', { round: round(3, [1]) }]);
  expect(rounds.map(({ round, data }) => [round, data.length].join())).toEqual(['3,1', '2,1', '1,2']);
});

test('the own pair comes first, but not in the final round', () => {
  const firsts = (number: number) =>
    modifyRoundUser(round(number, [1, 2], [3, 4], [5, 6]), raceTiming, 6).map(({ uid }) => uid[0]);
  expect([firsts(5), firsts(6)].map(String)).toEqual(['5,1,3', '1,3,5']);
});

test('a past week without timings takes those of the configuration, and its last round for the final', () => {
  const reply = new RaceStage1Ack(0, { _rounds, round_rest_time: 9 });
  expect(pastBracket(reply, undefined).timing).toEqual({ ...raceTiming, round_rest_time: 9, max_round: 2 });
  expect(pastBracket(reply, [20, 6, 1, 4]).timing).toMatchObject({
    round_limit_time: 20,
    round_rest_time: 9,
    ready_after_time: 4,
  });
});

test.each([
  [2, 0, 'in', 'out'],
  [1, 1, 'win', 'fail'],
  [0, 0, 'win', 'fail'],
  [0, 1, 'win', 'out'],
])('%d rounds before the final, pair %d marks its winner %s and its loser %s', (roundsLeft, index, ...marks) => {
  const pair = new RoundItem({ uid: [1, 2], winner: 1 });
  expect([1, 2].map((uid) => resultMarkOf(pair, uid, { roundsLeft, index }))).toEqual(marks);
});

test('a round is titled by its place before the final, else by its pairs', () => {
  const titleOf = ([number, pairs]: number[]) => roundTitleOf(round(number, ...Array(pairs).fill([1])), raceTiming);
  const rounds = [[6, 0], [6, 4], [5, 2], [4, 4], [1, 25], [1, 24]]; // prettier-ignore
  expect(rounds.map(titleOf)).toEqual([undefined, 'finRace', 'half', 'g44', 'g25', undefined]);
});
