/** The class boards: activity counts by the day, points by the week. */
import { startOfDay, startOfWeek } from '../calendar';

export type ClassBoard = 'activity' | 'points';

export const clsRankType = { today: 'today', yesterday: 'yesterday', week: 'week', lastWeek: 'lastweek' } as const;
export type ClsRankType = (typeof clsRankType)[keyof typeof clsRankType];

/** A board on one day or in one week, which is named by its first second. */
export interface BoardPeriod {
  board: ClassBoard;
  period: number;
}

export function periodOf(type: ClsRankType, now: number): BoardPeriod {
  const isDaily = type === 'today' || type === 'yesterday';
  const startOf = isDaily ? startOfDay : startOfWeek;
  const isPast = type === 'yesterday' || type === 'lastweek';
  return { board: isDaily ? 'activity' : 'points', period: startOf(isPast ? startOf(now) - 1 : now) };
}

/** What a win is worth, by the lines of the board. */
export const classWinPoints = [
  { lines: 19, points: 4 },
  { lines: 13, points: 2 },
  { lines: 9, points: 1 },
];

interface FinishedGame {
  isValid: boolean;
  /** the server chose the opponents */
  isPaired: boolean;
  boardsize: number;
  handicap: number;
}

/** The activity for each player's class and the points for the winner's, the first time in a day that the two meet so. */
export function scoresOf({ isValid, isPaired, boardsize, handicap }: FinishedGame): Record<ClassBoard, number> {
  const win = isValid && isPaired && handicap === 0 && classWinPoints.find(({ lines }) => lines === boardsize);
  return { activity: isValid ? 1 : 0, points: win ? win.points : 0 };
}

/** `cls_rank` of the remote configuration: the coins of the first places by day and by week, then those that further places share. */
export type RankRewards = [
  day?: number[] | null,
  week?: number[] | null,
  shared?: [lastOfDay: number, coins: number, lastOfWeek: number, coins: number] | null,
];

/** What the rules promise for a board. Places count from 1. */
export function rewardsOf([day, week, further]: RankRewards, board: ClassBoard) {
  const places = (board === 'activity' ? day : week) ?? [];
  const [to = 0, coins = 0] = further?.slice(board === 'activity' ? 0 : 2) ?? [];
  const from = places.length + 1;
  return { places, shared: places.length > 0 && to > from && coins > 0 ? { from, to, coins } : undefined };
}

/** For each member who scored for the class at that place. */
export function coinsOfPlace(rewards: RankRewards | null | undefined, board: ClassBoard, place: number): number {
  const { places, shared } = rewardsOf(rewards ?? [], board);
  return places[place - 1] ?? (shared && place <= shared.to ? shared.coins : 0);
}
