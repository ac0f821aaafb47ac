/** What the bracket says of a round and of a pair; pictures go by their keys in `raceImages`. */
import { type RacePair, type RaceRound, type RaceTiming, roundPhaseOf, roundStartOf } from '@/school';
import { minutesText } from '@/utils/texts';
import { dateFormat } from '@/utils/time';

/** For 25, 13, 7, 4 and 2 pairs. */
const heightFactors = [25, 13.1, 7.1, 4.1, 2.2];

export const getRoundHeight = (round: number) => 109 + 166 * (heightFactors[round - 1] ?? heightFactors[4]);

const titlesByPairs: Record<number, 'g44' | 'g7' | 'g13' | 'g25' | undefined> = {
  4: 'g44',
  7: 'g7',
  13: 'g13',
  25: 'g25',
};

export function roundTitleOf({ round, data }: RaceRound, { max_round }: RaceTiming) {
  if (data.length === 0) return undefined;
  if (round === max_round) return 'finRace';
  return round === max_round - 1 ? 'half' : titlesByPairs[data.length];
}

export function playingTimeOf(deadline: number, timing: RaceTiming): string {
  const [start, end] = [roundStartOf(deadline, timing), deadline].map((d) => dateFormat({ fmt: 'HH:mm', d }));
  return `比赛时间:${start}-${end}`;
}

const phaseNames = { ready: '准备时间', match: '比赛时间', rest: '休息时间' };

/** Nothing once the round is over. */
export function countdownOf(round: RaceRound, timing: RaceTiming, now: number): string | undefined {
  const phase = roundPhaseOf(round, timing, now);
  return phase && `${phaseNames[phase.name]}:${minutesText(phase.left)}`;
}

export function statusOf({ winner, globalid }: RacePair): string {
  if (!winner) return globalid ? '正在对局' : '等待开局';
  return globalid ? '对局结束' : '准备超时';
}

/** Where a pair stands: its round's distance from the final one, and there its own place in the round. */
export interface Standing {
  roundsLeft: number;
  index: number;
}

export const stakeOf = ({ roundsLeft, index }: Standing) =>
  roundsLeft === 0 ? ['第1名争夺赛 ', '第3名争夺赛 '][index] : undefined;

export type ResultMark = 'in' | 'out' | 'win' | 'fail';

/** Who loses the semi-final plays on, for the third place. */
export function resultMarkOf(
  { winner }: RacePair,
  uid: number,
  { roundsLeft, index }: Standing,
): ResultMark | undefined {
  if (!winner) return undefined;
  if (roundsLeft > 1) return winner === uid ? 'in' : 'out';
  if (winner === uid) return 'win';
  return roundsLeft === 0 && index === 1 ? 'out' : 'fail';
}
