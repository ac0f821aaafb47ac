/** What the race costs, what a game scores, and what a place wins. */
import { configured, type RemoteConfig } from '../remoteConfig';
import { Colours, mapToString, WinType } from '../gameSettings';
import { raceDayOf } from './timetable';

export const RaceStage = { points: 0, knockout: 1, over: 2, void: 3 } as const;

/** So many play the knockout; with fewer entrants the week is void. */
export const RACE_FIELD = 50;

export const raceGame = { boardsize: 13, chicount: 5 };

export const raceGameSettings = mapToString({
  freetime: 180,
  postype: Colours.drawn,
  sec: 30,
  count: 3,
  wintype: WinType.captures,
  ...raceGame,
  game: 'weiqi',
});

/** From Monday to Saturday. */
export const raceWinPoints = [1, 1, 2, 2, 3, 5];
export const LOSS_POINTS = -1;
/** Minutes for which who gives a game away finds no other. */
export const CARELESS_BAR = 5;

/** `began`: a game counts for the day on which it began. One found in Saturday's last second is still Saturday's. */
export const pointsForWin = (began: number) => raceWinPoints[Math.min(raceDayOf(began), raceWinPoints.length - 1)];

/** The places of the points race that win coins, ten by ten; places count from 1. */
export const pointsRewards = Array.from({ length: 10 }, (_, k) => ({
  from: 10 * k + 1,
  to: 10 * k + 10,
  coins: 150 - 10 * k,
}));

/** `rank` counts from 0. */
export const coinsForRank = (rank: number) => pointsRewards.find(({ to }) => rank < to)?.coins ?? 0;

/** The keys of the weekly prize race, the coin race and the daily prize race in the remote configuration. */
const raceKinds = [
  { fee: 'race_enroll_coin', prizes: 'race_rank' },
  { fee: 'race_enroll_coin1', prizes: 'race_rank_coin' },
  { fee: 'race_enroll_coin2', prizes: 'race_rank_money' },
] as const;

export const raceFee = (config: RemoteConfig, kind = 0) => configured(config, raceKinds[kind].fee);

/** By place. */
export const racePrizes = (config: RemoteConfig, kind = 0) => configured(config, raceKinds[kind].prizes);
