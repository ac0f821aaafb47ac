import { type ProblemTag, tagsOfLesson } from '@/school';

/**
 * Which lessons play which film: a film shows what a group of lessons has in common. `tools/films` makes them. The
 * numbers are those of the course path, and the first line that names a lesson counts. A joseki lesson that isn't listed
 * plays the film of its own joseki.
 */
const lessonsOfFilm = {
  introduction: [],
  board: [1, 2],
  liberties: [3],
  capture: [4],
  atari: [5],
  escape: [6],
  escapeWays: [32, 33, 134, 148],
  join: [7],
  connect: [44, 51, 52],
  crossUnder: [53, 55, 147],
  cut: [8, 54, 104],
  tigerMouth: [9],
  forbidden: [10],
  steps: [29],
  shapes: [45],

  doubleAtari: [19],
  gateCapture: [21],
  hugCapture: [18, 22],
  edgeCapture: [23],
  drive: [40],
  ladder: [24, 34],
  ladderBreaker: [35],
  net: [25, 28, 36, 50, 112],
  connectAndDie: [26, 138],
  snapback: [27, 38, 46, 113],
  throwIn: [37, 88, 105],
  squeeze: [101, 102, 154, 169],
  crane: [103],
  underStones: [96, 173],
  wedge: [41, 111],
  tendon: [39, 84],

  ko: [11],
  koFight: [49, 94, 108, 109, 110, 137, 161, 162],
  race: [67],
  sharedLiberties: [43, 68, 71, 153, 168],
  eyeRace: [69, 70, 115],
  rooster: [93, 116],
  seki: [106, 107],

  oneEye: [12],
  eyes: [13],
  twoEyes: [14, 15],
  threeEyes: [56],
  fourDead: [57],
  fourAlive: [58],
  fiveEyes: [59, 60],
  sixEyes: [61],
  bentFour: [62],
  eyeSpace: [63, 65, 66, 117, 146],
  killing: [64, 114, 140, 152, 163, 167],
  cornerVital: [87, 92, 118, 119, 164],

  territory: [16, 17, 100],
  smallGame: [20, 31],
  corners: [30, 95],
  cornerPoints: [72],
  cornerMoves: [73],
  extension: [47, 74, 75],
  pincer: [76],
  attack: [86, 149],
  pincers: [79],
  expansion: [91],
  direction: [183],
  bigPoints: [77, 78, 135, 155, 170],
  framework: [89, 90, 129, 130],
  thickness: [48, 85, 171],
  settle: [127, 136],
  invasion: [99, 124, 128, 150, 151, 172],
  sente: [42, 81, 165],
  endgame: [80, 82, 83],
  endgameSize: [98, 142, 166],
  monkeyJump: [97, 141],

  'joseki.starEnclosed': [126],
} satisfies Record<string, number[]>;

type JosekiFilm = Extract<ProblemTag, `joseki.${string}`>;

/** A whole game, named after the first rank that plays its like. */
export type GameFilm = `game${number}`;

export type FilmName = keyof typeof lessonsOfFilm | JosekiFilm | GameFilm;

const filmOf = new Map<number, FilmName>();
for (const [film, lessons] of Object.entries(lessonsOfFilm)) {
  for (const lesson of lessons) if (!filmOf.has(lesson)) filmOf.set(lesson, film as FilmName);
}

const isJoseki = (tag: ProblemTag): tag is JosekiFilm => tag.startsWith('joseki.');

export function filmOfLesson(lesson: number): FilmName {
  const film = filmOf.get(lesson) ?? tagsOfLesson(lesson).find(isJoseki);
  if (!film) throw new RangeError(`lesson ${lesson} has no film`);
  return film;
}
