/** The novice war: its rooms, how a learner rises, and the periods of its rank list. */
import { dayAfter, startOfDay, startOfWeek } from './calendar';
import { WinType } from './gameSettings';
import type { NoviceWar } from './learner';

/** `score`: the points of a win; `limit`: the level at which the room opens. */
export const noviceRooms = [
  { title: '9路吃子', boardSize: 9, captures: 3, minutes: 5, sec: 30, score: 1, limit: 25 },
  { title: '13路吃子', boardSize: 13, captures: 5, minutes: 5, sec: 30, score: 2, limit: 20 },
  { title: '13路围空', boardSize: 13, captures: 0, minutes: 10, sec: 30, score: 3, limit: 15 },
  { title: '19路围空', boardSize: 19, captures: 0, minutes: 20, sec: 30, score: 4, limit: 10 },
] as const;

/** The level from which each novice room is open. */
export const unlockTip: readonly number[] = noviceRooms.map(({ limit }) => limit);

/** The highest room that is open at a level. */
export const getMaxRoomID = (level: number) => unlockTip.slice(1).filter((limit) => level <= limit).length;

/** The novice room in which games of this kind are played. */
export function noviceRoomOf(wintype: number, boardSize: number): number {
  if (wintype === WinType.captures) return boardSize === 13 ? 1 : 0;
  return boardSize === 19 ? 3 : 2;
}

const promotion = { games: 10, wins: 8, topLevel: 1 };

const winsIn = (record: readonly unknown[]) => record.filter((result) => Number(result) > 0).length;

/** What is still missing for the next level. */
export const promotionHint = (record: readonly unknown[]) =>
  `${promotion.games - record.length}局${promotion.wins - winsIn(record)}胜升级`;

/** Only the highest room counts towards a level; the count begins anew when the level is won or out of reach. */
export function afterNoviceGame(before: NoviceWar, roomId: number, outcome: 'win' | 'fail' | 'peace'): NoviceWar {
  const counted = {
    ...before,
    total: before.total + 1,
    succ: before.succ + Number(outcome === 'win'),
    fail: before.fail + Number(outcome === 'fail'),
  };
  if (outcome === 'peace' || roomId !== getMaxRoomID(before.level)) return counted;

  const record = [...before.record, Number(outcome === 'win')];
  const wins = winsIn(record);
  if (wins >= promotion.wins) return { ...counted, level: Math.max(before.level - 1, promotion.topLevel), record: [] };
  return { ...counted, record: record.length - wins > promotion.games - promotion.wins ? [] : record };
}

export const rankPeriods = ['today', 'yesterday', 'week', 'lastweek'] as const;

/** A period of the rank list in Unix seconds: its first one, and the first one after it. */
export function spanOf(period: (typeof rankPeriods)[number], now: number): [from: number, to: number] {
  const [start, days] = period.endsWith('week') ? [startOfWeek(now), 7] : [startOfDay(now), 1];
  const isPast = period === 'yesterday' || period === 'lastweek';
  return isPast ? [dayAfter(start, -days), start] : [start, dayAfter(start, days)];
}
