import { courseOf, kyuOfLevel } from './courses';
import type { StudyInfo } from './progress';
import { Colours, type Settings, stringToMap } from './gameSettings';

/** 200 experience points make one level, from 25 kyu at 0. Level numbers count kyu downwards and dan from 0: 1 dan is 0. */
const perLevel = 200;
export const experienceAt = (level: number) => (25 - level) * perLevel;

export function calcExpLevel(experience: number): number {
  return 25 - Math.floor(experience / perLevel);
}

export function calcExpLevelString(experience: number): string {
  const level = calcExpLevel(experience);
  return level > 0 ? `${level}级` : `${Math.min(1 - level, 9)}段`;
}

/** The wins in per cent with two decimals, or 0. */
export function calcWinRatio(wins: number, losses: number): string | 0 {
  return wins ? ((wins / (wins + losses)) * 100).toFixed(2) : 0;
}

export const kyuOfLesson = (lesson: number) => kyuOfLevel(courseOf(lesson).level);

/** A learner's own experience: the lesson's rank, and within it the share of the stages done. */
export function studyExperience({ index, subIdx, progress }: StudyInfo): number {
  const { strengthen_day, level } = courseOf(index);
  const stage = Math.min(Math.max(subIdx, 0), strengthen_day);
  return experienceAt(kyuOfLevel(level)) + Math.floor((199 * (stage + progress)) / (strengthen_day + 1));
}

type Column = '3' | '5' | '7';
type BoardSize = '9' | '13' | '19';

/** Level number at which the AI plays an even game; the columns are its three strengths. */
const evenLevel: Record<Column, number> = { 3: 0, 5: 3, 7: 9 };
/** Levels that one handicap stone is worth. */
const stoneWorth: Record<BoardSize, number> = { 9: 3, 13: 2, 19: 1 };

/**
 * Base experience of the AI by handicap (positive when it gives stones, negative when it receives them), strength and
 * board size. It counts as the player whom it would meet on even terms, between 25 kyu and 9 dan.
 */
export const ailevel: Record<string, Record<Column, Record<BoardSize, number>>> = Object.fromEntries(
  Array.from({ length: 19 }, (_, i) => i - 9).map((stones) => {
    const base = (column: Column, size: BoardSize) =>
      experienceAt(Math.min(Math.max(evenLevel[column] + stones * stoneWorth[size], -8), 25));
    const sizes = (column: Column) => ({ 9: base(column, '9'), 13: base(column, '13'), 19: base(column, '19') });
    return [stones, { 3: sizes('3'), 5: sizes('5'), 7: sizes('7') }];
  }),
);

/** A setting as a whole number; a missing or empty one takes the default. */
const wholeNumber = (value: Settings[string], missing: number) =>
  value === undefined || value === '' ? missing : parseInt(String(value), 10);

/** Experience of the AI in a game of these settings. Throws when no strength is known for them. */
export function getAIExp(settings: string | Settings): number {
  const cfg: Settings = typeof settings === 'string' ? stringToMap(settings) : settings;
  if (cfg.ext_index) return experienceAt(kyuOfLesson(Number(cfg.ext_index)));
  if (cfg.strong) {
    const strong = wholeNumber(cfg.strong, 0);
    return experienceAt(strong < 0 ? strong + 1 : strong) + 100;
  }

  const level = wholeNumber(cfg.level, 5);
  if (!(level >= 0)) return 5999;
  const column = level === 0 ? '7' : level === 5 ? '5' : '3';
  const handicap = wholeNumber(cfg.handicap, 0) || 0;
  const postype = wholeNumber(cfg.postype, Colours.drawn);
  const stones = postype === Colours.drawn ? 0 : postype === Colours.white ? -handicap : handicap;
  const experience = ailevel[String(stones)]?.[column][String(wholeNumber(cfg.boardsize, 19)) as BoardSize];
  if (experience === undefined) throw new RangeError(`the AI has no level for ${JSON.stringify(cfg)}`);
  return experience + 199;
}

/** What a game costs from these dan ranks on, where an outside program plays it. */
export const strongLevels = [
  { dan: 6, coins: 50 },
  { dan: 9, coins: 100 },
];

export function outsideEnginePrice(experience: number): number {
  const dan = 1 - calcExpLevel(experience);
  return strongLevels.findLast((level) => dan >= level.dan)?.coins ?? 0;
}

export const getAILevel = (settings: string | Settings) => calcExpLevelString(getAIExp(settings));
