/** What the film of a whole game has to keep to besides the rules: its title, and the game that the child plays next. */
import { owners } from '../../server/engine/answers/count.ts';
import { stonesOf } from '../../server/engine/sparring.ts';
import { unexplained } from '../../server/problems/explained.ts';
import { komiOf, readGameSettings } from '../../server/rooms/gameSettings.ts';
import { gameOfTitle } from '../../server/videos/libraries.ts';
import { copyGrid, type Grid } from '../../src/go/rules.ts';
import { aiPresets } from '../../src/school/aiGames.ts';
import { Colours } from '../../src/school/gameSettings.ts';
import { techniqueTitles } from '../../src/school/videos.ts';
import { playScene, type Colour, type Film } from './script.ts';

const DIGITS = '零一二三四五六七八九';
const UNITS: Record<string, number> = { 百: 100, 十: 10, '': 1 };

/** "一百零八" is 108: each digit counts by the unit behind it. */
const numberOf = (written: string): number =>
  [...written.matchAll(/([一二三四五六七八九]?)([百十]?)/g)].reduce(
    (sum, [match, digit, unit]) => sum + (match ? (DIGITS.indexOf(digit!) || 1) * UNITS[unit!]! : 0),
    0,
  );

/** The last count that is said: Black's points, and White's. */
const saidIn = (words: string) =>
  ['黑', '白'].map((side) =>
    numberOf([...words.matchAll(new RegExp(`${side}棋([${DIGITS}十百]+)点`, 'g'))].at(-1)?.[1] ?? ''),
  );

function countOf(grid: Grid): number[] {
  const owned = owners(grid.length, stonesOf(grid));
  return [1, -1].map((side) => owned.filter((owner) => owner === side).length);
}

export function checkGame(name: string, film: Film): void {
  const title = techniqueTitles.find((title) => gameOfTitle(title) === name);
  if (!title) throw new Error('no title plays it');
  const { settings } = readGameSettings(aiPresets[parseInt(name.slice(4)) - 1]![1]);
  const { boardsize, handicap, postype } = settings;
  const written = [film.lines ?? 9, film.handicap ?? 0, !!film.asWhite].join();
  const terms = [boardsize, handicap, postype === Colours.white].join();
  if (written !== terms) throw new Error(`lines, handicap, asWhite should be ${terms}`);

  const words = film.scenes.flatMap(({ steps }) => steps.map(([words]) => words)).join('');
  const [, lastLesson] = /(\d+)课）$/.exec(title)!;
  const early = unexplained(words, Number(lastLesson));
  if (early.length) throw new Error(`${early} comes after lesson ${lastLesson}`);

  const { steps, end } = playScene(film.scenes.at(-1)!, film);
  for (const { words, actions } of steps)
    if (words.endsWith('？') !== actions.some(({ kind }) => kind === 'question'))
      throw new Error(`"${words}": a question and "?" go together`);

  const withDead = copyGrid(end.data);
  let turn: Colour = handicap > 1 ? -1 : 1;
  for (const action of steps.flatMap(({ actions }) => actions)) {
    if (action.kind === 'removal') for (const [x, y] of action.taken) withDead[x]![y] = action.colour;
    if (action.kind !== 'stone' && action.kind !== 'pass') continue;
    if (action.colour !== turn) throw new Error(`it isn't the turn of ${JSON.stringify(action)}`);
    turn = -turn as Colour;
  }

  const said = saidIn(words);
  for (const [board, grid] of Object.entries({
    'the last board': end.data,
    'the board with its dead stones': withDead,
  })) {
    const counted = countOf(grid);
    if (counted.join() !== said.join())
      throw new Error(`says ${said.join(' to ')}, but ${board} is ${counted.join(' to ')}`);
  }
  const lead = (said[0]! - said[1]! - komiOf(settings)) * (film.asWhite ? -1 : 1);
  if (lead <= 0) throw new Error('the child loses');
}
