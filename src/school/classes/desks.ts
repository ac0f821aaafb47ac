import { GameSource, toCfg } from '../gameSettings';

/** Anybody may sit down at a free desk; an assigned one belongs to two members. */
export const [FREE_DESK, ASSIGNED_DESK] = [0, 1] as const;

export type DeskSettings = Record<
  'freetime' | 'postype' | 'sec' | 'boardsize' | 'wintype' | 'handicap' | 'chicount',
  number
>;

export const deskCfg = ({ freetime, postype, sec, boardsize, wintype, handicap, chicount }: DeskSettings) =>
  `src=${GameSource.classDesk}|${toCfg(freetime, postype, sec, boardsize, wintype, handicap, chicount)}|game=weiqi`;

/** As a `desk_detail`: the middle game begins at a sixth of the board's points, the endgame at half. */
export function deskPhase(boardSize: number, moves: number): number {
  const points = boardSize * boardSize;
  if (moves * 2 >= points) return 2;
  return moves * 6 >= points ? 1 : 0;
}
