/** Problems on the rules themselves. Nothing in them has to be read: their answers follow from the position. */
import type { ProblemTheme } from '@/school';
import { entryOf } from '../position';
import type { Source } from '../sources';
import { koRule } from './ko';
import { eyeShape, forbidden, tigerMouth } from './shapes';
import { Sketch } from './sketch';
import { atari, board, join, liberties } from './stones';
import { territory } from './territory';

const exercises = { board, liberties, atari, join, tigerMouth, forbidden, koRule, eyeShape, territory };

export const ruleSources = Object.fromEntries(
  Object.entries(exercises).map(([theme, exercise]): [string, Source] => [
    theme,
    ({ draw }) => {
      const sketch = new Sketch(draw);
      const task = exercise(sketch);
      return task ? [{ theme: theme as ProblemTheme, entry: entryOf(task.board ?? sketch.board, task) }] : [];
    },
  ]),
);
