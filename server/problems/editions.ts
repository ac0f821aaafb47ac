import type { ProblemTheme } from '@/school';

/** How many problems of each theme the sets are dealt from. Fixed, so that a set stays the same while the pool grows. */
export const firstEdition: Record<ProblemTheme, number> = {
  board: 200,
  liberties: 240,
  atari: 120,
  join: 120,
  tigerMouth: 120,
  forbidden: 164,
  koRule: 162,
  eyeShape: 211,
  territory: 269,
  capture1: 257,
  capture2: 342,
  escape: 354,
  doubleAtari: 229,
  ladder: 141,
  net: 158,
  snapback: 115,
  connectAndDie: 249,
  connect: 280,
  cut: 365,
  race: 341,
  eyes: 286,
  eyeSpace: 507,
  lifeDeath: 540,
  underStones: 133,
  seki: 123,
  ko: 333,
  shape: 51,
  opening: 782,
  invasion: 240,
  endgame: 365,
  joseki: 483,
};

/**
 * Places that no set is dealt from: another move works too, or the board's reply gives its stones away though another would
 * hold out longer. They stay in the files, since answers are kept by place.
 */
export const withdrawn: Partial<Record<ProblemTheme, readonly number[]>> = {
  capture2: [71, 134],
  ladder: [17, 73],
  connectAndDie: [60, 78, 233],
  cut: [43, 76, 79, 80, 85, 215, 275],
  race: [85, 101, 127, 313],
  lifeDeath: [304, 482],
  underStones: [41, 45],
};
