import { readFileSync } from 'node:fs';
import { linesIn, pointName, readModel, type Model, type Step } from '../../../server/problems/notation.ts';
import type { Film, Scene } from '../script.ts';

const LINES = 19;
/** Of the corner that is shown: as many as it needs, but not too few to be known as a corner. */
const FEWEST = 9;
const MOST = 13;

/** A film is told how many stones a move takes. */
const TAKEN: Record<string, string> = { 提: '=1', 提二子: '=2' };

const table = new URL('../../../server/problems/models/joseki.txt', import.meta.url);
const models = linesIn(readFileSync(table, 'utf8')).map(readModel);

function diagramOf({ black, white }: Model): string {
  const rows = Array.from({ length: MOST }, () => Array<string>(LINES).fill('.'));
  for (const { x, y } of black) rows[y]![x] = 'X';
  for (const { x, y } of white) rows[y]![x] = 'O';
  return rows
    .reverse()
    .map((row) => row.join(''))
    .join('\n');
}

/** Its moves with the reasons for them; a reason ends a sentence, and so does the last of so many moves. */
function sentencesOf({ steps }: Model, longest: number): Step[][] {
  const sentences: Step[][] = [];
  let open: Step[] = [];
  for (const step of steps) {
    open.push(step);
    if (open.length < longest && !step.words.includes('，') && step !== steps.at(-1)) continue;
    sentences.push(open);
    open = [];
  }
  return sentences;
}

function filmOf(model: Model): Film {
  const key = model.steps.find(({ side, words }, i) => i > 1 && side === 1 && words.includes('，'));
  const steps = sentencesOf(model, 2).map((moves): Scene['steps'][number] => [
    `${moves.map(({ side, words }) => (side === 1 ? '黑' : '白') + words).join('，')}。`,
    moves
      .map((step) => {
        const move = (step.side === 1 ? 'X' : 'O') + pointName(step.point).toLowerCase() + (TAKEN[step.words] ?? '');
        return step === key ? `? ${move}` : move;
      })
      .join(' '),
  ]);
  const points = [...model.black, ...model.white, ...model.steps.map(({ point }) => point)];
  const corner = Math.min(MOST, Math.max(FEWEST, ...points.flatMap(({ x, y }) => [x + 2, y + 2])));
  return { lines: LINES, corner, scenes: [{ diagram: diagramOf(model), steps }] };
}

/** Each joseki is played from the table that its lesson's problems come from. */
export const joseki: Record<string, Film> = Object.fromEntries(
  models
    .filter((model) => models.find(({ kind }) => kind === model.kind) === model)
    .map((main) => [`joseki.${main.kind}`, filmOf(main)]),
);
