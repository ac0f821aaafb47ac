import { GameSource, toCfg } from '../gameSettings';

/** Anybody may sit down at a free desk; an assigned one belongs to two members. */
export const [FREE_DESK, ASSIGNED_DESK] = [0, 1] as const;

export type DeskSettings = Record<
  'freetime' | 'postype' | 'sec' | 'boardsize' | 'wintype' | 'handicap' | 'chicount',
  number
>;

export const deskCfg = ({ freetime, postype, sec, boardsize, wintype, handicap, chicount }: DeskSettings) =>
  `src=${GameSource.classDesk}|${toCfg(freetime, postype, sec, boardsize, wintype, handicap, chicount)}|game=weiqi`;
