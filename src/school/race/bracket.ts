/** The knockout's rounds as plain data: who meets whom, who goes on, and where a round stands in time. */
import { type RaceTiming, raceTiming, readyEndOf, restEndOf } from './timetable';

export interface RacePair {
  /** the better placed first; one alone goes on without a game */
  uid: number[];
  ready?: number[];
  deadline: number;
  /** 0 while undecided */
  winner: number;
  /** empty while no game has begun */
  globalid: string;
}

export interface RaceRound {
  /** from 1 */
  round: number;
  data: RacePair[];
}

/** It has neither a game nor a winner. */
export const isWaitingPair = ({ winner, globalid }: RacePair) => !winner && !globalid;
export const isRoundDecided = ({ data }: RaceRound) => data.every(({ winner }) => winner);

export const pairOf = (round: RaceRound | undefined, uid: number) => round?.data.find((pair) => pair.uid.includes(uid));

/** The round with the pair of one player changed; the other pairs stay the very same. */
export function changePair(round: RaceRound, uid: number, changes: Partial<RacePair>): RaceRound {
  const changed = pairOf(round, uid);
  return changed
    ? { ...round, data: round.data.map((pair) => (pair === changed ? { ...pair, ...changes } : pair)) }
    : round;
}

/** `field`: all who play the knockout, by their places. `played`: the decided rounds, the first one first. */
export function nextRound(field: readonly number[], played: readonly RaceRound[], deadline: number): RaceRound {
  const round = played.length + 1;
  const last = played.at(-1);
  const winners = field.filter((uid) => !last || pairOf(last, uid)?.winner === uid);
  const losers = field.filter((uid) => pairOf(last, uid) && !winners.includes(uid));
  const hadBye = (uid: number) => played.some((earlier) => pairOf(earlier, uid)?.uid.length === 1);
  const groups = round === raceTiming.max_round ? [winners, losers] : bestAgainstWorst(winners, hadBye);
  const data = groups
    .filter((uid) => uid.length > 0)
    .map((uid) => ({ uid, deadline, winner: uid.length === 1 ? uid[0] : 0, globalid: '' }));
  return { round, data };
}

function bestAgainstWorst(players: number[], hadBye: (uid: number) => boolean): number[][] {
  const lucky = players.length % 2 ? (players.find((uid) => !hadBye(uid)) ?? players[0]) : undefined;
  const others = players.filter((uid) => uid !== lucky);
  const pairs = others.slice(0, others.length / 2).map((uid, place) => [uid, others[others.length - 1 - place]]);
  return lucky ? [...pairs, [lucky]] : pairs;
}

/** The final places as far as they are known. They are read by position, so the third waits for the first two. */
export function finalPlaces(rounds: readonly RaceRound[]): number[] {
  const places: number[] = [];
  for (const { uid, winner } of rounds.find(({ round }) => round === raceTiming.max_round)?.data ?? []) {
    if (!winner) break;
    places.push(winner, ...uid.filter((other) => other !== winner));
  }
  return places;
}

export interface RoundPhase {
  name: 'ready' | 'match' | 'rest';
  /** seconds */
  left: number;
}

/** Nothing once the round is over. */
export function roundPhaseOf(round: RaceRound, timing: RaceTiming, now: number): RoundPhase | undefined {
  const isDecided = isRoundDecided(round);
  if (round.data.length === 0 || (isDecided && round.round === timing.max_round)) return undefined;
  const { deadline } = round.data[0];
  const phases: RoundPhase[] = [
    { name: 'ready', left: round.data.some(isWaitingPair) ? readyEndOf(deadline, timing) - now : 0 },
    { name: 'match', left: isDecided ? 0 : deadline - now },
    { name: 'rest', left: restEndOf(deadline, timing) - now },
  ];
  return phases.find(({ left }) => left > 0);
}
