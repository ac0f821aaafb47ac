/** How the lines of choice problems are put together: what stands where, the letters, and the question. */
import { shuffled } from '../../../server/problems/chance';
import type { Draw } from '../../../server/problems/chance';

/** Writes a line in the notation of `server/problems/notation.ts`, its letters by chance. */
export type Motif = (draw: Draw) => string;

export const pick = <T>(list: readonly T[], draw: Draw) => list[draw(list.length)];

/** Asks for each of the named points in turn, with three of the others as wrong letters. */
export const named =
  (head: string, ask: (name: string) => string, names: Record<string, string>, others = '') =>
  (draw: Draw) => {
    const [right, ...rest] = shuffled(Object.keys(names), draw);
    const wrong = shuffled([...rest, ...others.split(' ').filter(Boolean)], draw).slice(0, 3);
    return `${head} ? ${right} ${wrong.join(' ')} | ${ask(names[right])}`;
  };
export const which = (name: string) => `黑先，哪一点是${name}？`;

/** One right letter, then the wrong ones; of several questions one is asked. */
export const fixed =
  (head: string, options: string, ...questions: string[]) =>
  (draw: Draw) => {
    const [right, ...wrong] = options.split(' ');
    return `${head} ? ${right} ${shuffled(wrong, draw).slice(0, 3).join(' ')} | ${pick(questions, draw)}`;
  };
