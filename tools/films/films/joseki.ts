import { readFileSync } from 'node:fs';
import { linesIn, pointName, readModel, type Model, type Step } from '../../../server/problems/notation.ts';
import type { Film, Scene } from '../script.ts';
import { timelineOf } from '../timeline.ts';

const LINES = 19;
/** How long one may last. */
const SECONDS = 36;
/** Of the corner that is shown. */
const SEEN = 13;

/** A film is told how many stones a move takes. */
const TAKEN: Record<string, string> = { 提: '=1', 提二子: '=2' };

const table = new URL('../../../server/problems/models/joseki.txt', import.meta.url);
const models = linesIn(readFileSync(table, 'utf8')).map(readModel);

function diagramOf({ black, white }: Model, played: Step[]): string {
  const rows = Array.from({ length: SEEN }, () => Array<string>(LINES).fill('.'));
  for (const { x, y } of black) rows[y]![x] = 'X';
  for (const { x, y } of white) rows[y]![x] = 'O';
  for (const { point, side } of played) rows[point.y]![point.x] = side === 1 ? 'X' : 'O';
  return rows
    .reverse()
    .map((row) => row.join(''))
    .join('\n');
}

/** A joseki from one of its moves on, so many moves to a sentence. */
function sceneOf(model: Model, from: number, perSentence: number, opening = ''): Scene {
  const steps: Scene['steps'] = [];
  for (let i = from; i < model.steps.length; i += perSentence) {
    const moves = model.steps.slice(i, i + perSentence);
    const words = moves.map(({ side, words }) => (side === 1 ? '黑' : '白') + words.split('，')[0]).join('，');
    const played = moves.map(
      ({ point, side, words }) => (side === 1 ? 'X' : 'O') + pointName(point).toLowerCase() + (TAKEN[words] ?? ''),
    );
    steps.push([`${i === from ? opening : ''}${words}。`, played.join(' ')]);
  }
  return { diagram: diagramOf(model, model.steps.slice(0, from)), steps };
}

/** The main line at the slowest pace that fits, then as many of the other ways as there is time for. */
function filmOf([main, ...others]: [Model, ...Model[]]): Film {
  const film = (scenes: Scene[]): Film => ({ lines: LINES, corner: SEEN, scenes });
  const fits = (scenes: Scene[]) => timelineOf(film(scenes)).seconds <= SECONDS;
  const scenes = [[3, 4, 6, 7].map((pace) => sceneOf(main, 0, pace)).find((scene) => fits([scene]))!];
  for (const other of others) {
    const parting = other.steps.findIndex(
      ({ point }, i) => pointName(point) !== pointName((main.steps[i] ?? main.steps[0]!).point),
    );
    const scene = sceneOf(other, parting, 3, '也可以这样：');
    if (fits([...scenes, scene])) scenes.push(scene);
  }
  return film(scenes);
}

/** Each joseki is played from the table that its lesson's problems come from. */
export const joseki: Record<string, Film> = Object.fromEntries(
  models
    .filter((model) => models.find(({ kind }) => kind === model.kind) === model)
    .map((main) => [
      `joseki.${main.kind}`,
      filmOf([main, ...models.filter((other) => other.kind === main.kind && other !== main)]),
    ]),
);
