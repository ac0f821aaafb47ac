import {
  calcExpLevel,
  canAILimit,
  Colours,
  courses,
  GameSource,
  getAIExp,
  mapToString,
  stringToMap,
  WinType,
} from '@/school';
import { refused } from '../core/refusal';

const { black, drawn } = Colours;
const { territory, captures } = WinType;

export interface GameSettings {
  freetime: number;
  postype: number;
  sec: number;
  /** byo-yomi periods */
  count: number;
  boardsize: number;
  wintype: number;
  handicap: number;
  /** the captures that win; 0 in a game for territory */
  chicount: number;
}

/** Settings that no challenger can set. */
export interface OwnKeys {
  /** where the game comes from; written first */
  src?: string;
  pipei?: number;
  stage?: number;
  round?: number;
  raceType?: number;
}

interface Rule {
  missing: number;
  allows(value: number): boolean;
}

const between = (min: number, max: number) => (value: number) => value >= min && value <= max;

const rules: Record<keyof GameSettings, Rule> = {
  freetime: { missing: 1200, allows: between(0, 7200) },
  postype: { missing: drawn, allows: between(black, drawn) },
  sec: { missing: 60, allows: between(1, 600) },
  count: { missing: 3, allows: between(1, 10) },
  boardsize: { missing: 19, allows: (size) => [9, 13, 19].includes(size) },
  wintype: { missing: territory, allows: between(territory, captures) },
  handicap: { missing: 0, allows: between(0, 9) },
  chicount: { missing: 0, allows: between(0, 9) },
};

/** What else a challenger may say: the kind of game, and that it ends a lesson. */
const words: Record<string, string> = { game: 'weiqi', src: GameSource.lesson };

/** From 25 kyu to 9 dan. */
const isKnownLevel = between(-8, 25);

const wrongSettings = () => refused('对局设置错误');

interface Occasion {
  isAgainstComputer?: boolean;
  keys?: OwnKeys;
}

/** A game's settings as a challenge carries them, checked, and the text that goes on to everybody in the room. */
export function readGameSettings(wanted: string, { isAgainstComputer, keys = {} }: Occasion = {}) {
  const given = stringToMap(wanted);
  const settings = readNumbers(given);
  const said = Object.fromEntries(Object.entries(words).filter(([key, word]) => given[key] === word));
  const { ext_index, ...strength } = isAgainstComputer ? readStrength(given) : {};
  const pairs = { ...(keys.src && { src: keys.src }), ...settings, ...strength, ...said, ext_index, ...keys };
  const text = mapToString(Object.fromEntries(Object.entries(pairs).filter(([, value]) => value !== undefined)));
  if (isAgainstComputer && !isKnownLevel(calcExpLevel(getAIExp(text)))) throw wrongSettings();
  return { settings, text };
}

function readNumbers(given: Record<string, string>): GameSettings {
  const numbers = Object.entries(rules).map(([key, { missing, allows }]) => {
    const value = given[key] ? Number(given[key]) : missing;
    if (!Number.isInteger(value) || !allows(value)) throw wrongSettings();
    return [key, value] as const;
  });
  const settings = Object.fromEntries(numbers) as unknown as GameSettings;
  const isCaptureGame = settings.wintype === captures && settings.chicount > 0;
  return {
    ...settings,
    ...(settings.postype === drawn && { handicap: 0 }),
    ...(!isCaptureGame && { wintype: territory, chicount: 0 }),
  };
}

/** How well the computer shall play: by a level, a grade, or the lesson that the game ends. */
function readStrength({ level, strong, ext_index }: Record<string, string>): Record<string, string> {
  const strength = Object.entries({ level, strong, ext_index }).filter(([, value]) => value);
  if (strength.some(([, value]) => !/^-?\d{1,3}$/.test(value))) throw wrongSettings();
  if (ext_index && !between(canAILimit, courses.length)(Number(ext_index))) throw wrongSettings();
  return Object.fromEntries(strength);
}

/** Points for white's second place; whoever gets a handicap gives none. */
export const komiOf = ({ handicap }: GameSettings) => (handicap ? 0 : 6.5);
