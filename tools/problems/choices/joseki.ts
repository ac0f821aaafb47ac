/** Asks every move of the model joseki. The question says what the move is called; the wrong letters are moves close by. */
import { groupAt, putStone } from '@/go';
import { vertexText } from '../../../server/engine/gtp';
import type { Gtp } from '../../../server/engine/gtp';
import { shuffled } from '../../../server/problems/chance';
import type { Draw } from '../../../server/problems/chance';
import type { Point } from '../../../server/problems/entry';
import { placeOf } from '../../../server/problems/likeness';
import type { Choice, Model } from '../../../server/problems/notation';
import { modelEntries } from '../../../server/problems/pool';
import { boardOf } from '../../../server/problems/searched';
import { couldBeCalled } from './moveNames';
import { setUpChoice } from './setUp';

const LAST = 12;
const POINTS = Array.from({ length: LAST ** 2 }, (_, i) => ({ x: i % LAST, y: Math.floor(i / LAST) }));

type Asked = Omit<Choice, 'wrong'> & { words: string; recent: Point[] };

/** The positions of a joseki, each with the side to move as black. */
function positionsOf(model: Model): Asked[] {
  const board = boardOf(model);
  const { rank, window, kind, title, steps } = model;
  return steps.flatMap(({ point, side, words }, i) => {
    const [black, white] = [side, -side].map((colour) => POINTS.filter(({ x, y }) => board.data[x][y] === colour));
    if (!putStone(board, point.x, point.y, side)) throw new Error(`${title}: move ${i + 1} is against the rules`);
    const recent = i < 2 ? [...black, ...white] : steps.slice(i - 2, i).map((step) => step.point);
    const question = `${title.split('，')[0]}：黑先，下一步是“${words}”。应该下在哪里？`;
    return black.length + white.length > 0
      ? { rank, window, kind, black, white, right: point, words, question, recent }
      : [];
  });
}

const gap = (a: Point, b: Point) => Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y));
const lineOf = ({ x, y }: Point) => Math.min(x, y) + 1;
const after = ({ black, white }: Asked, move: Point) => placeOf({ black: [...black, move], white }, LAST);

/** The moves that GNU Go, which knows many more joseki, thinks well of. */
async function likedBy(gnuGo: Gtp, asked: Asked): Promise<string[]> {
  await setUpChoice(gnuGo, asked, 19);
  await gnuGo.send('top_moves_black');
  const values = (await gnuGo.send('all_move_values')).split('\n').map((line) => line.trim().split(/\s+/));
  return values.filter(([, value]) => Number(value) >= 15).map(([name]) => name);
}

export async function josekiChoices(draw: Draw, gnuGo: Gtp): Promise<Choice[]> {
  const positions = modelEntries('joseki').flatMap(positionsOf);
  const played = new Set(positions.map((asked) => after(asked, asked.right)));
  const choices: Choice[] = [];
  for (const asked of positions) {
    const { right, recent, black, white } = asked;
    const liked = await likedBy(gnuGo, asked);
    const touches = [...black, ...white].some((stone) => gap(stone, right) <= 1);
    const isTempting = (point: Point) => {
      const board = boardOf(asked);
      const isSane = putStone(board, point.x, point.y, 1) && groupAt(board.data, point.x, point.y).liberties.length > 1;
      // One line further than an extension is a matter of taste.
      const isElsewhere = lineOf(point) >= 2 && gap(point, right) > (touches ? 0 : 1);
      return isSane && isElsewhere && !couldBeCalled(asked.words, boardOf(asked), point);
    };
    const remoteness = (point: Point) =>
      Math.min(...recent.map((stone) => gap(stone, point)), gap(right, point) + 1) +
      Math.abs(lineOf(point) - lineOf(right)) * 0.6;
    const wrong = shuffled(POINTS, draw)
      .filter((point) => isTempting(point) && !played.has(after(asked, point)) && !liked.includes(vertexText(point)))
      .sort((a, b) => remoteness(a) - remoteness(b));
    choices.push({ ...asked, wrong: wrong.slice(0, 3) });
  }
  return choices;
}
