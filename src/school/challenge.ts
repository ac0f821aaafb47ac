/** The choices of the challenge dialog, and the settings text that they make. */
import type { aiPlaySelectDefaults } from './aiGames';
import { Colours, mapToString, toCfg, WinType } from './gameSettings';

export type GameChoices = typeof aiPlaySelectDefaults;

/** A difficulty to the rank at which the AI plays: kyu above 0, dan below. */
const strengths: Record<number, number> = { 0: 9, 5: 3, 10: -1 };

const strongOf = (level: number) => (level < 0 ? level : (strengths[level] ?? 3));

export function challengeSettings(choices: GameChoices, isAgainstAI: boolean): string {
  const { freeTime, postType, sec, boardSize, level } = choices;
  const captures = isAgainstAI ? 0 : choices.chiCount;
  const handicap = postType === Colours.drawn ? 0 : choices.handiCap;
  const winType = captures >= 1 ? WinType.captures : WinType.territory;
  const game = toCfg(Math.round(freeTime * 60), postType, sec, boardSize, winType, handicap, captures);
  return isAgainstAI ? `${game}|${mapToString({ level, strong: strongOf(level) })}` : game;
}

/** The choices that show a received challenge. */
export function receivedChoices(received: Record<string, string>): GameChoices {
  const whole = (key: string) => parseInt(received[key], 10) || 0;
  const levelOfStrong = Object.keys(strengths).find((level) => String(strengths[Number(level)]) === received.strong);
  return {
    level: received.level === undefined ? Number(levelOfStrong ?? 0) : whole('level'),
    freeTime: whole('freetime') / 60,
    boardSize: whole('boardsize'),
    postType: whole('postype'),
    sec: whole('sec'),
    handiCap: whole('handicap'),
    winType: whole('wintype'),
    chiCount: whole('chicount'),
  };
}
