/** Games against an opponent whom the server finds. */
import { goGame } from './aiGames';
import { Colours, toCfg, WinType } from './gameSettings';

interface MatchedGame {
  boardSize: number;
  /** stones to capture; 0 in a game for territory */
  captures: number;
  minutes: number;
  /** seconds of each of the three periods */
  sec: number;
}

export const quickRooms: readonly MatchedGame[] = [
  { boardSize: 9, captures: 0, minutes: 1, sec: 30 },
  { boardSize: 13, captures: 0, minutes: 3, sec: 30 },
  { boardSize: 19, captures: 0, minutes: 5, sec: 60 },
];

/** An even game with drawn colours; against the AI, `aiLevel` is the level number at which it plays. */
export function matchedSettings({ boardSize, captures, minutes, sec }: MatchedGame, aiLevel?: number): string {
  const winType = captures ? WinType.captures : WinType.territory;
  const game = toCfg(minutes * 60, Colours.drawn, sec, boardSize, winType, 0, captures) + goGame;
  if (aiLevel === undefined) return game;
  return `${game}|strong=${aiLevel > 0 ? aiLevel : Math.max(aiLevel - 1, -9)}`;
}
