import type { Film } from '../script.ts';
import { basics } from './basics.ts';
import { capturing } from './capturing.ts';
import { fighting } from './fighting.ts';
import { games } from './games/index.ts';
import { joseki } from './joseki.ts';
import { life } from './life.ts';
import { wholeBoard } from './wholeBoard.ts';

/** All films by the name of their file. */
export const films: Record<string, Film> = {
  ...basics,
  ...capturing,
  ...fighting,
  ...life,
  ...wholeBoard,
  ...joseki,
  ...games,
};
