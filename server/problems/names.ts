/** A problem's id names its place in the pool and the form in which it is dealt, for good: learners' records refer to it. */
import type { ProblemTheme } from '@/school';

/** Numbers in ids; a new theme takes the next one. */
const THEME_NUMBERS: Record<ProblemTheme, number> = {
  liberties: 1,
  capture1: 2,
  capture2: 3,
  escape: 4,
  doubleAtari: 5,
  ladder: 6,
  net: 7,
  snapback: 8,
  connect: 9,
  cut: 10,
  race: 11,
  eyes: 12,
  lifeDeath: 13,
  seki: 14,
  ko: 15,
  opening: 16,
  joseki: 17,
  invasion: 18,
  endgame: 19,
  board: 20,
  atari: 21,
  join: 22,
  tigerMouth: 23,
  forbidden: 24,
  koRule: 25,
  eyeShape: 26,
  territory: 27,
  connectAndDie: 28,
  eyeSpace: 29,
  underStones: 30,
  shape: 31,
  smallGame: 32,
};

export interface ProblemName {
  theme: ProblemTheme;
  /** the place in the theme's list, from 0 */
  entry: number;
  /** one of the eight turns and mirrors of the board */
  turned: number;
  /** the learner plays white */
  recoloured: boolean;
  /** a sequence with comments to watch and repeat */
  record: boolean;
  /** the question doesn't say which trick it takes */
  keepsSecret?: boolean;
}

const PREFIX = '6f2c41e8d07b35';

const hex = (value: number, digits: number) => value.toString(16).padStart(digits, '0');

export function idOf({ theme, entry, turned, recoloured, record, keepsSecret }: ProblemName): string {
  const form = turned | (recoloured ? 8 : 0) | (record ? 16 : 0) | (keepsSecret ? 32 : 0);
  return PREFIX + hex(THEME_NUMBERS[theme], 2) + hex(entry, 6) + hex(form, 2);
}

export function nameOf(id: string): ProblemName | undefined {
  const digits = /^([0-9a-f]{2})([0-9a-f]{6})([0-9a-f]{2})$/.exec(id.startsWith(PREFIX) ? id.slice(PREFIX.length) : '');
  if (!digits) return undefined;
  const [number, entry, form] = digits.slice(1).map((text) => parseInt(text, 16));
  const theme = (Object.keys(THEME_NUMBERS) as ProblemTheme[]).find((name) => THEME_NUMBERS[name] === number);
  if (!theme || form > 63) return undefined;
  return {
    theme,
    entry,
    turned: form & 7,
    recoloured: (form & 8) !== 0,
    record: (form & 16) !== 0,
    ...((form & 32) !== 0 && { keepsSecret: true }),
  };
}
