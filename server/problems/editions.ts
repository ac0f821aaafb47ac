/**
 * What the sets are dealt from. Learners' answers are kept by place, so no set may change once the school is open. Until then
 * everything here may change, and `editions.test.ts` takes over the new fingerprint. On the opening day delete the last sentence
 * of its `WHY`. From then on:
 *
 * - What stands on file stays, all but its words, and so do the counts here and `neverDealt`.
 * - New problems go to the ends of their files. No set is dealt from them.
 * - A wrong problem gets a line at the end of `replacedProblems`: another one takes its places, and all others are as they were.
 */
import type { ProblemTheme } from '@/school';

/** How many problems of each theme the sets are dealt from. */
export const firstEdition: Record<ProblemTheme, number> = {
  board: 200,
  liberties: 240,
  atari: 120,
  join: 120,
  tigerMouth: 120,
  forbidden: 164,
  koRule: 162,
  eyeShape: 211,
  territory: 373,
  capture1: 258,
  capture2: 355,
  escape: 504,
  doubleAtari: 229,
  ladder: 141,
  net: 162,
  snapback: 122,
  connectAndDie: 336,
  connect: 308,
  cut: 397,
  race: 431,
  eyes: 319,
  eyeSpace: 547,
  lifeDeath: 910,
  underStones: 133,
  seki: 126,
  ko: 337,
  shape: 136,
  smallGame: 37,
  opening: 1200,
  invasion: 301,
  endgame: 570,
  joseki: 507,
};

/**
 * Places that no set has ever been dealt from: another move works too, or a lesson calls the accepted one wrong, or the board's
 * reply gives its stones away though another would hold out longer. A line more changes all sets around it.
 */
export const neverDealt: Partial<Record<ProblemTheme, readonly number[]>> = {
  capture2: [71, 134],
  ladder: [17, 73],
  connectAndDie: [60, 78, 206, 233, 282, 283],
  net: [160],
  cut: [43, 76, 79, 80, 85, 215, 275],
  race: [85, 93, 101, 127, 143, 313, 381, 409],
  lifeDeath: [217, 304, 338, 482, 520, 527, 836, 855],
  underStones: [41, 45],
  shape: [109],
  opening: [632, 702, 720],
  invasion: [6, 8, 18, 23, 24, 31, 39, 44, 57, 86, 87, 90, 97, 99, 116, 117, 150, 176, 182, 188, 201],
  endgame: [228, 254, 306, 316, 324],
};

/** How many written sequences to watch, in the themes that have any. */
export const firstModels: Partial<Record<ProblemTheme, number>> = {
  board: 1,
  liberties: 1,
  atari: 1,
  join: 1,
  tigerMouth: 1,
  forbidden: 1,
  koRule: 2,
  eyeShape: 2,
  territory: 1,
  capture1: 1,
  shape: 4,
  smallGame: 1,
  opening: 18,
  invasion: 3,
  endgame: 7,
  joseki: 74,
};

/** A problem by its theme and its place from 0, or a written sequence: "ladder 17", "models/joseki 3". */
export type FileLine = `${'' | 'models/'}${ProblemTheme} ${number}`;

/**
 * What is gone, and for a written sequence the one that succeeds it, which may be new on file. Where a lesson has no other
 * sequence to watch, it has to be named.
 */
export type Replacement = readonly [gone: FileLine, successor?: FileLine];

/**
 * What turned out wrong in the sets as they were dealt, in that order: the next goes to the end, as `['ladder 17']` or
 * `['models/board 0', 'models/board 1']`.
 */
export const replacedProblems: readonly Replacement[] = [
  // Two moves catch the stone.
  ['connectAndDie 284'],
  // The corner of "ko 243" once more, in the lesson after it.
  ['ko 267'],
];
