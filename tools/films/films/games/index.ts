import type { Film } from '../../script.ts';
import { game1 } from './game1.ts';
import { game2 } from './game2.ts';
import { game3 } from './game3.ts';
import { game4 } from './game4.ts';
import { game5 } from './game5.ts';
import { game7 } from './game7.ts';
import { game8 } from './game8.ts';
import { game10 } from './game10.ts';
import { game13 } from './game13.ts';
import { game15 } from './game15.ts';
import { game16 } from './game16.ts';
import { game19 } from './game19.ts';
import { game21 } from './game21.ts';
import { game22 } from './game22.ts';

/** Whole games, explained, in the order in which children meet them. */
export const games: Record<string, Film> = {
  game22,
  game21,
  game19,
  game16,
  game15,
  game13,
  game10,
  game8,
  game7,
  game5,
  game4,
  game3,
  game2,
  game1,
};
